/*
 * Makes the widgets that show special finds, one from each template. MakeVisualisers runs once,
 * when the HUD starts, and before that the four properties are null.
 */
namespace Brinefang;

/// <summary>Special finds fly to the screen and stay there for a moment.</summary>
public partial class UIHudManager
{
    public EdibleVisualiser? m_editableVisualiserPrefab, m_missionVisualiserPrefab, m_superMissionVisualiserPrefab, m_superMissionVisualiserPrefabGold;

    public EdibleVisualiser? m_edibleVisualiser { get; private set; }
    public EdibleVisualiser? m_missionVisualiser { get; private set; }
    public EdibleVisualiser? m_superMissionVisualiser { get; private set; }
    public EdibleVisualiser? m_superMissionVisualiserGold { get; private set; }

    void MakeVisualisers()
    {
        m_edibleVisualiser = Make(m_editableVisualiserPrefab);
        m_missionVisualiser = Make(m_missionVisualiserPrefab);
        m_superMissionVisualiser = Make(m_superMissionVisualiserPrefab);
        m_superMissionVisualiserGold = Make(m_superMissionVisualiserPrefabGold);
    }

    /// <summary>
    /// A template is optional. Without one the property stays null, so whoever uses it has to
    /// check.
    /// </summary>
    static EdibleVisualiser? Make(EdibleVisualiser? template) => template ? template.Instantiate() : null;
}
