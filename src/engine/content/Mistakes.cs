namespace Keel;

/// <summary>A mistake in authored data, with its place.</summary>
public sealed class ContentException(string file, int line, string message) : Exception($"{file}:{line}: {message}")
{
    public string File { get; } = file;
    public int Line { get; } = line;
}

/// <summary>Mistakes in authored data: a check collects them, else each becomes one line in the log.</summary>
static class Mistakes
{
    static readonly HashSet<string> Told = [];
    static List<ContentException>? collected;

    public static void Add(ContentException mistake)
    {
        if (!Told.Add(mistake.Message)) return;   // a base template is read again for everything that extends it
        if (collected is not null) collected.Add(mistake);
        else Log.Error(mistake.Message);
    }

    /// <summary>Runs one step of reading; a mistake in it is noted, and reading goes on behind it.</summary>
    public static void Catch(DataNode at, Action read)
    {
        try { read(); }
        catch (Exception e) { Add(From(e, at.File, at.Line)); }
    }

    /// <summary>A setter, constructor or recipe may refuse a value with any exception; what it says becomes the mistake.</summary>
    public static ContentException From(Exception e, string file, int line) => e switch
    {
        ContentException known => known,
        System.Reflection.TargetInvocationException or AggregateException when e.InnerException is { } inner => From(inner, file, line),
        NullReferenceException or IndexOutOfRangeException or InvalidCastException =>   // these say nothing about the data
            new ContentException(file, line, $"can't be used ({e.Message} {e.StackTrace?.Split('\n')[0].Trim()})"),
        _ => new ContentException(file, line, e.Message),
    };

    public static List<ContentException> During(Action load)
    {
        var outer = collected;
        var found = collected = [];
        Told.Clear();
        try { load(); }
        finally { collected = outer; }
        return found;
    }

    public static void Reset() => Told.Clear();
}
