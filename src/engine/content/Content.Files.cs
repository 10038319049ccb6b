namespace Keel;

/// <summary>From files to assets and data.</summary>
public static partial class Content
{
    /// <summary>A template or scene, or a record when it names its "type".</summary>
    internal const string Json = ".json";

    /// <summary>JSON for the code's own use: any shape is right.</summary>
    internal const string Document = ".doc.json";

    static readonly Dictionary<(Type, string Extension), Func<ContentFile, object>> Readers = new()
    {
        [(typeof(Texture), ".png")] = ReadPicture,
        [(typeof(Font), ".ttf")] = Font.Read,
        [(typeof(Sprite), ".png")] = static file => new Sprite { Texture = Load<Texture>(file.Path)! },
    };

    static object? Read(string path, Type type, Action<object> made)
    {
        foreach (var entry in Folder.At(path))
            if (Readers.TryGetValue((type, entry.Extension), out var read)) return Guarded(entry, () => read(Open(entry)));
        return ReadData(path, type, made) is var (file, data) ? Guarded(file, () => ValueReader.Finished(data, type)) : null;
    }

    /// <summary>A record as it stands in one file or in all files of a folder, or the recipe for what is wanted.</summary>
    static (ContentEntry File, object Data)? ReadData(string path, Type type, Action<object>? made = null)
    {
        var files = Folder.At(path).Where(IsData).Take(1).ToList();
        if (files.Count == 0) files = Folder.Below(path).Where(IsData).ToList();
        var parts = files.Select(ParseRecord).OfType<DataNode>().ToList();
        if (parts.Count == 0 || (parts[0]["type"] is { } name && ClassNames.IsOther(name, ValueReader.WaysTo(type)))) return null;
        return Guarded(files[0], () => ReadData(DataNode.Join(parts.ConvertAll(part => WithBase(part))), type, made)) is { } data ? (files[0], data) : null;
    }

    /// <summary>Reads a file with everything that its extension is registered for; false when that is nothing.</summary>
    internal static bool CheckWithReaders(ContentEntry entry)
    {
        var readers = Readers.Where(reader => reader.Key.Extension == entry.Extension).ToArray();
        foreach (var reader in readers) Guarded(entry, () => reader.Value(Open(entry)));
        return readers.Length > 0;
    }

    static object? ReadData(DataNode node, Type type, Action<object>? made) =>
        node["type"] is not null || type.IsSubclassOf(typeof(Asset))
            ? ValueReader.Unfinished(node, type, default, null, made)
            : ValueReader.Read(node, type, default);

    /// <summary>What has no "type" in a plain JSON file is a template or a scene.</summary>
    static DataNode? ParseRecord(ContentEntry entry) =>
        Parse(entry) is { } node && (entry.Extension == Document || node["type"] is not null) ? node : null;

    /// <summary>A record that "extends" another one says only what is different.</summary>
    internal static DataNode WithBase(DataNode node, HashSet<string>? seen = null)
    {
        if (node["extends"] is not { } named) return node;
        var path = named.Text ?? throw ValueReader.Expected(named, "the path of a record");
        seen ??= [];
        if (!seen.Add(path)) throw named.Mistake($"\"{path}\" extends itself");
        if (Folder.At(path).Where(IsData).Select(Parse).FirstOrDefault() is not { } below)
            throw named.Mistake($"there is no record \"{path}\"{NearPath(path)}");
        return node.Over(WithBase(below, seen));
    }

    static bool IsData(ContentEntry entry) => entry.Extension is Json or Document;

    static ContentFile Open(ContentEntry entry) => new(entry.Path, entry.Shown, entry.File);

    /// <summary>Lets go of the JSON of all that is loaded by now. Whoever asks for it again waits for the file again.</summary>
    public static void ForgetFiles()
    {
        var loaded = Loaded.Keys.Select(static key => key.Path).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var (entry, node) in Parsed)
            if (node is not null && loaded.Contains(entry.Path)) Parsed.Remove(entry);   // a broken one is told once
    }

    /// <summary>The content of a JSON file, kept until `ForgetFiles`; null when it is broken.</summary>
    internal static DataNode? Parse(ContentEntry entry)
    {
        if (Parsed.TryGetValue(entry, out var known)) return known;
        return Parsed[entry] = (DataNode?)Guarded(entry, () => DataNode.Parse(entry.Shown, File.ReadAllBytes(entry.File)));
    }

    /// <summary>What the recipes give; null for those that fail.</summary>
    internal static object?[] Build(IReadOnlyList<(ContentEntry File, IRecipe<object> Recipe)> recipes)
    {
        var built = new object?[recipes.Count];
        var failures = new Exception?[built.Length];
        Parallel.For(0, built.Length, i =>
        {
            try { built[i] = recipes[i].Recipe.Build(); }
            catch (Exception e) { failures[i] = e; }
        });
        for (var i = 0; i < built.Length; i++)
            if (failures[i] is { } failure) Mistakes.Add(Mistakes.From(failure, recipes[i].File.Shown, 1));
        return built;
    }

    static object? Guarded(ContentEntry entry, Func<object?> read)
    {
        try { return read(); }
        catch (Exception e)
        {
            Mistakes.Add(Mistakes.From(e, entry.Shown, 1));
            return null;
        }
    }

    static Texture ReadPicture(ContentFile file) => Texture.Decode(file.Bytes, file.Path);
}

/// <summary>One file under `content/` as a reader sees it.</summary>
/// <param name="File">How errors call it.</param>
/// <param name="FullPath">For those who don't want all of it in memory.</param>
public sealed record ContentFile(string Path, string File, string FullPath)
{
    public byte[] Bytes => field ??= System.IO.File.ReadAllBytes(FullPath);

    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);

    /// <summary>The file as JSON whose values know their lines.</summary>
    public DataNode Json => DataNode.Parse(File, Bytes);

    /// <summary>A data object from the file by its field names; mistakes are named with their lines.</summary>
    public T Read<T>() where T : class => (T)ValueReader.Read(Json, typeof(T), default)!;
}
