/*
 * Opens the menus of single features through OpenMenu and then hands the opened menu its data.
 * Entries that go through OpenWithoutSharks clear showSharkCarousel first, openSelectExplorer sets
 * it, and the others leave it as it stands. Because the data goes in after OpenMenu has returned,
 * a type test guards that step and skips it when null or a menu of another type comes back.
 */
namespace Brinefang;

/// <summary>The ways into the menus of single features. Those that need the whole screen put the 3D sharks away.</summary>
public partial class MenuManager
{
    public void OpenSuperSharksMenu() => OpenMenu(EMenuType.SharkInvaders);
    public void OpenPrivilegeCard() => OpenWithoutSharks(EMenuType.RixMenu_MonthlyCard);
    public void OpenPVP() => OpenWithoutSharks(EMenuType.Menu_PVP);
    public void openDailyShark() => OpenWithoutSharks(EMenuType.MenuDailyShark);
    public void openMissionDiscovery() => OpenWithoutSharks(EMenuType.MenuMissionDiscovery);
    public void openCrossPromotion() => OpenWithoutSharks(EMenuType.MenuCrossPromotion);
    /// <summary>
    /// Null also when OpenMenu returns a menu of another type, so callers have to test the result.
    /// </summary>
    public RixMenuDino? openMenuDino() => OpenMenu(EMenuType.RixMenuDino) as RixMenuDino;

    public void OpenPhotoMenu(EMenuType menuType)
    {
        if (OpenMenu(EMenuType.Photo) is UIMenu_Photo menu) menu.m_lastMenuType = menuType;
    }

    public void OpenMenuSharkInvaders()
    {
        OpenSuperSharksMenu();
        SharkInvadersManager.Instance.UpdateButtonNotification();
    }

    public void OpenMenuSharkRadio()
    {
        OpenMenu(EMenuType.MenuSharkHome);
        RixHomeButton.UpdateNotification();
    }

    public void OpenPVPPointShop(EMenuType from)
    {
        // Written first, so OpenMenu starts with `from` already in lastMenu.
        lastMenu = from;
        OpenWithoutSharks(EMenuType.Menu_PVPPointShop);
    }

    public void OpenPVPProcess(bool isGems, RixPvpSharkConfig pvpSharkConfig)
    {
        RixSharkPosition.resetSharkCameraPosition();
        if (OpenWithoutSharks(EMenuType.Menu_PVPProcess) is Menu_PVPProcess menu) menu.Setup(isGems, pvpSharkConfig);
    }

    public void openPVPEquip(SharkType pvpShark)
    {
        if (OpenWithoutSharks(EMenuType.PVPEquip) is PVPEquip menu) menu.setup(pvpShark);
    }

    public void OpenPVPResult(RixMatchVO matchInfo)
    {
        RixSharkPosition.resetSharkCameraPosition();
        if (OpenWithoutSharks(EMenuType.Menu_PVPResult) is Menu_PVPResult menu) menu.Setup(matchInfo);
    }

    public void openSharkEvo(SharkType sharkType)
    {
        RixSharkPosition.resetSharkCameraPosition();
        if (OpenWithoutSharks(EMenuType.MenuSharkEvo) is MenuSharkEvo menu) menu.setup(sharkType);
    }

    public void openSelectExplorer(ExplorationMission mission, bool isAd)
    {
        // Set before OpenMenu, just as OpenWithoutSharks does with false, so the flag holds while
        // the menu opens.
        showSharkCarousel = true;
        if (OpenMenu(EMenuType.MenuSelectExplorer) is not MenuSelectExplorer menu) return;
        (menu.mission, menu.isViaAd) = (mission, isAd);
        // Both calls come after mission and isViaAd are set, so they find the values of this
        // opening.
        menu.hideMenuButtonOnStartScroll();
        menu.onSharkChanged();
    }

    UIMenu? OpenWithoutSharks(EMenuType type)
    {
        showSharkCarousel = false;
        return OpenMenu(type);
    }

    /// <summary>Once for each player who comes back from a run.</summary>
    static void OfferFirstPurchaseBonus()
    {
        var bonus = FirstchargeUIManager.Instance;
        if (!bonus.isInGameOut) return;
        // Cleared before the preference is read: a return counts as used even when the stored text
        // is "OK" and no popup opens.
        bonus.isInGameOut = false;
        if (Preferences.GetText(bonus.elevenFirstchargeState) != "OK") PopupManager.Instance.DunmoreOpenPopup(PopupManager.EPopupType.DoubleEleven);
    }
}
