/*
 * Runs the menu that sells an evolved shark or lends it for one run. `setup` has to come first: it
 * sets the shark and the discount from which prices, trials and buttons follow. Purchases go
 * through BuyingProgress and report back in a callback, which returns to the main menu. A trial is
 * paid by video or gems, then counted, then passed by Start to DataSharkEvo, which saves it as
 * owed and launches the run. A trial still owed from before is offered again without payment.
 */
namespace Brinefang;

/// <summary>The evolved form of a shark, alive, and three ways to it: coins, gems, or one run on trial.</summary>
public class MenuSharkEvo : Menu
{
    const string priceFormatter = "N0", unlockSharkSource = "Evolve";

    public SharkLoader sharkLoader = null!;
    public SharkPanel sharkProgress = null!;
    public RichLabel priceCoin = null!, priceGem = null!, priceTrial = null!;

    public SharkDiscountView discountCoin = null!, discountGem = null!;

    /// <summary>How many trials are left today.</summary>
    public UILocalizePro trialAdInfo = null!, trialGemInfo = null!;
    public ButtonAddOns trialAd = null!, trialGem = null!, buyCoin = null!, buyGem = null!;

    /// <summary>There while coins are not enough.</summary>
    public UILocalizePro sharksMissing = null!;

    /// <summary>For the prize of the recharge rewards, in place of what sells it.</summary>
    public SceneObject getSharkViaRecharge = null!, buyRow = null!;

    SharkDiscountsManager.SharkDiscount? discount;   // as shown; it may end meanwhile
    /// <summary>
    /// Set before a video is asked for and cleared by the first answer, so one press starts at most
    /// one trial.
    /// </summary>
    bool waitsForVideo;

    public SharkType shark { get; private set; }

    static DataSharkEvo Data => DataSharkEvo.Instance;
    static DateTime Now => ServerTimeManager.Instance.Now;
    static SharkStats Sharks => King._Instance._SharkStats;
    /// <summary>
    /// Throws for a shark without an entry in DataSharkEvo.settings, so the menu can be opened only
    /// for those that have one; SharkEvoEnter checks this before it shows its button.
    /// </summary>
    DataSharkEvo.SharkInfo Info => Data.sharkInfo(shark);

    public void setup(SharkType sharkType)
    {
        // Shark and discount come first, because Info and Price below read them.
        shark = sharkType;
        discount = SharkDiscountsManager.Instance.GetSharkDiscountIfExists(shark, ignoreTimeExpiration: false);
        sharkLoader.showShark(shark, RixSharkPosition.center(shark));
        // Before the panel is set up, so that it shows the levels that the shark will have.
        SharkEvolution.TakeOverLevels(shark);
        sharkProgress.Setup(Sharks.GetStats(shark));
        priceCoin.Text = Price(gems: false).ToString(priceFormatter);
        priceGem.Text = Price(gems: true).ToString(priceFormatter);
        discountCoin.Setup(discount, showGems: false);
        discountGem.Setup(discount, showGems: true);
        ShowTrials();
        ShowWays();
        // After ShowTrials, which sets the two states that are read here. Without a video trial to
        // use, the gem purchase is selected.
        ButtonSelectedForJoystick = (trialAd.GetButton()!.Interactable && trialAd.Object.ActiveSelf ? trialAd : buyGem).Object;
    }

    int Price(bool gems) => BuyingProgress.PriceOf(Sharks.GetStats(shark), discount, gems);

    void ShowTrials()
    {
        Offer(trialAd, trialAdInfo, Info.enableTrialViaAd, Data.remainingTrialsViaAd(shark, Now));
        if (Data.OwesTrial(shark))
        {
            // An owed trial is offered even if the day's gem trials are used up or the settings
            // allow none, since it is already paid.
            Offer(trialGem, trialGemInfo, enabled: true, left: 1);
            trialGemInfo.SetKey("EVO_TRIAL_PAID");
            priceTrial.Text = Localization.Get("FE_POPUP_IAP_FREE");
        }
        else
        {
            Offer(trialGem, trialGemInfo, Info.enableTrialViaGem, Data.remainingTrialsViaGem(shark, Now));
            priceTrial.Text = Info.gemTrial.ToString(priceFormatter);
        }
    }

