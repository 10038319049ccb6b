namespace Brinefang;

/// <summary>Texts of the HUD that rise from where something happened.</summary>
public static class FloatingText
{
    static readonly Vector3 Gently = new(0, 0.5f, 0), Briskly = new(0, 2, 0), Hardly = new(0, 0.001f, 0);

    [Living] static ScreenMessage? Texts => UIHudManager.ScreenMessage;

    public static void Quip(string text, Vector3 position)
    {
        if (Texts is { } hud) Float(hud, text, hud.m_defaultColor, hud.m_defaultMaterial, Gently, position);
    }

    /// <summary>A quip that is on its way faster.</summary>
    public static void Shout(string text, Vector3 position)
    {
        if (Texts is { } hud) Float(hud, text, hud.m_defaultColor, hud.m_defaultMaterial, Briskly, position);
    }

    /// <summary>Stays where it is: what a gate says, how often a ball was touched.</summary>
    public static void Resting(string text, Vector3 position)
    {
        if (Texts is { } hud) Float(hud, text, hud.m_defaultColor, hud.m_defaultMaterial, Hardly, position);
    }

    /// <summary>In the colour of multipliers.</summary>
    public static void Bright(string text, Vector3 position)
    {
        if (Texts is { } hud) Float(hud, text, hud.m_multiplierColor, hud.m_multiplierMaterial, Gently, position);
    }

    /// <summary>In the colour of explosions.</summary>
    public static void Explosive(string text, Vector3 position)
    {
        if (Texts is { } hud) Float(hud, text, hud.m_explodeColor, hud.m_explodeMaterial, Gently, position);
    }

    public static void Danger(string text, Vector3 position)
    {
        if (Texts is { } hud) Float(hud, text, hud.m_dangerColor, hud.m_dangerMaterial, Gently, position);
    }

    public static void Points(int points, Vector3 position)
    {
        if (points != 0 && Texts is { } hud)
            Float(hud, points.ToString(), hud.GetPointsColor(points), hud.m_pointsMaterial, Briskly, position);
    }

    static void Float(ScreenMessage hud, string text, Color color, Material? material, Vector3 velocity, Vector3 position) =>
        hud.ShowMessage(ScreenMessage.EPresetStyle.Floating, text, color, material, velocity, position);
}
