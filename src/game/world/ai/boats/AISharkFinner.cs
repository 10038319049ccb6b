/*
 * Switches a worker between calm cutting and an alert mode in which he may slash. Watch picks the
 * mode and starts a slash, OnTriggerStay lands its one hit, and OnUpdate ends it and starts the
 * pause before the next. A slash changes the clip but not m_state, which stays idle throughout.
 * Workers of one finning boat share its alarm: a death sets it, and Watch reads it.
 */
namespace Brinefang;

/// <summary>Cuts fins on a finning boat, and slashes at a shark that leaps too near.</summary>
public sealed class AISharkFinner : AI, IAnimEventReceiver
{
    const float m_panicRange = 10, m_panicHeight = 1;   // units from him, and above the sea
    const float TurnRate = 400;                         // degrees a second
    const float LooksAhead = 0.25f;                     // seconds
    const float HitsFrom = 0.5f;                        // of the slash

    public float m_scale = 1;

    /// <summary>His reach, in sizes of the shark.</summary>
    public float m_attackRangeScale = 1.2f;
    public float m_noAttackTimeMin = 0.2f, m_noAttackTimeMax = 0.25f;   // seconds after a slash
    public float m_playerDamage = 20, m_joltSpeed = 2;

    /// <summary>Seconds that his death alerts the others.</summary>
    public float m_sharkAlarmTime = 2;

    SharkFinnerAnimControl clips = null!;
    AISharkFinningBoat? m_parentBoat;
    Transform? reach, chopper;
    /// <summary>
    /// The working angle is the one he was placed with, relative to his parent. The current yaw is
    /// kept here and written to the transform, not read back from it.
    /// </summary>
    float m_baseRot, yaw, m_noAttackTime;
    bool m_doneAttackDamage;

    static Player player => GameLogic.ms_player;

    bool IsSlashing => clips.state == AnimControl.State.attack;

    protected override void OnCreate() => Transform.LocalScale = new Vector3(m_scale);

    protected override void OnStart()
    {
        clips = Get<SharkFinnerAnimControl>()!;
        (reach, chopper) = (Util.FindSubObjectTransform(this, "DamageCollision"), Util.FindSubObjectTransform(this, "Bip002 R Finger0Nub"));
        m_parentBoat = Object.Root.Get<AISharkFinningBoat>();
        m_baseRot = yaw = Transform.LocalEuler.Y;
        WorkOn();
    }

    void WorkOn()
    {
        Enter(State.idle);
        clips.PlayIdleNormal();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        // Clamped to exactly 0, which Watch relies on when it compares with ==.
        m_noAttackTime = MathF.Max(0, m_noAttackTime - Clock.Delta);
        if (!Afflictions.Tick() && m_state == State.idle)
        {
            // Mode changes and new slashes wait until a running slash is over, but he goes on
            // turning to the shark during it.
            if (clips.state == AnimControl.State.idle) Watch();
            Turn();
        }
        // Finished or looped, so the slash ends after one pass even if its clip repeats. The pause
        // counts from here, not from the start of the slash.
        if (!IsSlashing || !(clips.isFinished || clips.loopedThisFrame)) return;
        clips.PlayIdleAlert(playTransition: false);
        m_noAttackTime = Rng.Range(m_noAttackTimeMin, m_noAttackTimeMax);
    }

    void Watch()
    {
        var near = Vector3.DistanceSquared(player.position, Transform.Position) < m_panicRange * m_panicRange;
        // Within range his own eyes decide, and the boat's alarm counts just for a shark farther
        // off. At 6 units and under water he stays calm despite an alarm; at 15 units the alarm
        // rouses him.
        var alert = near ? player.position.Y > m_panicHeight : m_parentBoat && m_parentBoat.sharkAlarm;
        if (alert && !clips.alertMode) clips.PlayIdleAlert(playTransition: true);
        else if (!alert && clips.alertMode) clips.PlayIdleNormal();
        // Tests the mode as it is after the two lines above, so a worker roused in this frame can
        // slash at once if his pause is over.
        if (clips.alertMode && m_noAttackTime == 0 && player.Wounds.CanBeAttacked() && IsInReach) Slash();
    }

