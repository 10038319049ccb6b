using System.Runtime.InteropServices;

namespace Keel;

/// <summary>Living components, the oldest first, so that everything happens in the same order every time.</summary>
sealed class Roster<T> where T : Component
{
    readonly List<T> members = [];

    public ReadOnlySpan<T> Members => CollectionsMarshal.AsSpan(members);

    public void Add(T member)
    {
        var at = Find(member);
        if (at < 0) members.Insert(~at, member);
    }

    public void Remove(T member)
    {
        var at = Find(member);
        if (at >= 0) members.RemoveAt(at);
    }

    public void Clear() => members.Clear();

    /// <summary>Its index, or the complement of where it belongs.</summary>
    int Find(T member)
    {
        var (low, high) = (0, members.Count - 1);
        if (high >= 0 && members[high].order < member.order) return ~members.Count;   // most are new
        while (low <= high)
        {
            var middle = (low + high) / 2;
            if (members[middle].order == member.order) return middle;
            if (members[middle].order < member.order) low = middle + 1;
            else high = middle - 1;
        }
        return ~low;
    }
}
