namespace Brinefang;

public interface IPoolable
{
    /// <summary>Steps each time the object returns to its pool.</summary>
    TinyState State { get; set; }
}

/// <summary>A stack of idle objects. Its owner says how to make and to dispose of one.</summary>
public class Pooler<T> where T : class, IPoolable
{
    readonly Stack<T> m_pooledObjects = new();

    public Func<T>? CreateFunc { get; set; }
    public Action<T>? DestroyFunc { get; set; }
    public int Count => m_pooledObjects.Count;

    public T SpawnObject() => m_pooledObjects.TryPop(out var idle) ? idle : CreateFunc!();

    /// <summary>An object that returns twice is kept once.</summary>
    public void DespawnObject(T toPool)
    {
        var state = toPool.State;
        state.ChangeState();
        toPool.State = state;
        if (!m_pooledObjects.Contains(toPool)) m_pooledObjects.Push(toPool);
    }

    public void ClearEntirePool() => ClearSomeOfPool(Count);

    public void ClearSomeOfPool(int numToDestroy)
    {
        for (var left = Math.Min(numToDestroy, Count); left > 0; left--) DestroyFunc?.Invoke(m_pooledObjects.Pop());
    }
}

/// <summary>
/// Counts how often a pooled object was recycled. A routine keeps a copy while it waits and compares it afterwards. It
/// runs through 0 to 254.
/// </summary>
public struct TinyState
{
    byte m_currentState;

    public void ChangeState() => m_currentState = (byte)((m_currentState + 1) % 255);
    public readonly bool IsInState(TinyState state) => state.m_currentState == m_currentState;
}
