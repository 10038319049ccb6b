/*
 * Gives each affliction its look and movement. Bears says how fast the fish moves and its clip
 * plays, Begin records where it was when the effect struck, and Update then steers it each frame
 * from those records. Begin therefore has to run before Update for the same effect. Stunned fish
 * stay around the recorded place, while frozen, petrified and burning ones go on from wherever
 * they are.
 */
namespace Brinefang;

/// <summary>How a fish bears stuns, ice, stone, fire and vortices: it writhes, drifts, or dashes about.</summary>
public sealed class FishSuffering(AIGenericFish fish)
{
    const float m_stunMoveSpeed = 2;
    const float LaserStunMoveSpeed = 8;
    const float FranticClipRate = 3;
    const float SinkingSpeed = 5;
    const float RisingSpeed = 2;

    /// <summary>Seconds between two turns of a burning fish.</summary>
    const float BurningTurnTime = 0.2f;

    Vector3 m_stunPos, m_stunDestPos;
    Quaternion m_stunStartRotation, m_stunRotation;
    Vector3 m_igniteDestPos;
    float m_igniteChangeTime;
    float m_vortexRandomizer;

    Transform Transform => fish.Transform;

    /// <summary>
    /// Null for states that aren't listed, for ice on an ice shark, and for a vortex when there is
    /// no movement control to steer.
    /// </summary>
    internal Affliction? Bears(AI.State effect) => effect switch
    {
        AI.State.stunned => new(Speed: m_stunMoveSpeed, ClipRate: FranticClipRate),
        AI.State.laserStunned => new(Speed: LaserStunMoveSpeed, ClipRate: FranticClipRate),
        AI.State.hitStunned => new(Speed: 0),
        AI.State.frozen when fish.m_isEnemyIceShark => null,
        AI.State.frozen or AI.State.medusaStunned => new(Speed: 0, ClipRate: 0),
        AI.State.ignited => new(Speed: fish.m_lungeAttackSpeed, ClipRate: 0),
        AI.State.vortexStunned when fish.m_movementControl => new(Speed: 10),
        _ => null,
    };

    internal void Begin(AI.State effect)
    {
        if (effect == AI.State.vortexStunned)
        {
            // Drawn once per vortex and handed to each Steer call, so it stays the same for the
            // whole pull.
            m_vortexRandomizer = Util.Rand01();
            if (fish.m_animControl) fish.m_animControl.PlaySwim(0);
            return;
        }
        // With the goal at its own position, the first Writhe finds it reached and picks a real
        // one.
        m_stunPos = m_stunDestPos = Transform.Position;
        m_igniteChangeTime = 0;
        if (effect == AI.State.hitStunned) TurnBellyUp();
    }

    internal void Update(AI.State effect, float time)
    {
        switch (effect)
        {
            case AI.State.stunned: Writhe(radius: 2, arrived: 0.5f); break;
            case AI.State.laserStunned: Writhe(radius: 0.5f, arrived: 0.25f); break;
            case AI.State.hitStunned: HangBellyUp(time); break;
            // Settles in a band near the surface: at height 3 it sinks at 5, at 1 it rests, at -4
            // it rises at 2.
            case AI.State.frozen: Drift(Transform.Position.Y switch { >= 2 => -SinkingSpeed, >= 0 => 0, _ => RisingSpeed }); break;
            case AI.State.medusaStunned: Drift(-SinkingSpeed); break;
            case AI.State.ignited: DashAbout(); break;
            case AI.State.vortexStunned: VortexPull.Steer(fish.m_movementControl, time, m_vortexRandomizer, radiusScale: 1, timeScale: 1); break;
        }
    }

    void TurnBellyUp()
    {
        // Must be read before the rotation is overwritten below; HangBellyUp blends from it.
        m_stunStartRotation = Transform.Rotation;
        m_stunRotation = Maths.FromEuler(180, Transform.Right.X < 0 ? -180 : 0, 0);
        Transform.Rotation = m_stunRotation;
    }

    void HangBellyUp(float time)
    {
        // The blend takes half a second: at 0.25 it is halfway, and from 0.5 on it stays at 1. The
        // position is pinned each time, so nothing can push the fish away.
        Transform.SetPose(m_stunPos, Quaternion.Slerp(m_stunStartRotation, m_stunRotation, Math.Clamp(time * 2, 0, 1)));
        if (fish.m_rigidbody) fish.m_rigidbody.Velocity = Vector3.Zero;
    }

    /// <summary>Small random moves about the place where it was stunned.</summary>
    void Writhe(float radius, float arrived)
    {
        // New goals lie around the first place, not the current one, so the moves never add up to
        // a journey.
        if (Vector3.DistanceSquared(Transform.Position, m_stunDestPos) <= arrived * arrived)
            m_stunDestPos = m_stunPos + radius * Util.RandInsideUnitCircle();
        fish.MoveTowardsPoint(m_stunDestPos, false, false);
    }

    void Drift(float verticalSpeed)
    {
        if (fish.m_movementControl) fish.m_movementControl.MoveTowardsVelocity(new Vector3(0, verticalSpeed, 0), false, false);
    }

    /// <summary>Until the fire has killed it.</summary>
    void DashAbout()
    {
        if (fish.m_stateTime > m_igniteChangeTime || Vector3.DistanceSquared(Transform.Position, m_igniteDestPos) < 1)
        {
            // Counts on from the old mark, not from now: a goal reached at 0.1 moves the mark from
            // 0.2 to 0.4.
            m_igniteChangeTime += BurningTurnTime;
            m_igniteDestPos = Transform.Position + 4 * Util.RandInsideUnitCircle();
        }
        fish.MoveTowardsPoint(m_igniteDestPos, false, false);
    }
}
