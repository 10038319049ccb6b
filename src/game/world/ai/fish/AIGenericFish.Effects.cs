/*
 * Decides what a bite does to the fish and how it behaves under stuns, ice, fire and vortices.
 * Bears answers with the speed and clip rate for an effect, or null for one it doesn't take.
 * OnAfflicted drops the target and notes the starting pose, UpdateAfflicted then moves the fish in
 * place of its normal state, and OnRecovered sends it back to wandering. The stun and fire fields
 * are shared between these steps, so OnAfflicted must have set them before the first update.
 */
namespace Brinefang;

// Bites, and how it bears stuns, ice, fire and vortices.
public partial class AIGenericFish
{
    const float m_stunMoveSpeed = 2;
    const float LaserStunMoveSpeed = 8;
    const float FranticClipRate = 3;
    const float SinkingSpeed = 5;
    const float RisingSpeed = 2;

    /// <summary>Seconds between two turns of a burning fish.</summary>
    const float BurningTurnTime = 0.2f;

    /// <summary>
    /// The place of the stun, which stays fixed, and the point near it that Writhe is heading for.
    /// </summary>
    Vector3 m_stunPos, m_stunDestPos;
    Quaternion m_stunStartRotation, m_stunRotation;
    Vector3 m_igniteDestPos;
    /// <summary>
    /// Compared with m_stateTime; past it, DashAbout picks a new point.
    /// </summary>
    float m_igniteChangeTime;
    float m_vortexRandomizer;

