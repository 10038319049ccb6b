using System.Numerics;

namespace Keel;

/// <summary>One pointer on its way over the UI: what it hovers over, has pressed, drags.</summary>
sealed class PointerTrack(UiInput input, int pointerId, MouseButton button)
{
    const float DragStart = 0.01f;   // of the window's height
    const float TowardsCentre = 0.1f;

    readonly PointerEvent e = new() { PointerId = pointerId, Button = button };
    readonly List<SceneObject> hovered = [], path = [];
    int seenChange = -1;

    public void Follow(Pointer pointer)
    {
        var moved = e.Position != pointer.Position;
        e.Delta = pointer.Position - e.Position;
        e.Position = pointer.Position;
        if (!moved && seenChange == UiCanvas.Changes && (!e.Over || e.Over.Active)) return;
        Look();
        if (moved && e.pressed) Drag();
    }

    public void Press()
    {
        Look();
        e.PressPosition = e.Position;
        e.Delta = Vector2.Zero;
        e.Dragging = e.DragsAtOnce = false;
        e.clicks = UiInput.Answering<IPointerClick>(e.Over);
        if (input.IsMeantForLast(e))
        {
            e.clicks = null;
            return;
        }
        e.pressed = UiInput.Answering<IPointerDown>(e.Over);
        e.drags = UiInput.Answering<IDrag>(e.Over);
        if (!e.pressed) e.pressed = e.clicks ? e.clicks : e.drags;
        if (UiInput.Answering<ISelect>(e.Over) != input.Selected) input.Selected = null;
        if (e.pressed) UiInput.Tell<IPointerDown>(e.pressed, one => one.OnPointerDown(e));
    }

    /// <summary>A click is a release over what was pressed, without a drag in between.</summary>
    public void Release(bool counts)
    {
        var clicked = counts && !e.Dragging && e.clicks && (IsMeant(e.Over) || HasShrunkAway()) ? e.clicks : null;
        if (e.pressed) UiInput.Tell<IPointerUp>(e.pressed, one => one.OnPointerUp(e));
        if (clicked) UiInput.Tell<IPointerClick>(clicked, one => one.OnPointerClick(e));
        if (e.Dragging && e.drags) UiInput.Tell<IDragEnd>(e.drags, one => one.OnDragEnd(e));
        e.pressed = e.clicks = e.drags = null;
        e.Dragging = false;
    }

    bool IsMeant(SceneObject? over) => UiInput.Answering<IPointerClick>(over) == e.clicks;

    /// <summary>A pressed button is a little smaller: a pointer that rests at its edge still means it, unless something lies over it now.</summary>
    bool HasShrunkAway()
    {
        if ((e.Position - e.PressPosition).Length() >= DragStart * Device.ScreenSize.Y) return false;
        if (e.clicks!.Get<UiRect>() is not { } rect || rect.GetInParents<UiCanvas>() is not { InWorld: false } canvas) return false;
        var within = UiInput.HitTest(Vector2.Lerp(e.Position, canvas.ToScreen(rect.Centre), TowardsCentre));
        return within && IsMeant(within.Object);
    }

    public void Scroll(Vector2 notches)
    {
        e.Scroll = notches;
        if (UiInput.Answering<IScroll>(e.Over) is { } target) UiInput.Tell<IScroll>(target, one => one.OnScroll(e));
        e.Scroll = Vector2.Zero;
    }

    /// <summary>The finger was lifted, or the UI takes no more input.</summary>
    public void Leave()
    {
        e.Over = null;
        Hover();
    }

    /// <summary>What is pressed is let go when a drag of something around it begins: a list moves, its buttons stay quiet.</summary>
    void Drag()
    {
        if (!e.drags) return;
        if (!e.Dragging)
        {
            if (!e.DragsAtOnce && (e.Position - e.PressPosition).Length() < DragStart * Device.ScreenSize.Y) return;
            e.Dragging = true;
            if (e.pressed && e.pressed != e.drags) UiInput.Tell<IPointerUp>(e.pressed, one => one.OnPointerUp(e));
            UiInput.Tell<IDragBegin>(e.drags, one => one.OnDragBegin(e));
        }
        if (e.drags) UiInput.Tell<IDrag>(e.drags, one => one.OnDrag(e));
    }

    void Look()
    {
        var found = UiInput.HitTest(e.Position);
        seenChange = UiCanvas.Changes;
        e.Over = found ? found.Object : null;
        if (found) e.Canvas = found.Canvas;
        Hover();
    }

    /// <summary>Leaves from the innermost object out, enters from the outermost in.</summary>
    void Hover()
    {
        if (button != MouseButton.Left) return;
        path.Clear();
        for (var at = e.Over; at; at = at.Parent) path.Add(at);
        path.Reverse();

        var same = 0;
        while (same < path.Count && same < hovered.Count && path[same] == hovered[same]) same++;
        for (var i = hovered.Count - 1; i >= same; i--)
        {
            var left = hovered[i];
            hovered.RemoveAt(i);
            if (left) UiInput.Tell<IPointerExit>(left, one => one.OnPointerExit(e));
        }
        for (var i = same; i < path.Count; i++)
        {
            hovered.Add(path[i]);
            if (path[i]) UiInput.Tell<IPointerEnter>(path[i], one => one.OnPointerEnter(e));
        }
    }
}
