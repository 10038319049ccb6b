/*
 * Steers a missile through states that advance in the physics step: Init enters LeavingBarrel,
 * Flying follows after BarrelTime, and Homming after m_flyingTime, which it then keeps. Each state
 * sets the velocity along Transform.Forward, so the path bends only as the missile itself turns.
 * Hits, life span and the explosion are left to Projectile.
 */
namespace Brinefang;

/// <summary>A missile of the player's that leaves the barrel fast, wobbles for a moment and then turns after some prey nearby.</summary>
public class AIHommingProyectile : Projectile
{
    public enum State
    {
        /// <summary>
        /// Iddle is the default value and has no case in OnPhysicsStep, so nothing steers the
        /// missile before Init.
        /// </summary>
        Iddle, Flying, Homming, LeavingBarrel,
    }

    const int Prey = GameLogic.layerBitsEdible;
    const float BarrelTime = 0.15f, RetargetTime = 0.5f;   // seconds
    const float TurnRate = 180;   // degrees a second

    public float m_flyingTime = 1.5f;
    public float m_missileSpeed = 20;
    public float m_targetFindDistance = 50;
    public Animation? m_animatorController;
    public TrailRenderer? m_trailRenderer;

    readonly List<Collider> found = [];
    Transform? m_targetTransform;
    Edible? m_targetEdible;
    Body? body;
    float m_stateTime, m_retargetCooldown, m_flightOscillationOffset;

    public State m_state { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        body = Get<Body>();
        // A random phase for the sine in Wobble, so missiles fired together sway out of step.
        m_flightOscillationOffset = Util.RandAngleRadians();
        SwitchTrail(false);
    }

    public void Init(float vel, float damage)
    {
        if (Get<Collider>() is { } hull && GameLogic.ms_player) hull.Ignore(GameLogic.ms_player.CachedCollider);
        Enter(State.LeavingBarrel);
        // Zero velocity will do, as LeaveBarrel sets it at the next step. The call is still
        // needed: it makes the body non-kinematic and sets m_initialized, without which StepLife
        // returns early.
        base.Init(Vector3.Zero, damage, spawnedByPlayer: true);
        m_missileSpeed = vel;
    }

    void Enter(State state) => (m_state, m_stateTime) = (state, 0);

    protected override void OnPhysicsStep()
    {
        if (App.paused || !body) return;
        m_stateTime += Clock.Delta;
        switch (m_state)
        {
            case State.LeavingBarrel: LeaveBarrel(body); break;
            case State.Flying: Wobble(body); break;
            case State.Homming: Home(body); break;
        }
    }

    void LeaveBarrel(Body missile)
    {
        missile.Velocity = Transform.Forward * (2 * m_missileSpeed);
        if (m_stateTime < BarrelTime) return;
        Enter(State.Flying);
        SwitchTrail(true);
    }

    void Wobble(Body missile)
    {
        missile.Velocity = Transform.Forward * m_missileSpeed;
        // Swings between -20 and 20 about the missile's right axis, one full sway taking 2π / 10,
        // about 0.63 seconds.
        missile.AngularVelocity = Transform.Right * (20 * MathF.Sin(10 * (m_flightOscillationOffset + Clock.Time)));
        if (m_stateTime >= m_flyingTime) Enter(State.Homming);
    }

    void Home(Body missile)
    {
        if (m_animatorController) m_animatorController.Play("missile-launched");
        missile.Velocity = Transform.Forward * m_missileSpeed;
        missile.AngularVelocity = Vector3.Zero;
        // The cooldown starts at 0, so the first search comes at once; later ones are at least
        // RetargetTime apart, even if nothing was found. Until then a dying target is still
        // followed.
        if ((!m_targetEdible || m_targetEdible.isDying) && Clock.Time > m_retargetCooldown) ChooseTarget();
        if (!m_targetTransform) return;
        var wanted = Maths.LookRotation(m_targetTransform.Position - Transform.Position, Vector3.UnitY);
        // At 180 degrees a second a step of 0.02 seconds turns it by up to 3.6 degrees. At speed
        // 20 its tightest circle has a radius of 20 / π, about 6.4 units.
        Transform.Rotation = Maths.RotateTowards(Transform.Rotation, wanted, TurnRate * Clock.Delta);
    }

    void ChooseTarget()
    {
        var target = FindBestTarget();
        m_targetTransform = target ? target.Transform : null;
        // A target without an Edible on the same object leaves this null: the missile steers at
        // it, but chooses anew after the cooldown.
        m_targetEdible = target ? target.Get<Edible>() : null;
        m_retargetCooldown = Clock.Time + RetargetTime;
    }

    /// <summary>Any prey in its reach.</summary>
    public SceneObject? FindBestTarget()
    {
        Physics.OverlapSphere(Transform.Position, m_targetFindDistance, found, Prey);
        // Draws among colliders, so prey with several of them in reach is likelier to be picked.
        return found.Count > 0 ? found[Rng.Range(0, found.Count)].Object : null;
    }

    /// <summary>Its trail stays until it has faded.</summary>
    public override void Explode(bool damagePlayer, bool damageEdibles)
    {
        // Must come before the base call, which may remove the missile together with its children.
        if (m_trailRenderer && m_trailRenderer.Object != Object) m_trailRenderer.Object.SetParent(null);
        base.Explode(damagePlayer, damageEdibles);
    }

    void SwitchTrail(bool on)
    {
        if (m_trailRenderer) m_trailRenderer.Enabled = on;
    }
}
