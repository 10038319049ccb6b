/*
 * Once m_target is set, moves its object there within half a second, then kills its edible for the
 * player and plays m_sfx; an object without an Edible is simply destroyed.
 */
namespace Brinefang;

/// <summary>Flies a thing to a point on the shark, which eats it there.</summary>
public class MoveToTarget : Component
{
    const float m_timeToMove = 0.5f;   // seconds
    const float ArrivedWithin = 0.01f;

    [NotAuthored] public Transform? m_target;
    [NotAuthored] public SoundPlayer.SoundEffect m_sfx = SoundPlayer.SoundEffect.sfx_Illegal;

    Vector3 m_origin;
    float m_currentTime;

    protected override void OnCreate()
    {
        m_origin = Transform.Position;
        // A running AI could move the object too and disturb the flight.
        if (Get<AI>() is { } ai) ai.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (!m_target || m_currentTime >= m_timeToMove) return;
        m_currentTime += Clock.Delta;
        // The target is read anew each frame, so a moving shark is still met: at share 1 the
        // distance is zero.
        Transform.Position = Vector3.Lerp(m_origin, m_target.Position, MathF.Min(m_currentTime / m_timeToMove, 1));
        if (Vector3.Distance(Transform.Position, m_target.Position) < ArrivedWithin) Arrive();
    }

    void Arrive()
    {
        if (Get<Edible>() is var edible && !edible) { Destroy(Object); return; }
        edible.KillForPlayer(Edible.KillStyle.instakill, showAt: Transform.Position);
        Signals.PlayAt(Transform.Position, m_sfx);
    }
}
