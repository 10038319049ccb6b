using static Brinefang.Upgrade_ShowItemsStat;

namespace Brinefang;

/// <summary>Copies of a head, on the screen that raises heads: one to be raised, or one that helps.</summary>
public sealed class RixMI_CameraUpgrade_Item : Component
{
    public HeadView m_head = null!;
    public Label m_labName = null!;

    /// <summary>It can be raised now.</summary>
    public SceneObject m_objHint = null!;

    /// <summary>It helps to raise the chosen one.</summary>
    public SceneObject m_objCanUse = null!;
    public SceneObject m_objMaxLevel = null!, m_objLock = null!, m_objChoosed = null!;

    RixSharkCamera_UpgradeHeads m_menuUpgardeHeads = null!;
    public UpgradeHeadNeedConfig m_ItemConfig { get; private set; } = null!;

    public void Init(RixSharkCamera_UpgradeHeads menu, UpgradeHeadNeedConfig item)
    {
        (m_menuUpgardeHeads, m_ItemConfig) = (menu, item);
        var (isMaterial, isChosen) = (menu.IsRaising, menu.IsChosen(item));
        m_head.Show(item.Head, item.m_level, isGrey: item.m_showStat == maxLevel || isMaterial && item.m_showStat == lockCantUp);
        m_labName.Text = Localization.Format("RIX_HOME_PHOTO_TIP09", item.m_num);
        m_objHint.SetActive(!isMaterial && item.IsReady);
        m_objCanUse.SetActive(isMaterial && !isChosen && item.m_showStat == canUp);
        m_objMaxLevel.SetActive(!isMaterial && item.m_showStat == maxLevel);
        m_objLock.SetActive(isMaterial && item.m_showStat == lockCantUp);
        m_objChoosed.SetActive(isChosen);
    }

    public void OnButton_Click() => m_menuUpgardeHeads.OnItem(m_ItemConfig);
}

/// <summary>The heads on that screen.</summary>
public sealed class HeadUpgradeList : HeadList<RixMI_CameraUpgrade_Item, UpgradeHeadNeedConfig>
{
    const int OnePage = 4;

    public RixSharkCamera_UpgradeHeads m_menu = null!;

    protected override void Fill(RixMI_CameraUpgrade_Item cell, UpgradeHeadNeedConfig item) => cell.Init(m_menu, item);

    /// <summary>In this order, and some columns for each press of an arrow.</summary>
    public void Show(IEnumerable<UpgradeHeadNeedConfig> items) => Show([.. items.Chunk(OnePage * m_numberOfLine)]);
}
