/*
 * Draws a mission's texts, reward, colours and icons from its status and from whether it is a
 * super mission. List makes the rows and passes each mission to SetupMission, which works from the
 * mission alone and can be called on its own.
 */
namespace Brinefang;

/// <summary>One mission in a list.</summary>
public sealed class MissionInfoView : Component
{
    const string MISSIONS_REWARD_LOCKED = "???";

    public RichLabel m_title = null!, m_description = null!, m_percentage = null!, m_rewardTitle = null!, m_rewardAmount = null!;
    public SceneObject m_coin = null!, m_gem = null!, m_tick = null!;
    public Image m_icon = null!;
    public Color m_missionColorLocked = Color.White, m_missionColorInProgress = Color.White;
    public Color m_missionColorSuper = Color.White, m_missionColorFinished = Color.White;

    /// <summary>Shows the first one itself; copies beside it show the others. Whoever looks at them may begin them.</summary>
    public void List(IReadOnlyList<NewMission> missions) => new Rows<MissionInfoView>(this).Show(missions, static (row, mission) =>
    {
        // Comes before SetupMission, which reads Status, so the row shows what this call made of
        // it. Super missions are left as they are.
        if (mission is { Status: MissionStatus.eUnavailable, IsSuperMission: false }) mission.SetAvailable();
        row.SetupMission(mission);
    });

    public void SetupMission(NewMission mission)
    {
        var locked = mission.Status == MissionStatus.eUnavailable;
        var completed = mission.Status == MissionStatus.eCompleted;
        m_title.Text = mission.LocalisedName;
        m_description.Text = !locked ? mission.LocalisedDescription
            : Localization.Get(mission.IsSuperMission ? "FE_STATS_MISSIONS_DESCRIPTION_SUPERMISSION" : "FE_STATS_MISSIONS_DESCRIPTION_LOCKED");
        // A locked super mission still shows its reward; only an ordinary locked one hides it.
        m_rewardAmount.Text = locked && !mission.IsSuperMission ? MISSIONS_REWARD_LOCKED : Texts.Number(mission.rewardAmount);
        // Progress appears only during a run, and only for a mission that is open and unfinished.
        m_percentage.Text = !locked && !completed && King._FlowManager.State == FlowManager.EState.InGame
            ? Texts.Percent(mission.GetPercentageOfCompletionNormalized)
            : "";

        // Super wins over completed, so a finished super mission keeps its own colour. While
        // locked, only the title and the reward take the locked colour; the description keeps this
        // one.
        var color = mission.IsSuperMission ? m_missionColorSuper : completed ? m_missionColorFinished : m_missionColorInProgress;
        m_description.Color = m_percentage.Color = color;
        m_title.Color = m_rewardTitle.Color = m_rewardAmount.Color = locked ? m_missionColorLocked : color;

        m_coin.SetActive(mission.rewardType == NewMission.RewardType.eCoins);
        m_gem.SetActive(mission.rewardType == NewMission.RewardType.eGems);
        m_tick.SetActive(completed);
        m_icon.Sprite = mission.GetIcon;
    }
}
