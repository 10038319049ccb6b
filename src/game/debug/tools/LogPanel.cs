namespace Brinefang;

/// <summary>
/// One window with one list and three pages. It opens by itself at the first error. F2 leads through its pages, page keys
/// move along the list, F5 writes all to a file; arrows, which also steer, count only while the pointer is over it.
/// </summary>
public sealed class LogPanel : Component
{
    const float TwicePressed = 1;   // seconds
    const int MostDetails = 8;      // lines
    const int FramesBetweenLists = 10;   // while lines come in

    public SceneObject m_window = null!;
    public RichLabel m_title = null!, m_detail = null!;

    /// <summary>The first row is the template of the others.</summary>
    public RichLabel m_row = null!;
    public TextField m_filter = null!;
    public int m_rowCount = 22;

    readonly RuntimeLogWindow lines = new();
    readonly LogWindow traces = new();
    readonly ChannelPage channels = new();
    LogPage[] pages = [];
    Rows<RichLabel> rows = null!;
    int page, first, chosen;
    bool changed, hasNews, hasOpened;

    /// <summary>What stands at the top of a scrolled list that grows there: the number of the entry, and which of its lines.</summary>
    (int Entry, int Line, int Row)? held;
    float clearPressedAt = float.NegativeInfinity;

    LogPage Page => pages[page];
    int Last => Math.Max(Page.Rows.Count - m_rowCount, 0);

    protected override void OnCreate()
    {
        pages = [lines, traces, channels];
        rows = new(m_row);
        foreach (var one in pages) one.Changed += () => hasNews |= one == Page;
        m_filter.TextChanged += text => Page.Filter = text;
        Log.Written += Hear;
    }

    protected override void OnDestroy() => Log.Written -= Hear;

    /// <summary>On any thread.</summary>
    void Hear(LogLine line) => MainThread.Post(() => Take(line));

    void Take(LogLine line)
    {
        if (!Object) return;
        lines.AddLog(line);
        traces.Add(line);
        if (hasOpened || line.Level < LogLevel.Error) return;
        Open(0);
    }

    /// <summary>Behind the last one it closes.</summary>
    public void OpenNextPage()
    {
        if (!m_window.ActiveSelf) Open(0);
        else if (page + 1 < pages.Length) Open(page + 1);
        else m_window.SetActive(false);
    }

    void Open(int which)
    {
        hasOpened = true;
        held = null;
        m_window.SetActive(true);
        page = which;
        m_filter.Text = Page.Filter;
        first = Page.GrowsDown ? Last : 0;
        chosen = Page.GrowsDown ? Page.Rows.Count - 1 : 0;
        changed = true;
    }

    public void OnButton_Next() => OpenNextPage();
    public void OnButton_Close() => m_window.SetActive(false);
    public void OnButton_Clear() => Page.Clear();
    public void OnButton_Dump()
    {
        try { m_title.Text = $"Written to {Path.GetFileName(traces.Dump())}"; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { m_title.Text = $"Not written: {e.Message}"; }
    }

    /// <summary>Less of it: no information, no traces, or the next channel.</summary>
    public void OnButton_Less()
    {
        if (Page == lines) lines.showLog = !lines.showLog;
        else if (Page == traces) traces.m_stacktraces = !traces.m_stacktraces;
        else channels.ShowNextChannel();
    }

    protected override void OnUpdate()
    {
        if (!m_window.ActiveSelf) return;
        channels.Look();
        if (!m_filter.Typing) ReadKeys();
        if (!changed && !(hasNews && Clock.Frame % FramesBetweenLists == 0)) return;
        Show();
        changed = hasNews = false;
    }

    void ReadKeys()
    {
        if (Input.Pressed(Key.PageDown)) Move(m_rowCount);
        if (Input.Pressed(Key.PageUp)) Move(-m_rowCount);
        if (Input.Pressed(Key.Home)) Move(-Page.Rows.Count);
        if (Input.Pressed(Key.End)) Move(Page.Rows.Count);
        if (Input.Pressed(Key.F5)) OnButton_Dump();
        if (Input.Pressed(Key.F6)) OnButton_Less();
        if (Input.Pressed(Key.Delete)) ClearAtSecondPress();
        if (!IsPointerOver()) return;
        if (Input.Pressed(Key.DownArrow)) Move(1);
        if (Input.Pressed(Key.UpArrow)) Move(-1);
        if (Input.Wheel.Y != 0) Move((int)(-3 * Input.Wheel.Y));
    }

    bool IsPointerOver()
    {
        var rect = m_window.Get<UiRect>()!;
        return rect.Contains(rect.GetInParents<UiCanvas>()!.FromScreen(Input.Mouse.Position));
    }

    void ClearAtSecondPress()
    {
        if (Clock.RealTime - clearPressedAt < TwicePressed) Page.Clear();
        clearPressedAt = Clock.RealTime;
    }

    void Move(int by)
    {
        chosen = Math.Clamp(chosen + by, 0, Math.Max(Page.Rows.Count - 1, 0));
        first = Math.Clamp(first, chosen - m_rowCount + 1, chosen);
        changed = true;
    }

    void Show()
    {
        var all = Page.Rows;
        if (held is var (entry, line, row)) KeepInPlace(all, entry, line, row);
        var followed = Page.GrowsDown && chosen >= first + m_rowCount - 1;
        if (followed) (first, chosen) = (Last, all.Count - 1);
        first = Math.Clamp(first, 0, Last);
        chosen = Math.Clamp(chosen, 0, Math.Max(all.Count - 1, 0));
        held = !Page.GrowsDown && first > 0 ? (all[first].Entry, LineOf(all, first), first) : null;
        m_title.Text = $"{Page.Title}  {Math.Min(chosen + 1, all.Count)} / {all.Count}";
        rows.Show([.. all.Skip(first).Take(m_rowCount)], (label, row) =>
        {
            label.Marked = false;
            label.Text = row.Text.ReplaceLineEndings(" ");
            label.Color = row.Level switch
            {
                LogLevel.Exception => new(1, 0.2f, 0.2f),
                LogLevel.Error => new(1, 0.4f, 0),
                LogLevel.Warning => new(1, 1, 0.2f),
                _ => Color.White
            };
        });
        for (var i = 0; i < rows.Shown.Count; i++) rows.Shown[i].Alpha = first + i == chosen ? 1 : 0.75f;
        m_detail.Marked = false;
        m_detail.Text = all.Count > 0 ? string.Join('\n', Page.Detail(chosen).Split('\n').Take(MostDetails)) : "";
    }

    /// <summary>One can go on reading while new entries come in above, and lines appear or go. Older ones take the place of one that went.</summary>
    void KeepInPlace(IReadOnlyList<LogRow> all, int entry, int line, int row)
    {
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].Entry > entry) continue;
            var way = i + (all[i].Entry == entry ? line : 0) - row;
            (first, chosen) = (first + way, chosen + way);
            return;
        }
    }

    static int LineOf(IReadOnlyList<LogRow> all, int row)
    {
        var start = row;
        while (start > 0 && all[start - 1].Entry == all[row].Entry) start--;
        return row - start;
    }
}
