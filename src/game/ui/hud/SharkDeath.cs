/*
 * Counts the continue offer down and hands its outcome to the callback given with it. Showing the
 * offer fills in price, buttons and time; then OnUpdate runs m_deathTime to zero and turns an
 * unanswered offer into NotClicked. A click either reports at once or leaves for the store or a
 * video, from which the offer ends or returns through ComeBack with the time it had left and a
 * little more. Clicks and the timeout count only while m_saveMeResult is Waitting.
 */
namespace Brinefang;

/// <summary>
/// The last chance of a dying shark: for some seconds the player can go on for gems or for a video. Each offer has exactly
/// one outcome. While gems are bought or a video runs, the game waits.
/// </summary>
public class SharkDeath : Component
{
    public enum SaveMeResult { Waitting, Gems, VideoAds, NotClicked }

    const float SlideSeconds = 0.3f, MoreAfterTopUp = 0.5f, MoreAfterVideo = 2;

    /// <summary>Keys of the shark also confirm: whoever still plays must not pay by accident.</summary>
    const float SecondsWithoutKeys = 1, SecondsAfterKeys = 0.5f;

    static readonly Vector2 Closed = new(0, -497);

    public SceneObject m_gemsButton = null!, m_saveMeVideoButton = null!;

    /// <summary>Shown with a price, or without one.</summary>
    public SceneObject m_gemsMultiplierGO = null!, m_gemsFreeLiveGO = null!;
    public RichLabel m_gemsButtonLabel = null!, m_gemsAmountLabel = null!;
    public Vector2 m_panelOpenedPos = new(0, 188);

    /// <summary>Runs empty with the offer.</summary>
    public Slider m_timeLeft = null!;

    int m_gemsAmount;
    float m_deathTime, keysWait, gemsButtonX;
    SaveMeResult m_saveMeResult;
    bool mTopUpFunnelStart = true;
    Action<SaveMeResult>? m_callback;
    UiRect panel = null!;

    public bool mIapDone { get; private set; }
    public bool mAdsButtonShown { get; private set; }
    /// <summary>
    /// Also true after a cancelled video: every answer but Success sets it.
    /// </summary>
    public bool mAdsFailedToShown { get; private set; }

    /// <summary>
    /// Time since the offer opened, less what ComeBack added. With 5 seconds offered Max is 5.3, so
    /// the back button works below 4.8 left; a video cancelled at 4 left returns with 6, and the
    /// button rests again until then.
    /// </summary>
    bool HasBeenSeen => m_timeLeft.Max - m_deathTime > SecondsAfterKeys;

    static int GemsAvailable => App.ms_sharkStats.PremiumCurrency + GameLogic.m_sessionPremiumCurrency;

    protected override void OnCreate()
    {
        panel = Get<UiRect>()!;
        // Remembered before OfferVideo can move the button to 0, so that a later offer with a
        // video finds its place again.
        gemsButtonX = m_gemsButton.Transform.LocalPosition.X;
    }

    protected override void OnStart() => Object.SetActive(false);

    public void ShowSaveMeButtons(float time, int gems, Action<SaveMeResult> callback) =>
        ShowSaveMeButtonsVelk(time, gems, callback, ChannelFeatureManager.isActive(ChannelFeature.noAd));

    public void ShowSaveMeButtonsVelk(float time, int gems, Action<SaveMeResult> callback, bool rix)
    {
        (m_gemsAmount, m_deathTime, m_callback) = (gems, time + SlideSeconds, callback);
        m_saveMeResult = SaveMeResult.Waitting;
        // Includes the slide, so that opening the panel takes nothing from the time offered.
        m_timeLeft.Max = m_deathTime;
        mIapDone = mAdsFailedToShown = false;

        // A price of 0 or less passes the test in OnClickBuyWithGems without a top-up, as long as
        // the balance isn't negative.
        var free = gems < 1;
        m_gemsButtonLabel.Text = Localization.Get(free ? "FE_FREE_CONTINUE" : "IG_POPUP_SHARKDEATH_CONTINUE");
        m_gemsAmountLabel.Text = $"{gems}";
        m_gemsFreeLiveGO.SetActive(free);
        m_gemsMultiplierGO.SetActive(!free);

        Object.SetActive(true);
        OfferVideo(!rix && VideosAllowed());
        SlideTo(m_panelOpenedPos);
        OfferToKeysLater();
    }

    static bool VideosAllowed() =>
        VideoAdsManager.IsAvailableForThisPlatform() &&
        GameLogic.mNumSaveMeDone < GameProgress.BizLogic.mSaveMe_MaxVideoAdsAllowed &&
        MyUtils.internetReachability != Reachability.None &&
        !GameProgress.BizLogic.IsAdsFree;

    /// <summary>Without the video, the other button moves to the middle.</summary>
    void OfferVideo(bool offered)
    {
        mAdsButtonShown = offered;
        m_saveMeVideoButton.SetActive(offered);
        m_gemsButton.Transform.LocalPosition = m_gemsButton.Transform.LocalPosition with { X = offered ? gemsButtonX : 0 };
    }

    void OfferToKeysLater()
    {
        GUIRoot.Instance.Selected = null;
        keysWait = SecondsWithoutKeys;
    }

