/*
 * Moves a pickup through three states, expansion, floatting and leaving, and switches its object
 * off on arrival. OnEnable starts the course afresh, so the object can be used again;
 * setTargetPosition must have given the goal before leaving begins.
 */
namespace Brinefang;

/// <summary>A pickup that bursts out, floats about for a while and then flies off to where it is kept.</summary>
public class RixFloatMove : Component
{
    public enum State { expansion, floatting, leaving }

    /// <summary>Units a second, and seconds.</summary>
    public float leavingSpeed = 10, expansionTime = 0.5f, floatTime = 3;

    State state;
    Vector3 initialScale = Vector3.One, storagePosition;
    float since, turn;
    Body body = null!;

    protected override void OnCreate()
    {
        initialScale = Transform.LocalScale;
        body = Get<Body>()!;
    }

    protected override void OnEnable()
    {
        since = Clock.Time;
        state = State.expansion;
        turn = Rng.Range(5f, 15f);
        Transform.LocalScale = initialScale;
        body.Kinematic = false;
    }

    /// <summary>
    /// Kept in the parent's space, because Leave compares it with LocalPosition; a later change of
    /// parent would make it wrong.
    /// </summary>
    public void setTargetPosition(Vector3 pos) => storagePosition = Object.Parent is { } parent ? parent.Transform.PointToLocal(pos) : pos;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Transform.Rotate(Vector3.UnitY, turn);
        var time = Clock.Time - since;
        if (state == State.expansion && time >= expansionTime) Enter(State.floatting);
        else if (state == State.floatting) Float(time);
        else if (state == State.leaving) Leave();
    }

    void Enter(State next)
    {
        state = next;
        // Each state counts its time from here, so by default leaving begins about 0.5 + 3 = 3.5
        // seconds after enabling.
        since = Clock.Time;
    }

    void Float(float time)
    {
        body.AddForce(new Vector3(MathF.Cos(Clock.Time), MathF.Sin(Clock.Time), 0));
        if (time < floatTime) return;
        // From here Leave sets the position itself, and physics must not move the body as well.
        body.Kinematic = true;
        Enter(State.leaving);
    }

    void Leave()
    {
        var way = storagePosition - Transform.LocalPosition;
        var step = leavingSpeed * Clock.Delta;
        // At speed 10 and a frame of 0.02 seconds the step is 0.2 units; anything nearer is set
        // right onto the goal, so it can't overshoot.
        if (way.Length() > step)
        {
            Transform.LocalPosition += Maths.Normalized(way) * step;
            return;
        }
        Transform.LocalPosition = storagePosition;
        Object.SetActive(false);
    }
}
