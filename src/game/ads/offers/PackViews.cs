/*
 * Fills the views that show a pack for sale, the goods inside it and single things of the shop.
 * Each view is filled by one call that copies texts, prices and pictures into its labels. Things
 * are looked up by their ID in the shop manager, which may not know them, so each view has a way
 * to go on without. Only the shark's popup also sells: it remembers the pack it was given, and its
 * buy button works from that.
 */
namespace Brinefang;

/// <summary>The pack of a shark, in a popup: what it costs, and what it did.</summary>
public class Popup_HolidayPack : Component
{
    public RichLabel discount = null!, sharkName = null!, description = null!, oldPrice = null!, price = null!;

    /// <summary>One of them is there: the second one once the store has told its prices.</summary>
    public SceneObject noProductTip = null!, content = null!;
    public RixShowSharkInfo sharkInfo = null!;
    public Image sharkSprite = null!;

    /// <summary>
    /// Set by Step only after the pack has proved to have a store price and a shark; until then the
    /// buy button does nothing.
    /// </summary>
    PackLocalStoreProduct? product;

    public void Step(PackLocalStoreProduct? pack)
    {
        var known = pack?.RemoteProductInfo is not null;
        noProductTip.SetActive(!known);
        content.SetActive(known);
        if (!known || pack!.Goods.Sharks is not [var shark, ..]) return;
        product = pack;
        sharkInfo.shark = shark;
        (sharkName.Text, sharkSprite.Sprite) = (King._Instance._SharkStats.GetStats(shark).LocalisedName, Atlas.GetSharkMuseum(shark));
        (discount.Text, description.Text, oldPrice.Text, price.Text) =
            (pack.Discount, pack.Description, pack.OriginalPrice, pack.RemoteProductInfo!.FormattedPrice);
    }

    public void OnBuyButtonClick()
    {
        if (BrinAPI.ignoreButtonDoubleClick() || product is not { } pack) return;
        RixTracking.IAPPackClick(pack.AnalyticsName, "PopupHolidayPack", "IAPPurchase");
        BuyingProgress.Instance.BuyIAP(pack, VelkAnalytics.EIAPOrigin.Rix, result =>
        {
            // The store answers later, when the popup may have been destroyed; the test of this
            // keeps the callback from touching it. Any result but a purchase leaves the popup open
            // for another try.
            if (!this || result != BuyingProgress.Result.Purchased) return;
            IAPPackSharkCoinGem.Welcome(pack);
            BrinAPI.getUIPopup(Transform).CloseNow(UIPopup.ECloseAction.AcceptButton);
        });
    }
}

/// <summary>A thing that a live event sells in a pack, as long as the event lasts.</summary>
public class RixPopupPackShopItem : IAPPack
{
    public RichLabel price = null!, priceOriginal = null!, amountItem = null!, discount = null!;
    public RixTimer timer = null!;
    public UILocalizePro des1 = null!, des2 = null!;
    public Image iconItem = null!;

    protected override void onSetup()
    {
        // Only the first thing of the pack is shown. A pack without things leaves the view as it
        // was.
        if (product is not { Goods.ShopItems: [var item, ..] } pack) return;
        timer.endTime = LiveEventsManager.Instance.clientTimeEndDateTime(pack.AnalyticsName);
        // Text keys are in capitals, so a pack named Reef_1 reads LERIXIAP_REEF_1_DES1 and
        // LERIXIAP_REEF_1_DES2.
        var name = pack.AnalyticsName.ToUpperInvariant();
        des1.SetKey($"LERIXIAP_{name}_DES1");
        des2.SetKey($"LERIXIAP_{name}_DES2");
        iconItem.Sprite = Atlas.GetShopItem(item.ID);
        amountItem.Text = $"<color=#FFEB04>{King._Instance._ShopManager.GetItemFromName(item.ID)?.LocalisedName}</color>X{item.Amount}";
        Show(priceOriginal, pack.OriginalPrice);
        Show(discount, pack.Discount);
        price.Text = pack.RemoteProductInfo?.FormattedPrice ?? "";
    }

    static void Show(RichLabel label, string text)
    {
        // Switches the parent, so that whatever surrounds the label goes away with an empty text.
        label.Object.Parent!.SetActive(text != "");
        label.Text = text;
    }
}

/// <summary>A thing in a pack, and its worth.</summary>
public class UIGoodsItemBack : Component
{
    public Image itemImage = null!;
    public RichLabel amount = null!, cost = null!;

    public void setup(ShopItemIAP item)
    {
        itemImage.Sprite = Atlas.GetShopItem(item.ID);
        amount.Text = item.getTitle();
        // For an unknown thing the picture and the title are already set, and the cost stays
        // untouched.
        if (King._Instance._ShopManager.GetItemFromName(item.ID) is not { } thing) return;
        // A price in coins goes before one in gems. Three things at 300 coins each cost 900 coins;
        // only with a coin price below 1 are the gems multiplied instead.
        var isForCoins = thing.priceInCoins >= 1;
        cost.Text = isForCoins ? $"{thing.priceInCoins * item.Amount}{Localization.Get("FE_POPUP_IAP_COINS")}"
            : $"{thing.priceInGems * item.Amount}{Localization.Get("FE_POPUP_IAP_GEMS")}";
    }
}

/// <summary>A thing of the shop, and what it does.</summary>
public class RixShopItemInfoView : Component
{
    public Image icon = null!;
    public RichLabel localName = null!, description = null!;

    public void setup(ShopManager.ShopItem item)
    {
        (icon.Sprite, localName.Text) = (Atlas.GetShopItem(item), item.LocalisedName);
        // A thing without an effect yields an empty text, which hides the parent of the label on
        // the next line.
        description.Text = King._Instance._ShopManager.GetGameplayEffectsForShopItem(item)?.GetItemText() ?? "";
        description.Object.Parent!.SetActive(description.Text != "");
    }
}
