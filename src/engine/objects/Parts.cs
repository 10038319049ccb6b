/*
 * Gives a live view of the list it is handed, without copying, so changes show at once. Its
 * enumerator remembers the current item and the count, from which it tells whether the loop body
 * removed that item.
 */
using System.Collections;

namespace Keel;

/// <summary>
/// The children or components of an object. `foreach` makes no garbage, and its body may destroy or move away what it holds.
/// </summary>
public readonly struct Parts<T> : IReadOnlyList<T> where T : class
{
    readonly List<T> list;

    internal Parts(List<T> list) => this.list = list;

    public int Count => list.Count;
    public T this[int index] => list[index];

    public Enumerator GetEnumerator() => new(list);
    /// <summary>
    /// Boxes the struct, so a loop through the interface does allocate.
    /// </summary>
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator : IEnumerator<T>
    {
        readonly List<T> list;
        int index, count;
        T? current;

        internal Enumerator(List<T> list) => this.list = list;

        public readonly T Current => current!;
        readonly object IEnumerator.Current => current!;

        public bool MoveNext()
        {
            // With A, B, C and the body at A: removing A leaves B at index 0, so the index stays;
            // removing C leaves A there, so it moves to 1.
            var movedUp = list.Count < count && (index >= list.Count || !ReferenceEquals(list[index], current));
            if (current is not null && !movedUp) index++;
            count = list.Count;
            if (index >= count) return false;
            current = list[index];
            return true;
        }

        public void Reset() => (index, current) = (0, null);
        public readonly void Dispose() { }
    }
}