    /// <summary>
    /// A fish can't be bitten while a portal holds it, without a movement control, or in the middle
    /// of a lunge.
    /// </summary>
    public override bool CanBeBitten() =>
        !m_isBehemothPortalStuned && m_movementControl && !IsLunging && base.CanBeBitten();

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        SetStateDie();
        if (m_edible) ReportBossKilled();
    }

    protected void SetStateDie()
    {
        // UpdateState has no case for die, so the fish stops steering, and ReactToFish passes over
        // it.
        m_targetObject = null;
        m_state = State.die;
    }

    void ReportBossKilled()
    {
        var boss = VelkAnalytics.BossOf(m_edible!.TypeID);
        if (boss != VelkAnalytics.Boss.None) VelkAnalytics.ReportBossKilled(boss);
    }

    public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud)
    {
        if (!showNeedBiggerSharkHud) return;
        var text = player.IsKraken ? "IG_TEXTPULSE_USE_KRAKEN_TENTACLEDRILL" : "IG_TEXTPULSE_PLAYER_FAILED_BITE";
        var screen = UIHudManager.ScreenMessage;
        if (screen) screen.ShowMessage(ScreenMessage.EPresetStyle.Info, Localization.Get(text), screen.m_dangerColor, screen.m_dangerMaterial);
    }

    /// <summary>For those that are no fun to bite.</summary>
    protected void HurtBiter(Eater? eater, SoundSource source, SoundPlayer.SoundEffect sound)
    {
        // Other fish that bite it go unharmed; the damage and the push are for the player's own
        // eater.
        if (!eater || eater != player.eater) return;
        player.OnAttackDamage(m_playerAttackDamage, Object, m_damageBlood, true);
        App.ms_soundPlayer.PlaySoundEffectFromSource(sound, source);
        JoltPlayer();
    }

    public override void OnStunEscape(Eater? eater)
    {
        Afflictions.Clear();
        // Comes after the clearing, so that flight is the state that remains.
        SetStateEvade(player.Transform, false);
    }

    // Stuns, ice, stone, fire and vortices

    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.stunned => new(Speed: m_stunMoveSpeed, ClipRate: FranticClipRate),
        State.laserStunned => new(Speed: LaserStunMoveSpeed, ClipRate: FranticClipRate),
        State.hitStunned => new(Speed: 0),
        State.frozen when m_isEnemyIceShark => null,
        State.frozen or State.medusaStunned => new(Speed: 0, ClipRate: 0),
        State.ignited => new(Speed: m_lungeAttackSpeed, ClipRate: 0),
        State.vortexStunned when m_movementControl => new(Speed: 10),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        m_targetObject = null;
        m_beingChased = false;
        AvoidInShoal(null);
        // A vortex leaves the rest timer and the abilities as they are, and needs no stun
        // position.
        if (effect == State.vortexStunned)
        {
            m_vortexRandomizer = Util.Rand01();
            if (m_animControl) m_animControl.PlaySwim(0);
            return;
        }
        m_evadeDisableTimer = 0;
        // With both points equal, Writhe finds itself arrived on its first update and draws a real
        // goal.
        m_stunPos = m_stunDestPos = Transform.Position;
        m_igniteChangeTime = 0;
        // A plain stun leaves the abilities running.
        if (effect != State.stunned) DisableAbilities();
        if (effect == State.hitStunned) TurnBellyUp();
    }

    void TurnBellyUp()
    {
        m_stunStartRotation = Transform.Rotation;
        // The second angle depends on which way the fish faces, left or right.
        m_stunRotation = Maths.FromEuler(180, Transform.Right.X < 0 ? -180 : 0, 0);
        Transform.Rotation = m_stunRotation;
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        switch (effect)
        {
            case State.stunned: Writhe(radius: 2, arrived: 0.5f); break;
            case State.laserStunned: Writhe(radius: 0.5f, arrived: 0.25f); break;
            case State.hitStunned: HangBellyUp(time); break;
            // Frozen fish settle in a band: at height 3 it sinks at 5, at 1 it hangs still, at -4
            // it rises at 2.
            case State.frozen: Drift(Transform.Position.Y switch { >= 2 => -SinkingSpeed, >= 0 => 0, _ => RisingSpeed }); break;
            case State.medusaStunned: Drift(-SinkingSpeed); break;
            case State.ignited: DashAbout(); break;
            case State.vortexStunned: VortexPull.Steer(m_movementControl, time, m_vortexRandomizer, radiusScale: 1, timeScale: 1); break;
        }
    }

    protected internal override void OnRecovered(State effect)
    {
        SetStateWander();
        if (effect == State.medusaStunned && m_animControl) m_animControl.PlaySwim(0);
    }

    /// <summary>Small random moves about the place where it was stunned.</summary>
    void Writhe(float radius, float arrived)
    {
        // New goals are drawn around m_stunPos and not around the fish, so the small moves never
        // add up to a journey.
        if (Vector3.DistanceSquared(Transform.Position, m_stunDestPos) <= arrived * arrived)
            m_stunDestPos = m_stunPos + radius * Util.RandInsideUnitCircle();
        MoveTowardsPoint(m_stunDestPos, false, false);
    }

    void HangBellyUp(float time)
    {
        // Doubling the time ends the roll after half a second: at 0.25 it is half way. The
        // position is pinned as well, and the velocity cleared below, so that nothing carries it
        // off.
        Transform.SetPose(m_stunPos, Quaternion.Slerp(m_stunStartRotation, m_stunRotation, Math.Clamp(time * 2, 0, 1)));
        if (m_rigidbody) m_rigidbody.Velocity = Vector3.Zero;
    }

    void Drift(float verticalSpeed)
    {
        if (m_movementControl) m_movementControl.MoveTowardsVelocity(new Vector3(0, verticalSpeed, 0), false, false);
    }

    /// <summary>Until the fire has killed it.</summary>
    void DashAbout()
    {
        if (m_stateTime > m_igniteChangeTime || Vector3.DistanceSquared(Transform.Position, m_igniteDestPos) < 1)
        {
            // The limit moves on by a step, also when the fish arrives early: from 0 it goes to
            // 0.2, then 0.4. The new point lies within 4 units of the fish.
            m_igniteChangeTime += BurningTurnTime;
            m_igniteDestPos = Transform.Position + 4 * Util.RandInsideUnitCircle();
        }
        MoveTowardsPoint(m_igniteDestPos, false, false);
    }

    /// <summary>A portal holds it, or lets it go.</summary>
    public override void SetStateBehemothPortalStuned(bool value)
    {
        m_isBehemothPortalStuned = value;
        // UpdateState has no case for none, so the fish gets no new goals until the portal lets
        // go.
        if (value) m_state = State.none;
        else SetStateWander();
    }
}
