namespace Brinefang;

/// <summary>An event with runs of its own: how long it lasts, who helps in earnest, and the way there.</summary>
public abstract class EventPopup : UIPopup
{
    const float SecondsBeforePlay = 0.5f;

    public RichLabel? m_timer;
    public Button m_play = null!;

    /// <summary>Only where there is a page.</summary>
    public SceneObject m_logo = null!;

    long secondsShown = -1;

    protected abstract TimeSpan TimeLeft { get; }
    protected abstract string Link { get; }
    protected abstract VelkAnalytics.EUIButton LogoButton { get; }
    protected abstract RunKind CreateRun();

    [Living] static UIMenu_Main? Menu => MenuManager.Instance.GetCurrentMenu as UIMenu_Main;

    /// <summary>Nobody plays with a shark that is locked, or away, or after the end.</summary>
    protected void ShowEvent()
    {
        m_play.Interactable = TimeLeft > TimeSpan.Zero && Menu is { } menu && menu.m_play.ActiveSelf;
        m_logo.SetActive(Link.StartsWith("https://", StringComparison.OrdinalIgnoreCase));   // a document may say anything
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!m_timer || (long)TimeLeft.TotalSeconds is var seconds && seconds == secondsShown) return;
        secondsShown = seconds;
        m_timer.Text = seconds > 0 ? TimeTexts.TimeLeftToString(seconds, false, false) : Localization.Get("FE_EVENT_TIME_ENDED");
    }

    public void OnButton_Logo()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        VelkAnalytics.ReportUIButtonClick(LogoButton);
        Device.OpenAddress(Link);
    }

    public virtual void OnButton_Play()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        var run = CreateRun();
        SetOnCloseCallback(_ => Menu?.PlayAfter(SecondsBeforePlay, run));
        Close(ECloseAction.AcceptButton);
    }
}
