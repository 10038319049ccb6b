/*
 * Counts matching events towards a required number and completes the mission when an event brings
 * the count there. The timed kinds add a clock that PrefabUpdate advances only while the game is
 * not paused. One of them forgets events that have grown too old, so its count can fall; the other
 * keeps its count but no longer completes once the window has passed. ResetMission clears count
 * and clock, and must run before the first event of the sliding kind, whose store of times gets
 * its length there.
 */
namespace Brinefang;

/// <summary>So many of something in one run.</summary>
public class EventSumMission : NewMission
{
    public int requiredEventQuantity;

    /// <summary>A super mission that may be fulfilled in the moment in which it opens.</summary>
    public bool m_hasToCheckSuperMissionWhenUnlocked;

    public int currentEventQuantity { get; protected set; }

    public override string LocalisedName => FormatForCriteria(base.LocalisedName);
    public override string LocalisedDescription => FormatForCriteria(base.LocalisedDescription);
    /// <summary>
    /// Not a test for equality, because one event may add more than 1 and jump past the goal.
    /// </summary>
    public override bool HasToSetCompleted => currentEventQuantity >= requiredEventQuantity;

    /// <summary>
    /// For a shark level the progress is the current shark's size level against the level asked
    /// for, not the count of events.
    /// </summary>
    public override float GetActivePercentageOfCompletionNormalized =>
        m_eventCriteria is MustBeSharkLevel level
            ? Share(King._Instance._SharkStats.GetStats(King._Instance._SharkStats.currentShark).m_progress.sizeLevel, level.m_requiredSharkLevel)
            : Share(currentEventQuantity, requiredEventQuantity);

    protected string Quantity => m_eventCriteria?.FormatRequiredEventQuantity(requiredEventQuantity) ?? Texts.Number(requiredEventQuantity);

    public override void ResetMission() => currentEventQuantity = 0;

    protected override void EventPassed(MissionEventBase eb)
    {
        currentEventQuantity += eb.Count;
        if (HasToSetCompleted) SetComplete();
    }

    protected override string FormatForCriteria(string text) => Texts.Fill(text, Quantity);

    /// <summary>
    /// 3 of 4 gives 0.75 and 6 of 4 is held at 1. A requirement of 0 is divided as 1, which avoids
    /// a division by zero.
    /// </summary>
    protected static float Share(int current, int required) => Math.Clamp(current / (float)Math.Max(required, 1), 0, 1);
}

/// <summary>A mission with a clock, which stands still while the run does.</summary>
public abstract class TimedEventSumMission : EventSumMission
{
    public float m_timeWindow = 60;   // seconds

    /// <summary>Texts tell the time in seconds, else in minutes.</summary>
    public bool m_timeInSeconds;

    protected float m_timeActive { get; private set; }

    public float TimeWindow => m_timeWindow;

    protected abstract bool HasQuantity { get; }

    public override void PrefabUpdate()
    {
        if (!App.paused) m_timeActive += Clock.Delta;
    }

    public override void ResetMission()
    {
        base.ResetMission();
        m_timeActive = 0;
    }

    protected override string FormatForCriteria(string text)
    {
        var window = Texts.Number(m_timeInSeconds ? m_timeWindow : m_timeWindow / 60);
        // A text with a second place gets both numbers. With a single place it gets the quantity
        // or the time, as HasQuantity decides; a window of 90 reads as 90 seconds or 1.5 minutes.
        if (text.Contains("{1}")) return Texts.Fill(text, Quantity, window);
        return Texts.Fill(text, HasQuantity ? Quantity : window);
    }
}

/// <summary>So many within any stretch of some seconds.</summary>
public sealed class TimeLimitEventSumMission : TimedEventSumMission
{
    /// <summary>When each of those that count happened: a ring with room for all that are needed.</summary>
    float[] m_eatTimes = [];
    /// <summary>
    /// The head is where the next time is written, the tail the oldest that still counts; both wrap
    /// round at the required number.
    /// </summary>
    int m_head, m_tail;

    protected override bool HasQuantity => requiredEventQuantity != 0;

    public override float GetActivePercentageOfCompletionNormalized
    {
        get
        {
            // Reading the progress also drops old events, so it falls with time even if nothing
            // happens.
            UpdateTimeWindow();
            return Share(currentEventQuantity, requiredEventQuantity);
        }
    }

    public override void ResetMission()
    {
        base.ResetMission();
        m_head = m_tail = 0;
        if (m_eatTimes.Length != requiredEventQuantity) m_eatTimes = new float[requiredEventQuantity];
    }

    protected override void EventPassed(MissionEventBase eb)
    {
        UpdateTimeWindow();
        currentEventQuantity += eb.Count;
        // Leaving here keeps the count below the required number in the loop, so the ring never
        // overwrites a time that still counts, and a requirement of 0 never reaches the remainder.
        if (HasToSetCompleted)
        {
            SetComplete();
            return;
        }
        for (var i = 0; i < eb.Count; i++)
        {
            m_eatTimes[m_head] = m_timeActive;
            m_head = (m_head + 1) % requiredEventQuantity;
        }
    }

    void UpdateTimeWindow()
    {
        // With a window of 10 and events at 0 and 4, one at 11 first drops that of 0 and then
        // makes the count 2. An age of exactly 10 still counts. A fulfilled mission drops nothing,
        // as the times of its last event were not stored.
        while (currentEventQuantity >= 1 && !HasToSetCompleted && m_timeActive - m_eatTimes[m_tail] > m_timeWindow)
        {
            m_tail = (m_tail + 1) % requiredEventQuantity;
            currentEventQuantity--;
        }
    }
}

/// <summary>So many before the time is up.</summary>
public sealed class LapseTimeLimitEventSumMission : TimedEventSumMission
{
    protected override bool HasQuantity => requiredEventQuantity > 1;

    /// <summary>
    /// With 5 needed in 60 seconds, a fifth event at 60 completes the mission and one at 60.1 does
    /// not.
    /// </summary>
    public override bool HasToSetCompleted => base.HasToSetCompleted && m_timeActive <= m_timeWindow;

    public override float GetActivePercentageOfCompletionNormalized => m_timeActive > m_timeWindow ? 0 : base.GetActivePercentageOfCompletionNormalized;
}
