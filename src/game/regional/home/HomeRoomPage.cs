namespace Brinefang;

/// <summary>What the pages of radio and pub have in common: three cards, the count of the day, and ways to other rewards.</summary>
public abstract class HomeRoomPage : SharkHomePage
{
    public RichLabel m_lab_GetedNum = null!, m_lab_MaxRefreshLevel = null!;

    /// <summary>One of them shows, depending on whether the day has more to give.</summary>
    public SceneObject m_obj_AllNotComplete = null!, m_obj_AllComplete = null!;

    /// <summary>Until new rewards come.</summary>
    public TimeLeftLabel m_lab_RestCountdown = null!, m_lab_BotttomCountdown = null!;

    protected abstract HomeRoom Room { get; }
    protected abstract HomeTexts Texts { get; }

    public override string Title => Localization.Format(Texts.Title, Room.m_level);
    public override int Waiting => Room.Waiting;
    public override SceneObject? First => GetInChildren<HomeCard>() is { } card ? card.Action : null;

    public override void Init()
    {
        m_lab_GetedNum.Text = Localization.Format(Room.IsDoneForToday ? Texts.CountDone : Texts.Count,
            Room.m_currentCompleteNum, Room.m_currentConfig.m_dailyNum);
        m_obj_AllComplete.SetActive(Room.IsDoneForToday);
        m_obj_AllNotComplete.SetActive(!Room.IsDoneForToday);
        m_lab_MaxRefreshLevel.Text = Localization.Format("RIX_HOME_RADIO_TIP07", Room.m_maxRefreshLevel);
    }

    protected override void OnUpdate()
    {
        var left = RixSharkHomeManager.NextReset - RixSharkHomeManager.Now;
        (Room.IsDoneForToday ? m_lab_RestCountdown : m_lab_BotttomCountdown).Show(left);
    }

    public override void ShowItemInfo() => RixMenu_SharkHome.ShowPopWnd<Popup_Additive_Info>("", null).Setup(Room, Texts);

    /// <summary>Which ones a refresh may replace.</summary>
    public void OnButton_ShowRefresh()
    {
        if (!Home.IsMenuTouchBlocked())
            RixMenu_SharkHome.ShowPopWnd<Popup_Additive_Refresh>(Localization.Get(Texts.RefreshTitle), _ => RefreshHome()).Setup(Room, Texts);
    }

    /// <summary>The player may have left meanwhile.</summary>
    void RefreshHome()
    {
        if (this && Home is var home && home) home.Refresh();
    }

    /// <summary>Shows what comes after it, and a new level if it has led to one.</summary>
    public void OnCollected(CollectedReward reward)
    {
        Home.Refresh();
        if (!reward.IsNewLevel) return;
        VelkAnalytics.ReportNewsPopupActionWithSharkHomeRadio($"{Room.Source}{Room.m_level}", "", "");
        RixMenu_SharkHome.ShowPopWnd<Popup_Additive_Upgrade>(Localization.Get(Texts.UpgradeTitle), null).Setup(Room, Texts, Room.m_level);
    }
}
