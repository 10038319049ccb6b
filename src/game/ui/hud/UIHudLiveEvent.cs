using System.Collections;

namespace Brinefang;

/// <summary>The score of a live event, while one takes place.</summary>
public sealed class UIHudLiveEvent : Component
{
    /// <summary>Two looks of one widget: the player takes part, or could.</summary>
    public SceneObject m_liveEventOn = null!, m_liveEventOff = null!;
    public RichLabel m_liveEventScoreLabel = null!, m_liveEventActiveLabel = null!;

    LiveEventSession? m_liveEventSession;
    bool watching;

    protected override void OnCreate()
    {
        m_liveEventScoreLabel.Enabled = m_liveEventActiveLabel.Enabled = false;
        m_liveEventSession = App.ms_gameLogic ? App.ms_gameLogic.m_liveEventSession : null;
        if (m_liveEventSession is { } session)
        {
            m_liveEventOff.SetActive(false);
            m_liveEventOn.SetActive(true);
            watching = !BattlePassManager.Instance.IsActive() && !GGJManager.Instance.IsActive();
            if (watching)
            {
                session.m_currentScoreSubject.Changed += OnLiveEventScore;
                session.active.Changed += OnLiveEventActive;
            }
        }
        else if (LiveEventsManager.Instance.CurrentLiveEvent is not null)
        {
            m_liveEventOff.SetActive(true);
            m_liveEventOn.SetActive(false);
        }
        else HideLiveEvent();
        if (VelkAnalytics.m_GameLoopCount == 1) HideLiveEvent();
    }

    protected override void OnDestroy()
    {
        if (!watching) return;
        m_liveEventSession!.m_currentScoreSubject.Changed -= OnLiveEventScore;
        m_liveEventSession.active.Changed -= OnLiveEventActive;
    }

    void HideLiveEvent() => m_liveEventOff.Parent!.SetActive(false);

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
