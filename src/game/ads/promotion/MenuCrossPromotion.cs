namespace Brinefang;

/// <summary>A page for each sibling game. Left alone, it turns by itself.</summary>
public class MenuCrossPromotion : Menu
{
    const float SecondsForAPage = 20;

    public Image icon = null!;
    public RichLabel reward = null!;
    public UILocalizePro appName = null!, tipInfo = null!;
    public SceneObject rewardRoot = null!, play = null!, claim = null!, left = null!, right = null!;

    int currentIndex;
    float idleSeconds;

    static IReadOnlyList<BrinCrossPromotionApp> Apps => BrinCrossPromotion.Instance.apps;
    BrinCrossPromotionApp App => Apps[currentIndex];

    protected override void OnCreate()
    {
        base.OnCreate();
        showApp(0);
    }

    public void showApp(int index)
    {
        (currentIndex, idleSeconds) = (Math.Clamp(index, 0, Apps.Count - 1), 0);
        left.SetActive(currentIndex > 0);
        right.SetActive(currentIndex < Apps.Count - 1);
        icon.Sprite = Content.Load<Sprite>("crossPromotion/appIcon" + App.cpID);
        appName.SetKey(TextKey.applicationName(App.cpID));
        tipInfo.SetKey(TextKey.applicationTip(App.cpID));
        reward.Text = $"{BrinCrossPromotionApp.reward}";
        ShowState();
    }

    void ShowState()
    {
        var (installed, claimed) = (App.isAppInstalled, App.isClaimed);
        rewardRoot.SetActive(!installed || !claimed);
        tipInfo.Object.SetActive(installed && claimed);
        play.SetActive(!installed || claimed);
        claim.SetActive(installed && !claimed);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if ((idleSeconds += Clock.RealDelta) > SecondsForAPage) showApp((currentIndex + 1) % Apps.Count);
    }

    public void moveLeft() => Move(-1);
    public void moveRigth() => Move(1);

    void Move(int by)
    {
        if (!IsMenuTouchBlocked()) showApp(currentIndex + by);
    }

    /// <summary>No store of a computer has them.</summary>
    public void clicked()
    {
        if (IsMenuTouchBlocked()) return;
        if (App.isAppInstalled) RixTracking.crossPromotionRun();
        else RixTracking.crossPromotionInstall();
        BrinAPI.showNotification(Localization.Get("CROSSPROMO_NOT_HERE"));
    }

    public void clickedClaim()
    {
        if (IsMenuTouchBlocked() || !App.onClaimed()) return;
        RixTracking.crossPromotionClaim();
        PopupManager.Instance.Messages.OpenRewardInterstitial(GameProgress.Gems, BrinCrossPromotionApp.reward, null);
        ShowState();
    }

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Siblings"] = static () =>
        {
            if (Apps.Count == 0) return;
            Apps[0].isAppInstalled = true;
            MenuManager.Instance.openCrossPromotion();
        },
        ["show Advert"] = static () => VideoCard.Play(static _ => { }),
    };
}
