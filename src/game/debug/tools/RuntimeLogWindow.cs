/*
 * Collects log lines for the first page of LogPanel, joining those with equal message and trace
 * into one entry. AddLog either raises a count or makes an entry, which samples the game's state
 * at that moment. List picks the entries to show and remembers them in currentLog, from which
 * Detail later finds the one behind a row.
 */
namespace Brinefang;

/// <summary>Every line with the state of the game when it came. What comes again is counted, not listed.</summary>
public sealed class RuntimeLogWindow : LogPage
{
    const int maxSize = 20;   // megabytes
    const string ShowLogKey = "Reporter_showLog";

    /// <summary>What the game was like when the line came.</summary>
    readonly record struct Sample(float time, string loadedScene, float memory, float fps)
    {
        public static Sample Now =>
            new(Clock.RealTime, Scenes.Current.Name, GC.GetTotalMemory(forceFullCollection: false) / 1024f / 1024f, 1 / Device.PictureSeconds);
    }

    sealed class Entry(LogLine line)
    {
        public readonly LogLine line = line;
        public readonly Sample first = Sample.Now;
        public int count = 1;
    }

    /// <summary>
    /// Holds the same entries as logsDic, here in order of arrival and there for lookup, so both
    /// must change together.
    /// </summary>
    readonly List<Entry> collapsedLogs = [];
    readonly Dictionary<(string Message, string Trace), Entry> logsDic = [];
    /// <summary>
    /// Matches the rows of the latest List one to one; a row number from an older list may mean
    /// another entry.
    /// </summary>
    List<Entry> currentLog = [];
    long lettersKept;

    public override string Title => "Log";

    /// <summary>Information, warnings, errors.</summary>
    public bool showLog
    {
        // Switches only information off and on; List keeps higher levels either way. The initial
        // value goes straight to the field, so reading the preference does not write it back.
        get;
        set
        {
            field = value;
            Preferences.Set(ShowLogKey, value ? 1 : 0);
            Refresh();
        }
    } = Preferences.GetInt(ShowLogKey, 1) == 1;

    public void AddLog(LogLine line)
    {
        // The level is not part of the key, and a repeat keeps the level and the sample of the
        // first.
        if (logsDic.TryGetValue((line.Message, line.Trace), out var known)) known.count++;
        else
        {
            lettersKept += line.Message.Length + line.Trace.Length;
            // Two bytes a letter, so the limit is passed above 10,485,760 letters. Repeats add
            // nothing to the sum.
            if (lettersKept * sizeof(char) > maxSize * 1024 * 1024) Clear();
            else collapsedLogs.Add(logsDic[(line.Message, line.Trace)] = new(line));
        }
        Refresh();
    }

    public override void Clear()
    {
        collapsedLogs.Clear();
        logsDic.Clear();
        lettersKept = 0;
        Refresh();
    }

    protected override IReadOnlyList<LogRow> List()
    {
        // The filter looks at the message only, not at the trace.
        currentLog = collapsedLogs.FindAll(entry => (showLog || entry.line.Level > LogLevel.Info) && Passes(entry.line.Message));
        return currentLog.ConvertAll(static entry =>
            new LogRow(entry.count > 1 ? $"{entry.count} x {entry.line.Message}" : entry.line.Message, entry.line.Level));
    }

    /// <summary>
    /// Time, scene, memory and frame rate are those of the first occurrence, whereas model and
    /// screen size are read now.
    /// </summary>
    public override string Detail(int row)
    {
        var (entry, device) = (currentLog[row], Device.Profile);
        var at = entry.first;
        return $"""
            {entry.line.Message}
            {at.time:0.0} s  {at.loadedScene}  {at.memory:0.0} MB  {at.fps:0} pictures/s  {device.Model}  {Device.ScreenSize.X}x{Device.ScreenSize.Y}
            {entry.line.Trace}
            """;
    }
}
