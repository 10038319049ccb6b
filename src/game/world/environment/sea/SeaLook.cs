namespace Brinefang;

/// <summary>
/// How the sea looks at one time of day: a record in `content/sea/looks/`. All light follows from the four water
/// colours, so whoever changes them changes everything.
/// </summary>
public sealed class SeaLook : Asset
{
    /// <summary>Colours of the water at the surface and 50, 100 and 240 units below it.</summary>
    public Color m_waterLevelFogColor, m_waterMediumFogColor, m_waterDeeperFogColor, m_deepSeaFogColor;

    /// <summary>World z where the fog begins.</summary>
    public float m_fogStart = -35;

    public Texture? m_background;
    public Texture? m_water;

    /// <summary>So that nobody waits for the sky when the day turns.</summary>
    public void PaintAhead()
    {
        m_background?.PaintAhead();
        m_water?.PaintAhead();
    }
}