    /// <summary>
    /// Aims at where the shark will be a quarter of a second later. One 6 units away and coming at
    /// 12 a second counts as 3 away; with a size of 3 the reach is 3 * 1.2 = 3.6, so he strikes.
    /// </summary>
    bool IsInReach =>
        Vector3.Distance(player.position + player.velocity * LooksAhead, Transform.Position) < App.ms_sharkStats.Current.sharkSize * m_attackRangeScale;

    void Slash()
    {
        // Rearms the hit. Without this a second slash would do no damage.
        m_doneAttackDamage = false;
        clips.PlayAttack();
    }

    /// <summary>To the shark when he minds it.</summary>
    void Turn()
    {
        // The shark's side gives 0 for right and 180 for left. When he is calm and not slashing,
        // the goal is his working angle.
        var goal = clips.state != AnimControl.State.idle || clips.alertMode ? player.position.X >= Transform.Position.X ? 0 : 180 : m_baseRot;
        yaw = Util.MoveTowardsAngleDegreesWithDamping(yaw, goal, Clock.Delta * TurnRate, 10, 0.125f);
        Transform.LocalRotation = Maths.AngleAxis(yaw, Vector3.UnitY);
    }

    /// <summary>What he cuts lies in the play plane, wherever he stands.</summary>
    protected override void OnLateUpdate()
    {
        // Set anew each frame, after the updates, because his own movement would carry the trigger
        // out of the plane again. It takes X and Y from its parent object.
        if (reach) reach.Position = reach.Object.Parent!.Transform.Position with { Z = 0 };
    }

    protected override void OnTriggerStay(Collider other)
    {
        // Called repeatedly while the shark overlaps the trigger, so the flag limits a slash to
        // one hit. The first half of the clip is the backswing and does no harm.
        if (other.Object.Layer != GameLogic.layerIndexPlayer || m_doneAttackDamage || !IsSlashing || clips.GetCurrentAnimNormalizedTime() <= HitsFrom) return;
        m_doneAttackDamage = true;
        player.Wounds.OnAttackDamage(m_playerDamage, Object, Player.DamageBlood.small, countBitten: true);
        Bleed();
        // Pushes the shark away from him: +2 if it is to his right, -2 if to his left, and nothing
        // if both have the same X.
        player.Steering.ApplyJolt(new Vector3(MathF.Sign(player.position.X - Transform.Position.X) * m_joltSpeed, 0, 0), 1);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_KnifeImpactFlesh);
    }

    /// <summary>
    /// Blood comes from the chopper, or from his own position if the model lacks that bone.
    /// </summary>
    void Bleed() => ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, chopper ? chopper.Position : Transform.Position);

    public void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent == AnimControl.AnimEvent.miscFX) Bleed();
        if (animEvent.animEvent == AnimControl.AnimEvent.sound &&
            (SoundPlayer.SoundEffect)animEvent.userData is not SoundPlayer.SoundEffect.sfx_KnifeImpactWood and var sound)
            Signals.PlayAt(Transform.Position, sound);
    }

    // What happens to him

    public override bool CanBeFrozen() => m_state == State.idle;
    public override bool CanBeLaserStunned() => m_state == State.idle;
    public override bool CanBeLured() => false;

    /// <summary>
    /// Laser stun sets no clip rate, a hit slows the panic loop to a fifth, and 0 holds the current
    /// clip.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned => new(),
        State.hitStunned => new(ClipRate: 0.2f),
        State.frozen or State.medusaStunned => new(ClipRate: 0),
        State.vortexStunned => new(),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        if (effect is State.laserStunned or State.hitStunned) clips.PlayPanicLoop();
        if (effect != State.vortexStunned) return;
        // Taken off the boat, but m_parentBoat is kept, so his death can still raise the alarm
        // there.
        Object.SetParent(null);
        clips.PlayDie(beached: false);
    }

    /// <summary>
    /// He recovers into the calm mode, and Watch rouses him again if the shark is still a threat.
    /// </summary>
    protected internal override void OnRecovered(State effect) => WorkOn();

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Enter(State.die);
        clips.PlayDie(beached: false);
        // The boat keeps the longer of the old and new times, so with 3 seconds left these 2
        // change nothing.
        if (m_parentBoat) m_parentBoat.SetSharkAlarm(m_sharkAlarmTime);
    }
}
