/*
 * Runs the tabbed store. OnCreate fills both shelves once, and Setup then picks the tab; each
 * later change of tab goes through ChangeTab and runs Setup again with the same m_showOneTabOnly.
 * OnUpdate follows the selection of keys and gamepads, which can open a tab by merely resting on
 * its button, and keeps the arrows up to date. What happens after a purchase depends on
 * m_showOneTabOnly and on whether anyone listens to OnGemsPurchased.
 */
using static Brinefang.PopupManager;

namespace Brinefang;

/// <summary>The store: a row of packs with coins and one with gems, each on its tab.</summary>
public class Popup_IAP_Store : StorePopup
{
    const float SecondsToMove = 0.25f;

    public StoreShelf m_coins = null!, m_gems = null!;
    public ButtonAddOns m_tabCoinsButtonAddon = null!, m_tabGemsButtonAddon = null!;
    public SceneObject m_arrowLeft = null!, m_arrowRight = null!;

    /// <summary>No tab leads to these.</summary>
    public SceneObject m_areaVideoAds = null!, m_areaNoAds = null!;

    EIAPTab m_currentTab = EIAPTab.None;
    bool m_showOneTabOnly;

    /// <summary>Also when it closes, so that nobody waits for ever.</summary>
    public event Action<Popup_IAP_Store>? OnGemsPurchased;

    /// <summary>The other tabs are empty.</summary>
    [Living] StoreShelf? Shelf => m_currentTab switch { EIAPTab.Coins => m_coins, EIAPTab.Gems => m_gems, _ => null };

    protected override void OnCreate()
    {
        base.OnCreate();
        if (King._FlowManager.State == FlowManager.EState.InGame) Object.Find("Holder")!.Get<TweenAnimation>()!.Enabled = false;   // a dying shark waits
        // Players who have paid before see the largest packs first.
        var hasBoughtBefore = GameProgress.IAP_IsPayer();
        m_coins.Fill(this, InAppPurchase.Instance.coinProductLis, largestFirst: hasBoughtBefore);
        m_gems.Fill(this, InAppPurchase.Instance.gemProductLis, largestFirst: hasBoughtBefore);
    }

    /// <summary>With `showThisTabOnly`, the player lacks something: the first purchase closes the store, and nothing else is on offer.</summary>
    public void Setup(EIAPTab tab, bool showThisTabOnly, VelkAnalytics.EIAPStoreOrigin origin)
    {
        (m_currentTab, m_showOneTabOnly) = (tab, showThisTabOnly);
        Visit.Open(tab, origin);
        foreach (var (own, shelf, button) in ((EIAPTab, StoreShelf, ButtonAddOns)[])
            [(EIAPTab.Coins, m_coins, m_tabCoinsButtonAddon), (EIAPTab.Gems, m_gems, m_tabGemsButtonAddon)])
        {
            // With a single tab, the other button is hidden; if that tab has no button, as with
            // Ads, both are.
            button.Object.SetActive(own == tab || !showThisTabOnly);
            Mark(button, isCurrent: own == tab);
            shelf.Object.SetActive(own == tab);
            shelf.ShowStarter(!showThisTabOnly);
            shelf.LeadUpTo(button);
        }
        m_areaVideoAds.SetActive(tab == EIAPTab.Ads);
        m_areaNoAds.SetActive(tab == EIAPTab.AdsFree);
        if (Shelf is not { } current)
        {
            // Tabs without a shelf have nothing to scroll, so the first button of their area is
            // selected, or nothing if it has none.
            ButtonSelectedForJoystick = (tab == EIAPTab.Ads ? m_areaVideoAds : m_areaNoAds).GetInChildren<Button>() is var first && first ? first.Object : null;
            return;
        }
        current.Scroll.Position = Vector2.Zero;
        ButtonSelectedForJoystick = current.First;
    }

    static void Mark(ButtonAddOns tab, bool isCurrent)
    {
        if (isCurrent) tab.RenderAs_Highlighted();
        else tab.RenderAs_Normal();
        var colours = tab.Get<UIColorFX>()!;
        (colours.saturation, colours.brightness) = isCurrent ? (0.9f, 0.32f) : (0, 0);
    }

    public void OnButton_TabCoins() => ChangeTab(EIAPTab.Coins);
    public void OnButton_TabGems() => ChangeTab(EIAPTab.Gems);

    void ChangeTab(EIAPTab tab)
    {
        // The test for the current tab matters most to OpenSelectedTab, which calls this in every
        // frame while a tab button is selected. Without it, Setup would run each time, throw the
        // shelf back to its start and open another visit.
        if (tab != m_currentTab && !King.ShouldIgnoreButtonClick()) Setup(tab, m_showOneTabOnly, VelkAnalytics.EIAPStoreOrigin.StoreTabButton);
    }

    public void OnButton_ArrowLeft() => Shelf?.Step(-1, SecondsToMove);
    public void OnButton_ArrowRight() => Shelf?.Step(1, SecondsToMove);

    protected override void OnPurchased(UIIAPInfoView tile)
    {
        if (m_showOneTabOnly)
        {
            CurrencyManager.Instance.ShowBalance(tile.Currency);
            Close(ECloseAction.AcceptButton);
        }
        else if (tile.Currency == CurrencyManager.ECurrencyType.Gems && OnGemsPurchased is { } waiting)
        {
            CurrencyManager.Instance.ShowBalance(tile.Currency);
            waiting(this);
        }
        else ShowGoods(tile);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsPopupOver()) return;
        // This may change the tab, so it has to come before Shelf is read for the arrows.
        OpenSelectedTab();
        var (before, after) = Shelf is { } shelf ? shelf.FollowSelection() : (false, false);
        m_arrowLeft.SetActive(before);
        m_arrowRight.SetActive(after);
    }

    /// <summary>Keys and gamepads need not press it.</summary>
    void OpenSelectedTab()
    {
        var selected = GUIRoot.Instance.Selected;
        if (!selected) return;
        if (selected == m_tabCoinsButtonAddon.Object) ChangeTab(EIAPTab.Coins);
        else if (selected == m_tabGemsButtonAddon.Object) ChangeTab(EIAPTab.Gems);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A listener that is still subscribed after a purchase of gems is called a second time
        // here, so it has to unsubscribe or bear that.
        OnGemsPurchased?.Invoke(this);
    }
}
