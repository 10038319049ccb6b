/*
 * Offers developers script words that travel to a hidden lantern or mark all but one as found, so
 * that eating it completes the hunt.
 */
namespace Brinefang;

/// <summary>For developers: the way to the next lantern, and to the last one.</summary>
static class PumpkinTricks
{
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["visit Pumpkin"] = static () => Visit(InTheReef),
        ["visit Treetop"] = static () => Visit(OnTheBeach),
        ["leave Pumpkin"] = static () =>
        {
            for (var i = 0; i < App.ms_sharkStats.PumpkinsCollected.Length; i++) App.ms_sharkStats.PumpkinsCollected[i] = i != InTheReef;
        },
    };

    const int InTheReef = 8, OnTheBeach = 0;

    /// <summary>
    /// Picks the hidden lantern with the nearest number. The nullable cast makes an empty list give
    /// null instead of the origin, and null minus the offset stays null.
    /// </summary>
    static void Visit(int number) => Tricks.Visit(Scenes.FindByType<PumpkinManager>()?.Hidden.OrderBy(one => Math.Abs(one.m_pumkinNumber - number))
        .Select(static one => (Vector3?)one.Transform.Position).FirstOrDefault() - new Vector3(5, 0, 0));
}
