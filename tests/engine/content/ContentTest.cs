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

    /// <summary>What is wrong, without the name of the folder.</summary>
    protected static string[] MistakesOf(Action load) =>
        Mistakes.During(load).Select(mistake => mistake.Message[(mistake.Message.IndexOf('/') + 1)..]).ToArray();

    public override void Dispose()
    {
        Content.Root = usual;
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }
}
