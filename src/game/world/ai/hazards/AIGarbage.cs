/*
 * Lets a piece of garbage bob about its starting place until a vortex takes hold of it. From then
 * on BePulled moves it each frame, until it is near enough to the player's mouth to be swallowed
 * or the time runs out and BeLetGo frees it. m_inVortex switches between the two ways of moving,
 * and m_dead ends both.
 */
namespace Brinefang;

/// <summary>Drifting garbage: no shark bites it, but a vortex sucks it in.</summary>
public sealed class AIGarbage : AI
{
    /// <summary>So near to the mouth it is swallowed.</summary>
    const float SwallowDistance = 1.5f;

    public bool m_disableBob;
    public float m_bobbingRange = 1;

    /// <summary>Degrees a second.</summary>
    public float m_bobbingRateMin = 100, m_bobbingRateMax = 130, m_rotSpeedMin = 40, m_rotSpeedMax = 80;

    /// <summary>Seconds until a vortex that can't get it lets go.</summary>
    public float m_timeToResetVortexEffect = 3;

    Edible edible = null!;
    Bobbing bobbing = null!;
    bool m_dead, m_inVortex;
    float m_vortexStateTime;

    static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        edible = Get<Edible>()!;
        m_state = State.idle;
        bobbing = new(Transform.Position, m_bobbingRange, m_bobbingRateMin, m_bobbingRateMax, m_rotSpeedMin, m_rotSpeedMax);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_dead) return;
        // Either sign is enough, the stun status or the layer; the clock starts anew.
        if (!m_inVortex && (edible.Status.IsVortexStunned() || Object.Layer == GameLogic.layerIndexNonCollidingEnemy))
            (m_inVortex, m_vortexStateTime) = (true, 0);
        if (m_inVortex) BePulled();
        else bobbing.Advance(Clock.Delta);
    }

    protected override void OnPhysicsStep()
    {
        // OnUpdate only advances the bobbing; the transform is moved here, in the physics step.
        if (!m_dead && !m_disableBob && !m_inVortex) bobbing.Move(Transform);
    }

    void BePulled()
    {
        VortexPull.Move(Get<Body>(), m_vortexStateTime);
        m_vortexStateTime += Clock.Delta;
        // Tested before the timeout, so garbage that arrives in the last frame is still swallowed.
        if (player.mouthPoint is var mouth && mouth && Vector3.Distance(mouth.Position, Transform.Position) < SwallowDistance)
            edible.OnBitten(player.eater, Edible.KillStyle.instakill, new KillAccumulator(Transform.Position, 0, isBite: false));
        else if (m_vortexStateTime >= m_timeToResetVortexEffect) BeLetGo();
    }

    void BeLetGo()
    {
        // Status and layer both have to be put back, or the next OnUpdate would take it for caught
        // again.
        edible.Status.ResetVortexStun();
        Object.Layer = GameLogic.layerIndexGarbage;
        m_inVortex = false;
        if (Get<Body>() is { } body) body.Velocity = Vector3.Zero;
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator) => m_dead = true;
    public override void OnVortexStun() => (m_inVortex, m_disableBob, m_vortexStateTime) = (true, true, 0);
    /// <summary>
    /// Refused while a pull lasts, so a second stun can't restart its clock.
    /// </summary>
    public override bool CanBeVortexStunned() => !m_dead && !m_inVortex && base.CanBeVortexStunned();
    public override bool CanBeLured() => false;
    public override bool CanBeBitten() => false;
}
