/*
 * Keeps a craft riding between two X limits that are fixed at its start. In each unpaused frame
 * Afflictions.Tick goes first, and UpdateWander follows only in State.wander; it picks a direction
 * and asks JetSkiMovementControl for a speed, which that control turns into force. The direction
 * is shared in m_dirRight, which the limits, the ray ahead and solid contacts all change.
 * Afflictions pass through Bears, OnAfflicted and OnRecovered, the last of which leads back to
 * wander, while a bite or self-destruct enters State.die and so ends the riding.
 */
namespace Brinefang;

/// <summary>Races to and fro on the water, whoops, and hurts the shark that gets under it.</summary>
public sealed class AIJetSki : AI, ISelfDestruct, IChecked
{
    /// <summary>
    /// At the default speed of 5 units a second this gives 0.8 seconds to turn.
    /// </summary>
    const float LookAhead = 4;   // units

    /// <summary>Half of the stretch that it rides.</summary>
    public float m_wanderRangeX = 20;
    public float m_movementSpeed = 5;
    public float m_playerAttackDamage = 20;
    public float m_yehawIntervalLow = 1, m_yehawIntervalHigh = 3;   // seconds

    /// <summary>The part of it that hurts, a child of this name; none for harmless craft.</summary>
    public string m_damageName = "DamageCollision";

    /// <summary>False for craft that are paddled.</summary>
    public bool m_hasEngine = true;

    JetSkiMovementControl movement = null!;
    /// <summary>
    /// Two sources, so that a whoop doesn't cut off the engine.
    /// </summary>
    SoundSource engine = null!, voice = null!;
    SceneObject? m_damageCollision;
    /// <summary>
    /// World X of both ends, and the seconds until the next whoop; the timer starts at zero, so the
    /// first whoop comes with the first frame of wandering.
    /// </summary>
    float m_left, m_right, m_yehawTimer;
    bool m_dirRight;

    static Player player => GameLogic.ms_player;

    IEnumerable<string> IChecked.Mistakes()
    {
        if (m_damageName.Length > 0 && !Object.Child(m_damageName)) yield return $"this craft needs a part named \"{m_damageName}\", or no \"m_damageName\"";
    }

    protected override void OnStart()
    {
        movement = Get<JetSkiMovementControl>()!;
        (engine, voice) = (Add<SoundSource>(), Add<SoundSource>());
        m_damageCollision = Object.Child(m_damageName);
        // Has to come before the limits are worked out, as it may change the range. Starting at X
        // 100 with a range of 20, the craft rides from 80 to 120.
        Spawner.CheckOverrideWanderRangeX(Object, ref m_wanderRangeX);
        Transform.Position = Transform.Position with { Y = GameLogic.WaterHeight };
        (m_left, m_right) = (Transform.Position.X - m_wanderRangeX, Transform.Position.X + m_wanderRangeX);
        m_dirRight = Util.RandBool();
        if (player && player.IsMegaShark) Util.SetLayerRecursively(Object, "SolidEdible");
        Enter(State.wander);
        StartEngine();
    }

    void StartEngine()
    {
        if (m_hasEngine) App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_jetski_engine, engine);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (!Afflictions.Tick() && m_state == State.wander) UpdateWander();
    }

    void UpdateWander()
    {
        Whoop();
        var x = Transform.Position.X;
        // Only the limit ahead is tested: at 120.3 it turns left, and the next frame looks at 80
        // alone, so it doesn't flip back while still outside. The ray is left out in a frame that
        // turns at a limit, or both could turn it and cancel out.
        if (m_dirRight ? x >= m_right : x <= m_left) m_dirRight = !m_dirRight;
        else if (IsBlocked()) m_dirRight = !m_dirRight;
        // Asked for again in each frame, because the control clears its driving force after use.
        movement.MoveTowardsVelocityX(m_dirRight ? m_movementSpeed : -m_movementSpeed);
    }

    /// <summary>By the shore, a boat or another craft, on the way that it drives, wherever its nose still points.</summary>
    bool IsBlocked() =>
        Physics.Ray(Transform.Position, m_dirRight ? Vector3.UnitX : -Vector3.UnitX, out var hit, LookAhead, GameLogic.layerBitsSolid, triggers: false) &&
        hit.Collider.Object is var other && (other.Layer != GameLogic.layerIndexDefault || other.Tag == "WorldCollider");

    void Whoop()
    {
        m_yehawTimer -= Clock.Delta;
        if (m_yehawTimer > 0) return;
        m_yehawTimer = Util.RandRange(m_yehawIntervalLow, m_yehawIntervalHigh);
        App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_JetSkiYeehaw1, voice);
    }

    protected override void OnContactBegin(Contact contact)
    {
        var other = contact.OtherObject;
        if (m_damageCollision && player && other.Root == player.Object)
        {
            // The hurting part may be on either side of the contact, so both are compared.
            var touches = contact.Own.Object == m_damageCollision || contact.Other.Object == m_damageCollision;
            if (touches && !player.IsMegaShark && m_state != State.vortexStunned)
                player.Wounds.OnAttackDamage(m_playerAttackDamage, Object, Player.DamageBlood.medium, true);
            // The shark never turns a craft that has a hurting part; one without goes on to the
            // test for solids.
            return;
        }
        // Rides away from what it struck: at X 10 against a rock at 12 it goes left. This catches
        // what the ray ahead misses, such as a blow from behind.
        if ((1 << other.Layer & GameLogic.layerBitsSolid) != 0 && m_state != State.die) m_dirRight = Transform.Position.X > other.Transform.Position.X;
    }

    // What happens to it

    public override bool CanBeLaserStunned() => m_state == State.wander;
    /// <summary>
    /// Wandering is required, so none of these three effects is let in during another or after
    /// death.
    /// </summary>
    public override bool CanBeFrozen() => m_state == State.wander;
    public override bool CanBeVortexStunned() => m_state == State.wander;
    public override bool CanBeLured() => false;

    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned => new(EndsAtTime: true),
        State.frozen or State.medusaStunned => new(ClipRate: 0, EndsAtTime: true),
        State.vortexStunned => new(),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        if (effect == State.vortexStunned) movement.Enabled = false;
        if (effect is not (State.frozen or State.medusaStunned)) return;
        // The engine source is reused for the sound of the stop, so the engine has to be silenced
        // first.
        engine.Stop();
        App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_JetSkiEat, engine);
    }

    protected internal override void OnRecovered(State effect)
    {
        Enter(State.wander);
        // A laser left the engine running, so there is nothing to start again.
        if (effect != State.laserStunned) StartEngine();
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Enter(State.die);
        // Played at a place and not from the craft's own sources, so it doesn't depend on them.
        App.ms_soundPlayer.PlaySoundEffectAtPos(
            m_hasEngine ? SoundPlayer.SoundEffect.sfx_JetSkiEat : SoundPlayer.SoundEffect.sfx_beachbystander_male_aarrgh, Transform.Position);
    }

    public void OnSelfDestruct(KillAccumulator killAccumulator) => Enter(State.die);
}
