namespace Brinefang;

public interface IEventListener<T>
{
    void EventFired(T eb);
}

/// <summary>Passes each event on to all its listeners, in order. Clean-up runs and event runs are silent.</summary>
public class ListEventListener<T> : IEventListener<T>
{
    readonly List<IEventListener<T>> m_listeners = [];

    protected List<IEventListener<T>> Listeners => m_listeners;

    public void AddListener(IEventListener<T> listener)
    {
        if (!m_listeners.Contains(listener)) m_listeners.Add(listener);
    }

    public void RemoveListener(IEventListener<T> listener) => m_listeners.Remove(listener);

    /// <summary>Listeners added meanwhile hear it too. One that removes itself takes the turn of the next.</summary>
    public virtual void EventFired(T eb)
    {
        if (FlowManager.IsEventRun) return;
        for (var i = 0; i < m_listeners.Count; i++) m_listeners[i].EventFired(eb);
    }
}
