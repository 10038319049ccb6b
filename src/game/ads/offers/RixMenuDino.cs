/*
 * Fills a whole screen with one pack: its shark, its coins, a row for each known thing, and its
 * prices. The setup method must come first, because the buttons for information and buying read
 * the pack it stores. The current price arrives last, once the store has answered, and the
 * purchase reports back through a callback too. Each button is ignored while the menu blocks
 * touches.
 */
namespace Brinefang;

/// <summary>Presents the pack of a shark on a screen of its own.</summary>
public class RixMenuDino : Menu
{
    public SharkLoader m_shark = null!;
    public Image iconCoin = null!;
    public RichLabel m_name = null!, labelCoin = null!, priceOriginal = null!, priceRuling = null!, discount = null!;

    /// <summary>The first row.</summary>
    public RixShopItemInfoView itemPrefab = null!;
    public Button m_buy = null!;

    PackLocalStoreProduct pack = null!;

    public void setup(PackLocalStoreProduct shown)
    {
        pack = shown;
        m_name.Text = pack.PackName;
        // The pattern takes the first shark and skips this step for a pack without any.
        if (pack.Goods.Sharks is [var shark, ..]) m_shark.showShark(shark, RixSharkPosition.center(shark));
        iconCoin.Sprite = RixSprite.Instance.coin(pack.Goods.Coins);
        labelCoin.Text = $"X{Texts.Number(pack.Goods.Coins)}";
        iconCoin.Object.Parent!.SetActive(pack.Goods.Coins > 0);
        // The lookup gives null for an unknown ID, and OfType drops those, so there may be fewer
        // rows than things in the pack.
        var things = pack.Goods.ShopItems.Select(static item => King._Instance._ShopManager.GetItemFromName(item.ID)).OfType<ShopManager.ShopItem>();
        new Rows<RixShopItemInfoView>(itemPrefab).Show([.. things], static (row, item) => row.setup(item));
        (priceOriginal.Text, discount.Text, priceRuling.Text) = (pack.OriginalPrice, pack.Discount, "");
        discount.Object.Parent!.SetActive(discount.Text != "");
        // The price stays blank until the store calls back, and the second callback leaves for the
        // main menu. The screen may be gone by the time of the first one, hence the test of this.
        PopupManager.Instance.Store.tryOpenIAP(() =>
        {
            if (this) priceRuling.Text = pack.RemoteProductInfo?.FormattedPrice ?? "";
        }, _ => GoBack());
    }

    static void GoBack() => MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) GoBack();
    }

    public void onSharkInfo()
    {
        if (!IsMenuTouchBlocked() && pack.Goods.Sharks is [var shark, ..]) RixShowSharkInfo.showSharkInfo(shark);
    }

    /// <summary>Nobody buys the same shark twice.</summary>
    public void onBuy()
    {
        if (!IsMenuTouchBlocked()) BuyingProgress.Instance.BuyIAP(pack, VelkAnalytics.EIAPOrigin.Rix, result =>
        {
            // Only a completed purchase disables the button; after any other result the player can
            // try again.
            if (this && result == BuyingProgress.Result.Purchased) m_buy.Interactable = false;
        });
    }
}
