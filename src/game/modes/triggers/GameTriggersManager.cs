/*
 * Passes a named message to the listeners under that name, within the call to BroadCast. Lists are
 * made at the first registration and kept per session, and a listener stays in its list until
 * RemoveListener is called.
 */
namespace Brinefang;

public interface IGameTriggerListener
{
    void OnBroadcastMessage(string eventName, object? data);
}

/// <summary>Named messages between features that don't know each other.</summary>
public class GameTriggersManager
{
    static readonly PerSession<Dictionary<string, List<IGameTriggerListener>>> listeners = new(static () => []);

    public static void AddListener(string name, IGameTriggerListener listener)
    {
        if (!listeners.Value.TryGetValue(name, out var all)) listeners.Value[name] = all = [];
        all.Add(listener);
    }

    public static void RemoveListener(string name, IGameTriggerListener listener) => listeners.Value.GetValueOrDefault(name)?.Remove(listener);

    /// <summary>Who came last hears it first.</summary>
    public static void BroadCast(string name, object? data)
    {
        if (!listeners.Value.TryGetValue(name, out var all)) return;
        // Going backwards, a listener can remove itself during its call without another being
        // skipped.
        for (var i = all.Count - 1; i >= 0; i--) all[i].OnBroadcastMessage(name, data);
    }

    [Pending("nothing happens by itself yet")] public static void UpdateGameEvents() { }
}
