namespace Keel;

/// <summary>
/// The files below one folder, found by path without extension and without regard to case. Only what the folder holds
/// can be found, so no path leads out of it.
/// </summary>
sealed class ContentFolder
{
    readonly Dictionary<string, List<ContentEntry>> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly List<ContentEntry> sorted = [];

    public ContentFolder(string root)
    {
        Name = System.IO.Path.GetFileName(System.IO.Path.TrimEndingDirectorySeparator(root));
        if (!Directory.Exists(root)) return;
        foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
        {
            var relative = System.IO.Path.GetRelativePath(root, file).Replace('\\', '/');
            var dot = relative.IndexOf('.', relative.LastIndexOf('/') + 1);
            if (dot < 0) dot = relative.Length;
            sorted.Add(new ContentEntry(relative[..dot], relative[dot..], file, $"{Name}/{relative}"));
        }
        sorted.Sort(static (a, b) => string.CompareOrdinal(a.Shown, b.Shown));
        foreach (var entry in sorted)
        {
            if (!entries.TryGetValue(entry.Path, out var same)) entries[entry.Path] = same = [];
            same.Add(entry);
        }
    }

    public string Name { get; }
    public IReadOnlyList<ContentEntry> All => sorted;

    /// <summary>What stands under a path: often one file, sometimes a picture beside a record of the same name.</summary>
    public IReadOnlyList<ContentEntry> At(string path)
    {
        if (entries.TryGetValue(path, out var found)) return found;
        var dot = path.IndexOf('.', path.LastIndexOf('/') + 1);   // with its extension, as shaders are asked for
        if (dot <= 0 || !entries.TryGetValue(path[..dot], out found)) return [];
        return found.FindAll(entry => entry.Extension.Equals(path[dot..], StringComparison.OrdinalIgnoreCase));
    }

    public IEnumerable<ContentEntry> Below(string folder) =>
        sorted.Where(entry => entry.Path.Length > folder.Length && entry.Path[folder.Length] == '/' &&
            entry.Path.StartsWith(folder, StringComparison.OrdinalIgnoreCase));
}

/// <summary>One file: its path without extension, everything from the first dot of its name, and how errors call it.</summary>
sealed record ContentEntry(string Path, string Extension, string File, string Shown);
