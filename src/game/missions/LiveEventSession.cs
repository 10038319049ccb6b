/*
 * Adds up time and counted events for one live event, but only between BeginSession and
 * EndSession, since AddTime and AddGenericEvent first test the active flag that those two set.
 * Nothing here clears the totals, so a second BeginSession on the same object goes on from the old
 * numbers.
 */
namespace Brinefang;

/// <summary>Counts what a run is worth in a live event. An event decides what it counts.</summary>
[Pending("nothing is posted")]
public class LiveEventSession(LiveEvent liveEvent)
{
    readonly Dictionary<string, int> counts = [];

    public LiveEvent LiveEvent => liveEvent;
    public Subject<bool> active { get; } = new(false);

    public Subject<int> m_currentScoreSubject { get; } = new(0);
    public string GetLocalisedHUDScore() => $"{m_currentScoreSubject.GetValue()}";

    /// <summary>Seconds.</summary>
    public float m_activeTime;

    public void BeginSession() => active.SetValue(true).Begin();
    public void EndSession() => active.SetValue(false).Begin();
    public void PostScore() { }

    public void AddTime(float deltaTime)
    {
        if (active) m_activeTime += deltaTime;
    }

    public void AddGenericEvent(string key, int count)
    {
        // Count gives 0 for a key not seen yet, so a first call with 3 stores 3, and another with
        // 2 makes it 5.
        if (active) counts[key] = Count(key) + count;
    }

    public int Count(string key) => counts.GetValueOrDefault(key);

    public void AddCoins(int coins) { }
    public void AddPoints(int points) { }
    public void EatEnemy(TypeAttributes attrib) { }
    public void ResetEnemeyMinTimeEnvet(TypeAttributes.TypeID type) { }
    public void AddEnemyTimeMin(float dt, TypeAttributes.TypeID type) { }
    public void EndEnemyMinTimeEvent(TypeAttributes.TypeID type) { }
}
