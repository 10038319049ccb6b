namespace Brinefang;

/// <summary>Shows the time until the end of an event.</summary>
public class RixTimer : Component
{
    RichLabel? label;

    public DateTime endTime { get; set; }

    /// <summary>Comes in each frame after the end.</summary>
    public event Action? OnTimeOver;

    protected override void OnStart() => label = Get<RichLabel>();

    protected override void OnUpdate()
    {
        if (Clock.Now > endTime) OnTimeOver?.Invoke();
        else if (label) label.Text = LiveEventIconView.FormatTimeSpan(endTime - Clock.Now);
    }
}
