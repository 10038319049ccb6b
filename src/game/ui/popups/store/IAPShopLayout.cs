/*
 * Fills the store's panels and keeps just one of them visible with its tab highlighted. Setup must
 * run before any tab is opened, because it stores the popup that SetTab uses and fills the shelves
 * and offers. Clicks arrive through OnClick_Tab, while OnUpdate follows the selection of keys and
 * gamepads; both end in SetTab, which ignores the tab that is already open.
 */
using static Brinefang.PopupManager;

namespace Brinefang;

/// <summary>What the large form of the store shows: packs, offers of the news, and videos, each on its tab.</summary>
public sealed class IAPShopLayout : Component
{
    const float WideMargin = 100, NarrowMargin = 25;   // between the columns, by the shape of the screen

    static readonly Color Selected = new(0.329f, 0.7764f, 0.7803f), Unselected = new(0.0627f, 0.309f, 0.4196f);

    public Image m_tabGems = null!, m_tabCoins = null!, m_tabOffers = null!, m_tabAds = null!;
    public StoreShelf m_panelGems = null!, m_panelCoins = null!;
    public IAPOfferPanel m_panelOffers = null!;
    public SceneObject m_panelAds = null!;
    public Image m_offersIcon = null!;

    StorePopup m_popupIap = null!;
    /// <summary>
    /// None means that no tab has been opened yet, which SetTab uses to recognise the first one.
    /// </summary>
    EIAPTab mCurrentTab = EIAPTab.None;

    public void Setup(Popup_IAP_Store_Screen screen)
    {
        m_popupIap = screen;
        m_panelGems.Fill(screen, InAppPurchase.Instance.gemProductLis);
        m_panelCoins.Fill(screen, InAppPurchase.Instance.coinProductLis);
        Spread(m_panelGems.Get<Tiles>()!);
        Spread(m_panelCoins.Get<Tiles>()!);
        m_panelOffers.Setup(NewsOfferManager.Instance.GetAllNewsOffers());
        // Has to follow the Setup of the offers, since First is null until their views exist.
        // Without offers the tab is hidden.
        m_tabOffers.Object.SetActive(m_panelOffers.First != null);
        // The tab is useful to buyers and owners alike, so it goes only when there is neither a
        // product to sell nor a pack already owned.
        m_tabAds.Object.SetActive(AdsFreeOfferPackManager.Instance.mIAP is not null || GameProgress.BizLogic.IsAdsFree);
        m_offersIcon.Sprite = NewPromoButtonView.Icon;
    }

    /// <summary>Two rows that fill the panel.</summary>
    static void Spread(Tiles grid)
    {
        var margin = GUIRoot.Instance.GetAspect() == GUIRoot.EAspect.Aspect_4_3 ? NarrowMargin : WideMargin;
        var room = grid.Get<UiRect>()!.Size;
        // The cell is worked out before the spacing changes, and only the X of the spacing is
        // replaced. A panel of 800 by 400 with 4 columns, a vertical spacing of 20 and the wide
        // margin gives cells of 800 / 4 - 100 = 100 by 400 / 2 - 20 = 180, and a horizontal
        // spacing of 50.
        grid.Cell = new Vector2(room.X / grid.Columns - margin, room.Y / 2 - grid.Spacing.Y);
        grid.Spacing = grid.Spacing with { X = margin / 2 };
    }

    public void OnClick_TabGems() => OnClick_Tab(EIAPTab.Gems);
    public void OnClick_TabCoins() => OnClick_Tab(EIAPTab.Coins);
    public void OnClick_TabOffers() => OnClick_Tab(EIAPTab.Offers);
    public void OnClick_TabAds() => OnClick_Tab(EIAPTab.Ads);

    void OnClick_Tab(EIAPTab tab)
    {
        if (!King.ShouldIgnoreButtonClick()) SetTab(tab);
    }

    /// <summary>
    /// Returning early for the open tab is essential: OnUpdate calls this in every frame in which a
    /// tab is selected, and each call would otherwise record another visit and reset the scrolling.
    /// </summary>
    public void SetTab(EIAPTab tab)
    {
        if (tab == mCurrentTab) return;
        // Must be read before mCurrentTab is overwritten. It decides both the origin given to the
        // visit and whether the selection moves.
        var isFirst = mCurrentTab == EIAPTab.None;
        mCurrentTab = tab;
        m_popupIap.Visit.Open(tab, isFirst ? VelkAnalytics.EIAPStoreOrigin.OffersButton : VelkAnalytics.EIAPStoreOrigin.StoreTabButton);
        Show(m_tabGems, m_panelGems.Object, tab == EIAPTab.Gems);
        Show(m_tabCoins, m_panelCoins.Object, tab == EIAPTab.Coins);
        Show(m_tabOffers, m_panelOffers.Object, tab == EIAPTab.Offers);
        Show(m_tabAds, m_panelAds, tab == EIAPTab.Ads);
        if (tab == EIAPTab.Offers) m_panelOffers.ResetScroll();
        // Only the first tab places the selection, on the first item of its panel, or on the tab
        // itself for videos. Later the selection stays put, so someone moving along the tabs isn't
        // thrown into a panel.
        if (isFirst)
            m_popupIap.ButtonSelectedForJoystick = tab switch
            {
                EIAPTab.Gems => m_panelGems.First,
                EIAPTab.Offers => m_panelOffers.First,
                EIAPTab.Coins => m_panelCoins.First,
                _ => m_tabAds.Object
            };
    }

    static void Show(Image tab, SceneObject panel, bool selected)
    {
        panel.SetActive(selected);
        tab.Color = selected ? Selected : Unselected;
        // Setup may have hidden the tab, so its caption is looked for among inactive objects as
        // well.
        var caption = tab.GetInChildren<RichLabel>(inactiveToo: true)!;
        caption.Color = caption.Color with { A = selected ? 1 : 0.6f };
    }

    /// <summary>Keys and gamepads need not press a tab.</summary>
    protected override void OnUpdate()
    {
        // Compares the selected object with the four tabs and opens the one that matches. Any
        // other selection, such as a pack within a panel, leaves the current tab open.
        var selected = GUIRoot.Instance.Selected;
        if (!selected) return;
        if (selected == m_tabCoins.Object) SetTab(EIAPTab.Coins);
        else if (selected == m_tabGems.Object) SetTab(EIAPTab.Gems);
        else if (selected == m_tabOffers.Object) SetTab(EIAPTab.Offers);
        else if (selected == m_tabAds.Object) SetTab(EIAPTab.Ads);
    }
}
