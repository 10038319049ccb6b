namespace Brinefang;

/// <summary>A power that is nothing but its effects, shown in the middle of a roar.</summary>
public sealed class BasicAbilitySwitch : FiredPower
{
    /// <summary>Seconds from the start of the roar to the change.</summary>
    public float TIME_RUNAS = 0.3f;

    /// <summary>In 100.</summary>
    public float m_quipChance = 60;
    public string m_quipTid = "";

    bool shown;

    protected override void OnCreate() => Show(false);

    void Show(bool on)
    {
        shown = on;
        EnableVisualEffect(on);
        EnablSpecialEffect(on);
        var other = Shark ? Shark.Powers.m_ultimateAbility : null;
        if (!other || !other.EyesEnabled) EnableEyesEffects(on);
    }

    protected override void Begin() => Roar();

    protected override void GoOn()
    {
        if (shown || Age < TIME_RUNAS) return;
        Show(true);
        if (m_quipTid.Length > 0) PowerTexts.Show(m_quipTid, m_quipChance / 100, ScreenMessage.EPresetStyle.InfoMiddle);
    }

    protected override void End() => Show(false);
}
