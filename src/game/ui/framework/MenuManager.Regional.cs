namespace Brinefang;

/// <summary>The ways into the menus of single features. Those that need the whole screen put the 3D sharks away.</summary>
public partial class MenuManager
{
    public void OpenSuperSharksMenu() => OpenMenu(EMenuType.SharkInvaders);
    public void OpenMenuSharkRadio() => OpenMenu(EMenuType.MenuSharkHome);
    public void OpenPrivilegeCard() => OpenWithoutSharks(EMenuType.RixMenu_MonthlyCard);
    public void OpenPVP() => OpenWithoutSharks(EMenuType.Menu_PVP);
    public void openDailyShark() => OpenWithoutSharks(EMenuType.MenuDailyShark);
    public void openMissionDiscovery() => OpenWithoutSharks(EMenuType.MenuMissionDiscovery);
    public void openCrossPromotion() => OpenWithoutSharks(EMenuType.MenuCrossPromotion);

    public void OpenPVPPointShop(EMenuType from)
    {
        lastMenu = from;
        OpenWithoutSharks(EMenuType.Menu_PVPPointShop);
    }

    void OpenWithoutSharks(EMenuType type)
    {
        showSharkCarousel = false;
        OpenMenu(type);
    }
}
