namespace Keel;

/// <summary>
/// A texture of letters, one byte a pixel: the distance to the outline, 128 on it, more inside. It fills row by row, so
/// that only new rows need to go to the graphics card. Drawn smooth, without smaller versions of itself.
/// </summary>
public sealed class LetterSheet : Texture
{
    readonly List<(int First, int Count)> changes = [];

    public LetterSheet() => Shrinks = false;

    protected override bool Packs => false;

    /// <summary>The rows that changed since a version that the caller has.</summary>
    public (int First, int Count) RowsSince(int version)
    {
        if (version >= Version) return (0, 0);
        var (first, end) = (Height, 0);
        for (var i = Math.Max(version, 0); i < changes.Count; i++)
            (first, end) = (Math.Min(first, changes[i].First), Math.Max(end, changes[i].First + changes[i].Count));
        return (first, end - first);
    }

    internal void RowsChanged(int first, int count)
    {
        changes.Add((first, count));
        Changed();
    }
}
