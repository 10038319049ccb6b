/*
 * Fills two shelves once, on creation, then shows one at a time: Setup picks the tab and runs
 * again when a tab is clicked. The arrows and OnUpdate work on Shelf, the row of the current tab.
 * A purchase goes through BuyingProgress, and its answer decides whether the store closes, a
 * subscriber is told about gems, or the goods fly to the counter.
 */
using static Brinefang.PopupManager;

namespace Brinefang;

/// <summary>The store: a row of packs with coins and one with gems, each on its tab.</summary>
public class Popup_IAP_Store : UIPopup
{
    const float SecondsToMove = 0.25f;
    const float AtTheEdge = 0.01f;   // of the way that a row can move

    public StoreShelf m_coins = null!, m_gems = null!;
    public ButtonAddOns m_tabCoinsButtonAddon = null!, m_tabGemsButtonAddon = null!;
    public SceneObject m_arrowLeft = null!, m_arrowRight = null!;

    EIAPTab m_currentTab = EIAPTab.None;
    bool m_showOneTabOnly;

    /// <summary>Also when it closes, so that nobody waits for ever.</summary>
    public event Action<Popup_IAP_Store>? OnGemsPurchased;

    /// <summary>
    /// Anything but Gems means the coins, even None before Setup, so OnUpdate has a row to work on
    /// from the start.
    /// </summary>
    StoreShelf Shelf => m_currentTab == EIAPTab.Gems ? m_gems : m_coins;

    protected override void OnCreate()
    {
        base.OnCreate();
        m_coins.Fill(this, InAppPurchase.Instance.coinProductLis);
        m_gems.Fill(this, InAppPurchase.Instance.gemProductLis);
    }

    /// <summary>With `showThisTabOnly`, the player lacks something: the first purchase closes the store.</summary>
    public void Setup(EIAPTab tab, bool showThisTabOnly, VelkAnalytics.EIAPStoreOrigin origin)
    {
        (m_currentTab, m_showOneTabOnly) = (tab, showThisTabOnly);
        foreach (var (own, shelf, button) in ((EIAPTab, StoreShelf, ButtonAddOns)[])
            [(EIAPTab.Coins, m_coins, m_tabCoinsButtonAddon), (EIAPTab.Gems, m_gems, m_tabGemsButtonAddon)])
        {
            button.Object.SetActive(own == tab || !showThisTabOnly);
            if (own == tab) button.RenderAs_Highlighted();
            else button.RenderAs_Normal();
            shelf.Object.SetActive(own == tab);
        }
        // Shelf follows m_currentTab, so these two steps rely on the assignment at the top. Each
        // change of tab starts at the beginning of its row.
        Shelf.Scroll.Position = Vector2.Zero;
        ButtonSelectedForJoystick = Shelf.First;
    }

    public void OnButton_TabCoins() => ChangeTab(EIAPTab.Coins);
    public void OnButton_TabGems() => ChangeTab(EIAPTab.Gems);

    void ChangeTab(EIAPTab tab)
    {
        if (!King.ShouldIgnoreButtonClick()) Setup(tab, m_showOneTabOnly, VelkAnalytics.EIAPStoreOrigin.StoreTabButton);
    }

    public void OnButton_ArrowLeft() => Shelf.Step(-1, SecondsToMove);
    public void OnButton_ArrowRight() => Shelf.Step(1, SecondsToMove);

    /// <summary>The goods are the player's when the answer comes; here they only fly to the counter.</summary>
    public void OnButton_IAPClicked(UIIAPInfoView tile)
    {
        if (King.ShouldIgnoreButtonClick()) return;
        BuyingProgress.Instance.BuyIAP(tile.Product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
        {
            // The answer can come after the store was destroyed, and then there is nothing left to
            // show.
            if (!this || result != BuyingProgress.Result.Purchased) return;
            var type = tile.Product is GemsLocalStoreProduct ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins;
            if (m_showOneTabOnly)
            {
                CurrencyManager.Instance.ShowBalance(type);
                Close(ECloseAction.AcceptButton);
            }
            else if (type == CurrencyManager.ECurrencyType.Gems && OnGemsPurchased is { } waiting)
            {
                // The counter shows the balance before the subscriber hears of the purchase; no
                // icons fly in this case.
                CurrencyManager.Instance.ShowBalance(type);
                waiting(this);
            }
            else CurrencyManager.Instance.PlayCurrencies(tile.m_currencyIcon.Transform.Position, tile.Amount, type, null);
        });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsPopupOver()) return;
        Shelf.FollowSelection();
        // The position runs from 0 to 1 along the row: at 0 only the right arrow shows, at 0.5
        // both, at 0.995 only the left one.
        var at = Shelf.Scroll.Position.X;
        m_arrowLeft.SetActive(at > AtTheEdge);
        m_arrowRight.SetActive(at < 1 - AtTheEdge);
    }

    /// <summary>
    /// Raised whether or not gems were bought, so a subscriber that stays on after a purchase is
    /// called a second time here.
    /// </summary>
    protected override void OnDestroy() => OnGemsPurchased?.Invoke(this);
}
