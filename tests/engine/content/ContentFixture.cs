namespace Keel.Tests;

/// <summary>A content folder of its own for each test, written as the test needs it.</summary>
public abstract class ContentFixture : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;

    protected ContentFixture()
    {
        Engine.Reset();
        Content.Root = folder;
    }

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

    public void Dispose()
    {
        Engine.Reset();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
