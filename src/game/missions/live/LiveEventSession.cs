using static Brinefang.LiveEvent.Type;

namespace Brinefang;

/// <summary>
/// Counts what a run is worth in a live event. Where the event takes place in one area only, the run has several stints:
/// each stay counts by itself, or all together.
/// </summary>
public class LiveEventSession(LiveEvent liveEvent)
{
    readonly LiveEvent.Type type = liveEvent.EventType;
    int m_bestScore;
    float m_timer, m_enemyTime;   // seconds that are no point yet

    public LiveEvent LiveEvent => liveEvent;
    public Subject<bool> active { get; } = new(false);
    public Subject<int> m_currentScoreSubject { get; } = new(0);

    /// <summary>Seconds of this stint.</summary>
    public float m_activeTime;

    /// <summary>What the run would be worth if it ended now.</summary>
    public int ScoreSoFar => liveEvent.IsCumulativeScoreEvent ? m_currentScoreSubject
        : type == ENEMY_TIME_MIN ? m_bestScore : Math.Max(m_bestScore, m_currentScoreSubject);

    public void BeginSession()
    {
        liveEvent.BeginSession();
        if (liveEvent.RequiredArea == AreaTransitionManager.Area.None) active.SetValue(true).Begin();
        else AreaTransitionManager.AreaChanged += OnAreaChanged;
    }

    /// <summary>The server may have told it anew in the middle of the run.</summary>
    LiveEvent Newest => LiveEventsManager.Instance.NewestOf(liveEvent);

    public void EndSession()
    {
        Newest.EndSession();
        FinaliseCurrentScore();
        active.SetValue(false).Begin();
        AreaTransitionManager.AreaChanged -= OnAreaChanged;
    }

    public void PostScore()
    {
        Newest.UpdateScore(m_bestScore);
        LiveEventsManager.Instance.PostAllDirtyScores(static _ => { });
    }

    /// <summary>With what earlier runs have brought, where they are added up.</summary>
    public string GetLocalisedHUDScore()
    {
        var score = m_currentScoreSubject + (liveEvent.IsCumulativeScoreEvent ? liveEvent.ScoreToPost : 0);
        return score < 1 ? "" : liveEvent.GetLocalisedHUDScore(score);
    }

    void OnAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change)
    {
        if (!change.Initialising && change.OldValue == liveEvent.RequiredArea)
        {
            active.SetValue(false).Begin();
            FinaliseCurrentScore();
        }
        if (change.NewValue == liveEvent.RequiredArea) active.SetValue(true).Begin();
    }

    void FinaliseCurrentScore()
    {
        m_activeTime = 0;
        m_bestScore = ScoreSoFar;
        if (!liveEvent.IsCumulativeScoreEvent && type != ENEMY_TIME_MIN) SetScore(0);
    }

    public void AddTime(float deltaTime)
    {
        if (!active) return;
        m_activeTime += deltaTime;
        if (type is TIME_MAX or TIME_SUM) CountSeconds(ref m_timer, deltaTime);
    }

    public void AddPoints(int points) => Add(points, type == SCORE_MAX);
    public void AddCoins(int coins) => Add(coins, liveEvent.IsCoinsEvent);
    public void AddGenericEvent(string key, int count) => Add(count, liveEvent.IsGenericEvent && key == liveEvent.GenericEventKey);

    public void EatEnemy(TypeAttributes attrib) => Add(1, liveEvent.IsEnemyTypeEvent && IsTarget(attrib));

    bool IsTarget(TypeAttributes attrib) => liveEvent.m_targetEnemyType != TypeAttributes.TypeID.unassigned
        ? attrib.ID == liveEvent.m_targetEnemyType : attrib.OwnsToSpecie(liveEvent.TargetEnemySpecies);

    // How long a creature of the wanted kind has lived; the shortest life counts

    public void ResetEnemeyMinTimeEnvet(TypeAttributes.TypeID kind)
    {
        if (!IsTimed(kind) || !active) return;
        m_enemyTime = 0;
        SetScore(0);
    }

    public void AddEnemyTimeMin(float dt, TypeAttributes.TypeID kind)
    {
        if (IsTimed(kind) && active) CountSeconds(ref m_enemyTime, dt);
    }

    public void EndEnemyMinTimeEvent(TypeAttributes.TypeID kind)
    {
        if (!IsTimed(kind)) return;
        m_enemyTime = 0;
        if (m_bestScore != 0 && m_currentScoreSubject >= m_bestScore) return;
        m_bestScore = m_currentScoreSubject;
        SetScore(0);
    }

    bool IsTimed(TypeAttributes.TypeID kind) => type == ENEMY_TIME_MIN && kind == liveEvent.m_targetEnemyType;

    void CountSeconds(ref float rest, float deltaTime)
    {
        rest += deltaTime;
        for (; rest >= 1; rest--) Add(1, true);
    }

    void Add(int count, bool counts)
    {
        if (active && counts) SetScore(m_currentScoreSubject + count);
    }

    void SetScore(int score) => m_currentScoreSubject.SetValue(score).Begin();
}
