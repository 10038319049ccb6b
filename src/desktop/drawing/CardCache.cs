namespace Brinefang.Desktop;

/// <summary>Copies on the graphics card. What has not been drawn for a minute is freed, and loaded again when needed.</summary>
sealed class CardCache<TSource, TCopy>(Func<TSource, TCopy> load, Action<TCopy> unload) where TSource : class
{
    const int KeptFor = 3600, SweptEvery = 300;   // pictures

    sealed class Entry(TCopy copy)
    {
        public readonly TCopy copy = copy;
        public int usedIn;
    }

    readonly Dictionary<TSource, Entry> entries = [];
    int picture;

    public TCopy Get(TSource source)
    {
        if (!entries.TryGetValue(source, out var entry)) entries[source] = entry = new Entry(load(source));
        entry.usedIn = picture;
        return entry.copy;
    }

    public void Drop(TSource source)
    {
        if (entries.Remove(source, out var entry)) unload(entry.copy);
    }

    public void NextPicture()
    {
        if (++picture % SweptEvery != 0) return;
        foreach (var (source, entry) in entries)
            if (picture - entry.usedIn > KeptFor) Drop(source);   // a dictionary may lose entries while it is read
    }
}
