/*
 * Lists the menu types that OpenMenu takes; values count up from None = 0, so inserting one shifts
 * those after it.
 */
namespace Brinefang;

public partial class MenuManager
{
    public enum EMenuType
    {
        None, LoadingSpinner, FirstRun, Main, Photo, Menu_RechargePackage, Menu_PVP, PVPEquip, Menu_PVPPointShop,
        Menu_PVPProcess, Menu_PVPResult, RixMenu_MonthlyCard, MenuDailyShark, RixMenuDino, MenuMissionDiscovery,
        MenuSelectExplorer, MenuCrossPromotion, MenuSharkEvo, SharkInvaders, MenuSharkHome,
    }
}
