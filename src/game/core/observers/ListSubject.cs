using System.Collections.ObjectModel;

namespace Brinefang;

/// <summary>
/// A list that tells what is added and removed, before it happens. Replacing, clearing and `RemoveAt` stay silent.
/// </summary>
public class ListSubject<T> : Collection<T>, ICollection<T>
{
    public class ListChangedEventArgs(T item) : EventArgs
    {
        public T Item { get; } = item;
    }

    public event EventHandler<ListChangedEventArgs>? ItemAdded;
    public event EventHandler<ListChangedEventArgs>? ItemRemoved;

    /// <summary>Tells of the removal also when the item isn't there.</summary>
    public new bool Remove(T item)
    {
        ItemRemoved?.Invoke(this, new ListChangedEventArgs(item));
        return base.Remove(item);
    }

    protected override void InsertItem(int index, T item)
    {
        ItemAdded?.Invoke(this, new ListChangedEventArgs(item));
        base.InsertItem(index, item);
    }
}
