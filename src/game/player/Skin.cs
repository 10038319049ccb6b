/*
 * Tints the shark's models and its gear to show hits and ailments. Find collects the renderers and
 * must run first, or there is nothing to paint. Tint, TintFaintly and TintByHit only store a
 * colour and a strength; Tick then lets an ailment override them or fades them, and writes the
 * result to the materials.
 */
namespace Brinefang;

/// <summary>How the skin, and what is worn on it, shows that the shark suffers.</summary>
public sealed class Skin : SharkPart
{
    static readonly Color frozen = new(0, 0, 1), cured = new(0, 1, 1), starved = new(1, 0, 0);

    public Color m_defaultDamageTint = new(1, 0.1f, 0.1f);

    MeshRenderer[] m_modelRenderers = [];
    Color m_damageTint;
    float m_damageTintBlend;
    /// <summary>
    /// Whether the last write left a tint showing, so that Tick writes once more at strength 0 to
    /// switch it off.
    /// </summary>
    bool m_isTinted;

    internal void Find() => m_modelRenderers = [.. GetAllInChildren<Model>()];

    internal void Clean()
    {
        foreach (var model in m_modelRenderers) model.Material.Values.Set("_TintIntensity", 0);
    }

    /// <summary>By a light of its own.</summary>
    public void Glow(float intensity)
    {
        foreach (var model in m_modelRenderers) model.Material.Values.Set("_EmissionIntensity", intensity);
    }

    public void Tint(Color colour, float strength) => (m_damageTint, m_damageTintBlend) = (colour, strength);

    /// <summary>Unless another tint still shows.</summary>
    public void TintFaintly(Color colour)
    {
        if (m_damageTintBlend == 0) Tint(colour, 1);
    }

    internal void TintByHit(TypeAttributes.TypeID attacker)
    {
        // Poison pulses in the stored colour, since Tick changes only its strength, so a hit must
        // not replace that colour.
        if (Shark.Ailments.PoisonTime > 0) return;
        if (attacker is TypeAttributes.TypeID.oilJet or TypeAttributes.TypeID.oilCloud) Tint(Color.Black, 2);
        else TintFaintly(m_defaultDamageTint);
    }

    internal void Tick()
    {
        var ailments = Shark.Ailments;
        // The first case that holds wins, so ice hides poison. Pulse stays between 0.5 and 1, so
        // when an ailment ends some tint is left for the last branch to fade.
        if (ailments.IcedTime > 0) Tint(frozen, Pulse(ailments.IcedTime));
        else if (ailments.PoisonTime > 0) m_damageTintBlend = Pulse(ailments.PoisonTime);
        else if (ailments.poisonInvulnerabilityTimer > 0) Tint(cured, Pulse(ailments.poisonInvulnerabilityTimer));
        else if (Shark.healthPower != 0 && Shark.Hunger.IsHealthBelow(App.ms_sharkStats.healthThresholdStarving)) Tint(starved, Pulse(Clock.Time));
        else m_damageTintBlend = MathF.Max(m_damageTintBlend - 2 * Clock.RealDelta, 0);

        if (m_damageTintBlend == 0 && !m_isTinted) return;
        m_isTinted = m_damageTintBlend != 0;
        // Black is passed on as white with negative strength: fresh oil becomes white at about -2,
        // and TINT_ON stays set because that isn't 0.
        var (colour, strength) = m_damageTint == Color.Black ? (Color.White, -m_damageTintBlend) : (m_damageTint, m_damageTintBlend);
        foreach (var model in m_modelRenderers) Tint(model.Material.Values, colour, strength);
        Shark.Gear.Tint(colour, strength);
    }

    internal static void Tint(MaterialValues values, Color colour, float strength)
    {
        values.SetKeyword("TINT_ON", strength != 0);
        values.Set("_Tint", colour);
        values.Set("_TintIntensity", strength);
    }

    /// <summary>From a half to 1 and back, twice a second.</summary>
    static float Pulse(float time) => (MathF.Sin(MathF.Tau * (2 * time % 1)) + 3) / 4;
}
