namespace Brinefang;

/// <summary>The fog that all shaders read: nothing before the first distance from the camera, everything behind the second.</summary>
public static class SceneFog
{
    public static bool Enabled { get => Drawing.Globals.Keyword("SCENE_FOG"); set => Drawing.Globals.SetKeyword("SCENE_FOG", value); }
    public static Color Color => Drawing.Globals.Color("_FogColor");
    public static float Start => Drawing.Globals.Float("_FogStart");
    public static float End => Drawing.Globals.Float("_FogEnd");

    public static void Set(Color color, float start, float end)
    {
        Drawing.Globals.Set("_FogColor", color);
        Drawing.Globals.Set("_FogStart", start);
        Drawing.Globals.Set("_FogEnd", end);
    }
}

/// <summary>The fog of the main menu.</summary>
public sealed class MainmenuFog : Component
{
    public Color m_fogColor = Color.White;

    /// <summary>Distances from the camera.</summary>
    public float m_fogMin, m_fogMax = 100;

    protected override void OnCreate()
    {
        SceneFog.Enabled = true;
        OnUpdate();
    }

    protected override void OnUpdate() => SceneFog.Set(m_fogColor, m_fogMin, m_fogMax);
    protected override void OnDestroy() => SceneFog.Enabled = false;
}
