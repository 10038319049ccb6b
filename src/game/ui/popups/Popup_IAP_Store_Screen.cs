/*
 * Opens the store on one tab and keeps the currency buttons switched off until it is destroyed.
 * Its layout does the rest: Setup fills the grids and the list of offers, then SetTab shows one
 * panel and hides the others. Setup has to come before SetTab, as the popup does it, so that the
 * panels are filled when they appear.
 */
using static Brinefang.PopupManager;

namespace Brinefang;

/// <summary>Another form of the store, over the whole screen: all packs of one currency at once.</summary>
public class Popup_IAP_Store_Screen : StorePopup
{
    public IAPShopLayout mCurrentLayout = null!;

    public void Setup(EIAPTab tab)
    {
        CurrencyManager.Instance.CurrencyButtonsActive(false);
        mCurrentLayout.Setup(this);
        mCurrentLayout.SetTab(tab);
    }

    protected override void OnPurchased(UIIAPInfoView tile) => ShowGoods(tile);

    protected override void OnDestroy()
    {
        // The manager may be gone already when the game is torn down.
        if (CurrencyManager.Instance) CurrencyManager.Instance.CurrencyButtonsActive(true);
    }
}

/// <summary>Its tabs, each with a grid of packs.</summary>
[Pending("no videos can be watched, so they have no tab")]
public sealed class IAPShopLayout : Component
{
    const float WideMargin = 100, NarrowMargin = 25;   // between the columns, by the shape of the screen

    static readonly Color Selected = new(0.329f, 0.7764f, 0.7803f), Unselected = new(0.0627f, 0.309f, 0.4196f);

    public Image m_tabGems = null!, m_tabCoins = null!, m_tabOffers = null!;
    public StoreShelf m_panelGems = null!, m_panelCoins = null!;
    public SceneObject m_panelOffers = null!;

    /// <summary>Shows the first offer; copies of it show the others.</summary>
    public OffersPanelView m_offer = null!;

    /// <summary>
    /// None matches no tab, so the first SetTab gets past its check for an unchanged tab.
    /// </summary>
    EIAPTab mCurrentTab = EIAPTab.None;

    public void Setup(Popup_IAP_Store_Screen screen)
    {
        m_panelGems.Fill(screen, InAppPurchase.Instance.gemProductLis, largestFirst: false);
        m_panelCoins.Fill(screen, InAppPurchase.Instance.coinProductLis, largestFirst: false);
        Spread(m_panelGems.Get<Tiles>()!);
        Spread(m_panelCoins.Get<Tiles>()!);
        var offers = NewsOfferManager.Instance.Offers;
        m_tabOffers.Object.SetActive(offers.Count > 0);
        // The first offer uses m_offer itself and later ones a copy under the same parent. Copies
        // are not removed here, so a second call would add more.
        for (var i = 0; i < offers.Count; i++) (i == 0 ? m_offer : m_offer.Instantiate(m_offer.Object.Parent)).Setup(offers[i]);
    }

    /// <summary>Two rows that fill the panel.</summary>
    static void Spread(Tiles grid)
    {
        // With 4 columns in a room of 1200 by 600, a margin of 100 and a vertical spacing of 20, a
        // cell is 1200 / 4 - 100 = 200 wide and 600 / 2 - 20 = 280 high, with 50 between columns.
        var margin = GUIRoot.Instance.GetAspect() == GUIRoot.EAspect.Aspect_4_3 ? NarrowMargin : WideMargin;
        var room = grid.Get<UiRect>()!.Size;
        grid.Cell = new Vector2(room.X / grid.Columns - margin, room.Y / 2 - grid.Spacing.Y);
        grid.Spacing = grid.Spacing with { X = margin / 2 };
    }

    public void OnClick_TabGems() => OnClick_Tab(EIAPTab.Gems);
    public void OnClick_TabCoins() => OnClick_Tab(EIAPTab.Coins);
    public void OnClick_TabOffers() => OnClick_Tab(EIAPTab.Offers);

    void OnClick_Tab(EIAPTab tab)
    {
        if (!King.ShouldIgnoreButtonClick()) SetTab(tab);
    }

    public void SetTab(EIAPTab tab)
    {
        if (tab == mCurrentTab) return;
        mCurrentTab = tab;
        Show(m_tabGems, m_panelGems.Object, tab == EIAPTab.Gems);
        Show(m_tabCoins, m_panelCoins.Object, tab == EIAPTab.Coins);
        Show(m_tabOffers, m_panelOffers, tab == EIAPTab.Offers);
        if (tab != EIAPTab.Offers) return;
        // Counts a view for each offer on entering the tab; clicking it again while it is open
        // returns early and counts nothing.
        foreach (var offer in NewsOfferManager.Instance.Offers) offer.numberOfViews++;
    }

    static void Show(Image tab, SceneObject panel, bool selected)
    {
        panel.SetActive(selected);
        tab.Color = selected ? Selected : Unselected;
        var caption = tab.GetInChildren<RichLabel>(inactiveToo: true)!;
        caption.Color = caption.Color with { A = selected ? 1 : 0.6f };
    }
}
