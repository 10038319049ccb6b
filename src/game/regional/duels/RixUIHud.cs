namespace Brinefang;

/// <summary>The clock of a duel. It runs on while the game is paused, and ends the run.</summary>
public class RixUIHud : Component
{
    const int Seconds = PVPUIManager.secondsInGame, RedFrom = 30, StartText = 12, LastNumbers = 10;

    /// <summary>Counts the last seconds in the middle of the screen.</summary>
    public SceneObject m_CoolDownObj = null!;
    public RichLabel m_TextLeftTime = null!;

    /// <summary>The rival's head and name.</summary>
    public ProfileInfo m_PvpRoot = null!;

    Label timeLabel = null!;
    Action<float> timeFormat = null!;
    double secondsGameStart, secondsNow;
    int secondsRounded;

    /// <summary>`format` writes seconds into the HUD's `label`.</summary>
    public static void createOnMenu(Label label, Action<float> format)
    {
        var clock = GUIRoot.Instance.instantiateOnMenuLayer(Content.Load<SceneObject>("GUIPrefabs/RixPVPInGameUI")!).Get<RixUIHud>()!;
        (clock.timeLabel, clock.timeFormat) = (label, format);
    }

    protected override void OnStart()
    {
        secondsGameStart = secondsNow = Clock.ExactRealTime;
        Show(Seconds);
        var match = RixPVPManager.Instance.currentMatchVo;
        m_PvpRoot.Object.SetActive(match is not null);
        if (match is not null) m_PvpRoot.set(match.opponent.UserName, match.opponent.UserIcon, -1, 0, -1);
    }

    /// <summary>One second at most in each frame, however long the last one took. Who watches a video for a life loses no time by it.</summary>
    protected override void OnUpdate()
    {
        var before = secondsNow;
        secondsNow = Clock.ExactRealTime;
        if (VideoAdsManager.Instance.IsAwaited) secondsGameStart += secondsNow - before;
        if (Math.Round(secondsNow - secondsGameStart) - secondsRounded < 1) return;
        secondsRounded = Math.Min(secondsRounded + 1, Seconds);
        Show(Seconds - secondsRounded);
        if (secondsRounded == Seconds) EndRun();
    }

    void Show(int left)
    {
        if (!timeLabel) return;
        if (left <= RedFrom) timeLabel.Color = new Color(1, 0, 0);
        timeFormat(left);
        m_CoolDownObj.SetActive(left <= StartText);
        if (left >= StartText) m_TextLeftTime.Text = Localization.Get("RIX_PVP_COOLDOWN_START");
        else if (left <= 1) m_TextLeftTime.Text = Localization.Get("RIX_PVP_COOLDOWN_END");
        else if (left <= LastNumbers) m_TextLeftTime.Text = $"{left}";
    }

    /// <summary>Waits for spinners, popups and the offer to save the shark, but not for a paused game.</summary>
    internal static void EndRun()
    {
        RunKind.Now.IsOver = true;
        var popups = PopupManager.Instance;
        var paused = popups.GetCurrentPopup<UIPopup>() is var popup && popup && popup.mPopupType == PopupManager.EPopupType.Pause;
        if (GUIRoot.Instance.IsSpinnerEnabled() || !paused && popups.IsPopupShowing() || UIHudManager.Instance.m_saveMe.Object.Active) return;
        if (paused) popup!.CloseNow(UIPopup.ECloseAction.PopupXButton);   // else it lies under the results
        App.ms_gameLogic.End.OnPlayerDeath();
    }
}
