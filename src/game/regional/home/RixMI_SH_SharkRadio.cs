/*
 * Shows the radio's programmes as cards, and lets the player draw others, watch a video for one,
 * collect it or lock it. The state lives in the Radio of RixSharkHomeManager. A refresh, a watched
 * video or a lock changes that first; then Home.Refresh calls Init of the page in view, which
 * binds the cards to their slots again. In between, OnUpdate follows the clock.
 */
namespace Brinefang;

/// <summary>The room of the radio: three programmes, and a dial that looks for others.</summary>
public sealed class RixMI_SH_SharkRadio : HomeRoomPage
{
    /// <summary>
    /// Card i shows slot i, so there must not be more cards than GetSlots returns.
    /// </summary>
    public RadioCard[] m_cards = [];

    /// <summary>Grey while the player has to wait.</summary>
    public Button m_refresh = null!;
    public SceneObject m_refreshWaits = null!;
    public TimeLeftLabel m_lab_RefreshBtnLabel = null!;
    public RadioDial m_dial = null!;

    static SharkRadio Radio => RixSharkHomeManager.Instance.Radio;
    protected override HomeRoom Room => Radio;
    protected override HomeTexts Texts => HomeTexts.Radio;

    public override void Init()
    {
        base.Init();
        var programmes = Radio.GetSlots();
        for (var i = 0; i < m_cards.Length; i++) m_cards[i].Init(this, i, programmes[i]);
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var left = Radio.UntilRefresh(RixSharkHomeManager.Now);
        var waits = left > TimeSpan.Zero;
        // Written only when the button disagrees: still clickable while the player waits, or still
        // grey when the time is up.
        if (m_refresh.Interactable == waits) m_refresh.Interactable = !waits;
        m_refreshWaits.SetActive(waits);
        if (waits) m_lab_RefreshBtnLabel.Show(left);
    }

    public void OnButton_RadioRefresh()
    {
        // The time is checked again, since the button shows it as of the last update.
        if (Home.IsMenuTouchBlocked() || Radio.UntilRefresh(RixSharkHomeManager.Now) > TimeSpan.Zero) return;
        if (!Radio.RefreshRewards())
        {
            BrinAPI.showNotification(Localization.Get(Texts.NothingToRefresh));
            return;
        }
        m_dial.Tune();
        Home.Refresh();
    }
}

/// <summary>One programme of the radio.</summary>
public sealed class RadioCard : HomeCard
{
    public SceneObject m_obj_BtnAD = null!;

    RixMI_SH_SharkRadio page = null!;
    HomeReward? reward;

    static SharkRadio Radio => RixSharkHomeManager.Instance.Radio;

    public void Init(RixMI_SH_SharkRadio ofPage, int index, HomeSlot slot)
    {
        (page, reward) = (ofPage, Radio.GetRewardConfig(slot.mName));
        Show(index, slot, reward);
        m_obj_BtnAD.SetActive(!slot.mComplete && !Radio.IsFullForToday);
        // A complete slot keeps its own text even on a day that is full.
        m_lab_Desc.Text = Localization.Get(slot.mComplete ? "RIX_HOME_RADIO_TIP02" : Radio.IsFullForToday ? "HOME_FULL_TODAY" : "RIX_HOME_RADIO_TIP01");
        LeadKeys();
    }

    public void OnButton_AD()
    {
        if (Home.IsMenuTouchBlocked()) return;
        // The answer may come when the room is gone. Success counts in the model all the same, but
        // the screen is refreshed only while this card exists.
        VideoAdsManager.Instance.Watch(AdLocationName.SharkHomeRadio, result =>
        {
            if (result != AdResultType.Success) return;
            Radio.Complete(Index);
            if (this) Home.Refresh();
        }, "Radio", reward!.mSku == GameProgress.Coins ? GameProgress.Coins : GameProgress.Gems);
    }

    public void OnButton_GetReward()
    {
        if (Home.IsMenuTouchBlocked() || Radio.Collect(Index, m_img_Reward.Transform) is not { } collected) return;
        Celebrate(collected);
        page.m_dial.Tune();
        page.OnCollected(collected);
    }

    public void OnButton_IsLock()
    {
        if (Home.IsMenuTouchBlocked()) return;
        Radio.ToggleLock(Index);
        Home.Refresh();
    }
}

/// <summary>The needle of the radio, and the crackle while it looks for another programme.</summary>
public sealed class RadioDial : Component
{
    const float Seconds = 0.7f;

    public UiRect m_needle = null!;
    public SoundSource m_crackle = null!;

    /// <summary>Units to each side.</summary>
    public float m_width = 50;

    public void Tune()
    {
        if (!King._Instance._SoundPlayer.IsSoundMuted) m_crackle.Play();
        // The needle changes sides: from X = 20 with a width of 50 it settles between -15 and -50.
        // From 0 it goes right.
        var (from, way) = (m_needle.AnchoredPosition.X, m_needle.AnchoredPosition.X > 0 ? -1 : 1);
        Tween.Between(this, from, way * m_width * Rng.Range(0.3f, 1f), Seconds,
            x => m_needle.AnchoredPosition = m_needle.AnchoredPosition with { X = x }).Eased(Ease.OutBack);
    }
}
