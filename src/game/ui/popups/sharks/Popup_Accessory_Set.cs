/*
 * Lists the items of one accessory set as tiles and shows which of its two bonuses the worn items
 * unlock. Setup builds the tiles from the set's data and calls RefreshEquipment, which the tiles
 * call again after each purchase or toggle, so the bonus lines follow what is worn.
 */
namespace Brinefang;

/// <summary>Things that belong together, to buy and to wear, and what two and four of them bring.</summary>
public class Popup_Accessory_Set : UIPopup
{
    const int SomeWorn = 2, AllWorn = 4;

    public AccessorySetItemView m_itemPrefab = null!;
    public SceneObject m_content = null!;
    public RichLabel m_gpfxLabel1 = null!, m_gpfxLabel2 = null!, m_description = null!;
    public SceneObject m_tick1 = null!, m_tick2 = null!;
    public Image m_setIcon = null!;

    /// <summary>Of a bonus that is reached.</summary>
    public Color m_bonusGotColor = Color.White;

    readonly List<AccessorySetItemView> m_itemViews = [];
    AccessoriesSetManager.AccessoriesSetData m_data = null!;

    public void Setup(string id)
    {
        m_data = King._Instance._AccessoriesSetManager.GetDataById(id)!;
        foreach (var item in m_data.m_itemsNeeded)
        {
            var view = m_itemPrefab.Instantiate(m_content);
            view.Setup(item, m_data);
            m_itemViews.Add(view);
        }
        if (King._Instance._ShopManager.GetItemFromName(id) is { } set) SetPopupTitle(set.LocalisedName);
        m_setIcon.Sprite = Atlas.GetShopItem(id);
        m_description.Text = Localization.Get(m_data.m_tidDescriptiion);
        RefreshEquipment();
        // Joystick selection starts on the first tile, so the set needs at least one item.
        ButtonSelectedForJoystick = m_itemViews[0].Object;
    }

    public void RefreshEquipment()
    {
        var worn = m_data.GetItemsEquippedCount();
        ShowBonus(m_gpfxLabel1, m_tick1, worn, SomeWorn, m_data.m_gamePlayEffect2Items.GetItemText());
        ShowBonus(m_gpfxLabel2, m_tick2, worn, AllWorn, Localization.Get(m_data.m_powerNameTid));
    }

    /// <summary>
    /// With 3 items worn, the lines read 3/2 and 3/4: the first is ticked and coloured, the second
    /// stays white.
    /// </summary>
    void ShowBonus(RichLabel label, SceneObject tick, int worn, int needed, string what)
    {
        label.Text = $"- ({worn}/{needed}): {what}";
        label.Color = worn >= needed ? m_bonusGotColor : Color.White;
        tick.SetActive(worn >= needed);
    }

    /// <summary>Whoever opened it has new things to list.</summary>
    public override void OnButtonClose()
    {
        // One owned item is enough to close as accepted, even if it was owned before the popup
        // opened.
        if (m_itemViews.Exists(static view => view.IsBought)) Close(ECloseAction.AcceptButton);
        else base.OnButtonClose();
    }
}
