namespace Brinefang;

/// <summary>The messages of one channel of the console, or of all.</summary>
public sealed class ChannelPage : LogPage
{
    int shown = -1;
    int version;

    static SimpleConsole Console => SimpleConsole.Instance;
    string? Channel => Console.Channels() is var channels && shown >= 0 && shown < channels.Count ? channels[shown] : null;

    public override string Title => $"Channel: {Channel ?? "all"}";

    public void ShowNextChannel()
    {
        shown = shown + 1 < Console.Channels().Count ? shown + 1 : -1;
        Refresh();
    }

    /// <summary>The console takes messages from all threads, so it calls nobody.</summary>
    public void Look()
    {
        if (version == Console.Version) return;
        version = Console.Version;
        Refresh();
    }

    public override void Clear()
    {
        Console.Clear();
        Refresh();
    }

    protected override IReadOnlyList<LogRow> List() => [.. Console.Lines(Channel).Where(Passes).Select(static line => new LogRow(line, LogLevel.Info))];
}
