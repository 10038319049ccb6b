namespace Brinefang;

/// <summary>What a power says now and then.</summary>
public static class PowerTexts
{
    /// <summary>In the middle of the screen.</summary>
    public static void Show(string key, float chance, ScreenMessage.EPresetStyle style = ScreenMessage.EPresetStyle.BigInfo)
    {
        if (Rng.Chance(chance)) Signals.Show(Localization.Get(key), style: style);
    }

    /// <summary>Rises from the shark.</summary>
    public static void Shout(string key, float chance) => Shout(key, chance, GameLogic.ms_player.position);

    /// <summary>Nothing to be afraid of.</summary>
    public static void Quip(string key, float chance, Vector3 place)
    {
        if (Rng.Chance(chance)) FloatingText.Shout(Localization.Get(key), place);
    }

    public static void Shout(string key, float chance, Vector3 place)
    {
        if (Rng.Chance(chance)) FloatingText.Danger(Localization.Get(key), place);
    }
}
