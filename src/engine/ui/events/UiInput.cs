using System.Numerics;

namespace Keel;

/// <summary>
/// Brings pointers, keys and gamepads to the UI: finds what is under a pointer, tells components what happens to them, and
/// holds the one selected object. A scene with UI needs one of it.
/// </summary>
public sealed partial class UiInput : Component
{
    static readonly List<UiInput> Live = [];

    const float DoubleClick = 0.3f;        // seconds between its presses
    const float SamePlace = 0.01f;         // of the window's height

    readonly Dictionary<int, PointerTrack> tracks = [];
    (SceneObject? Target, Vector2 Place, double Time) lastPress;
    SceneObject? selected;

    /// <summary>The one at work.</summary>
    [Living]
    public static UiInput? Current => Live.Count > 0 ? Live[0] : null;

    /// <summary>Where keys and gamepads go.</summary>
    [Living]
    public SceneObject? Selected
    {
        get => selected ? selected : null;
        set
        {
            if (selected == value) return;
            var before = selected;
            selected = value;
            if (before) Tell<IDeselect>(before, static one => one.OnDeselect());
            if (value && selected == value) Tell<ISelect>(value, static one => one.OnSelect());
        }
    }

    /// <summary>The topmost graphic that catches the pointer there.</summary>
    public static Graphic? HitTest(Vector2 screenPoint)
    {
        var canvases = UiCanvas.All;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].InWorld) continue;
            var point = canvases[i].FromScreen(screenPoint);
            var graphics = canvases[i].Graphics;
            for (var k = graphics.Count - 1; k >= 0; k--)
            {
                var (graphic, group, mask) = graphics[k];
                if (!graphic.CatchesPointer || !graphic.Rect.Contains(point)) continue;
                if ((group && group.LetsPointerThrough) || (mask && !mask.Shows(point))) continue;
                return graphic;
            }
        }
        return null;
    }

    internal override void OnSwitched(bool on)
    {
        if (on) { Live.Add(this); return; }
        Live.Remove(this);
        foreach (var track in tracks.Values)
        {
            track.Release(counts: false);
            track.Leave();
        }
        tracks.Clear();
    }

    /// <summary>At the start of a logic frame, so that a press is seen in the frame that it belongs to.</summary>
    internal static void Step()
    {
        UiCanvas.FitWindows();
        Selectable.StepLooks();
        var current = Current;
        if (!current) return;
        current.StepPointers();
        if (Current == current) current.StepKeys();
    }

    void StepPointers()
    {
        if (Input.Touches.Count > 0 || Input.Mouse.Delta != Vector2.Zero || Input.Pressed(MouseButton.Left)) KeysInUse = false;
        if (Input.Touches.Count == 0 && Input.Has(DeviceKind.Mouse)) StepMouse();
        else LetMouseGo();
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var finger = Input.Touches[i];
            var track = Follow(finger.Id, finger, MouseButton.Left);
            if (finger.Phase == PointerPhase.Began) track.Press();
            if (finger.Phase is not (PointerPhase.Ended or PointerPhase.Cancelled)) continue;
            track.Release(counts: finger.Phase == PointerPhase.Ended);
            track.Leave();
            tracks.Remove(finger.Id);
        }
    }

    void StepMouse()
    {
        var hover = Follow(Pointer.MouseId, Input.Mouse, MouseButton.Left);
        if (Input.Wheel != Vector2.Zero) hover.Scroll(Input.Wheel);
        for (var button = MouseButton.Left; button <= MouseButton.Middle; button++)
        {
            if (!Input.Pressed(button) && !Input.Held(button) && !Input.Released(button)) continue;
            var track = button == MouseButton.Left ? hover : Follow(Pointer.MouseId - (int)button, Input.Mouse, button);
            if (Input.Pressed(button)) track.Press();
            if (Input.Released(button)) track.Release(counts: true);
        }
    }

    /// <summary>Its release would not be seen while fingers are on the screen.</summary>
    void LetMouseGo()
    {
        for (var button = MouseButton.Left; button <= MouseButton.Middle; button++)
            if (tracks.TryGetValue(Pointer.MouseId - (int)button, out var track)) track.Release(counts: false);
    }

    /// <summary>Who clicks twice means both times what was there at first, not the button of a popup that has opened over it.</summary>
    internal bool IsMeantForLast(PointerEvent e)
    {
        var isSecond = Clock.ExactRealTime < lastPress.Time + DoubleClick && (e.Position - lastPress.Place).Length() < SamePlace * Device.ScreenSize.Y;
        if (isSecond && !ReferenceEquals(e.clicks, lastPress.Target)) return true;
        lastPress = (e.clicks, e.Position, e.clicks ? Clock.ExactRealTime : double.NegativeInfinity);
        return false;
    }

    PointerTrack Follow(int key, Pointer pointer, MouseButton button)
    {
        if (!tracks.TryGetValue(key, out var track)) tracks[key] = track = new PointerTrack(this, pointer.Id, button);
        track.Follow(pointer);
        return track;
    }

    /// <summary>All components of an object that answer to something.</summary>
    internal static bool Tell<T>(SceneObject target, Action<T> call) where T : class, IComponent
    {
        var answered = false;
        for (var i = 0; i < target.components.Count && target; i++)
        {
            if (target.components[i] is not T one || !target.components[i].Running) continue;
            answered = true;
            try { call(one); }
            catch (Exception e) { Log.Exception(e, target); }
        }
        return answered;
    }

    /// <summary>The object itself or the nearest one above it that answers.</summary>
    [Living]
    internal static SceneObject? Answering<T>(SceneObject? from) where T : class, IComponent
    {
        for (var at = from; at; at = at.Parent)
            foreach (var component in at.components)
                if (component is T && component.Running) return at;
        return null;
    }
}
