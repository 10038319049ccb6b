namespace Brinefang;

/// <summary>Saved by number.</summary>
public enum MissionStatus { eUnavailable, eAvailable, eActive, eCompleted }

/// <summary>One goal of a shark. While it is active it hears what happens in the run, and it pays when it is reached.</summary>
public abstract class NewMission : IEventListener<MissionEventBase>
{
    public enum RewardType { eCoins, eGems }

    /// <summary>Key of its title, and its id as an achievement.</summary>
    public string Name = "";
    public string Description = "";
    public string IconName = "";
    public int rewardAmount;
    public RewardType rewardType;
    public bool restartOnCompletion;

    /// <summary>Key of what a run says at the end; without one it stays silent.</summary>
    public string ReportComplete = "";
    public SoundPlayer.SoundEffect m_SfxCompletion = SoundPlayer.SoundEffect.sfx_Illegal;

    /// <summary>What counts; without it everything does. What starts it again counts afterwards.</summary>
    public Criteria? m_eventCriteria, m_resetCriteria;

    public MissionStatus Status { get; set; }
    public bool IsSuperMission { get; set; }

    public virtual string LocalisedName => Localization.Get(Name);
    public virtual string LocalisedDescription => Localization.Get(Description);
    public string LocalisedReportComplete => Localization.Get(ReportComplete);
    public string GetAchievementID => Name;
    public Sprite GetIcon => IconName == "" ? Atlas.Nothing : Atlas.Picture($"Textures/MissionsIcons/{IconName}");

    public float GetPercentageOfCompletionNormalized => Status switch
    {
        MissionStatus.eActive => GetActivePercentageOfCompletionNormalized,
        MissionStatus.eCompleted => 1,
        _ => 0,
    };

    public abstract float GetActivePercentageOfCompletionNormalized { get; }
    public virtual bool HasToSetCompleted => false;
    public virtual void ResetMission() { }

    /// <summary>Each frame while it is active.</summary>
    public virtual void PrefabUpdate() { }

    protected abstract void EventPassed(MissionEventBase eb);

    /// <summary>Puts its numbers into a text.</summary>
    protected abstract string FormatForCriteria(string text);

    public void EventFired(MissionEventBase eb)
    {
        if (m_resetCriteria?.Meets(eb) ?? false) ResetMission();
        if (m_eventCriteria?.Meets(eb) ?? true) EventPassed(eb);
    }

    public void SetUnavailable() => Leave(MissionStatus.eUnavailable);
    public void SetAvailable() => Leave(MissionStatus.eAvailable);

    public void SetActive()
    {
        Status = MissionStatus.eActive;
        ResetMission();
        MissionEventManager.Instance.AddListener(this);
    }

    public void SetComplete()
    {
        Leave(MissionStatus.eCompleted);
        if (restartOnCompletion) ResetMission();
        Pay();
        Announce();
        King._Instance._MissionAchievementsManager.OnMissionSuccess(this);
    }

    void Leave(MissionStatus status)
    {
        Status = status;
        MissionEventManager.Instance.RemoveListener(this);
    }

    static bool InGame => King._FlowManager.State == FlowManager.EState.InGame;

    /// <summary>In a run the shark spills it; a dead one can't take anything, so that its run gets the amount at once.</summary>
    void Pay()
    {
        var (coins, gems) = rewardType == RewardType.eGems ? (0, rewardAmount) : (rewardAmount, 0);
        if (!InGame || GameLogic.ms_player is not { isDead: false } shark)
        {
            GameLogic.m_sessionStandardCurrency += coins;
            GameLogic.m_sessionPremiumCurrency += gems;
            if (!UIHudManager.Instance) return;
            UIHudManager.Instance.AddGold(coins);   // the shark may come back
            UIHudManager.Instance.AddGems(gems);
            return;
        }
        shark.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(0, 0, 0, coins, gems, 0);
        if (gems > 0) CoinsDealer.Instance.InstantiateDiamonds(shark.position, gems);
        if (coins > 0) CoinsDealer.Instance.InstantiateCoins(shark.position, coins, isTrash: false);
    }

    void Announce()
    {
        if (ReportComplete == "" || App.paused || !InGame) return;
        Signals.Show(FormatForCriteria(LocalisedReportComplete), Signals.Tone.mission, ScreenMessage.EPresetStyle.BigInfo);
        var manager = King._Instance._MissionAchievementsManager;
        var missions = manager.newMissions[(int)manager.currentShark];
        Signals.Show(Localization.Format("INGAME_MISSION_COMPLETE", MissionAchievementsManager.GetNumMissionsComplete(false, missions), missions.Length),
            IsSuperMission ? Signals.Tone.multiplier : Signals.Tone.mission, ScreenMessage.EPresetStyle.InfoBlink);
        if (m_SfxCompletion != SoundPlayer.SoundEffect.sfx_Illegal && GameLogic.ms_player is { } shark) Signals.PlayAt(shark.position, m_SfxCompletion);
    }
}
