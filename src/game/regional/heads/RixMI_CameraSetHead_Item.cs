/*
 * One selectable head and the list that holds such heads. The list hands its menu to each cell
 * through Init; the cell asks that menu what is chosen and whether bonuses are shown, and a click
 * passes the head back to the menu's Choose.
 */
namespace Brinefang;

/// <summary>A head to choose from: as the player's face, or for its bonus.</summary>
public sealed class RixMI_CameraSetHead_Item : Component
{
    public HeadView m_head = null!;
    public Label m_labTtitle = null!, m_labProperty = null!;
    public SceneObject m_objLock = null!, m_objChoose = null!;

    /// <summary>Faces are larger than heads with a bonus below them.</summary>
    public Vector2 m_faceSize, m_bonusSize;

    RixSharkCamera_SetHead m_menuSetHeads = null!;

    public CameraHeadConfig Head { get; private set; } = null!;

    public void Init(RixSharkCamera_SetHead menu, CameraHeadConfig item)
    {
        (m_menuSetHeads, Head) = (menu, item);
        var (level, isChosen) = (RixSharkCameraManager.Instance.Bag.RecordOf(item.m_nameId), menu.IsChosen(item));
        // A level of 0 means there is no record of this head. It is then grey and locked, unless
        // it is the chosen one, which keeps its colours.
        m_head.Show(item, level, isGrey: level == 0 && !isChosen);
        m_head.Get<UiRect>()!.SizeDelta = menu.ShowsBonuses ? m_bonusSize : m_faceSize;
        m_labTtitle.Text = item.m_name;
        // Faces have no text below them; bonuses show a fixed text at level 0, otherwise what the
        // recorded level adds.
        m_labProperty.Text = !menu.ShowsBonuses ? "" : level == 0 ? Localization.Get("RIX_HOME_PHOTO_TIP07")
            : HeadChoices.GetHeadPropertyDesc(item.PropertiesAt(level), needColor: true, neednewline: true);
        m_objLock.SetActive(level == 0 && !isChosen);
        m_objChoose.SetActive(isChosen);
    }

    public void OnButton_Click() => m_menuSetHeads.Choose(Head);
}

public sealed class SetHeadList : HeadList<RixMI_CameraSetHead_Item, CameraHeadConfig>
{
    public RixSharkCamera_SetHead m_menu = null!;

    protected override void Fill(RixMI_CameraSetHead_Item cell, CameraHeadConfig item) => cell.Init(m_menu, item);
}
