using System.Numerics;

namespace Keel;

public enum ScrollEdges
{
    /// <summary>The content may go beyond its edges and comes back.</summary>
    Elastic,
    Hard,

    /// <summary>It goes wherever it is moved.</summary>
    Open,
}

/// <summary>A window onto a larger content that is dragged, thrown, or moved by the wheel.</summary>
public class ScrollArea : UiPart, IDragBegin, IDrag, IDragEnd, IScroll, IPointerDown
{
    const float Rest = 1;        // units a second; slower is standing still
    const float PullBack = 12;   // of the way beyond an edge, each second

    /// <summary>What moves. It hangs in the viewport.</summary>
    [Authored] public UiRect? Content { get; set; }

    /// <summary>What it is seen through; this object's rectangle unless one is named.</summary>
    [Authored] public UiRect? Viewport { get; set; }
    [Authored] public bool Horizontal { get; set; } = true;
    [Authored] public bool Vertical { get; set; } = true;
    [Authored] public ScrollEdges Edges { get; set; }
    [Authored] public bool Inertia { get; set; } = true;

    /// <summary>The part of its speed that a thrown content still has after a second.</summary>
    [Authored] public float Slowing { get; set; } = 0.135f;

    /// <summary>Units for each notch of the wheel.</summary>
    [Authored] public float WheelStep { get; set; } = 120;
    [Authored] public Handler<Vector2>[] OnMove { get; set; } = [];

    /// <summary>The content moved, by whatever; brings <see cref="Position"/>.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }
    public bool Dragging { get; private set; }

    Vector2 pressedAt, contentAtPress, seen = new(float.NaN);

    /// <summary>From (0, 0), the content's lower left corner in view, to (1, 1), its upper right one.</summary>
    public Vector2 Position
    {
        get
        {
            var (low, room) = Hidden();
            return new(room.X > 0 ? low.X / room.X : 0, room.Y > 0 ? low.Y / room.Y : 1);
        }
        set
        {
            var (low, room) = Hidden();
            MoveBy(low - Vector2.Max(room, Vector2.Zero) * value);
        }
    }

    UiRect Window => Viewport ? Viewport : Rect;

    /// <summary>Shows what lies so many units further down, as far as there is anything.</summary>
    public void Scroll(float units)
    {
        MoveBy(Along(new(0, units)));
        MoveBy(Beyond());
    }

    public void StopMoving() => Velocity = Vector2.Zero;

    public void OnPointerDown(PointerEvent e) => StopMoving();

    public virtual void OnDragBegin(PointerEvent e)
    {
        if (e.Button != MouseButton.Left || !Content) return;
        Dragging = true;
        pressedAt = e.LocalPoint(Window, e.Position);
        contentAtPress = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!Dragging || !Content) return;
        var before = Content.AnchoredPosition;
        Content.AnchoredPosition = contentAtPress + Along(e.LocalPoint(Window, e.Position) - pressedAt);
        var beyond = Beyond();
        if (Edges == ScrollEdges.Hard) MoveBy(beyond);
        if (Edges == ScrollEdges.Elastic) MoveBy(new(Slack(beyond.X, Window.Width), Slack(beyond.Y, Window.Height)));
        Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - before) / Clock.RealDelta, 0.4f);
    }

    public virtual void OnDragEnd(PointerEvent e)
    {
        Dragging = false;
        if (!Inertia) StopMoving();
    }

    public void OnScroll(PointerEvent e)
    {
        var notches = Vertical ? new Vector2(0, -e.Scroll.Y) : new Vector2(e.Scroll.Y, 0);
        StopMoving();
        MoveBy(Along(notches) * WheelStep);
        if (Edges != ScrollEdges.Open) MoveBy(Beyond());
    }

    protected internal override void OnLateUpdate()
    {
        if (!Content) return;
        if (Dragging) Velocity *= 0.8f;   // a finger that rests throws nothing
        else Glide();
        var now = Content.AnchoredPosition;
        if (now == seen) return;
        var first = float.IsNaN(seen.X);
        seen = now;
        if (first) return;
        foreach (var handler in OnMove) handler.Call(Position);
        Moved?.Invoke(Position);
    }

    void Glide()
    {
        if (Velocity != Vector2.Zero)
        {
            MoveBy(Velocity * Clock.RealDelta);
            Velocity *= MathF.Pow(Slowing, Clock.RealDelta);
            if (Velocity.Length() < Rest) StopMoving();
        }
        if (Edges == ScrollEdges.Open) return;
        var beyond = Beyond();
        if (beyond == Vector2.Zero) return;
        if (beyond.X != 0) Velocity = new(0, Velocity.Y);
        if (beyond.Y != 0) Velocity = new(Velocity.X, 0);
        MoveBy(Edges == ScrollEdges.Hard || beyond.Length() < 0.5f ? beyond : beyond * Math.Min(PullBack * Clock.RealDelta, 1));
    }

    void MoveBy(Vector2 way)
    {
        if (Content && way != Vector2.Zero) Content.AnchoredPosition += way;
    }

    Vector2 Along(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    /// <summary>The further beyond the edge, the less it follows.</summary>
    static float Slack(float beyond, float window) => beyond == 0 ? 0 : beyond * (1 - 1 / (MathF.Abs(beyond) * 0.55f / window + 1));

    /// <summary>How much of the content is hidden to the left and below, and in all.</summary>
    (Vector2 Low, Vector2 Room) Hidden()
    {
        if (!Content) return default;
        var window = Window;
        var from = window.Transform.PointToLocal(Content.Transform.PointToWorld(new(Content.Corner, 0)));
        var size = Content.Size * new Vector2(Content.Transform.LocalScale.X, Content.Transform.LocalScale.Y);
        return (window.Corner - new Vector2(from.X, from.Y), size - window.Size);
    }

    /// <summary>The way back for a content that shows a gap at an edge. A small one stays at the upper left.</summary>
    Vector2 Beyond()
    {
        var (low, room) = Hidden();
        return Along(new(Back(low.X, Math.Max(room.X, 0)), room.Y > 0 ? Back(low.Y, room.Y) : low.Y - room.Y));

        static float Back(float hidden, float room) => hidden < 0 ? hidden : hidden > room ? hidden - room : 0;
    }
}
