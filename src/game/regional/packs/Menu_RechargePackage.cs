/*
 * Shows the prize steps of the recharge activity as cards, and the button that leads to them.
 * OnCreate opens the 3D stage before the first RefreshItemInfo, which hands it to the cards, and
 * then asks RixManager for the paid sum; the RefreshRechargeUI event fills the cards again.
 * OnUpdate polls what changes with time or with other screens: the 3D view, the wait of the
 * refresh button, the time left and whether purchases still count. The steps and the time window
 * come from IAPRechargeRewards_CN.
 */
using static Brinefang.IAPRechargeRewards_CN;

namespace Brinefang;

/// <summary>The steps of the month, side by side, and how much was paid so far.</summary>
public sealed class Menu_RechargePackage : Menu
{
    const float _coolDownTime = 180;   // seconds between two looks at the sum

    public RixRechargePackageItem m_card = null!;
    public RichLabel m_totalText = null!, txtCoolDown = null!;
    public Button btnRefresh = null!;

    /// <summary>Seen while purchases count.</summary>
    public SceneObject m_imageRecharge = null!;
    public TimeLeftLabel m_time = null!;

    /// <summary>The last prize swims over all others. Its text promises it only while purchases count.</summary>
    public SharkLoader m_prize = null!;
    public RichLabel m_prizeText = null!;
    public float m_prizeHeight;   // units of the lagoon over its middle

    Rows<RixRechargePackageItem>? cards;
    SharkStage previews = null!;
    bool isShow3DItems = true;
    /// <summary>
    /// Clock.RealTime of the last accepted refresh click; 0 means that no wait is running.
    /// </summary>
    float _startCoolDownTime;
    /// <summary>
    /// What was last shown. Null until the server has told its time, so the first real answer
    /// counts as a change too.
    /// </summary>
    bool? counted;
    /// <summary>
    /// Stays empty when the last step isn't a shark.
    /// </summary>
    string promise = "";

    protected override void OnCreate()
    {
        base.OnCreate();
        RixEventManager<RixEvents>.Instance.RegisterEvent(RixEvents.RefreshRechargeUI, OnTotal);
        previews = SharkStage.Open();
        m_imageRecharge.SetActive(false);
        RefreshItemInfo();
        RixManager.Instance.RefreshTotalRechargeCount();
        if (Steps is not [.., { Shark: not SharkType.none } last]) return;
        m_prize.showShark(last.Shark, new(0, m_prizeHeight, 0));
        promise = Localization.Format("RECHARGE_GREAT_PRIZE", last.m_rechargeCount, last.Prize.Name);
    }

    protected override void OnDestroy()
    {
        // Undoes the registration of OnCreate; otherwise the event would still call a destroyed
        // menu.
        RixEventManager<RixEvents>.Instance.DeregisterEvent(RixEvents.RefreshRechargeUI, OnTotal);
        if (previews) Destroy(previews.Object);
        base.OnDestroy();
    }

    void OnTotal(RixEvents _, object?[]? __) => RefreshItemInfo();

    public void RefreshItemInfo()
    {
        var total = RixManager.Instance.totalRechargeCount;
        (cards ??= new(m_card)).Show(Steps, (card, step) => card.Init(step, total, previews));
        // Focus goes to the first card with a prize to take; with none, m_firstButton stays as it
        // was.
        if (cards.Shown.FirstOrDefault(static card => card.m_canRecv.ActiveSelf) is var ready && ready) m_firstButton = ready.m_canRecv;
        m_totalText.Text = Localization.Format("FE_RECHARGE_PACKAGE_BTN_REFRESH_RECHARGE", total);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Set3DItemActive(IsOnTop() && !BrinAPI.isPopupShowing && !BrinAPI.isSpinnerRunning);
        ShowCoolDown();
        m_time.Show(SecondsLeft);
        ShowWhetherPurchasesCount();
    }

