namespace Brinefang;

// Bites, and the states that stuns, ice, fire and vortices put it into.
public partial class AIGenericFish
{
    const float m_stunMoveSpeed = 2;
    const float LaserStunMoveSpeed = 8;
    const float FranticClipRate = 3;
    const float SinkingSpeed = 5;
    const float RisingSpeed = 2;

    /// <summary>Seconds between two turns of a burning fish.</summary>
    const float BurningTurnTime = 0.2f;

    /// <summary>When the present stun, freeze or stone state ends, in seconds of its time.</summary>
    float m_effectTime;
    Vector3 m_stunPos, m_stunDestPos;
    Quaternion m_stunStartRotation, m_stunRotation;
    Vector3 m_igniteDestPos;
    float m_igniteChangeTime;
    float m_vortexRandomizer;

    public override bool CanBeBitten() =>
        !m_isBehemothPortalStuned && m_movementControl && !IsLunging && base.CanBeBitten();

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        SetStateDie();
        if (m_edible) ReportBossKilled();
    }

    protected void SetStateDie()
    {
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
        if (!eater || eater != player.eater) return;
        player.OnAttackDamage(m_playerAttackDamage, Object, m_damageBlood, true);
        App.ms_soundPlayer.PlaySoundEffectFromSource(sound, source);
        JoltPlayer();
    }

    // Held in a mouth

    public override void OnStun(Eater? eater)
    {
        BeginEffect(State.stunned, m_stunMoveSpeed, 0);
        SetClipRate(FranticClipRate);
    }

    public override void OnStunEscape(Eater? eater)
    {
        SetClipRate(1);
        SetStateEvade(player.Transform, false);
    }

    void UpdateStunned() => Writhe(radius: 2, arrived: 0.5f);

    // Stunned by a laser, or by a hit

    public override void OnLaserStun(float stunTime) => SetStateLaserStunned(stunTime);

    public void SetStateLaserStunned(float stunTime)
    {
        BeginEffect(State.laserStunned, LaserStunMoveSpeed, stunTime);
        DisableAbilities();
        SetClipRate(FranticClipRate);
    }

    void UpdateLaserStunned()
    {
        Writhe(radius: 0.5f, arrived: 0.25f);
        if (m_stateTime > m_effectTime) EndEffect();
    }

    public override void OnStunByHit(float stunTime)
    {
        BeginEffect(State.hitStunned, 0, stunTime);
        DisableAbilities();
        m_stunStartRotation = Transform.Rotation;
        m_stunRotation = Maths.FromEuler(180, Transform.Right.X < 0 ? -180 : 0, 0);
        Transform.Rotation = m_stunRotation;
    }

    /// <summary>Belly up, on the spot.</summary>
    void UpdateHitStunned()
    {
        Transform.SetPose(m_stunPos, Quaternion.Slerp(m_stunStartRotation, m_stunRotation, Math.Clamp(m_stateTime * 2, 0, 1)));
        if (m_rigidbody) m_rigidbody.Velocity = Vector3.Zero;
        if (m_stateTime > m_effectTime) SetStateWander();
    }

    // Frozen, or turned to stone

    public override void OnFreeze(float freezeTime)
    {
        if (m_isEnemyIceShark) return;
        BeginEffect(State.frozen, 0, freezeTime);
        DisableAbilities();
        SetClipRate(0);
    }

    void UpdateFrozen()
    {
        var y = Transform.Position.Y;
        Drift(y >= 2 ? -SinkingSpeed : y >= 0 ? 0 : RisingSpeed);
        if (m_stateTime > m_effectTime) EndEffect();
    }

    public override void OnMedusaStun(float stunTime)
    {
        m_medusaStunTime = stunTime;
        BeginEffect(State.medusaStunned, 0, stunTime);
        DisableAbilities();
        SetClipRate(0);
    }

    protected virtual void UpdateMedusaStunned()
    {
        Drift(-SinkingSpeed);
        if (m_stateTime <= m_effectTime) return;
        EndEffect();
        if (m_animControl) m_animControl.PlaySwim(0);
    }

    void Drift(float verticalSpeed)
    {
        if (m_movementControl) m_movementControl.MoveTowardsVelocity(new Vector3(0, verticalSpeed, 0), false, false);
    }

    // On fire

    public override void OnIgnite(float igniteTime, KillAccumulator? killAccumulator)
    {
        var clock = m_stateTime;
        BeginEffect(State.ignited, m_lungeAttackSpeed, float.PositiveInfinity);
        m_stateTime = clock;
        m_igniteChangeTime = 0;
        DisableAbilities();
        SetClipRate(0);
    }

    /// <summary>Dashes about until the fire has killed it.</summary>
    void UpdateIgnited()
    {
        if (m_stateTime > m_igniteChangeTime || Vector3.DistanceSquared(Transform.Position, m_igniteDestPos) < 1)
        {
            m_igniteChangeTime += BurningTurnTime;
            m_igniteDestPos = Transform.Position + 4 * Util.RandInsideUnitCircle();
        }
        MoveTowardsPoint(m_igniteDestPos, false, false);
    }

    // Sucked into a vortex

    public override void OnVortexStun()
    {
        if (!m_movementControl) return;
        ForgetTarget();
        m_state = State.vortexStunned;
        m_stateTime = 0;
        SetMovementSpeed(10);
        if (m_rigidbody) m_rigidbody.Locked &= ~Axes.Z;
        m_vortexRandomizer = Util.Rand01();
        if (m_animControl) m_animControl.PlaySwim(0);
    }

    void UpdateVortexStunned()
    {
        var vortex = player.vortex;
        SetMovementSpeed(VortexPull.SpeedAfter(m_stateTime));
        if (vortex) MoveTowardsPoint(vortex.GetSuctionPos(m_stateTime, m_vortexRandomizer, 1, 1), true, false);
    }

    /// <summary>A portal holds it, or lets it go.</summary>
    public override void SetStateBehemothPortalStuned(bool value)
    {
        m_isBehemothPortalStuned = value;
        if (value) m_state = State.none;
        else SetStateWander();
    }

    // What they share

    void BeginEffect(State effect, float speed, float seconds)
    {
        ForgetTarget();
        m_state = effect;
        m_stateTime = 0;
        m_evadeDisableTimer = 0;
        m_effectTime = seconds;
        m_stunPos = m_stunDestPos = Transform.Position;
        SetMovementSpeed(speed);
    }

    void ForgetTarget()
    {
        m_targetObject = null;
        m_beingChased = false;
        AvoidInShoal(null);
    }

    /// <summary>Gives the creature back, unless the effect was to kill it.</summary>
    void EndEffect()
    {
        SetClipRate(1);
        if (m_edible) m_edible.OnTimeOut(m_state);
        SetStateWander();
    }

    void SetClipRate(float rate)
    {
        if (m_animControl) m_animControl.SetLocalRateScale(rate);
    }

    /// <summary>Small random moves about the place where it was stunned.</summary>
    void Writhe(float radius, float arrived)
    {
        if (Vector3.DistanceSquared(Transform.Position, m_stunDestPos) <= arrived * arrived)
            m_stunDestPos = m_stunPos + radius * Util.RandInsideUnitCircle();
        MoveTowardsPoint(m_stunDestPos, false, false);
    }
}
