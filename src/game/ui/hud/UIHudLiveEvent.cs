using System.Collections;

namespace Brinefang;

/// <summary>The score of a live event, while one takes place.</summary>
public sealed class UIHudLiveEvent : Component
{
    /// <summary>Two looks of one widget: the player takes part, or could.</summary>
    public SceneObject m_liveEventOn = null!, m_liveEventOff = null!;
    public RichLabel m_liveEventScoreLabel = null!, m_liveEventActiveLabel = null!;

    /// <summary>There while the event counts what the shark does.</summary>
    public ActivateBoolObserver m_counts = null!;

    /// <summary>Null when nothing is counted here.</summary>
    LiveEventSession? m_liveEventSession;

    /// <summary>Who plays for the first time, or for tokens or seeds, has enough to look at.</summary>
    static bool IsBusy => Counters.m_GameLoopCount == 1 || BattlePassManager.Instance.IsActive() || FlowManager.IsEventRun;

    protected override void OnCreate()
    {
        m_liveEventScoreLabel.Enabled = m_liveEventActiveLabel.Enabled = false;
        var session = App.ms_gameLogic ? App.ms_gameLogic.m_liveEventSession : null;
        m_liveEventOn.SetActive(session is not null);
        m_liveEventOff.SetActive(session is null);
        m_liveEventOff.Parent!.SetActive(!IsBusy && LiveEventsManager.Instance.CurrentLiveEvent is { Ended: false });
        m_counts.Model = IsBusy ? null : session?.active;
        if (session is null || IsBusy) return;
        m_liveEventSession = session;
        session.m_currentScoreSubject.Changed += OnLiveEventScore;
        session.active.Changed += OnLiveEventActive;
    }

    protected override void OnDestroy()
    {
        if (m_liveEventSession is not { } session) return;
        session.m_currentScoreSubject.Changed -= OnLiveEventScore;
        session.active.Changed -= OnLiveEventActive;
    }

    void OnLiveEventScore(object? sender, Subject<int>.SubjectChangedEventArgs change) =>
        m_liveEventScoreLabel.Text = m_liveEventSession!.GetLocalisedHUDScore();

    void OnLiveEventActive(object? sender, Subject<bool>.SubjectChangedEventArgs change)
    {
        if (change.NewValue) Run(AnnounceLiveEvent());
        else m_liveEventScoreLabel.Enabled = false;
    }

    /// <summary>Blinks, then the score comes, unless the event is over by then.</summary>
    IEnumerator AnnounceLiveEvent()
    {
        for (var blink = 0; blink < 4 && m_liveEventSession!.active; blink++)
        {
            m_liveEventActiveLabel.Enabled = true;
            yield return Wait.Seconds(0.5f);
            m_liveEventActiveLabel.Enabled = false;
            yield return Wait.Seconds(0.5f);
        }
        m_liveEventScoreLabel.Enabled = m_liveEventSession!.active;
    }
}
