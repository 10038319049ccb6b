/*
 * Adds script words that open views of packs and their goods. The `show` words pass their action
 * to the store's tryOpenIAP, which decides whether and when it runs. Three of them then have Host
 * put a prefab into a popup and set up the view in it; the fourth goes through the pack menu.
 * `offer sharks` opens nothing and raises the highest score by way of the game's stats.
 */
namespace Brinefang;

/// <summary>Shows the views of packs, with packs that the store has.</summary>
public static class PackTricks
{
    static PackLocalStoreProduct Pack(string name) => (PackLocalStoreProduct)InAppPurchase.Instance.getByAnalyticsName(name)!;

    /// <summary>
    /// Built anew on each read. The identifier and the price details come from the pack
    /// `weekend_narwhal`; were Pack to give null for it, this would throw.
    /// </summary>
    static PackLocalStoreProduct Sample => new(new()
    {
        ProductIdentifier = Pack("weekend_narwhal").ProductIdentifier,
        AnalyticsName = "sample",
        PackName = "HP_BUTTON_RANDOM",
        Description = "PACK_EXPLORER_DESC",
        OriginalPrice = "50",
        Discount = 5,
        UsdPriceEstimation = "25",
        GoodsSharks = (int)SharkType.narwhal,
        GoodsShopItems = "Antidote:5,Bicorne:1",
        GoodsCoins = 8000,
    })
    { RemoteProductInfo = Pack("weekend_narwhal").RemoteProductInfo };

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show SharkPack"] = static () => WithPrices(static () => Host("prefabs/IAPPackShark").Get<Popup_HolidayPack>()!.Step(Sample)),
        ["show ItemPack"] = static () => WithPrices(static () => Host("prefabs/IAPPackShopItem").Get<RixPopupPackShopItem>()!.setup(Sample)),
        ["show PackGoods"] = static () => WithPrices(static () => Host("UIPrefabs/Popups/GoodsRow").Get<UIGoodsItemBack>()!.setup(new("Antidote", 5))),
        ["show PackMenu"] = static () => WithPrices(static () =>
        {
            MenuManager.Instance.showSharkCarousel = false;
            // The var pattern matches null too, so `&& menu` decides.
            if (MenuManager.Instance.openMenuDino() is var menu && menu) menu.setup(Sample);
        }),

        // Its buttons come to the main menu
        ["offer sharks"] = static () => King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 900_000),
    };

    static void WithPrices(Action show) => PopupManager.Instance.Store.tryOpenIAP(show);

    static SceneObject Host(string content)
    {
        var made = BrinAPI.showOnPopup(content, "HP_BUTTON_RANDOM", onClose: null, alwaysShowClose: true);
        ((Popup_Message)BrinAPI.getUIPopup(made.Transform)).SetSize(new(1400, 820));
        return made;
    }
}
