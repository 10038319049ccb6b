/*
 * Runs a bird through states: OnUpdate counts the clocks, lets Afflictions go first, and only then
 * updates idle, evade or lure. After OnCreate a caller picks the start with InitIdle or
 * InitFlying. A floating bird is moved by its position, a flying one by the velocity of its body,
 * for which m_flyingVel holds the goal. Effects come back through Bears, OnAfflicted,
 * UpdateAfflicted and OnRecovered, and recovery leads into evade. SetMode shows one of the two
 * models, and only InitIdle asks for the swimming one.
 */
namespace Brinefang;

/// <summary>Floats on the water until a shark comes near, or crosses the sky. Once in the air it never lands again.</summary>
public class AIPelican : AI
{
    public enum Mode
    {
        none, swim, fly,
    }

    const float m_animBlendTime = 0.2f;
    const float FranticClipRate = 8;
    const float FastestTide = 1;   // units in a frame

    /// <summary>Seconds after a stun in which nothing stops it.</summary>
    const float SafeTimeAfterStun = 2;

    /// <summary>Its two models, children by name, and the clip of each.</summary>
    public string m_modelNameSwim = "", m_modelNameFly = "";
    public string m_animNameSwim = "", m_animNameFly = "";

    /// <summary>Up and down from the surface, and degrees a second.</summary>
    public float m_bobbingRangeY = 1;
    public float m_bobbingRateMin = 100, m_bobbingRateMax = 130;

    /// <summary>Half the box in which it notices sharks.</summary>
    public float m_seeSharkDistX = 15, m_seeSharkDistY = 3;
    public float m_flySpeedXMin = 5, m_flySpeedXMax = 6;
    public float m_flySpeedYMin = 4, m_flySpeedYMax = 5;

    /// <summary>Seconds from the alarm to full speed.</summary>
    public float m_startleTime = 1;

    Body m_rigidbody = null!;
    Edible? m_edible;
    SceneObject? m_objSwim, m_objFly;
    Animation? m_animSwim, m_animFly;
    Mode m_mode;
    bool m_facingRight;
    float m_startleTimer, m_noCollisionCullTime;
    float m_bobbingRate, m_bobbingPhase;   // degrees
    Vector3 m_flyingVel;
    bool m_doneFallSplash;
    Transform? m_targetObj;

    protected override void OnCreate()
    {
        m_rigidbody = Get<Body>()!;
        m_edible = Get<Edible>();
        (m_objSwim, m_animSwim) = FindModel(m_modelNameSwim);
        (m_objFly, m_animFly) = FindModel(m_modelNameFly);
        m_facingRight = Util.RandBool();
        m_bobbingRate = Util.RandRange(m_bobbingRateMin, m_bobbingRateMax);
        // A phase of its own, so that birds side by side don't bob in step.
        m_bobbingPhase = Util.RandAngleDegrees();
        Face(m_facingRight);
        if (m_edible) m_edible.Look.SetModelRenderersEarly();
    }

    (SceneObject?, Animation?) FindModel(string name)
    {
        var model = Object.Child(name);
        return model ? (model, model.GetInChildren<Animation>(inactiveToo: true)) : (null, null);
    }

    /// <summary>For one that was put on the water.</summary>
    public void InitIdle()
    {
        Enter(State.idle);
        SetMode(Mode.swim);
        if (m_animSwim) m_animSwim.CrossFade(m_animNameSwim, m_animBlendTime);
    }

