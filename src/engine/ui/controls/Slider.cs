using System.Numerics;

namespace Keel;

/// <summary>A value between two limits, as a bar that fills from the left and a handle that can be dragged.</summary>
public sealed class Slider : Selectable, IDrag
{
    const float KeyStep = 0.1f;   // of the whole way, unless only whole numbers count

    [Authored] public float Min { get; set { field = value; Follow(); } }
    [Authored] public float Max { get; set { field = value; Follow(); } } = 1;
    [Authored] public bool WholeNumbers { get; set; }
    [Authored] public float Value { get => Math.Clamp(value, Min, Math.Max(Min, Max)); set => Set(value); }
    float value;

    /// <summary>Its right edge follows the value within its parent's rectangle.</summary>
    [Authored] public UiRect? Fill { get; set; }

    /// <summary>Its middle follows the value within its parent's rectangle.</summary>
    [Authored] public UiRect? Handle { get; set; }
    [Authored] public Handler<float>[] OnChange { get; set; } = [];
    public event Action<float>? ValueChanged;

    /// <summary>From 0 to 1.</summary>
    public float Share => Max > Min ? (Value - Min) / (Max - Min) : 0;

    internal override void OnSwitched(bool on)
    {
        base.OnSwitched(on);
        if (on) Follow();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!Answers || e.Button != MouseButton.Left) return;
        var way = Handle && Handle.Outer is { } outer ? outer : Rect;
        var x = e.LocalPoint(way, e.Position).X - way.Corner.X;
        Value = Min + (Max - Min) * Math.Clamp(x / Math.Max(way.Width, 1), 0, 1);
    }

    public override void OnNavigate(Vector2 way)
    {
        if (way.X == 0) base.OnNavigate(way);
        else if (Answers) Value += way.X * (WholeNumbers ? 1 : (Max - Min) * KeyStep);
    }

    void Set(float wanted)
    {
        wanted = Math.Clamp(WholeNumbers ? MathF.Round(wanted) : wanted, Min, Math.Max(Min, Max));
        if (value == wanted) return;
        value = wanted;
        Follow();
        if (!Object || !Awake) return;
        foreach (var handler in OnChange) handler.Call(wanted);
        ValueChanged?.Invoke(wanted);
    }

    void Follow()
    {
        if (Fill) (Fill.AnchorMin, Fill.AnchorMax) = (Vector2.Zero, new(Share, 1));
        if (Handle) (Handle.AnchorMin, Handle.AnchorMax) = (new(Share, 0), new(Share, 1));
    }
}
