namespace Brinefang.Desktop;

/// <summary>Copies on the graphics card. What has not been drawn for half a minute is freed, and loaded again when needed.</summary>
sealed class CardCache<TSource, TCopy>(Func<TSource, TCopy> load, Action<TCopy> unload) where TSource : class
{
    const int SweptEvery = 60;        // pictures
    const long KeptFor = 30_000;      // milliseconds

    sealed class Entry(TCopy copy)
    {
        public readonly TCopy copy = copy;
        public long usedAt;
    }

    readonly Dictionary<TSource, Entry> entries = [];
    int picture;
    long now;

    public TCopy Get(TSource source)
    {
        if (!entries.TryGetValue(source, out var entry)) entries[source] = entry = new Entry(load(source));
        entry.usedAt = now;
        return entry.copy;
    }

    public void Drop(TSource source)
    {
        if (entries.Remove(source, out var entry)) unload(entry.copy);
    }

    public void NextPicture()
    {
        now = Environment.TickCount64;
        if (++picture % SweptEvery != 0) return;
        foreach (var (source, entry) in entries)
            if (now - entry.usedAt > KeptFor) Drop(source);   // a dictionary may lose entries while it is read
    }
}
