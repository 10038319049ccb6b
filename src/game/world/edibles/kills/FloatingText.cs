/*
 * Sends short texts to the HUD's ScreenMessage. The rising ones differ in colour, material and
 * speed and all go through Float, which adds a velocity and a position; Banner calls ShowMessage
 * directly with neither. Without a ScreenMessage the calls do nothing.
 */
namespace Brinefang;

/// <summary>Texts of the HUD that rise from where something happened.</summary>
public static class FloatingText
{
    /// <summary>
    /// Upward velocities: Briskly rises four times as fast as Gently, 2 against 0.5.
    /// </summary>
    static readonly Vector3 Gently = new(0, 0.5f, 0), Briskly = new(0, 2, 0);

    /// <summary>
    /// Looked up on each call rather than kept, so a HUD that comes or goes later is noticed.
    /// </summary>
    static ScreenMessage? Texts => UIHudManager.ScreenMessage;

    public static void Quip(string text, Vector3 position)
    {
        if (Texts is var hud && hud) Float(hud, text, hud.m_defaultColor, hud.m_defaultMaterial, Gently, position);
    }

    /// <summary>A quip that is on its way faster.</summary>
    public static void Shout(string text, Vector3 position)
    {
        if (Texts is var hud && hud) Float(hud, text, hud.m_defaultColor, hud.m_defaultMaterial, Briskly, position);
    }

    /// <summary>In the colour of multipliers.</summary>
    public static void Bright(string text, Vector3 position)
    {
        if (Texts is var hud && hud) Float(hud, text, hud.m_multiplierColor, hud.m_multiplierMaterial, Gently, position);
    }

    /// <summary>In the colour of explosions.</summary>
    public static void Explosive(string text, Vector3 position)
    {
        if (Texts is var hud && hud) Float(hud, text, hud.m_explodeColor, hud.m_explodeMaterial, Gently, position);
    }

    /// <summary>
    /// Zero shows nothing, while a negative amount is still shown; the colour depends on the
    /// amount.
    /// </summary>
    public static void Points(int points, Vector3 position)
    {
        if (points != 0 && Texts is var hud && hud)
            Float(hud, points.ToString(), hud.GetPointsColor(points), hud.m_pointsMaterial, Briskly, position);
    }

    /// <summary>Large, in the middle of the screen.</summary>
    public static void Banner(string text)
    {
        if (Texts is var hud && hud) hud.ShowMessage(ScreenMessage.EPresetStyle.BigInfo, text, hud.m_defaultColor, hud.m_defaultMaterial);
    }

    static void Float(ScreenMessage hud, string text, Color color, Material? material, Vector3 velocity, Vector3 position) =>
        hud.ShowMessage(ScreenMessage.EPresetStyle.Floating, text, color, material, velocity, position);
}
