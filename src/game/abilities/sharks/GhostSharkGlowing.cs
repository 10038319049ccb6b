/*
 * Animates the rim colour and intensity in the body's material. OnStart keeps the material's own
 * values, OnUpdate writes over them, and OnDisable puts them back. ChangeAbility switches it on
 * with the colour of the power taken.
 */
namespace Brinefang;

/// <summary>A rim of light that throbs about a body; it holds still on the way through walls.</summary>
public sealed class GhostSharkGlowing : SharkPart
{
    public float m_minIntensity = 1.33f, m_maxIntensity = 5;
    public Color m_color = Color.White;

    /// <summary>Seconds from the faintest to the brightest.</summary>
    public float m_glowMaxTime = 0.2f;

    CrossWallsAbility? m_crossWallAbility;
    MaterialValues? skin;
    Color ownColor;
    float ownIntensity, m_glowCurrentTime;

    protected override void OnStart()
    {
        m_crossWallAbility = Shark.GetInChildren<CrossWallsAbility>();
        skin = Shark.GetInChildren<Model>()!.Material.Values;
        (ownColor, ownIntensity) = (skin.Color("_FresnelColor"), skin.Float("_FresnelIntensity"));
    }

    protected override void OnDisable()
    {
        // ChangeAbility can disable this part before OnStart has run; skin is null then, and there
        // is nothing to put back.
        skin?.Set("_FresnelColor", ownColor);
        skin?.Set("_FresnelIntensity", ownIntensity);
    }

    protected override void OnUpdate()
    {
        if (skin is null || App.paused || (m_crossWallAbility && m_crossWallAbility.IsCrossing)) return;
        m_glowCurrentTime = (m_glowCurrentTime + Clock.Delta) % (2 * m_glowMaxTime);
        // Rises and falls in a straight line: with m_glowMaxTime 0.2, the times 0, 0.1, 0.2 and
        // 0.3 give 0, 0.5, 1 and 0.5.
        var share = 1 - MathF.Abs(m_glowCurrentTime / m_glowMaxTime - 1);
        skin.Set("_FresnelColor", m_color);
        skin.Set("_FresnelIntensity", Maths.Lerp(m_minIntensity, m_maxIntensity, share));
    }
}
