namespace Brinefang;

/// <summary>The control method that reports tell, and the first two fingers one by one.</summary>
public partial class GameInput : Component
{
    sealed class Shared
    {
        public ControlMethod method = ControlMethod.touch;
        public readonly Vector2[] positions = new Vector2[2];
        public int touch;
    }

    static readonly PerSession<Shared> state = new(static () => new());

    public static ControlMethod CurrentControlMethod { get => state.Value.method; set => state.Value.method = value; }

    /// <summary>Where the two fingers were last seen, in pixels.</summary>
    public static Vector2[] touchPosition => state.Value.positions;

    /// <summary>The finger that was asked for last.</summary>
    public static int touchID => state.Value.touch;

    /// <summary>Of the finger at this place in the list of those on the screen, 0 or 1; a press on a button is none.</summary>
    public static TouchState CheckTouchState(int id)
    {
        if (id >= Input.Touches.Count) return TouchState.none;
        var finger = Input.Touches[id];
        var touch = finger.Phase switch
        {
            PointerPhase.Began => IsOnButton(finger) ? TouchState.none : TouchState.pressed,
            PointerPhase.Moved or PointerPhase.Stationary => TouchState.held,
            PointerPhase.Ended => TouchState.released,
            _ => TouchState.none,
        };
        if (touch != TouchState.none) Record(id, finger, id);
        return touch;
    }

    static bool IsOnButton(Pointer finger) => UiInput.HitTest(finger.Position);
    static void Record(int place, Pointer finger, int id) => (state.Value.positions[place], state.Value.touch) = (finger.Position, id);
}
