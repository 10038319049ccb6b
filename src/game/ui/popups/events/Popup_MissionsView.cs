namespace Brinefang;

/// <summary>All missions of one shark: what to do, how far it is done, and what it pays.</summary>
public class Popup_MissionsView : UIPopup
{
    /// <summary>Shows the first mission itself; copies show the others.</summary>
    public MissionInfoView m_missionInfoPrefab = null!;

    /// <summary>For players with an account that keeps them.</summary>
    public SceneObject m_achievementButton = null!;

    bool isOpen;

    public void Setup(SharkType shark, bool showAchievements = false)
    {
        m_achievementButton.SetActive(showAchievements);
        if (showAchievements) ButtonSelectedForJoystick = m_achievementButton;
        var missions = King._Instance._MissionAchievementsManager.MissionsOf(shark);
        var done = MissionAchievementsManager.GetNumMissionsComplete(false, missions);
        SetPopupTitle($"{King._Instance._SharkStats.GetStats(shark).LocalisedName} ({done}/{missions.Length})");
        m_missionInfoPrefab.List(missions);
    }

    /// <summary>The key that has opened it closes it.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (isOpen && IsOnTop() && InputManager.Instance.IsMissionsButtonPressed()) OnButtonClose();
        isOpen = true;
    }

    public void OnButtonViewAchievementsClicked() => SocialFeatures.Achievements_OpenWindow();
}
