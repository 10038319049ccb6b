namespace Keel.Tests;

/// <summary>The base of tests with a content folder of their own, written as the test needs it.</summary>
public abstract class ContentTest : EngineTest
{
    readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;
    readonly string usual = Content.Root;

    protected ContentTest() => Content.Root = folder;

    protected void Write(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Content.Root = folder;
    }

    protected static string[] MistakesOf(Action load) => Texts(Mistakes.During(load));

    /// <summary>What is wrong, with the content folder by its usual name.</summary>
    protected static string[] Texts(IEnumerable<ContentException> mistakes) =>
        mistakes.Select(mistake => mistake.Message.Replace(Path.GetFileName(Content.Root), "content")).ToArray();

    public override void Dispose()
    {
        Content.Root = usual;
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }
}
