using System.Collections;

namespace Brinefang;

/// <summary>Where sharks are chosen, bought, upgraded and sent into the sea.</summary>
public class UIMenu_Main : UIMenu, ISharkRow
{
    public enum ESubPanel { None, SharkNavigator, SharkEquip }

    public SharkPanel m_sharkProgress = null!;
    public SceneObject m_play = null!, m_lock = null!;
    public UIMenu_Main_Buy m_buy = null!;

    /// <summary>For a new shark.</summary>
    public SceneObject m_celebration = null!;
    public SceneObject m_buttonEquip = null!, m_btnSharkArrowLeft = null!, m_btnSharkArrowRight = null!;

    /// <summary>All that makes room while a shark is dressed.</summary>
    public SceneObject[] m_contentSharkSelect = [];
    public UIMenu_Main_SharkEquip m_sharkEquip = null!;
    public CountBadge m_newItemsNotification = null!;
    public UIMenu_Main_Evolve m_evolve = null!;
    public UIMenu_Main_SharkNavigator m_sharkNavigator = null!;

    /// <summary>Take the place of Play and of the wardrobe for a shark that is away, and of the prices where others sell it.</summary>
    public MenuPlace m_away = null!, m_stop = null!, m_sale = null!;

    [NotAuthored] public bool mDontShowPopupsWhenOpened;

    /// <summary>In view; the player has chosen it once it swims, is dressed, or another menu opens.</summary>
    public SharkType CurrentShark => shown;

    SharkType shown;

    /// <summary>As its buttons show it.</summary>
    bool isOwned;

    public ESubPanel mCurrentSubPanel { get; private set; } = ESubPanel.SharkNavigator;
    public bool SharkDragEnabled => mCurrentSubPanel == ESubPanel.SharkNavigator && !mIsSharkEvolving;

    static SharkStats Sharks => King._Instance._SharkStats;
    static SharksCarouselManager Carousel => SharksCarouselManager.Instance!;
    SharkDiscountsManager.SharkDiscount? Discount => SharkDiscountsManager.Instance.GetSharkDiscountIfExists(shown, ignoreTimeExpiration: false);

    protected override void OnCreate()
    {
        foreach (var place in (ReadOnlySpan<MenuPlace>)[m_away, m_stop, m_sale]) place.Changed += Refresh;
    }

    /// <summary>`none` shows the current shark.</summary>
    public void Setup(SharkType sharkType, bool isSharkDiscount)
    {
        CurrencyManager.Instance.InitializeUICurrency();
        CurrencyManager.Instance.SetCurrency(Sharks.Currency, CurrencyManager.ECurrencyType.Coins);
        CurrencyManager.Instance.SetCurrency(Sharks.PremiumCurrency, CurrencyManager.ECurrencyType.Gems);
        IdleSharks.ChooseOneAtHome();   // the last one played may have left before the game was closed
        shown = InRow(sharkType == SharkType.none ? Sharks.currentShark : sharkType);
        if (SharkEvolution.Due() is not SharkType.none and var due) shown = due;
        Carousel.PositionSharks();
        if (Carousel.GetSharkIndex(shown) < 0) shown = InRow(Sharks.Unlocks.GetHighestOwnedShark());   // the row leaves some out
        Carousel.SetShark(shown);
        Refresh();
        Run(m_sharkEquip.m_strip.MakeTilesAhead());
        if (shown == SharkEvolution.Due()) m_evolve.Evolve();
        else mDontShowPopupsWhenOpened = isSharkDiscount || Get<UIMenu_Main_Reveal>()!.UnlockPendingShark(shown);
    }

    public void OnTryScrollToShark(SharkType shark)
    {
        if (mCurrentSubPanel != ESubPanel.SharkNavigator) SetSubMenuPanel(ESubPanel.SharkNavigator);
        if (Carousel.GetSharkIndex(InRow(shark)) < 0)
        {
            Carousel.PositionSharks();   // a reward has just brought it
            Carousel.SetShark(shown);
        }
        Show(InRow(shark));
    }

    public void OnButton_RightArrow() => Step(1);
    public void OnButton_LeftArrow() => Step(-1);

