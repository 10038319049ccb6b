/*
 * Keeps idle items in a list used as a stack. Items handed out aren't tracked, so `GrowTo` and
 * `ShrinkTo` count idle ones only.
 */
namespace Brinefang;

/// <summary>A pool of plain reusable items that grows on demand.</summary>
public class RixPoolFactory<T>
{
    readonly Func<T> m_constructAction;
    readonly Action<T> m_destroyAction;
    readonly List<T> m_pooledItems;

    public RixPoolFactory(Func<T> constructAction, Action<T> destroyAction, int initialAllocation)
    {
        m_constructAction = constructAction;
        m_destroyAction = destroyAction;
        m_pooledItems = new List<T>(initialAllocation);
        GrowTo(initialAllocation);
    }

    public T Unpool() => m_pooledItems.Count == 0 ? m_constructAction() : TakeLast();
    /// <summary>
    /// Nothing checks for duplicates: an item returned twice would be handed to two users.
    /// </summary>
    public void Pool(T item) => m_pooledItems.Add(item);

    public void GrowTo(int capacity)
    {
        while (m_pooledItems.Count < capacity) m_pooledItems.Add(m_constructAction());
    }

    public void ShrinkTo(int capacity)
    {
        while (m_pooledItems.Count > capacity) m_destroyAction(TakeLast());
        m_pooledItems.TrimExcess();
    }

    /// <summary>
    /// Taking from the end moves no other item. Callers make sure that the list isn't empty.
    /// </summary>
    T TakeLast()
    {
        var last = m_pooledItems[^1];
        m_pooledItems.RemoveAt(m_pooledItems.Count - 1);
        return last;
    }
}