    void OfferToKeys()
    {
        // At 0 the button has been selected already; selecting it each frame would undo a move to
        // the other button.
        if (keysWait <= 0 || m_saveMeResult != SaveMeResult.Waitting) return;
        keysWait -= Clock.Delta;
        // A key pressed with 0.2 left lifts the wait to 0.5 again; with 0.8 left it changes
        // nothing.
        if (Input.AnyKeyPressed || InputManager.Instance.IsBoosting()) keysWait = Math.Max(keysWait, SecondsAfterKeys);
        if (keysWait <= 0) GUIRoot.Instance.Selected = m_gemsButton;
    }

    Tween SlideTo(Vector2 place) => Tween.To(this, () => panel.AnchoredPosition, at => panel.AnchoredPosition = at, place, SlideSeconds).Eased(Ease.OutQuad);

    protected override void OnUpdate()
    {
        // Once time is up, later frames must not set the panel back to zero while it slides out.
        if (m_deathTime <= 0) return;
        OfferToKeys();
        // Setting 0 lets the steps below end the offer in this same frame, as if its time had run
        // out.
        if (m_saveMeResult == SaveMeResult.Waitting && (RunKind.Now.IsOver || HasBeenSeen && King.IsBackButtonPressed()))
            m_deathTime = 0;   // nothing to come back to, or "no, thanks"
        m_timeLeft.Value = m_deathTime -= Clock.Delta;
        if (m_deathTime > 0) return;
        panel.AnchoredPosition = Vector2.Zero;
        if (m_saveMeResult != SaveMeResult.Waitting) return;
        // Set before the slide, so that a click during it is refused; the callback hears of it
        // only when the panel has gone.
        m_saveMeResult = SaveMeResult.NotClicked;
        SlideTo(Closed).OnComplete(() =>
        {
            Object.SetActive(false);
            OnSaveMeResult(SaveMeResult.NotClicked);
        });
    }

    public void OnSaveMeResult(SaveMeResult saveMeType)
    {
        UIHudManager.AppWasPaused = false;
        m_saveMeResult = saveMeType;
        m_callback?.Invoke(saveMeType);
    }

    public void OnClickBuyWithGems()
    {
        if (m_saveMeResult != SaveMeResult.Waitting) return;
        if (GemsAvailable >= m_gemsAmount) OnSaveMeResult(SaveMeResult.Gems);
        else OpenTopUp();
        Object.SetActive(false);
    }

    void OpenTopUp()
    {
        App.AddToPauseStack(Object);
        // Kept to measure the purchase by the balance, since the store's own answer is ignored.
        var before = App.ms_sharkStats.PremiumCurrency;
        VelkAnalytics.ReportTopUpFunnelStart(mTopUpFunnelStart);
        mTopUpFunnelStart = false;
        VelkAnalytics.ReportTopUpFunnel(VelkAnalytics.ETopUpAction.ConfirmPopup_viewed, VelkAnalytics.ETopUpOrigin.BuySaveMe, "none", "none");
        VelkAnalytics.ReportUpsellSetup_SaveMe();
        PopupManager.Instance.Store.OpenIAPTopUp(gems: true, m_gemsAmount,
            VelkAnalytics.EIAPStoreOrigin.SaveMeButton, VelkAnalytics.ETopUpOrigin.BuySaveMe, _ => OnTopUpClosed(before));
    }

    void OnTopUpClosed(int before)
    {
        App.RemoveFromPauseStack(Object);
        var bought = App.ms_sharkStats.PremiumCurrency - before;
        if (bought > 0)
        {
            UIHudManager.Instance.AddGems(bought);
            mIapDone = true;
        }
        // With a price of 10, 4 owned and 5 bought, 9 don't suffice and the offer returns.
        if (GemsAvailable >= m_gemsAmount) OnSaveMeResult(SaveMeResult.Gems);
        else ComeBack(MoreAfterTopUp);
    }

    public void OnClickSaveMeVideo()
    {
        if (m_saveMeResult != SaveMeResult.Waitting) return;
        GUIRoot.Instance.SetSpinner(true);
        App.AddToPauseStack(Object);
        Object.SetActive(false);
        VideoAdsManager.Instance.ShowAd(AdLocationName.SaveMe, OnVideoAnswered);
    }

    void OnVideoAnswered(AdResult answer)
    {
        GUIRoot.Instance.SetSpinner(false);
        mAdsFailedToShown = answer.type != AdResultType.Success;
        // Success ends the offer; a cancel brings it back at once, a failure only when its message
        // calls back.
        if (answer.type == AdResultType.Success)
        {
            App.RemoveFromPauseStack(Object);
            OnSaveMeResult(SaveMeResult.VideoAds);
        }
        else if (answer.type == AdResultType.Cancelled) ComeBack(MoreAfterVideo);
        else PopupManager.Instance.Messages.OpenShowMessage_PlayVideoAdFailed(() => ComeBack(MoreAfterVideo));
    }

    /// <summary>The offer goes on, with some seconds more.</summary>
    void ComeBack(float seconds)
    {
        m_deathTime += seconds;
        App.RemoveFromPauseStack(Object);
        Object.SetActive(true);
        OfferToKeysLater();
    }
}