    /// <summary>The row has two ends.</summary>
    void Step(int way)
    {
        if (IsMenuTouchBlocked() || Beside(way) is not (not SharkType.none and var shark)) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.carousel_arrow);
        Show(shark);
    }

    SharkType Beside(int way) => Carousel.GetSharkType(Carousel.GetSharkIndex(shown) + way);

    /// <summary>Of a shark's two forms the one that the row shows.</summary>
    internal static SharkType InRow(SharkType shark)
    {
        if (shark == SharkType.none)
        {
            VelkLogger.LogError($"Current Shark Type has failed with value {shark}. Reef shark is set as default.");
            return SharkType.reef;
        }
        var basic = Sharks.GetStats(SharkStats.GetBasicSharkFromEvolved(shark));
        return basic.IsEvolved ? basic.evolvedSharkType : basic.sharkType;
    }

    void Show(SharkType shark)
    {
        if (shark != shown) Carousel.ScrollToShark(shark);
        shown = shark;
        if (UIMenu_Main_Reveal.CheckUnlockedSecretShark(shark)) Get<UIMenu_Main_Reveal>()!.Present(shark);
        Refresh();
    }

    public void UpdateSharkProgress() => Refresh();

    public void OnButton_Equip()
    {
        if (IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.equip_icon);
        SetSubMenuPanel(ESubPanel.SharkEquip);
    }

    public void SetSubMenuPanel(ESubPanel panel)
    {
        mCurrentSubPanel = panel;
        foreach (var part in m_contentSharkSelect) part.SetActive(panel == ESubPanel.SharkNavigator);
        Carousel.MakeRoomBelow(panel == ESubPanel.SharkEquip);
        if (panel == ESubPanel.SharkEquip)
        {
            Sharks.currentShark = shown;   // one that is only looked at doesn't become current
            Carousel.ScrollToShark(shown);   // the row may just be dragged, and hears of no end
            m_sharkEquip.OpenEquipPanel(shown);
        }
        else
        {
            m_sharkEquip.CloseEquipPanel();
            Refresh();
            ButtonSelectedForJoystick = m_buttonEquip;
        }
    }

    /// <summary>The wardrobe has ways out, to the points shop for one, that don't lead through the row.</summary>
    public override void OnMenuClosed()
    {
        base.OnMenuClosed();
        if (mCurrentSubPanel == ESubPanel.SharkEquip && SharksCarouselManager.Instance is { } row) row.MakeRoomBelow(false);
    }

    protected override bool GoesBack()
    {
        if (mCurrentSubPanel != ESubPanel.SharkEquip) return false;
        if (m_sharkEquip.GoesBack()) return true;
        SetSubMenuPanel(ESubPanel.SharkNavigator);
        return true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsOnTop()) return;
        var hasCome = !isOwned && !Sharks.GetStats(shown).m_progress.playLocked;   // a pack whose payment took long has brought it
        if (hasCome && mCurrentSubPanel == ESubPanel.SharkNavigator) Celebrate(shown);
        if (InputManager.Instance.IsMapButtonPressed()) CurrencyManager.Instance.OnButton_AddCurrency();
    }

    void Refresh()
    {
        King._Instance._InventoryManager.mCurrentMenuShark = shown;
        var stats = Sharks.GetStats(shown);
        isOwned = !stats.m_progress.playLocked;
        m_sharkProgress.Setup(stats);
        var isSecret = Sharks.Unlocks.GetSharkVisibility(shown) != SecretSharkVisibility.shark;
        var buttons = SharkButtons.Of(isOwned, stats.IsBuyLocked(), isSecret, SharkStats.IsNoveltyShark(shown), isDiscounted: Discount is not null);
        if (m_away.Look()) buttons = buttons with { Play = false };
        if (m_stop.Look()) buttons = buttons with { Equip = false };
        if (m_sale.Look()) buttons = buttons with { Buy = false, Lock = false };
        m_play.SetActive(buttons.Play);
        m_buy.Object.SetActive(buttons.Buy);
        m_buy.SetShark(stats, isOwned ? null : Discount);
        if (isSecret && Discount is not null) Get<UIMenu_Main_Reveal>()!.Discover(shown);
        m_lock.SetActive(buttons.Lock);
        m_btnSharkArrowLeft.SetActive(Beside(-1) != SharkType.none);
        m_btnSharkArrowRight.SetActive(Beside(1) != SharkType.none);
        m_buttonEquip.SetActive(buttons.Equip);
        UpdateItemsNewCount();
        m_evolve.SetShark(shown);
        m_sharkNavigator.SetShark(shown);
        if (ButtonFocusForJoystick is var focus && focus && !focus.Active)
        {
            // One press too many, at the end of the row or after a run, neither plays nor spends gems
            var next = focus == m_btnSharkArrowLeft ? m_btnSharkArrowRight
                : focus == m_btnSharkArrowRight ? m_btnSharkArrowLeft
                : buttons.Play ? m_play : buttons.Buy && m_buy.First is var price && price ? price : m_btnSharkArrowLeft;
            if (IsOnTop()) ButtonSelectedForJoystick = next;
            else ButtonFocusForJoystick = next;   // after the popup
        }
    }

    public void UpdateItemsNewCount() => m_newItemsNotification.Show(EquipItems.GetItemsNewCount(shown));

    public void OnButton_Info()
    {
        if (IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.infopopup_shark, origin: null);
        OpenCard(shown, isBuying: Sharks.GetStats(shown).m_progress is { playLocked: true, buyLocked: false }, () => OnBought(true));
    }

    internal void OpenCard(SharkType shark, bool isBuying, Action bought, bool useGems = false)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_SharkInfo>(PopupManager.EPopupType.SharkInfo);
        if (!popup) return;
        popup.SetShark(shark, SharkDiscountsManager.Instance.GetSharkDiscountIfExists(shark, ignoreTimeExpiration: false),
            isBuying, useGems, fromOffers: false);
        if (isBuying) Report(VelkAnalytics.SHARK_POPUP_ACTION_VIEW);
        popup.ShowPopup(action =>
        {
            if (action == UIPopup.ECloseAction.AcceptButton) bought();
            if (!isBuying) return;
            if (action == UIPopup.ECloseAction.AcceptButton) Report(VelkAnalytics.SHARK_POPUP_ACTION_CONFIRM);
            Report(VelkAnalytics.SHARK_POPUP_ACTION_CLOSE);
        });

        void Report(string what) =>
            VelkAnalytics.ReportBuySharkPopup(shark, popup.Discount, useGems ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins, what);
    }

    internal void OnBought(bool bought)
    {
        if (!bought) return;
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_BuyShark, Vector3.Zero);
        Celebrate(shown);
    }

    /// <summary>A shark that is new in the row. The store, which may have sold it, opens over the wardrobe of another one, too.</summary>
    internal void Celebrate(SharkType shark)
    {
        if (mCurrentSubPanel == ESubPanel.SharkEquip) SetSubMenuPanel(ESubPanel.SharkNavigator);
        shown = shark;
        ThrowConfetti();
        Carousel.PositionSharks();
        Carousel.SetShark(shark);
        Refresh();
    }

    /// <summary>Who comes back, from another menu or the next day, finds the same shark, if it can swim.</summary>
    internal void ChooseShown()
    {
        if (!Sharks.GetStats(shown).m_progress.playLocked && IdleSharks.IsAtHome(shown)) Sharks.currentShark = shown;
    }

    internal void ThrowConfetti()
    {
        m_celebration.SetActive(false);
        m_celebration.SetActive(true);
    }

    public void OnButton_Upgrades()
    {
        if (IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.upgrade_icon, origin: null);
        var popup = PopupManager.Instance.GetPopup<Popup_BuySharkUpgrades>(PopupManager.EPopupType.BuySharkUpgrades);
        if (!popup) return;
        popup.Setup(shown);
        popup.ShowPopup(_ =>
        {
            if (this) Refresh();
        });
    }

    public void OnButton_Missions()
    {
        if (IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.missions_icon, origin: null);
        var popup = PopupManager.Instance.GetPopup<Popup_MissionsView>(PopupManager.EPopupType.MissionsView);
        if (!popup) return;
        popup.Setup(shown);
        popup.ShowPopup(null);
    }

    public void OnButton_Play()
    {
        if (!IsMenuTouchBlocked()) Play(new());
    }

    /// <summary>Also for the menus of events. A locked shark gives way to the player's own first.</summary>
    public void Play(RunKind kind)
    {
        if (m_away.Look()) return;
        if (Sharks.GetStats(shown).m_progress.playLocked)
        {
            // Somebody has looked at its wardrobe
            if (Sharks.GetStats(Sharks.currentShark).m_progress.playLocked) Sharks.currentShark = Sharks.lastPlayedBasicShark;
            IdleSharks.ChooseOneAtHome();
            Show(InRow(Sharks.currentShark));
            PlayAfter(SharksCarouselManager.SecondsToScroll, kind);
            return;
        }
        Sharks.currentShark = shown;
        RixKidsValidate.checkAutonym(() =>
        {
            if (!LiveEventsManager.Instance.checkBeforeGameStart(GoToEquip, LaunchRun)) LaunchRun();
        });

        void LaunchRun()
        {
            VelkAnalytics.ReportUIButtonClick(kind.PlayButton);
            CurrencyManager.Instance.HideUICurrency();
            King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(kind));
        }
    }

    /// <summary>Meanwhile nothing else can be begun, and no popup comes by itself. One that a late answer has brought is not swept away.</summary>
    public void PlayAfter(float seconds, RunKind kind)
    {
        Run(WaitAndPlay());

        IEnumerator WaitAndPlay()
        {
            using (Busy.Take()) yield return Wait.Seconds(seconds);
            if (IsOnTop()) Play(kind);
        }
    }

    /// <summary>A live event asks for a thing: an item of the shop, or any baby, such as the player may have.</summary>
    void GoToEquip(string item)
    {
        SetSubMenuPanel(ESubPanel.SharkEquip);
        var shop = King._Instance._ShopManager;
        var wanted = shop.GetItemFromName(item) ??
            shop.m_shopItems.Find(static one => one.itemtype is ItemType.BabyShark or ItemType.SecondaryBabyShark && one.IsPurchased());
        m_sharkEquip.LeadTo(wanted is null ? Category.Babies : shop.GetShopItemCategory(wanted), wanted);
    }
}
