namespace Keel;

/// <summary>
/// Everything authored, by path below `content/`, without extension and without regard to case. A path that leads
/// nowhere gives null, and none leads out of the folder. What it is all written like stands in `content/README.md`.
/// </summary>
public static partial class Content
{
    static readonly Dictionary<(Type, string Path), object?> Loaded = new(new PathComparer());
    static readonly Dictionary<ContentEntry, DataNode?> Parsed = [];
    static string? root;
    static ContentFolder? folder;

    /// <summary>The folder; found beside the program or above it unless it is set.</summary>
    public static string Root
    {
        get => root ??= FindRoot();
        set
        {
            root = value;
            folder = null;
            Parsed.Clear();
            Loaded.Clear();
            Reset();
        }
    }

    internal static ContentFolder Folder => folder ??= new ContentFolder(Root);

    /// <summary>
    /// Loads by type: `SceneObject` (a template, one shared instance that code may write into), an asset (`Mesh`, `Texture`,
    /// `Material`, `SoundClip`, `Font`...), a component class (from the root of a template), or a data class (a JSON file by
    /// field names; a folder is read as one file).
    /// </summary>
    [Living]
    public static T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    /// <summary>One child of a template alone, for those who show the body of something large.</summary>
    [Living]
    public static SceneObject? LoadChild(string template, string name)
    {
        var path = $"{template}#{name}";
        if (Loaded.TryGetValue((typeof(SceneObject), path), out var known)) return (SceneObject?)known;
        return (SceneObject?)Remember(typeof(SceneObject), path, TemplateBuilder.Child(template, name));
    }

    internal static object? Load(string path, Type type)
    {
        if (type.IsAssignableTo(typeof(IComponent)))
            return Load<SceneObject>(path) is { } template ? template.components.Find(type.IsInstanceOfType) : null;
        path = path.TrimEnd('/');
        if (Loaded.TryGetValue((type, path), out var known)) return known;
        if (type == typeof(SceneObject)) return TemplateBuilder.Template(path);
        return Remember(type, path, Read(path, type, made => Remember(type, path, made)));
    }

    /// <summary>Loads assets that are asked for next. Their recipes are built side by side: a model takes tens of milliseconds.</summary>
    internal static void Prepare(IEnumerable<(string Path, Type Type)> wanted)
    {
        var targets = new List<(Type Type, string Path)>();
        var recipes = new List<(ContentEntry, IRecipe<object>)>();
        foreach (var (path, type) in wanted)
        {
            if (Loaded.ContainsKey((type, path)) || targets.Contains((type, path)) || ReadData(path, type) is not var (file, data)) continue;
            if (type.IsInstanceOfType(data)) { Remember(type, path, data); continue; }
            targets.Add((type, path));
            recipes.Add((file, (IRecipe<object>)data));
        }
        var built = Build(recipes);
        for (var i = 0; i < built.Length; i++) Remember(targets[i].Type, targets[i].Path, built[i]);
    }

    /// <summary>Builds an asset's recipe on another thread, so that no frame waits for it.</summary>
    public static async Task<T?> LoadAhead<T>(string path) where T : class
    {
        if (!Loaded.ContainsKey((typeof(T), path)) && ReadData(path, typeof(T)) is var (file, data) && data is IRecipe<object> recipe)
        {
            var building = Task.Run(recipe.Build);
            await Task.WhenAny(building);
            if (!Loaded.ContainsKey((typeof(T), path))) Remember(typeof(T), path, Guarded(file, () => building.GetAwaiter().GetResult()));
        }
        return Load<T>(path);
    }

    /// <summary>Loads on a later frame, for pictures that a screen can do without at first.</summary>
    public static ContentRequest<T> Request<T>(string path) where T : class => new(path);

    /// <summary>Everything of this type that is loaded at present.</summary>
    public static IEnumerable<T> InMemory<T>() where T : Asset => Loaded.Values.OfType<T>().Distinct();

    /// <summary>Forgets what was loaded from a path; the next call reads it again.</summary>
    public static void Release(string path)
    {
        foreach (var key in Loaded.Keys)
            if (key.Path.Equals(path.TrimEnd('/'), StringComparison.OrdinalIgnoreCase)) Loaded.Remove(key);
    }

    public static string? Text(string path) => Bytes(path) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    public static byte[]? Bytes(string path) => Folder.At(path) is [var entry, ..] ? File.ReadAllBytes(entry.File) : null;

    /// <summary>Every path below a folder, sorted.</summary>
    public static IReadOnlyList<string> List(string folder) => Folder.Below(folder.TrimEnd('/')).Select(entry => entry.Path).Distinct().ToList();

    /// <summary>The silent object trees of a scene, or null with an error line when it doesn't exist.</summary>
    internal static IReadOnlyList<SceneObject>? BuildScene(string name) => TemplateBuilder.Scene(name);

    internal static object? Remember(Type type, string path, object? made)
    {
        if (made is Asset { Name: "" } asset) asset.Name = path;
        return Loaded[(type, path)] = made;
    }

    /// <summary>For errors: why nothing was found under a path, or which one was perhaps meant.</summary>
    internal static string NearPath(string path) =>
        Folder.At(path).Count > 0 ? " that can be read" : Guess.Near(path, Folder.All.Select(entry => entry.Path));

    internal static void Reset()
    {
        foreach (var (key, made) in Loaded)
            if (!StaysAsBuilt(made)) Loaded.Remove(key);
        Mistakes.Reset();
    }

    /// <summary>Nobody writes into these, so they outlive a reset: models take long to build.</summary>
    static bool StaysAsBuilt(object? made) => made is Mesh or Texture or Sprite or SoundClip or ClipSet;

    /// <summary>Builds that once copied their content leave empty folders behind.</summary>
    static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Path.Combine(at.FullName, "content") is var found && Directory.Exists($"{found}/scenes") && Directory.EnumerateFiles($"{found}/scenes").Any())
                return found;
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}

/// <summary>Paths are the same whatever the case of their letters.</summary>
sealed class PathComparer : IEqualityComparer<(Type Type, string Path)>
{
    public bool Equals((Type Type, string Path) a, (Type Type, string Path) b) =>
        a.Type == b.Type && a.Path.Equals(b.Path, StringComparison.OrdinalIgnoreCase);

    public int GetHashCode((Type Type, string Path) key) =>
        HashCode.Combine(key.Type, key.Path.GetHashCode(StringComparison.OrdinalIgnoreCase));
}

/// <summary>Something on its way; a routine can wait for it.</summary>
public sealed class ContentRequest<T> : IWait where T : class
{
    internal ContentRequest(string path) => MainThread.Post(() =>
    {
        Result = Content.Load<T>(path);
        Done = true;
    });

    public bool Done { get; private set; }

    /// <summary>Null until it is done, and when there is nothing under the path.</summary>
    public T? Result { get; private set; }
}
