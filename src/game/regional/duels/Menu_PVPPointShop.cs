/*
 * Lists what can be bought with points. The menu asks the shop manager to sort its items and binds
 * one row to each; a row shows its item and passes clicks on to the manager. After a purchase the
 * row calls the menu's ResortItems, which sorts and binds again.
 */
namespace Brinefang;

/// <summary>What points can buy.</summary>
public sealed class Menu_PVPPointShop : MenuPoint
{
    public RixPVPPointShopView m_rixPVPPointShopView = null!;

    /// <summary>
    /// Made on the first call of ResortItems and reused by later ones.
    /// </summary>
    Rows<RixPVPPointShopView>? views;

    static RixPointShopManager Shop => RixPointShopManager.Instance;

    protected override void OnCreate()
    {
        base.OnCreate();
        hideCurrencies();
        ResortItems();
    }

    public void ResortItems()
    {
        // Sorting comes first, since the rows take the order of `items`. Items with an empty key
        // get no row.
        Shop.resortItems();
        (views ??= new(m_rixPVPPointShopView)).Show([.. Shop.items.Where(static item => item.key != "")], static (view, item) => view.Step(item));
    }

    public void OnGetPointClick()
    {
        if (IsMenuTouchBlocked()) return;
        RixTracking.clickWantPoint("Shop");
        RixPVPManager.Instance.TryOpenPVPMenu();
    }

    protected override void OnBackButtonClicked()
    {
        if (IsMenuTouchBlocked()) return;
        // Goes back to where the shop was opened from: the duels, or else the main menu.
        if (MenuManager.Instance.lastMenu == MenuManager.EMenuType.Menu_PVP) RixPVPManager.Instance.TryOpenPVPMenu();
        else MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }
}

public sealed class RixPVPPointShopView : Component
{
    public RichLabel m_textName = null!, m_textItemInfo = null!, m_textAmount = null!;
    public SceneObject m_shop = null!, m_owen = null!;
    public Image icon = null!;

    /// <summary>
    /// Set by Step, which must run before a button is clicked. Another sort may give the row a
    /// different item.
    /// </summary>
    RixPointShopManager.PointShopItem m_itemModel = null!;

    Menu_PVPPointShop Menu => GetInParents<Menu_PVPPointShop>()!;

    public void Step(RixPointShopManager.PointShopItem item)
    {
        m_itemModel = item;
        (m_textAmount.Text, m_textName.Text, m_textItemInfo.Text, icon.Sprite) =
            (Texts.Number(item.price), item.nameLocalized, item.attributeLocalized, item.iconSprite);
        m_shop.SetActive(!item.isOwned);
        m_owen.SetActive(item.isOwned);
    }

    public void OnButton_Info()
    {
        if (!Menu.IsMenuTouchBlocked()) m_itemModel.showItemInfo();
    }

    public void OnButton_Buy()
    {
        // The purchase answers later, when the row may be gone; then there is nothing to sort.
        if (!Menu.IsMenuTouchBlocked()) RixPointShopManager.Instance.buy(m_itemModel, () => { if (this) Menu.ResortItems(); });
    }
}
