namespace Brinefang;

/// <summary>For developers: the way to the next lantern, and to the last one.</summary>
static class PumpkinTricks
{
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["visit Pumpkin"] = Visit,
        ["leave Pumpkin"] = static () => Array.Fill(App.ms_sharkStats.PumpkinsCollected, true, 0, App.ms_sharkStats.PumpkinsCollected.Length - 1),
    };

    static void Visit()
    {
        GameLogic.ms_player.Transform.Position = Scenes.FindByType<PumpkinManager>()!.Hidden.First().Transform.Position - new Vector3(3, 0, 0);
        GameLogic.ms_gameCamera.Snap();
    }
}