    /// <summary>
    /// `enabled` decides whether the button is there at all, `left` whether it can be pressed. With
    /// one trial a day that is used, it stays visible but disabled and shows 0. `left` falls below
    /// 0 if the settings now allow fewer trials than were counted today, hence the Max.
    /// </summary>
    static void Offer(ButtonAddOns button, UILocalizePro info, bool enabled, int left)
    {
        button.Object.SetActive(enabled);
        info.setParams(Math.Max(left, 0));
        button.GetButton()!.Interactable = left > 0;
        if (left > 0) button.RenderAs_Normal();
        else button.RenderAs_Disabled();
    }

    void ShowWays()
    {
        var isPrize = IAPRechargeRewards_CN.isLocked(shark);
        getSharkViaRecharge.SetActive(isPrize);
        buyRow.SetActive(!isPrize);
        sharksMissing.Object.SetActive(Info.disableBuyWithCoins);
        sharksMissing.setParams(Info.SharksMissing);
        // Unlike Offer, this leaves Interactable alone: buyWithCoin answers a press by telling how
        // many sharks are needed. With 10 needed and 7 owned, 3 are missing.
        if (Info.disableBuyWithCoins) buyCoin.RenderAs_Disabled();
        else buyCoin.RenderAs_Normal();
    }

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }

    public void sharkInfoClick()
    {
        if (!IsMenuTouchBlocked()) RixShowSharkInfo.showSharkInfo(shark);
    }

    public void buyWithCoin()
    {
        if (IsMenuTouchBlocked()) return;
        if (Info.disableBuyWithCoins) BrinAPI.showNotification(Localization.Format("RIX_830_SHARK_EVO_COINUNLOCK", Info.coinShark, BrinAPI.sharksPlayerOwned));
        else Buy(gems: false);
    }

    public void buyWithGem()
    {
        if (!IsMenuTouchBlocked()) Buy(gems: true);
    }

    /// <summary>The main menu shows how it evolves.</summary>
    void Buy(bool gems) => BuyingProgress.Instance.BuyEvolvedShark(shark, discount, bought =>
    {
        if (!bought) return;
        RixTracking.sharkObtained(shark, unlockSharkSource + (gems ? "Gem" : "Coin"));
        // The purchase may end after this menu is gone. It is still tracked, but the player isn't
        // moved to another menu.
        if (this) MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }, Price(gems), gems);

    public void trialWithAd()
    {
        // Counted again at the press, since the number shown dates from `setup`.
        if (IsMenuTouchBlocked() || Data.remainingTrialsViaAd(shark, Now) < 1) return;
        waitsForVideo = true;
        VideoAdsManager.Instance.Watch(AdLocationName.v4vcGems, OnVideoEnded, "shark_trial", "shark_trial");
    }

    /// <summary>An answer that comes late or once more starts nothing.</summary>
    void OnVideoEnded(AdResultType result)
    {
        if (!this || !waitsForVideo) return;
        // Cleared before the result is looked at, so a video that failed ends the wait too, and
        // the player has to press again.
        waitsForVideo = false;
        if (result != AdResultType.Success) return;
        // Only a video that succeeded uses up a trial. It is counted before Start, because Start
        // writes the save.
        Data.trialedOnceViaAd(shark, Now);
        Start("ads", "", 0);
    }

    public void trialWithGem()
    {
        if (IsMenuTouchBlocked()) return;
        // Not through SaveAndStart, which would add a second owed trial. The debt goes down once
        // the run begins.
        if (Data.OwesTrial(shark)) Data.startGameTrial(shark);
        else if (Data.remainingTrialsViaGem(shark, Now) > 0) BuyingProgress.Instance.buySharkEvolvedTrial(Info.gemTrial, shark, paid =>
        {
            // A payment that fails uses up no trial and starts nothing.
            if (!paid) return;
            Data.trialedOnceViaGem(shark, Now);
            Start("gem", "Gems", Info.gemTrial);
        });
    }

    void Start(string way, string currency, int price)
    {
        RixTracking.trial(way, currency, price, Sharks.Currency, Sharks.PremiumCurrency, $"{shark}");
        Data.SaveAndStart(shark);
    }

    public void gotoRecharge()
    {
        if (!IsMenuTouchBlocked()) MenuManager.Instance.tryOpenRecharge();
    }

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Evolution"] = static () => MenuManager.Instance.openSharkEvo(SharkType.hammerheadEvolved),
    };
}
