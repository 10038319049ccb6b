/*
 * Presents one shark with its facts, powers, upgrades and missions, spread over three tabs, beside
 * a 3D model. Setup fills all the panels at once and then opens the requested tab, so changing
 * tabs only switches what is visible. The model lives on a SharkStage outside this popup, which
 * Setup opens and OnDestroy has to remove.
 */
namespace Brinefang;

/// <summary>Another form of a shark's card, over the whole screen, with its upgrades and missions.</summary>
public class Popup_SharkInfo_Screen : UIPopup
{
    public enum EInfoTab { Info, Upgrades, Goal }

    static readonly Color Current = new(1, 0.87f, 0.3f);

    public RichLabel m_sharkName = null!, m_health = null!, m_size = null!;
    public SharkPowersView m_abilities = null!;
    public Image[] m_eats = [];

    /// <summary>The room for the shark.</summary>
    public UiRect m_sharksRect = null!;

    /// <summary>Both in the order of the tabs.</summary>
    public SceneObject[] m_tabs = [], m_panels = [];
    public EvolveAttribute[] m_attributes = [];
    public MissionInfoView m_missionInfoPrefab = null!;

    /// <summary>
    /// Null until Setup has run, which OnDestroy allows for.
    /// </summary>
    SharkStage? view;

    public void Setup(SharkType shark, EInfoTab tab)
    {
        var stats = King._Instance._SharkStats.GetStats(shark);
        m_sharkName.Text = stats.LocalisedName;
        m_health.Text = $"{stats.healthMax}";
        m_size.Text = stats.sizeMetresMax + Localization.Get("GAME_UNIT_DISTANCE");
        m_abilities.Setup(shark);
        // Slots without a food get an empty sprite and stay active, so each one is written every
        // time.
        for (var i = 0; i < m_eats.Length; i++) m_eats[i].Sprite = i < stats.eatIconsName.Count ? Atlas.GetSharkMuseum(stats.eatIconsName[i]) : Atlas.Nothing;
        // Upgrades are offered only for a shark that can be played and isn't a novelty one.
        m_tabs[(int)EInfoTab.Upgrades].SetActive(!stats.m_progress.playLocked && !SharkStats.IsNoveltyShark(shark));
        for (var kind = 0; kind < m_attributes.Length; kind++) m_attributes[kind].Setup(stats, kind);
        m_missionInfoPrefab.List(King._Instance._MissionAchievementsManager.MissionsOf(shark));
        view = SharkStage.Open();
        view.Show(shark, m_sharksRect);
        Open(tab);
    }

    public void OnTab_Info() => Choose(EInfoTab.Info, VelkAnalytics.EUIButton.infopopup_shark);
    public void OnTab_Upgrades() => Choose(EInfoTab.Upgrades, VelkAnalytics.EUIButton.upgrade_icon);
    public void OnTab_Goal() => Choose(EInfoTab.Goal, VelkAnalytics.EUIButton.missions_icon);

    /// <summary>
    /// Reports the press before opening. Setup calls Open directly, so the tab shown at first
    /// doesn't count as a click.
    /// </summary>
    void Choose(EInfoTab tab, VelkAnalytics.EUIButton button)
    {
        VelkAnalytics.ReportUIButtonClick(button, VelkAnalytics.BTN_ORIGIN_POPUP_TAB);
        Open(tab);
    }

    void Open(EInfoTab tab)
    {
        // One index serves panels, tabs and EInfoTab, so the arrays must keep the enum's order,
        // and every panel needs a tab. The label is also looked for among inactive objects because
        // Setup may have hidden the Upgrades tab.
        for (var i = 0; i < m_panels.Length; i++)
        {
            m_panels[i].SetActive(i == (int)tab);
            m_tabs[i].GetInChildren<RichLabel>(inactiveToo: true)!.Color = i == (int)tab ? Current : Color.White;
        }
        ButtonSelectedForJoystick = m_tabs[(int)tab];
    }

    /// <summary>
    /// The stage was instantiated on its own and draws over the UI, so it would stay on the screen
    /// if it weren't destroyed here.
    /// </summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (view) Destroy(view.Object);
    }
}
