using System.Text;

namespace Brinefang;

/// <summary>Every line with its stack trace, the newest first; the whole can be written to a file.</summary>
public sealed class LogWindow : LogPage
{
    const int MostEntries = 2000;

    /// <summary>Cut into rows once: the list is made anew again and again while lines come in.</summary>
    sealed class Entry(LogLine line, int number)
    {
        public LogLine Line => line;
        public LogRow[] Message => field ??= [.. line.Message.Split('\n').Select(Row)];
        public LogRow[] Trace => field ??= [.. Frames(line).Select(Row)];

        LogRow Row(string text) => new(text, line.Level, number);
    }

    readonly List<Entry> m_entries = [];
    int forgotten;

    public override string Title => "Traces";
    public override bool GrowsDown => false;

    public bool m_stacktraces { get; set { field = value; Refresh(); } } = true;

    public void Add(LogLine line)
    {
        if (m_entries.Count == MostEntries) Forget(1);
        m_entries.Add(new(line, forgotten + m_entries.Count));
        Refresh();
    }

    public override void Clear()
    {
        Forget(m_entries.Count);
        Refresh();
    }

    /// <summary>The oldest. The others keep their numbers.</summary>
    void Forget(int count)
    {
        m_entries.RemoveRange(0, count);
        forgotten += count;
    }

    protected override IReadOnlyList<LogRow> List()
    {
        var rows = new List<LogRow>();
        for (var i = m_entries.Count - 1; i >= 0; i--)
        {
            var entry = m_entries[i];
            if (!Passes(entry.Line.Message) && !Passes(entry.Line.Trace)) continue;
            rows.AddRange(entry.Message);
            if (m_stacktraces && entry.Line.Level != LogLevel.Info) rows.AddRange(entry.Trace);
        }
        return rows;
    }

    /// <summary>That of an error begins in the log itself.</summary>
    static IEnumerable<string> Frames(LogLine line) =>
        line.Trace.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Skip(line.Level == LogLevel.Exception ? 0 : 1).Select(static frame => "  " + frame.Trim());

    /// <summary>Everything, whatever is filtered, without the name of the person whose folder it is. Gives the file's path.</summary>
    public string Dump()
    {
        var text = new StringBuilder();
        foreach (var line in Enumerable.Reverse(m_entries).Select(static entry => entry.Line))
        {
            text.Append(line.Level switch { LogLevel.Error => "Error: ", LogLevel.Warning => "Warning: ", LogLevel.Info => "Message: ", _ => "" })
                .AppendLine(line.Message);
            foreach (var frame in Frames(line)) text.AppendLine(frame);
        }
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (home.Length > 1) text.Replace(home, "~");
        var path = Path.Combine(VelkNativeBinding.PersistentDataPath, $"Log_dump_{Clock.Now:yyyy-MM-dd-HH-mm-ss}.txt");
        File.WriteAllText(path, text.ToString());
        return path;
    }
}
