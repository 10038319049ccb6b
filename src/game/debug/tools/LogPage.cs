namespace Brinefang;

/// <summary>A line of a list, with the level that colours it, and the number of the entry that it belongs to.</summary>
public readonly record struct LogRow(string Text, LogLevel Level, int Entry = 0);

/// <summary>A page of the developers' log: a list, in which one row can be chosen.</summary>
public abstract class LogPage
{
    public abstract string Title { get; }

    /// <summary>What the row has to say besides.</summary>
    public virtual string Detail(int row) => "";

    /// <summary>New lines come at the end, so the list follows them.</summary>
    public virtual bool GrowsDown => true;

    public IReadOnlyList<LogRow> Rows => rows ??= List();

    /// <summary>Only what contains it is listed.</summary>
    public string Filter { get; set { field = value; Refresh(); } } = "";

    public event Action? Changed;

    IReadOnlyList<LogRow>? rows;

    protected abstract IReadOnlyList<LogRow> List();
    public abstract void Clear();

    /// <summary>From here on the list is different.</summary>
    protected void Refresh()
    {
        rows = null;
        Changed?.Invoke();
    }

    protected bool Passes(string text) => text.Contains(Filter, StringComparison.OrdinalIgnoreCase);
}
