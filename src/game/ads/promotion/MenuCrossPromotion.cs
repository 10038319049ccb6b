/*
 * Shows the sibling games side by side in a scroll view, and gives gems for those that are
 * installed. Arrows, dots, the selection of a gamepad and the idle timer all go through showApp,
 * which only tells the scroll view where to go. OnUpdate then reads the index back and lets
 * NoteIndex bring arrows, dots and selection in line, so swipes end up there too. Each
 * CrossPromotionView draws its own app and asks the menu whether touches are blocked.
 */
namespace Brinefang;

/// <summary>A page for each sibling game: swipe, or step with arrows and dots. Left alone, it turns by itself.</summary>
public class MenuCrossPromotion : Menu
{
    const float SecondsForAPage = 20, PageWidth = 2600;   // no window shows two

    /// <summary>The first page, and the first dot.</summary>
    public CrossPromotionView crossPromotionView = null!;
    public RixSelectable prefabSelectable = null!;
    public ScrollSnapContent scrollView = null!;
    public SceneObject left = null!, right = null!;

    Rows<RixSelectable>? dots;
    Rows<CrossPromotionView> pages = null!;
    SceneObject? followed;
    /// <summary>
    /// Matches no page, so the first real index that the scroll view reports counts as a change and
    /// sets up arrows and dots.
    /// </summary>
    int currentIndex = -1;
    float idleSeconds;

    static IReadOnlyList<BrinCrossPromotionApp> Apps => BrinCrossPromotion.Instance.apps;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Moved on by the callback below, which puts the pages at 0, 2600, 5200 and so on, in the
        // order of Apps. The index of a page is therefore also the index of its app.
        var place = 0f;
        pages = new(crossPromotionView);
        pages.Show(Apps, (page, app) =>
        {
            page.setup(app, this);
            page.Get<UiRect>()!.AnchoredPosition = new(place, 0);
            place += PageWidth;
        });
        dots = new(prefabSelectable);
        dots.Show([.. Enumerable.Range(0, Apps.Count)], (dot, index) =>
        {
            dot.setup(index, IsMenuTouchBlocked);
            dot.clickedListener += _ => showApp(index);
        });
    }

    /// <summary>
    /// Needs at least one app: with none the upper bound would be -1, and Math.Clamp throws when it
    /// lies below the lower one.
    /// </summary>
    public void showApp(int index)
    {
        idleSeconds = 0;
        scrollView.SetCurrentElement(Math.Clamp(index, 0, Apps.Count - 1), direct: false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        FollowSelection();
        if (scrollView.GetCurrendIndex != currentIndex) NoteIndex(scrollView.GetCurrendIndex);
        // Comes after NoteIndex, so it counts from the current page. The remainder leads from the
        // last page to the first: with 3 pages, (2 + 1) % 3 is 0.
        if ((idleSeconds += Clock.RealDelta) > SecondsForAPage) showApp((currentIndex + 1) % Apps.Count);
    }

    /// <summary>Keys and gamepads lead to the page beside.</summary>
    void FollowSelection()
    {
        var selected = GUIRoot.Instance.Selected;
        // Acts only on a change. Otherwise a selection that stays on one page would pull the view
        // back to it on every frame, against swipes and the timer.
        if (selected == followed) return;
        (followed, idleSeconds) = (selected, 0);
        // A selection outside the pages, such as an arrow, only restarts the idle time.
        if (selected && selected.GetInParents<CrossPromotionView>() is var page && page) showApp(pages.Shown.ToList().IndexOf(page));
    }

    void NoteIndex(int index)
    {
        (currentIndex, idleSeconds) = (index, 0);
        left.SetActive(index > 0);
        right.SetActive(index < Apps.Count - 1);
        foreach (var dot in dots!.Shown) dot.setSelected(dot.ID == index);
        // Each page has its own buttons, so the one for gamepads has to change with the page.
        ButtonSelectedForJoystick = pages.Shown[index].First;
    }

    public void moveLeft() => Move(-1);
    public void moveRigth() => Move(1);

    void Move(int by)
    {
        // Needs no test for the ends, as showApp clamps the index.
        if (!IsMenuTouchBlocked()) showApp(currentIndex + by);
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
            // Marked as installed before the menu opens, because the pages read this once, when
            // they are set up.
            Apps[0].isAppInstalled = true;
            MenuManager.Instance.openCrossPromotion();
        },
        ["show Advert"] = static () => VideoCard.Play(static _ => { }),
    };
}

/// <summary>The page of one game.</summary>
public sealed class CrossPromotionView : Component
{
    public Image icon = null!;
    public CurrencyView reward = null!;
    public UILocalizePro appName = null!, tipInfo = null!;
    public SceneObject rewardRoot = null!, play = null!, claim = null!;

    BrinCrossPromotionApp app = null!;
    MenuCrossPromotion menu = null!;

    /// <summary>For keys and gamepads.</summary>
    public SceneObject First => claim.ActiveSelf ? claim : play;

    public void setup(BrinCrossPromotionApp shown, MenuCrossPromotion owner)
    {
        (app, menu) = (shown, owner);
        icon.Sprite = Content.Load<Sprite>("crossPromotion/appIcon" + app.cpID);
        appName.SetKey(TextKey.applicationName(app.cpID));
        tipInfo.SetKey(TextKey.applicationTip(app.cpID));
        reward.setGems(BrinCrossPromotionApp.reward);
        ShowState();
    }

    /// <summary>
    /// There are three states. Not installed shows the reward and play; installed but unclaimed
    /// shows the reward and claim; installed and claimed shows the tip and play. One of the two
    /// buttons is thus active in each, which First relies on.
    /// </summary>
    void ShowState()
    {
        var (installed, claimed) = (app.isAppInstalled, app.isClaimed);
        rewardRoot.SetActive(!installed || !claimed);
        tipInfo.Object.SetActive(installed && claimed);
        play.SetActive(!installed || claimed);
        claim.SetActive(installed && !claimed);
    }

    public void clicked()
    {
        if (menu.IsMenuTouchBlocked()) return;
        // The press is counted as a run or an install, but both lead to the same call.
        if (app.isAppInstalled) RixTracking.crossPromotionRun();
        else RixTracking.crossPromotionInstall();
        SiblingGames.Open();
    }

    public void clickedClaim()
    {
        // The order matters: onClaimed is not called while touches are blocked, and when it
        // returns false there is neither a reward nor a change on the page.
        if (menu.IsMenuTouchBlocked() || !app.onClaimed()) return;
        RixTracking.crossPromotionClaim();
        PopupManager.Instance.Messages.OpenRewardInterstitial(GameProgress.Gems, BrinCrossPromotionApp.reward, null);
        // Drawn again so that claim gives way to play and the reward to the tip.
        ShowState();
    }
}
