namespace Brinefang;

/// <summary>Makes its rectangle as large as fits into the parent's, but not larger than `max` times.</summary>
public sealed class ScaleInParent : Component
{
    public float max = 1;

    protected override void OnEnable()
    {
        if (Object.Parent is not { } parent || parent.Get<UiRect>() is not { } around) return;
        var own = Get<UiRect>()!;
        own.Size *= Math.Min(max, Math.Min(around.Width / own.Width, around.Height / own.Height));
    }
}

/// <summary>A bar with the numbers behind it: how far, of how much.</summary>
public sealed class RixProgressBar : Component
{
    public UIFillBar fillBar = null!;
    public RichLabel label = null!;

    [NotAuthored] public Func<float, float, string> formater = static (progress, total) => $"{progress}/{total}";

    float total = 1, progress;

    public float Total
    {
        get => total;
        set
        {
            fillBar.MaxValue = total = value;
            Progress = 0;
        }
    }

    public float Progress
    {
        get => progress;
        set
        {
            progress = Math.Min(value, total);
            label.Text = formater(progress, total);
            fillBar.Value = value;
        }
    }
}
