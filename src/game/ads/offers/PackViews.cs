namespace Brinefang;

/// <summary>The pack of a shark, with what else is in it.</summary>
[Pending("it stays empty")]
public class Popup_HolidayPack : Component
{
    public void Step(PackLocalStoreProduct? pack) { }
}

/// <summary>A thing that a live event sells in a pack.</summary>
[Pending("it stays empty")]
public class RixPopupPackShopItem : IAPPack;

/// <summary>A thing in a pack, with what comes back for those one has already.</summary>
[Pending("it stays empty")]
public class UIGoodsItemBack : Component
{
    public void setup(ShopItemIAP item) { }
}
