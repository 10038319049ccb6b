namespace Keel;

/// <summary>
/// Everything authored, by path below `content/`, without extension and without regard to case. A path that leads
/// nowhere gives null; one that leaves the folder is refused.
/// </summary>
public static partial class Content
{
    /// <summary>The folder; set by the program and by tests.</summary>
    public static string Root { get; set; } = "";

    /// <summary>
    /// Loads by type: `SceneObject` (a template, one shared instance), an asset (`Mesh`, `Texture`, `Material`,
    /// `SoundClip`, `Font`...), a component class (from the root of a template), or a data class (a JSON file by field names).
    /// </summary>
    public static T? Load<T>(string path) where T : class => throw new NotImplementedException();

    public static string? Text(string path) => throw new NotImplementedException();
    public static byte[]? Bytes(string path) => throw new NotImplementedException();

    /// <summary>Every path below a folder, for tables that are joined from one file for each subsystem.</summary>
    public static IReadOnlyList<string> List(string folder) => throw new NotImplementedException();

    /// <summary>Teaches the loader a type of asset: files of this extension become `T`.</summary>
    public static void Reader<T>(string extension, Func<ContentFile, T> read) where T : class => throw new NotImplementedException();

    /// <summary>The silent object trees of a scene, or null with an error line when it doesn't exist.</summary>
    internal static IReadOnlyList<SceneObject>? BuildScene(string name) => throw new NotImplementedException();

    internal static void Reset() { }
}

/// <summary>One file under `content/` as a reader sees it.</summary>
public sealed record ContentFile(string Path, string File, byte[] Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>A mistake in authored data, with its place.</summary>
public sealed class ContentException(string file, int line, string message) : Exception($"{file}:{line}: {message}")
{
    public string File { get; } = file;
    public int Line { get; } = line;
}
