using System.Collections;
using static Brinefang.UIPopup;

namespace Brinefang;

/// <summary>
/// Signs the player in at the partner, and knows the rules for those who have given no name. Without this object, as when a run
/// starts from the command line, everybody passes.
/// </summary>
public sealed partial class RixKidsValidate : Component
{
    const float SecondsForTime = 6, SecondsBeforeSpinner = 0.3f;

    /// <summary>What a real name brings.</summary>
    public sealed class Reward
    {
        /// <summary>An item of the shop, or "Coins".</summary>
        public string Sku = "";
        public int Count = 1;
    }

    public Reward[] m_antiAddictionRewardList = [];

    [PerSession] public static partial RixKidsValidate Instance { get; private set; }

    /// <summary>The first login has ended, one way or another; who has pressed Play before starts then.</summary>
    bool hasAsked, isAsking, hasBegun;
    Action? afterLogin;

    public VessickLogin vessickLogin { get; private set; } = null!;
    VessickGuest vessickGuest { get; } = new();

    /// <summary>There is nothing to ask the player.</summary>
    public static bool DisableOrAutonym => !Instance || Instance.vessickLogin.IsAutonym;

    /// <summary>Somebody with a name who isn't grown up.</summary>
    public static bool IsMinor => Instance && Instance.vessickLogin.IsAutonym && !Instance.vessickLogin.IsAdult;

    /// <summary>Real names are a wish, not a duty.</summary>
    public static bool RewardEnable => ChannelFeatureManager.isActive(ChannelFeature.noForceAutonym);

    public static SceneObject initGameObjects()
    {
        RixKidsRecordManager.setupKeysIfKeysNotExist();
        var policy = Content.Load<SceneObject>("prefabs/KidsPolicyGameObject")!.Instantiate();
        policy.StayOnLoad();
        return policy;
    }

    protected override void OnCreate()
    {
        Instance = this;
        vessickLogin = Object.Add<VessickLogin>();
    }

    /// <summary>At the start of the game, unless somebody was quick and has pressed Play before.</summary>
    public void StartFirstFlow()
    {
        if (!hasBegun) StartFlow(silent: false);
    }

    /// <summary>One at a time.</summary>
    public void StartFlow(bool silent)
    {
        if (!isAsking) Run(Login(silent));
    }

    /// <summary>Behind the menu, unless it takes long.</summary>
    IEnumerator Login(bool silent)
    {
        isAsking = hasBegun = true;
        var (waited, spins) = (0f, false);
        while (Device.Reachable && !ServerTimeManager.Instance.isReady && waited < SecondsForTime)
        {
            Wait();
            yield return null;
        }
        if (!Device.Reachable || !ServerTimeManager.Instance.isReady)
        {
            StopWaiting();
            afterLogin = null;
            showPopupInternetNotReachable(() =>
            {
                if (!ServerTimeManager.Instance.isReady) ServerTimeManager.Instance.init();   // else its next question may be a minute away
                StartFlow(silent);
            });
            yield break;
        }
        AskForWhatIsMissing();
        var answered = false;
        vessickLogin.login(() => answered = true, silent);
        while (!answered)
        {
            Wait();
            yield return null;
        }
        StopWaiting();
        if (vessickLogin.IsAutonym) vessickGuest.onAutonym();
        else if (!RewardEnable)
        {
            StartFlow(silent);
            yield break;
        }
        hasAsked = true;
        var start = afterLogin;
        afterLogin = null;
        if (!PopupManager.Instance.IsPopupOpen) start?.Invoke();

        void Wait()
        {
            waited += Clock.RealDelta;
            var should = waited > SecondsBeforeSpinner && !PopupManager.Instance.IsPopupOpen;   // a popup wants an answer
            if (should != spins) GUIRoot.Instance.SetSpinner(spins = should);
        }

        void StopWaiting()
        {
            isAsking = false;
            if (spins) GUIRoot.Instance.SetSpinner(false);
        }
    }

    /// <summary>All this is asked for at the start, and the network may have come later.</summary>
    static void AskForWhatIsMissing()
    {
        SettingConfigManager.Instance.AskAgain();
        LiveEventsManager.Instance.AskAgain();
        RixManager.Instance.RequestRechargeConfig();
    }

    internal static void showPopupInternetNotReachable(Action retry) => RixPopupMessage.show("RIX_ENTER_NOCONNECTION_TITLE", TextKey.noNetKid,
        RixPopupMessage.ContentIconType.Interrupt, RixPopupMessage.TitleIconType.NetNotReachable, onCloseCallback: answer =>
        {
            if (answer == ECloseAction.AcceptButton)
            {
                RixTracking.kitOfflineRetry();
                retry();
                return;
            }
            RixTracking.kitOfflineExit();
            RixTracking.authFail("exit");
            King.quitGame();
        }, acceptButton: "RIX_ENTER_RETRY", cancelButton: "IG_POPUP_QUIT_TITLE");

    /// <summary>Before a run: goes on at once, or when a guest may play.</summary>
    public static void checkAutonym(Action goContinue)
    {
        if (DisableOrAutonym) goContinue();
        else if (!Instance.hasAsked)
        {
            Instance.afterLogin = () => checkAutonym(goContinue);
            Instance.StartFlow(silent: false);
        }
        else Instance.AskForName(goContinue);
    }

    void AskForName(Action goContinue)
    {
        var canBeGuest = !VessickGuest.DisableGuest && !vessickGuest.IsTimeOver;
        RixKidsRewardPopup.show("RIX_KIDS_TITLE_UNNAMED", "RIX_KID_NO_NET_C",
            canBeGuest ? "RIX_VISITORMODE_TIP1" : VessickGuest.DisableGuest ? null : "RIX_VISITORMODE_TIP2",
            "RIX_VISITORMODE_BTN2", canBeGuest ? "RIX_VISITORMODE_BTN1" : null, alwaysShowCloseButton: !canBeGuest, answer =>
        {
            if (answer == ECloseAction.AcceptButton) StartFlow(silent: true);
            if (answer != ECloseAction.CancelButton) return;
            vessickGuest.onButtonClick();
            goContinue();
        });
    }

    /// <summary>After a run: a guest whose hour is over is asked for the name.</summary>
    public static bool checkGuestTimeOver()
    {
        if (DisableOrAutonym || !Instance.vessickGuest.IsTimeOver) return false;
        RixKidsRewardPopup.show("RIX_KIDS_TITLE_UNNAMED", "RIX_KID_NO_NET_C", "RIX_VISITORMODE_TIP2",
            "RIX_VISITORMODE_BTN2", "IG_POPUP_QUIT_TITLE", alwaysShowCloseButton: false, static answer =>
            {
                if (answer == ECloseAction.AcceptButton) Instance.StartFlow(silent: true);
                if (answer == ECloseAction.CancelButton) King.quitGame();
            });
        return true;
    }

    /// <summary>The partner has signed the player out.</summary>
    public void OnLogout()
    {
        vessickLogin.Logout();
        StartFlow(silent: false);
    }
}
