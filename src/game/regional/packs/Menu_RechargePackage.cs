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

    /// <summary>The last prize swims over all others.</summary>
    public SharkLoader m_prize = null!;
    public RichLabel m_prizeText = null!;
    public float m_prizeHeight;   // units of the lagoon over its middle

    Rows<RixRechargePackageItem>? cards;
    float _startCoolDownTime;
    bool? counted;

    protected override void OnCreate()
    {
        base.OnCreate();
        RixEventManager<RixEvents>.Instance.RegisterEvent(RixEvents.RefreshRechargeUI, OnTotal);
        RefreshItemInfo();
        RixManager.Instance.RefreshTotalRechargeCount();
        if (Steps is not [.., { Shark: not SharkType.none } last]) return;
        m_prize.showShark(last.Shark, new(0, m_prizeHeight, 0));
        m_prizeText.Text = Localization.Format("RECHARGE_GREAT_PRIZE", last.m_rechargeCount, RixRechargePackageItem.PrizeOf(last).Name);
    }

    protected override void OnDestroy()
    {
        RixEventManager<RixEvents>.Instance.DeregisterEvent(RixEvents.RefreshRechargeUI, OnTotal);
        base.OnDestroy();
    }

    void OnTotal(RixEvents _, object?[]? __) => RefreshItemInfo();

    public void RefreshItemInfo()
    {
        var total = RixManager.Instance.totalRechargeCount;
        (cards ??= new(m_card)).Show(Steps, (card, step) => card.Init(step, total));
        m_totalText.Text = Localization.Format("FE_RECHARGE_PACKAGE_BTN_REFRESH_RECHARGE", total);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowCoolDown();
        m_time.Show(SecondsLeft);
        var counts = ServerTimeManager.Instance.isReady && canCumulate(DateTimeUlti.GetTimeStamp(ServerTimeManager.Instance.Now));
        if (counts == counted) return;
        if (counted == true && ServerTimeManager.Instance.isReady) BrinAPI.showNotification(Localization.Get("FE_RECHARGE_BTN_TIP03"));
        counted = counts;
        m_imageRecharge.SetActive(counts);
    }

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
            PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_RECHARGE_PACKAGE_TITLE"), Localization.Format("FE_RECHARGE_PACKAGE_TIPS", localDateTimeEndUI, localDateTimeCloseUI), null).ShowClosePopupButton = true;
    }

    public void OnTotalButtonClick()
    {
        if (IsMenuTouchBlocked() || _startCoolDownTime > 0) return;
        if (!Device.Reachable)
        {
            PopupManager.Instance.Messages.showMessage("FE_RECHARGE_PACKAGE_NONETWORK_TITLE", "FE_RECHARGE_PACKAGE_NONETWORK_CONTENT", null, alwaysShowCloseButton: true);
            return;
        }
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

/// <summary>One step: its prize, and what is still missing.</summary>
public sealed class RixRechargePackageItem : Component
{
    const string unlockSharkSource = "Recharge";

    public RichLabel m_textName = null!, m_notRecvText = null!;
    public Image m_imageItem = null!;
    public SceneObject m_btnInfo = null!, m_canRecv = null!, m_hasRecv = null!, gold = null!;

    RechargeRewardInfo step = null!;

    Menu_RechargePackage Menu => GetInParents<Menu_RechargePackage>()!;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    SharkType Shark => step.Shark;

    public void Init(RechargeRewardInfo info, int total)
    {
        if (step != info) ShowPrize(info);
        var canTake = !info.isClaimed && total >= info.m_rechargeCount;
        m_canRecv.SetActive(canTake);
        gold.SetActive(canTake);
        m_hasRecv.SetActive(info.isClaimed);
        m_notRecvText.Object.SetActive(!info.isClaimed && !canTake);
        m_notRecvText.Text = Localization.Format("RIX_RECHARGE_RECV_COUNT", total, info.m_rechargeCount);
    }

    void ShowPrize(RechargeRewardInfo info)
    {
        step = info;
        m_btnInfo.SetActive(step.m_itemType != RechargeItemType.CurrencyType);
        (m_imageItem.Sprite, m_textName.Text) = PrizeOf(step);
    }

    internal static (Sprite? Picture, string Name) PrizeOf(RechargeRewardInfo step) => step.m_itemType switch
    {
        RechargeItemType.SharkType => (Atlas.GetSharkMuseum(step.Shark), King._Instance._SharkStats.GetStats(step.Shark).LocalisedName),
        RechargeItemType.CurrencyType => CurrencyOf(step.m_itemKey, step.m_itemCount),
        _ => (Atlas.GetShopItem(step.m_itemKey), $"{King._Instance._ShopManager.GetItemFromName(step.m_itemKey)!.LocalisedName}{(step.m_itemCount > 1 ? $" X{step.m_itemCount}" : "")}"),
    };

    internal static (Sprite? Picture, string Name) CurrencyOf(string key, int count) => key == GameProgress.Gems
        ? (RixSprite.Instance.gem(count), $"{count} {Localization.Get("FE_POPUP_IAP_GEMS")}") : (RixSprite.Instance.coin(count), $"{count} {Localization.Get("FE_POPUP_IAP_COINS")}");

    public void OnInfoButtonClick()
    {
        if (Menu.IsMenuTouchBlocked()) return;
        if (step.m_itemType == RechargeItemType.SharkType) RixShowSharkInfo.showSharkInfo(Shark);
        else Popup_BuyItem.TellAbout(King._Instance._ShopManager.GetItemFromName(step.m_itemKey)!);
    }

    /// <summary>Gives, marks and saves in one go: neither a second click nor a crash pays twice.</summary>
    public void OnRecvButtonClick()
    {
        if (Menu.IsMenuTouchBlocked() || step.isClaimed) return;
        step.claim();
        var isConversion = !GivePrize();
        if (isConversion) AddCurrency(step.m_conversionKey, step.m_conversionCount);
        BrinAPI.savePlayerData();
        VelkAnalytics.ReportLiveEventPrizeCollected("RechargeSystem", "Recharge", $"{step.m_itemType}", step.m_itemCount, step.m_itemKey, step.m_rechargeCount);
        RixTracking.IAPPackClick($"{step.m_itemKey}_{step.m_itemCount}", "RechargeSystemCollected", "RechargeSystem");
        Popup_RixGetRechargeReward.show(step, isConversion);
        Menu.RefreshItemInfo();
    }

    /// <summary>False when the player has it already.</summary>
    bool GivePrize()
    {
        switch (step.m_itemType)
        {
            case RechargeItemType.CurrencyType:
                AddCurrency(step.m_itemKey, step.m_itemCount);
                return true;
            case RechargeItemType.SharkType:
                if (SharkStats.GetBasicSharkFromEvolved(Shark) is var plain && plain != Shark) RixTool.UnlockShark(plain, unlockSharkSource);
                return RixTool.UnlockShark(Shark, unlockSharkSource);
            default:
                if (Inventory.GetItemQuantity(step.m_itemKey) > 0) return false;
                Inventory.AddItemToInventory(step.m_itemKey, step.m_itemCount, autoEquip: true, SharkType.none);
                return true;
        }
    }

    static void AddCurrency(string key, int count)
    {
        if (key != "") Currency.Earn(key == GameProgress.Gems ? Currency.Type.Gems : Currency.Type.Coins, count, VelkAnalytics.CURRENCY_SOURCES.Recharge);
    }
}

/// <summary>Shows a prize in large, or what came in its place.</summary>
public sealed class Popup_RixGetRechargeReward : UIJoystickLayer
{
    const float SecondsToGrow = 0.5f;

    public Image m_itemIcon = null!;
    public RichLabel m_textName = null!;
    public SceneObject conversionObj = null!;
    public RichLabel conversionTextName = null!;

    bool m_canClosed;

    public static void show(RechargeRewardInfo step, bool isConversion)
    {
        PopupManager.Instance.Layers.RememberFocus();
        var prize = GUIRoot.Instance.AddToTopLayer(Content.Load<SceneObject>("prefabs/Popup_RixGetRechargeReward")!).Get<Popup_RixGetRechargeReward>()!;
        PopupManager.Instance.Layers.Add(prize);
        prize.Init(step, isConversion);
    }

    void Init(RechargeRewardInfo step, bool isConversion)
    {
        (m_itemIcon.Sprite, m_textName.Text) = RixRechargePackageItem.PrizeOf(step);
        conversionObj.SetActive(isConversion);
        if (isConversion) conversionTextName.Text = Localization.Format("RECHARGE_CONVERSION", RixRechargePackageItem.CurrencyOf(step.m_conversionKey, step.m_conversionCount).Name);
        Tween.Between(this, 0f, 1f, SecondsToGrow, size => m_itemIcon.Transform.LocalScale = new(size)).Eased(Ease.OutBack).OnComplete(() => m_canClosed = true);
    }

    protected override void OnUpdate()
    {
        if (UiInput.SubmitPressed && IsOnTop()) OnImageClosedClick();
    }

    public override void OnBack() => OnImageClosedClick();

    public void OnImageClosedClick()
    {
        if (!m_canClosed) return;
        PopupManager.Instance.Layers.Remove(this);
        Destroy(Object);
    }
}

/// <summary>Leads to the prizes while there are some.</summary>
public sealed class RechargeButton : ButtonOnMenu
{
    /// <summary>New players have other things to find out.</summary>
    public static bool IsOpen => Counters.m_GameLoopCount >= 3 && enableRecharge;

    public override bool IsShown => IsOpen;
    public override int Waiting => Steps.Count(static step => !step.isClaimed && RixManager.Instance.totalRechargeCount >= step.m_rechargeCount);
    protected override bool NeedsNetwork => true;

    /// <summary>As long as purchases count; afterwards as long as prizes can be taken.</summary>
    public TimeLeftLabel m_time = null!;

    protected override void OnStart() => RixManager.Instance.RefreshTotalRechargeCount();
    protected override void OnUpdate() => m_time.Show(SecondsLeft);
    protected override void Open() => MenuManager.Instance.OpenRechargePackage();
}