    /// <summary>For one that was put into the air.</summary>
    public void InitFlying() => SetStateWander();

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        // Counted before Tick may end the update, so it runs on during an effect.
        m_noCollisionCullTime = MathF.Max(0, m_noCollisionCullTime - Clock.Delta);
        if (Afflictions.Tick()) return;
        switch (m_state)
        {
            case State.idle: UpdateIdle(); break;
            case State.evade: UpdateEvade(); break;
            case State.lure: UpdateLure(); break;
        }
    }

    void UpdateIdle()
    {
        // Tested before the height is set, as afterwards the bird is at the surface again. With a
        // range of 1 the limit is 2 units: a bird 1 above the water survives a drop of 1, but not
        // one of 1.5.
        if (HasLostWater)
        {
            App.ms_spawnerManager.KillObject(Object, onlyCulled: true);
            return;
        }
        Util.SetPosY(Transform, GameLogic.WaterHeight + m_bobbingRangeY * MathF.Sin(m_bobbingPhase * Maths.Radians));
        // At 100 to 130 degrees a second one bob takes 3.6 to 2.8 seconds.
        m_bobbingPhase = Util.FixAngleDegrees(m_bobbingPhase + Clock.Delta * m_bobbingRate);

        var player = GameLogic.ms_player;
        if (player && !player.Wounds.IsCloaking && Sees(player)) SetStateEvade();
        if (GameLogic.ms_babySharks is not { } babies) return;
        // Cloaking doesn't count for these. Each one in sight starts the escape anew, so the last
        // speeds drawn hold.
        foreach (var baby in babies)
            if (baby && Sees(baby)) SetStateEvade();
    }

    /// <summary>The air of a cave comes and goes with the shark. A bird that followed the surface would end up in the rock.</summary>
    bool HasLostWater => MathF.Abs(Transform.Position.Y - GameLogic.WaterHeight) > m_bobbingRangeY + FastestTide;

    /// <summary>
    /// Depth doesn't count. With 15 and 3, a shark 14 to the side and 4 below goes unnoticed.
    /// </summary>
    bool Sees(Component shark)
    {
        var way = shark.Transform.Position - Transform.Position;
        return MathF.Abs(way.X) < m_seeSharkDistX && MathF.Abs(way.Y) < m_seeSharkDistY;
    }

    // In the air

    void SetStateEvade()
    {
        Enter(State.evade);
        PlayFly(1);
        // Only the goal; UpdateEvade passes it to the body. The bird flees the way it faces,
        // wherever the shark is.
        m_flyingVel = new Vector3(RandomSpeedX(), Util.RandRange(m_flySpeedYMin, m_flySpeedYMax), 0);
        m_startleTimer = m_startleTime;
        FaceFlight();
    }

    /// <summary>Beats its wings wildly, and only then gets away.</summary>
    void UpdateEvade()
    {
        if (m_startleTimer <= 0) return;
        m_startleTimer = MathF.Max(0, m_startleTimer - Clock.Delta);
        var left = m_startleTimer / m_startleTime;
        // For the first half of the time it stays put; with a quarter left it has half its speed,
        // at 0 all of it. Meanwhile the wings slow from 9 times the normal rate to 5 and then 1.
        m_rigidbody.Velocity = MathF.Max(0, 1 - 2 * left) * m_flyingVel;
        SetFlyRate(1 + 8 * left);
    }

    void SetStateWander()
    {
        Enter(State.wander);
        PlayFly(1);
        m_rigidbody.Velocity = m_flyingVel = new Vector3(RandomSpeedX(), 0, 0);
        FaceFlight();
    }

    float RandomSpeedX()
    {
        var speed = Util.RandRange(m_flySpeedXMin, m_flySpeedXMax);
        return m_facingRight ? speed : -speed;
    }

    void FaceFlight() => Face(m_flyingVel.X > 0);

    void Face(bool right)
    {
        m_facingRight = right;
        Transform.Rotation = right ? Quaternion.Identity : Maths.AngleAxis(180, Vector3.UnitY);
    }

    public override void OnLured(Transform? target, bool on)
    {
        if (!on)
        {
            SetStateWander();
            return;
        }
        Enter(State.lure);
        m_targetObj = target;
        // A swimming bird keeps its swimming model until UpdateLure finds the target farther than
        // 0.5 units away.
        SetFlyRate(1);
    }

    void UpdateLure()
    {
        if (!m_targetObj) return;
        var way = m_targetObj.Position - Transform.Position;
        // This stands when the target is within 0.5 units, so the bird stops there instead of
        // shooting past it.
        m_flyingVel = Vector3.Zero;
        if (way.Length() > 0.5f)
        {
            if (m_mode != Mode.fly) PlayFly(1);
            m_flyingVel = Maths.Normalized(way) * 0.5f * App.ms_sharkStats.Current.sharkSpeed;
            FaceFlight();
            if (Transform.Position.Y <= 0) m_flyingVel.Y = 0;   // it never dives
        }
        m_rigidbody.Velocity = m_flyingVel;
    }

    public void OnHitByFootball()
    {
        if (m_state == State.idle) SetStateEvade();
        else if (m_state is State.wander or State.evade) OnLaserStun(2);
    }

    // Bites, stuns and fire

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Enter(State.die);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.featherPuff, Transform.Position);
    }

    /// <summary>
    /// As hitStunned it would get null from Bears and feel nothing; as a laser stun it falls.
    /// </summary>
    public override void OnStunByHit(float stunTime) => OnLaserStun(stunTime);

    /// <summary>
    /// Vortex and fire begin with endless time in AI, so they don't ask for an end by time here.
    /// What isn't listed, such as being held in a mouth, gets null and changes nothing.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned => new(ClipRate: FranticClipRate, EndsAtTime: true),
        State.frozen or State.medusaStunned => new(ClipRate: 0, EndsAtTime: true),
        State.vortexStunned or State.ignited => new(ClipRate: FranticClipRate),
        _ => null,
    };

    /// <summary>
    /// Goes through PlayFly, so a change of rate also puts a floating bird into its flying model.
    /// </summary>
    protected internal override void SetClipRate(float rate) => PlayFly(rate);

    /// <summary>Stunned it falls into the sea; burning it flies back the way it came.</summary>
    protected internal override void OnAfflicted(State effect)
    {
        // Lower than 2 units above the water the splash counts as done: a floating bird makes
        // none, one that falls from 5 makes one.
        m_doneFallSplash = Transform.Position.Y < GameLogic.WaterHeight + 2;
        if (effect != State.ignited) return;
        m_rigidbody.Locked &= ~Axes.Z;
        m_rigidbody.Velocity = -m_rigidbody.Velocity;
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        if (effect is State.laserStunned or State.frozen or State.medusaStunned) Fall();
        else base.UpdateAfflicted(effect, time);
    }

    void Fall()
    {
        const float buoyancy = 20, buoyancyDepth = 2;
        var at = Transform.Position;
        var height = at.Y - GameLogic.WaterHeight;   // the tide may be low
        m_rigidbody.AddForce(SeaPhysics.Acceleration(height, m_rigidbody.Velocity, buoyancy, buoyancyDepth), ForceMode.Acceleration);
        if (height < 0 && !m_doneFallSplash) Splash(at with { Y = GameLogic.WaterHeight });
    }

    void Splash(Vector3 at)
    {
        m_doneFallSplash = true;
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.splashMedium, at);
        Signals.PlayAt(at, SoundPlayer.SoundEffect.sfx_water_splash_01);
    }

    protected internal override void OnRecovered(State effect)
    {
        SetStateEvade();
        // Spares it from OnContactStay while it gets away: with the default startle it hangs still
        // for 0.5 of these 2 seconds and has full speed after 1.
        m_noCollisionCullTime = SafeTimeAfterStun;
    }

    public override bool CanBeLandingStunned() => m_mode != Mode.fly && base.CanBeLandingStunned();

    /// <summary>A bird that flies into something is gone; it counts as one that left the picture.</summary>
    protected override void OnContactStay(Contact contact)
    {
        // Laser-stunned it may hit things on its fall; ice and stone get no such pardon. As this
        // comes for as long as the contact lasts, a bird that still touches something solid when
        // the 2 seconds are over goes then.
        if (m_state is State.die or State.laserStunned || m_noCollisionCullTime > 0) return;
        // A layer number becomes its bit: layer 3 is 8. Footballs are left to OnHitByFootball.
        if ((1 << contact.OtherObject.Layer & GameLogic.layerBitsSolid) == 0 || contact.OtherObject.Get<Football>()) return;
        if (contact.OtherObject.GetInParents<AIHelicopter>()) DieInRotor();
        App.ms_spawnerManager.KillObject(Object, onlyCulled: true);
    }

    void DieInRotor()
    {
        var (at, gore) = (Transform.Position, GameLogic.m_extraGore);
        Signals.PlayAt(at, SoundPlayer.SoundEffect.sfx_squelsh2);
        Signals.PlayAt(at, SoundPlayer.SoundEffect.sfx_pelican_eatten_1);
        ParticleManager.SpawnGibs(gore ? 9 : 3, at, gore ? 0.8f : 0.2f, 1, true);
    }

    // Its two models

    void SetMode(Mode mode)
    {
        if (m_mode == mode) return;
        m_mode = mode;
        if (m_objSwim) VelkUtilities.PurposefullySetActiveRecursively(m_objSwim, mode == Mode.swim);
        if (m_objFly) VelkUtilities.PurposefullySetActiveRecursively(m_objFly, mode == Mode.fly);
    }

    void PlayFly(float rate)
    {
        SetMode(Mode.fly);
        if (m_animFly) m_animFly.Play(m_animNameFly);
        SetFlyRate(rate);
    }

    void SetFlyRate(float rate)
    {
        // Without the model or its clip nothing happens; a rate of 0 holds the pose.
        if (m_animFly && m_animFly[m_animNameFly] is { } clip) clip.Speed = rate;
    }
}
