namespace Brinefang.Desktop;

/// <summary>Copies on the graphics card. What has not been drawn for half a minute is freed, and loaded again when needed.</summary>
sealed class CardCache<TSource, TCopy>(Func<TSource, TCopy> load, Action<TCopy> unload) where TSource : class
{
    const int SweptEvery = 60;        // pictures
    const double KeptFor = 30;        // seconds

    sealed class Entry(TCopy copy)
    {
        public readonly TCopy copy = copy;
        public double usedAt;
    }

    readonly Dictionary<TSource, Entry> entries = [];
    int picture;
    double now;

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
        now = Clock.ExactRealTime;
        if (++picture % SweptEvery == 0) DropIdle(KeptFor);
    }

    /// <summary>Those that no picture has used for so many seconds.</summary>
    public void DropIdle(double seconds)
    {
        foreach (var (source, entry) in entries)
            if (now - entry.usedAt > seconds) Drop(source);   // a dictionary may lose entries while it is read
    }
}
