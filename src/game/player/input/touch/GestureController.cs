namespace Brinefang;

/// <summary>Tells which of two fingers are down, and when that changes. There is no kind of it yet, and it listens to none.</summary>
public abstract class GestureController : Component
{
    protected enum GestureState { none, finger1down, finger2down, finger1and2down, maxGestureStates }
    protected delegate void GestureChangeCallback();

    /// <summary>Called on the way from one state (first index) to another.</summary>
    protected readonly GestureChangeCallback?[,] m_changes = new GestureChangeCallback?[(int)GestureState.maxGestureStates, (int)GestureState.maxGestureStates];

    protected readonly TouchState[] m_touches = new TouchState[2];
    protected readonly Vector2[] m_startPositions = new Vector2[2], m_positions = new Vector2[2];

    GestureState state;

    protected virtual bool ShouldDetectTouches() => false;
    protected abstract void DoGesture(GestureState state);

    protected override void OnUpdate()
    {
        if (!ShouldDetectTouches()) return;
        var now = (GestureState)((IsDown(0) ? 1 : 0) + (IsDown(1) ? 2 : 0));
        if (now != state) m_changes[(int)state, (int)now]?.Invoke();
        state = now;
        DoGesture(state);
    }

    bool IsDown(int finger)
    {
        m_touches[finger] = GameInput.CheckTouchState(finger);
        m_positions[finger] = GameInput.touchPosition[finger];
        if (m_touches[finger] == TouchState.pressed) m_startPositions[finger] = m_positions[finger];
        return m_touches[finger] is TouchState.pressed or TouchState.held;
    }
}
