/*
 * Steps through the states by a timer and begins again after the second wait; each change goes
 * through SetState, which resets the timer and starts the clip.
 */
namespace Brinefang;

/// <summary>Lets a body swim, wait and turn by turns, to look at its clips.</summary>
public sealed class AnimDebug : Component
{
    public enum State { swim, wait1, turn, wait2, finished }

    const float SecondsOfEach = 2;

    public bool m_testVerticalTurn;

    State state;
    float timer;
    AnimControl m_animControl = null!;

    protected override void OnStart()
    {
        m_animControl = Get<AnimControl>()!;
        SetState(State.swim);
    }

    protected override void OnUpdate()
    {
        timer += Clock.Delta;
        if (timer > SecondsOfEach) NextState();
    }

    /// <summary>
    /// The value finished only marks the end and is never entered: wait2 + 1 equals it, so swim
    /// follows.
    /// </summary>
    public void NextState() => SetState(state + 1 == State.finished ? State.swim : state + 1);

    void SetState(State next)
    {
        (state, timer) = (next, 0);
        if (next == State.swim) m_animControl.PlaySwim(0);
        if (next == State.turn) m_animControl.PlayTurn(m_testVerticalTurn ? AnimControl.TurnType.vertical : AnimControl.TurnType.horizontal);
        // Multiplies onto the present rotation, so each round adds another half turn.
        if (next == State.wait2) Transform.Rotation *= MovementControl.HalfTurn(m_animControl.turnType);   // the clip has ended there
    }
}
