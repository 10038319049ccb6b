/*
 * Accepts requests for texts during play and returns without drawing: the show and hide methods
 * have empty bodies, so callers may call them in any order. Colours and materials are plain public
 * fields.
 */
namespace Brinefang;

[Pending("no text is shown")]
public partial class ScreenMessage : Component
{
    public Color m_defaultColor, m_dangerColor, m_explodeColor, m_multiplierColor, m_waterColor;
    public Material? m_defaultMaterial, m_dangerMaterial, m_explodeMaterial, m_multiplierMaterial, m_pointsMaterial, m_waterMaterial, m_ghoulRushMaterial;

    public void ShowMessage(EPresetStyle style, string message, Color color, Material? mat) => ShowMessage(style, message, color, mat, Vector3.Zero, Vector3.Zero);
    public void ShowMessage(EPresetStyle style, string message, Color color, Material? mat, Vector3 velocity, Vector3 position) { }
    /// <summary>
    /// The amount makes no difference: 10 points and 5000 get the same colour.
    /// </summary>
    public Color GetPointsColor(int points) => m_defaultColor;
    public void ShowBigGoldRush(string text, Material? material) { }
    public void HideBigGoldRush() { }
    public void DesactivateAllTexts() { }
}
