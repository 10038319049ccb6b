namespace Brinefang;

/// <summary>Pictures of heads. Each takes long to paint: that happens in the background, first for those that somebody waits for.</summary>
public static class HeadPictures
{
    const string Folder = "Textures/Heads/";

    sealed class Work
    {
        public readonly List<string> Missing = [.. Content.List(Folder)];
        public readonly HashSet<string> Painted = [];
        public Task? Done;
    }

    static readonly PerSession<Work> work = new(static () => new());

    /// <summary>Null until it is painted; then one may ask again.</summary>
    public static Sprite? Get(string name)
    {
        var (path, now) = (Folder + name, work.Value);
        if (now.Painted.Contains(path) || now.Done is { IsCompleted: true }) return Atlas.Picture(path);
        if (now.Missing.Remove(path)) now.Missing.Insert(0, path);
        PaintAhead();
        return null;
    }

    public static Task PaintAhead() => work.Value.Done ??= Paint(work.Value);

    static async Task Paint(Work now)
    {
        while (now.Missing.Count > 0 && now == work.Value)
        {
            var next = now.Missing[0];
            now.Missing.RemoveAt(0);
            await Content.PaintAhead([next]);
            now.Painted.Add(next);
        }
    }
}
