using System.Numerics;

namespace Keel;

/// <summary>One pointer over the UI, from its press to its release. Positions are pixels from the lower left.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger, or <see cref="Pointer.MouseId"/>.</summary>
    public int PointerId { get; internal set; }
    public MouseButton Button { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public bool Dragging { get; internal set; }

    /// <summary>Set by whoever answers a press and wants to hear of every pixel: joysticks have no room for a tap.</summary>
    public bool DragsAtOnce { get; set; }

    /// <summary>Notches of the wheel.</summary>
    public Vector2 Scroll { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The canvas on which it was pressed, or is.</summary>
    public UiCanvas? Canvas { get; internal set; }

    internal SceneObject? pressed, clicks, drags;

    /// <summary>A point of the screen as one of a rectangle, seen from its pivot.</summary>
    public Vector2 LocalPoint(UiRect rect, Vector2 screenPoint)
    {
        var local = rect.Transform.PointToLocal(Canvas ? Canvas.FromScreen(screenPoint) : new(screenPoint, 0));
        return new(local.X, local.Y);
    }
}

// Components answer to these; what one doesn't answer goes to the next object above.

public interface IPointerDown : IComponent { void OnPointerDown(PointerEvent e); }
public interface IPointerUp : IComponent { void OnPointerUp(PointerEvent e); }
public interface IPointerClick : IComponent { void OnPointerClick(PointerEvent e); }
public interface IDragBegin : IComponent { void OnDragBegin(PointerEvent e); }
public interface IDrag : IComponent { void OnDrag(PointerEvent e); }
public interface IDragEnd : IComponent { void OnDragEnd(PointerEvent e); }
public interface IScroll : IComponent { void OnScroll(PointerEvent e); }

/// <summary>The pointer came over the object or something in it. All objects above are told, too.</summary>
public interface IPointerEnter : IComponent { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit : IComponent { void OnPointerExit(PointerEvent e); }

// Only the selected object itself answers to these.

public interface ISelect : IComponent { void OnSelect(); }
public interface IDeselect : IComponent { void OnDeselect(); }
public interface ISubmit : IComponent { void OnSubmit(); }
public interface ICancel : IComponent { void OnCancel(); }

/// <summary>An arrow key or stick; a direction of length 1.</summary>
public interface INavigate : IComponent { void OnNavigate(Vector2 way); }
