/*
 * Offers a shark's full upgrade for money, and only while some level is still below the maximum
 * and a product exists. The owner calls create, which gives the button its shark and callback; a
 * click then leads through the store to Offer, its popup, and Buy. Popup_RixSharkUpgrade fills
 * that popup with the current levels, the maximum and the price. After a purchase the callback
 * tells the owner, who can call hide to drop a button with nothing left to sell.
 */
namespace Brinefang;

/// <summary>Sells all upgrades of a shark at once, for real money; beside the button that closes them.</summary>
public sealed class OneKeyFullButton : Component
{
    SharkStats.Stats stats = null!;
    Action callback = null!;

    /// <summary>
    /// The smallest of the three levels decides, so one unfinished upgrade is enough. Missing
    /// progress or a locked shark fails the pattern and gives false.
    /// </summary>
    static bool canShow(SharkStats.Stats stats) =>
        stats.m_progress is { playLocked: false } levels &&
        Math.Min(levels.biteLevel, Math.Min(levels.speedLevel, levels.boostLevel)) < SharkStats.MAX_ATTRIB_LEVELS &&
        InAppPurchase.Instance.getOneKeyFull(stats.sharkType) is not null;

    /// <summary>Null where there is nothing to sell.</summary>
    public static OneKeyFullButton? create(SceneObject parent, SharkStats.Stats stats, Action buySuccessCallback)
    {
        if (!canShow(stats) || Content.Load<SceneObject>("prefabs/OneKeyFullButton") is not { } template) return null;
        var button = template.Instantiate(parent).Get<OneKeyFullButton>()!;
        (button.stats, button.callback) = (stats, buySuccessCallback);
        return button;
    }

    /// <summary>True when it had to go right now.</summary>
    public bool hide()
    {
        // A button that is already hidden gives false, so true comes only from the call that hides
        // it.
        if (canShow(stats) || !Object.ActiveSelf) return false;
        Object.SetActive(false);
        return true;
    }

    public void onClick()
    {
        if (!King.ShouldIgnoreButtonClick()) PopupManager.Instance.Store.tryOpenIAP(Offer);
    }

    void Offer()
    {
        // This runs as a callback of the store, so the button may be destroyed or the product gone
        // since the click.
        if (!this || InAppPurchase.Instance.getOneKeyFull(stats.sharkType) is not { } product) return;
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_UPGRADE_GET_MAX_LEVEL"), "", answer =>
        {
            // Closing the popup in any other way buys nothing.
            if (answer == UIPopup.ECloseAction.AcceptButton) Buy(product);
        });
        popup.SetButtonAccept("FE_UPGRADE_GET_MAX_LEVEL_BUY", null);
        popup.SetLayoutType(Popup_Message.ELayoutType.One_Button);
        popup.ShowClosePopupButton = true;
        // Without remote product info the price label stays empty.
        Content.Load<SceneObject>("prefabs/Popup_RixSharkUpgrade")!.Instantiate(popup.Content.Object).Get<Popup_RixSharkUpgrade>()!
            .Setup(stats, product.RemoteProductInfo?.FormattedPrice ?? "");
    }

    void Buy(OneKeyFullLocalStoreProduct product) => BuyingProgress.Instance.BuyIAP(product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
    {
        // The result arrives later, so the button is checked again; any result but Purchased
        // leaves the callback uncalled.
        if (this && result == BuyingProgress.Result.Purchased) callback();
    });
}

/// <summary>The levels that the shark has, beside those that it gets.</summary>
public sealed class Popup_RixSharkUpgrade : Component
{
    public RichLabel priceLabel = null!;
    public RixEvolveAttribute bite = null!, speed = null!, boost = null!, biteR = null!, speedR = null!, boostR = null!;

    public void Setup(SharkStats.Stats stats, string price)
    {
        priceLabel.Text = price;
        bite.setProgress(stats.m_progress.biteLevel);
        speed.setProgress(stats.m_progress.speedLevel);
        boost.setProgress(stats.m_progress.boostLevel);
        // These three show the maximum whatever the shark has now, as the goal beside the current
        // levels set above.
        foreach (var after in (ReadOnlySpan<RixEvolveAttribute>)[biteR, speedR, boostR]) after.setProgress(SharkStats.MAX_ATTRIB_LEVELS);
        // Three sharks have fixed event names; others use their product's, or an empty one if
        // there is no product.
        IAPCNManager.Instance.UUMEvent(stats.sharkType switch
        {
            SharkType.reef => "HP_ReefSharkPopup",
            SharkType.mako => "HP_MakoSharkPopup",
            SharkType.hammerhead => "HP_HammerheadSharkPopup",
            _ => InAppPurchase.Instance.getOneKeyFull(stats.sharkType)?.AnalyticsName ?? "",
        });
    }
}