    /// <summary>Null before the server has told its time.</summary>
    void ShowWhetherPurchasesCount()
    {
        bool? counts = ServerTimeManager.Instance.isReady ? canCumulate(DateTimeUlti.GetTimeStamp(ServerTimeManager.Instance.Now)) : null;
        if (counts == counted) return;
        var tooLate = Localization.Get("FE_RECHARGE_BTN_TIP03");
        // Only a menu that was open while purchases counted says so; one opened after the end goes
        // from null to false without a notice.
        if (counted == true && counts == false) BrinAPI.showNotification(tooLate);
        counted = counts;
        m_imageRecharge.SetActive(counts == true);
        if (counts is not null) m_prizeText.Text = counts == true ? promise : tooLate;
    }

    /// <summary>They would stand over whatever covers the menu.</summary>
    void Set3DItemActive(bool active)
    {
        // Called each frame, but acts on a change alone. The cards exist by then, as OnCreate
        // fills them before any update.
        if (active == isShow3DItems) return;
        isShow3DItems = active;
        previews.Object.SetActive(active);
        foreach (var card in cards!.Shown) card.m_item.Show3D(active);
    }

    /// <summary>
    /// At 30.5 seconds after a click 149.5 are left, and the label reads 02:29. When the time is up
    /// the mark goes back to 0, the button works again and the label is emptied; later frames
    /// return at once.
    /// </summary>
    void ShowCoolDown()
    {
        if (_startCoolDownTime == 0) return;
        var left = _startCoolDownTime + _coolDownTime - Clock.RealTime;
        if (left <= 0) _startCoolDownTime = 0;
        btnRefresh.Interactable = left <= 0;
        txtCoolDown.Text = left <= 0 ? "" : $"{(int)left / 60:00}:{(int)left % 60:00}";
    }

    public void OnInfoButtonClick()
    {
        if (!IsMenuTouchBlocked())
            PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_RECHARGE_PACKAGE_TITLE"),
                Localization.Format("FE_RECHARGE_PACKAGE_TIPS", localDateTimeEndUI, localDateTimeCloseUI), null).ShowClosePopupButton = true;
    }

    public void OnTotalButtonClick()
    {
        if (IsMenuTouchBlocked() || _startCoolDownTime > 0) return;
        if (!Device.Reachable)
        {
            PopupManager.Instance.Messages.showMessage("FE_RECHARGE_PACKAGE_NONETWORK_TITLE",
                "FE_RECHARGE_PACKAGE_NONETWORK_CONTENT", null, alwaysShowCloseButton: true);
            return;
        }
        // Set only after the network check, so a click while offline costs no wait.
        _startCoolDownTime = Clock.RealTime;
        RixManager.Instance.RefreshTotalRechargeCount();
    }

    public void OnRechargeButtonClick()
    {
        if (!IsMenuTouchBlocked()) PopupManager.Instance.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
    }

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }
}

/// <summary>Leads to the prizes while there are some.</summary>
public sealed class RechargeButton : ButtonOnMenu
{
    /// <summary>New players have other things to find out.</summary>
    public static bool IsOpen => Counters.m_GameLoopCount >= 3 && enableRecharge;

    public override bool IsShown => IsOpen;
    /// <summary>
    /// Prizes reached but not taken: with steps at 10, 50 and 100, a sum of 60 and the first one
    /// claimed, it is 1.
    /// </summary>
    public override int Waiting => Steps.Count(static step => !step.isClaimed && RixManager.Instance.totalRechargeCount >= step.m_rechargeCount);
    protected override bool NeedsNetwork => true;

    /// <summary>As long as purchases count; afterwards as long as prizes can be taken.</summary>
    public TimeLeftLabel m_time = null!;

    /// <summary>
    /// Waiting compares the steps with this sum, so the button asks for it without the menu having
    /// to be opened.
    /// </summary>
    protected override void OnStart() => RixManager.Instance.RefreshTotalRechargeCount();

    protected override void OnUpdate() => m_time.Show(SecondsLeft);
    protected override void Open() => MenuManager.Instance.OpenRechargePackage();
}
