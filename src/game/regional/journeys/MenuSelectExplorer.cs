/*
 * Lets the player scroll the shared carousel to a shark and send it on one journey. The menu needs
 * setup before use, as it supplies the mission that the rest reads. When scrolling ends,
 * onSharkChanged judges the shark and shows the button, a tip or neither. OnButton_Select then
 * starts the journey, saves and returns to the list.
 */
namespace Brinefang;

/// <summary>Picks the shark for a journey, out of the row of the lagoon.</summary>
public class MenuSelectExplorer : Menu, ISharkRow
{
    public SharkPanel sharkProgress = null!;
    public UIMenu_Main_SharkNavigator sharkNavigator = null!;
    public RichLabel tipShark = null!;
    public SceneObject exploring = null!;
    public Button select = null!;

    MissionData mission = null!;
    bool isViaAd;

    static SharksCarouselManager Carousel => SharksCarouselManager.Instance!;
    static SharkStats Sharks => King._Instance._SharkStats;
    static BrinMissionDiscovery Model => RixManager.Instance.missionDiscovery;
    static SharkType Shown => Carousel.ActiveShark;
    static SharkType BaseForm => SharkStats.GetBasicSharkFromEvolved(Shown);

    protected override void OnCreate()
    {
        base.OnCreate();
        hideCurrencies();
        // OnDestroy must take this handler off again, or the carousel would go on calling a menu
        // that is gone.
        Carousel.OnScrollFinished += onSharkChanged;
    }

    protected override void OnDestroy()
    {
        if (Carousel) Carousel.OnScrollFinished -= onSharkChanged;
        base.OnDestroy();
    }

    /// <summary>The row begins at a shark that can go.</summary>
    public void setup(MissionData journey, bool viaAd)
    {
        (mission, isViaAd) = (journey, viaAd);
        // The special shark is tried before the usual one, as it brings more. If neither is owned
        // and at home, the row stays where it is.
        var first = ((SharkType[])[mission.specialCondition, mission.baseRewardConditions]).FirstOrDefault(
            static one => one != SharkType.none && Sharks.Unlocks.IsSharkOwned(one) && IdleSharks.IsAtHome(one), SharkType.none);
        if (first != SharkType.none) Carousel.SetShark(UIMenu_Main.InRow(first));
        sharkNavigator.SetShark(Shown);
        // Called directly, since nothing may have scrolled.
        onSharkChanged();
    }

    void hideMenuButtonOnStartScroll()
    {
        tipShark.Object.Parent!.SetActive(false);
        select.Object.SetActive(false);
        exploring.SetActive(false);
    }

    void onSharkChanged()
    {
        var shark = BaseForm;
        sharkProgress.Setup(Sharks.GetStats(Shown));
        // All is hidden first, so a locked shark leaves the method with nothing to press.
        hideMenuButtonOnStartScroll();
        if (Sharks.GetStats(Shown).m_progress.playLocked) return;
        if (Model.isExploring(shark))
        {
            exploring.SetActive(true);
            return;
        }
        select.Object.SetActive(true);
        var (key, fits) = Fits(shark);
        select.Interactable = fits;
        tipShark.Object.Parent!.SetActive(key != "");
        if (key != "") tipShark.Text = Localization.Format(key, NamesFor(key, shark));
    }

    (string Key, bool Fits) Fits(SharkType shark)
    {
        // Being in the pub rules a shark out before its kind is looked at. With A as the usual
        // shark and B as the special one, A gets CON02 and B gets CON03, and both may go; C gets
        // CON01 and may not. Without a special one, A gets no tip and C gets CON05.
        var hasSpecial = mission.specialCondition != SharkType.none;
        if (RixSharkHomeManager.Instance.SharkIsInPub(Shown)) return ("RIX_HOME_BAR_TIP01", false);
        if (shark == mission.baseRewardConditions) return (hasSpecial ? "RIX_DISCMISSIONS_SHARK_CON02" : "", true);
        if (hasSpecial && shark == mission.specialCondition) return ("RIX_DISCMISSIONS_SHARK_CON03", true);
        return (hasSpecial ? "RIX_DISCMISSIONS_SHARK_CON01" : "RIX_DISCMISSIONS_SHARK_CON05", false);
    }

    /// <summary>
    /// CON01 takes two names, the usual shark first; the default covers CON05 and the pub tip.
    /// </summary>
    object[] NamesFor(string key, SharkType shark)
    {
        string Name(SharkType one) => Sharks.GetStats(one).LocalisedShortName;
        return key switch
        {
            "RIX_DISCMISSIONS_SHARK_CON02" => [Name(mission.specialCondition)],
            "RIX_DISCMISSIONS_SHARK_CON03" => [Name(shark)],
            "RIX_DISCMISSIONS_SHARK_CON01" => [Name(mission.baseRewardConditions), Name(mission.specialCondition)],
            _ => [Name(mission.baseRewardConditions)],
        };
    }

    public void OnButton_Select()
    {
        if (IsMenuTouchBlocked() || !select.Interactable) return;
        if (!ServerTimeManager.Instance.isReady)
        {
            TellOffline();
            return;
        }
        // The base form is stored, since isExploring is asked with it. The journey starts before
        // ChooseOneAtHome runs, so that this shark already counts as away, and saving follows once
        // the journey and the ad seat have changed.
        mission.startDiscover(ServerTimeManager.Instance.Now, $"{BaseForm}", isViaAd);
        if (isViaAd) Model.HasAdSeat = false;
        IdleSharks.ChooseOneAtHome();
        RixTracking.exploring(mission);
        BrinAPI.savePlayerData();
        MenuManager.Instance.openMissionDiscovery();
    }

    public bool SharkDragEnabled => true;
    public void OnButton_LeftArrow() => Step(-1);
    public void OnButton_RightArrow() => Step(1);

    void Step(int way)
    {
        // Where the carousel gives none for the neighbour, the press does nothing.
        if (IsMenuTouchBlocked() || Carousel.GetSharkType(Carousel.ActiveSharkIndex + way) is not (not SharkType.none and var next)) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.carousel_arrow);
        OnTryScrollToShark(next);
    }

    public void OnTryScrollToShark(SharkType shark)
    {
        // The last shark's tip and button stay hidden until OnScrollFinished brings
        // onSharkChanged.
        hideMenuButtonOnStartScroll();
        Carousel.ScrollToShark(shark);
        sharkNavigator.SetShark(shark);
    }

    public void OnButton_Info()
    {
        if (!IsMenuTouchBlocked()) RixShowSharkInfo.showSharkInfo(Shown);
    }

    public void OnButton_Upgrades()
    {
        if (IsMenuTouchBlocked()) return;
        var popup = PopupManager.Instance.GetPopup<Popup_BuySharkUpgrades>(PopupManager.EPopupType.BuySharkUpgrades);
        if (!popup) return;
        popup.Setup(Shown);
        // The menu may be gone when the popup calls back, so that is checked before the stats are
        // redrawn.
        popup.ShowPopup(_ => { if (this) sharkProgress.Setup(Sharks.GetStats(Shown)); });
    }

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) MenuManager.Instance.openMissionDiscovery();
    }

    /// <summary>
    /// Static, because the entry on the main menu shows it too, with no picker open.
    /// </summary>
    internal static void TellOffline() =>
        RixPopupMessage.show("RIX_MSG_NONET_TITLE", "RIX_MSG_NONET_DES",
            RixPopupMessage.ContentIconType.Insular, RixPopupMessage.TitleIconType.Warning, alwaysShowCloseButton: true);
}
