namespace Brinefang;

/// <summary>
/// Most of what swims: wanders around its home or in its shoal, flees from what is bigger, hunts what is smaller, and
/// reacts to the player's shark as its template says. Its parts lie in the folder `mind`.
/// </summary>
public partial class AIGenericFish : AI, IAnimEventReceiver
{
    /// <summary>Seconds in which prey is shaken, for each point of its shake power.</summary>
    const float SecondsPerShake = 0.3f;

    const float LeavingSpeedFactor = 4;

    /// <summary>Half the size of the orbit around its home.</summary>
    public float m_wanderRangeX = 20, m_wanderRangeY = 10;

    /// <summary>The wander speed is drawn from these.</summary>
    public float m_moveSpeedMin = 5, m_moveSpeedMax = 8;

    /// <summary>While it chases or flees.</summary>
    public float m_moveSpeedEvade = 12;
    public PlayerReaction m_playerReaction = PlayerReaction.avoid;
    public FoodChainPosition m_foodChainPosition = FoodChainPosition.ignore;

    /// <summary>How near a threat, or a victim, is noticed.</summary>
    public float m_seeAttackerDistance = 5, m_seeVictimDistance = 10;
    public float m_attackDistance = 2;

    /// <summary>Part of the shark's size that it keeps away from the shark.</summary>
    public float m_attackClampDistanceFraction = 0.25f;

    /// <summary>Half of the cone ahead in which it attacks, in degrees.</summary>
    public float m_attackAngleToTarget = 90;

    public bool m_lungeAttack;

    /// <summary>Also while it burns.</summary>
    public float m_lungeAttackSpeed = 40;
    public float m_lungeAttackDistance = 6;

    /// <summary>How long a chase or a flight lasts, and how long it rests afterwards.</summary>
    public float m_evadeTimeout = 2, m_evadeLockTime = 2;

    /// <summary>The part of the body that hurts; the middle without one.</summary>
    public string m_damagePointName = "";
    public float m_damagePointRadius = 0.5f;
    public float m_playerAttackDamage = 10;

    /// <summary>Attacks tail first, and without looking.</summary>
    public bool m_attackBackwards;

    /// <summary>Hurts at the clip's damage events, not at its end.</summary>
    public bool m_damageOnAnimEvents;
    public Player.DamageBlood m_damageBlood = Player.DamageBlood.small;

    /// <summary>How fast a hit pushes the shark away.</summary>
    public float m_damagePlayerJoltSpeed = 1;
    public bool m_isEnemyAlienShark;

    /// <summary>It can't be frozen.</summary>
    public bool m_isEnemyIceShark;

    /// <summary>On while it chases.</summary>
    public AbilityControl? m_ability;
    public bool m_disableMovement;
    public float m_veryCloseDisntance = 0.001f;

    internal Body? m_rigidbody;
    internal AnimControl? m_animControl;
    internal MovementControl? m_movementControl;
    internal ShoalObject? m_shoalObject;
    internal Eater? m_eater;
    protected Edible? m_edible;

    /// <summary>Seconds until it may chase or flee again.</summary>
    protected float m_evadeDisableTimer;

    internal Transform? m_targetObject;
    internal bool m_targetIsPlayer;
    protected bool m_beingChased;

    /// <summary>It swims behind the play plane.</summary>
    protected internal bool m_isBG;

    readonly FishSuffering suffering;
    readonly FishExit exit;
    readonly FishClips clips;
    readonly FishPower power;
    readonly AbyssEncounter encounter;

    public FishHome Home { get; }
    public FishSenses Senses { get; }
    public FishStrike Attack { get; }

    public AIGenericFish()
    {
        (Home, Senses, Attack) = (new FishHome(this), new FishSenses(this), new FishStrike(this));
        (suffering, exit, clips) = (new FishSuffering(this), new FishExit(this), new FishClips(this));
        (power, encounter) = (new FishPower(this), new AbyssEncounter(this));
    }

    /// <summary>Out of sight it looks around only once in so many frames, and not all do in the same one.</summary>
    const int FramesUnseen = 3;
    int thinksIn;
    Animation? clipsOfModel;

    protected static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        FindParts();
        Home.Settle();
        Spawner.CheckOverrideAttackDamage(Object, ref m_playerAttackDamage);
        Spawner.CheckOverrideSeeAttackerDistance(Object, ref m_seeAttackerDistance);
        Spawner.CheckOverrideWanderRangeX(Object, ref m_wanderRangeX);
        SetStateWander();
        m_isBG = Home.IsFarAway;
        if (AreaTransitionManager.InHyperspace)
        {
            if (m_movementControl) m_movementControl.Enabled = false;
            Enabled = false;
        }
    }

    void FindParts()
    {
        m_rigidbody = Get<Body>();
        m_animControl = Get<AnimControl>();
        m_movementControl = Get<MovementControl>();
        m_shoalObject = Get<ShoalObject>();
        m_edible = Get<Edible>();
        m_eater = Get<Eater>();
        clipsOfModel = GetInChildren<Animation>();
        thinksIn = (int)MathF.Abs(Transform.Position.X) % FramesUnseen;
        if (m_movementControl) m_movementControl.VeryCloseDist = m_veryCloseDisntance;
        Attack.FindPoints();
    }

    // Its frame

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        m_evadeDisableTimer = MathF.Max(0, m_evadeDisableTimer - Clock.Delta);
        if (!Afflictions.Tick()) UpdateState();
        UpdateAnimation();
    }

    void UpdateState()
    {
        switch (m_state)
        {
            case State.idle: UpdateIdle(); break;
            case State.wander: UpdateWander(); break;
            case State.chase: UpdateChase(); break;
            case State.evade: UpdateEvade(); break;
            case State.lure: UpdateLure(); break;
            case State.goOutOftheScreen: exit.UpdateGoOutOfScreen(); break;
        }
    }

    protected virtual void UpdateAnimation()
    {
        if (m_animControl) clips.Update(m_animControl);
    }

    protected internal void SetMovementSpeed(float speed)
    {
        if (m_movementControl) m_movementControl.movementSpeed = speed;
    }

    protected internal void MoveTowardsPoint(Vector3 desiredPos, bool snapVelocity, bool reverse)
    {
        if (!m_disableMovement && m_movementControl) m_movementControl.MoveTowardsPoint(desiredPos, snapVelocity, reverse);
    }

    void AvoidInShoal(Transform? threat)
    {
        if (m_shoalObject) m_shoalObject.avoidObject = threat;
    }

    // At home, in flight, and after a lure

    public virtual void SetStateIdle()
    {
        Enter(State.idle);
        power.Rest();
    }

    protected virtual void UpdateIdle() { }

    public virtual void SetStateWander()
    {
        if (m_state == State.chase) encounter.Escape();
        if (m_state is State.chase or State.evade) m_evadeDisableTimer = m_evadeLockTime;
        Enter(State.wander);
        m_targetObject = null;
        m_beingChased = false;
        SetMovementSpeed(Home.m_wanderSpeed);
        AvoidInShoal(null);
        power.Use(false);
        if (AreaTransitionManager.InHyperspace) m_playerReaction = PlayerReaction.ignore;
    }

    protected virtual void UpdateWander()
    {
        var goal = Home.DrawHome(m_shoalObject ? m_shoalObject.shoalPos : Home.NextOrbitPoint());
        if (m_movementControl && m_movementControl.m_aboveWaterMovement != MovementControl.AboveWaterMovement.free) Home.ClampToWaterLine(ref goal);
        MoveTowardsPoint(goal, false, false);
        if (!clipsOfModel || !clipsOfModel.Hidden || Clock.Frame % FramesUnseen == thinksIn) CheckEvadeOrAttack();
    }

    protected virtual void CheckEvadeOrAttack()
    {
        if (!CanReact()) return;
        Senses.ReactToPlayer();
        if (m_state == State.wander) Senses.ReactToFish();
    }

    protected bool CanReact() =>
        m_evadeDisableTimer <= 0 && m_animControl && m_animControl.state is AnimControl.State.swim or AnimControl.State.turn &&
        player && !player.Wounds.IsCloaking;

    public virtual void SetStateEvade(Transform? target, bool isTargetChasingUs)
    {
        Enter(State.evade);
        m_targetObject = target;
        m_beingChased = isTargetChasingUs;
        SetMovementSpeed(m_moveSpeedEvade);
        AvoidInShoal(target);
    }

    protected virtual void UpdateEvade()
    {
        if (!HasTarget || (m_targetIsPlayer && player.Wounds.IsCloaking))
        {
            SetStateWander();
            return;
        }
        var goal = EscapePoint();
        Home.ClampToWaterLine(ref goal);
        MoveTowardsPoint(goal, false, false);
        if (m_stateTime > m_evadeTimeout) SetStateWander();
    }

    /// <summary>Straight away from the threat, or with the shoal, which swirls around it.</summary>
    protected Vector3 EscapePoint()
    {
        if (m_shoalObject && !m_beingChased) return m_shoalObject.shoalPos;
        return Transform.Position * 2 - m_targetObject!.Position;
    }

    protected bool HasTarget => m_targetObject;

    public override void OnLured(Transform? target, bool on)
    {
        if (on) SetStateLure(target);
        else SetStateWander();
    }

    public virtual void SetStateLure(Transform? target)
    {
        Enter(State.lure);
        m_targetObject = target;
        SetMovementSpeed(App.ms_sharkStats.Current.sharkSpeed / 2);
    }

    protected virtual void UpdateLure()
    {
        if (HasTarget) MoveTowardsPoint(m_targetObject!.Position, false, false);
    }

    public override void OnCollReactBounce()
    {
        if (m_state is State.chase or State.evade) SetStateWander();
        Home.RunHome();
    }

    // In chase

    public void SetStateChase(Transform? target, bool isPlayer)
    {
        Enter(State.chase);
        m_targetObject = target;
        m_targetIsPlayer = isPlayer;
        SetMovementSpeed(m_moveSpeedEvade);
        encounter.Begin();
    }

    protected virtual void UpdateChase()
    {
        if (!HasTarget)
        {
            SetStateWander();
            return;
        }
        power.Use(true);
        Attack.Chase(m_targetObject!);
    }

    protected internal virtual void OnStartLungeAttack() { }

    public virtual void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (m_damageOnAnimEvents && animEvent.animEvent == AnimControl.AnimEvent.damage) Attack.CheckInflictAttackDamage();
    }

    protected internal virtual void OnDamagedPlayer()
    {
        if (player.healthPower <= 0) LeaveScreenAndDie();
    }

    /// <summary>Pays nobody.</summary>
    protected internal virtual void BiteKillTarget(Edible edible)
    {
        var shakes = m_eater ? edible.m_playerShakesMinPower : 0;
        edible.OnBitten(m_eater, shakes == 0 ? Edible.KillStyle.instakill : Edible.KillStyle.normal,
            new KillAccumulator(edible.position, Clock.Time, isBite: false));
        if (shakes <= 0) return;
        m_eater!.SetShakeTime(shakes * SecondsPerShake);
        m_animControl!.PlayShake();
    }

    public override bool IsEnemyAttacker() => m_playerReaction is PlayerReaction.attack or PlayerReaction.attackFromBehind;

    /// <summary>An attacker that has killed the shark swims out of the picture.</summary>
    public void LeaveScreenAndDie()
    {
        if (!IsEnemyAttacker()) return;
        Enter(State.goOutOftheScreen);
        exit.Choose();
        SetMovementSpeed(LeavingSpeedFactor * m_moveSpeedEvade);
    }

    // What happens to it

    public override bool CanBeBitten() =>
        !m_isBehemothPortalStuned && m_movementControl && !Attack.IsLunging && base.CanBeBitten();

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        SetStateDie();
        if (m_edible && VelkAnalytics.BossOf(m_edible.TypeID) is not VelkAnalytics.Boss.None and var boss) VelkAnalytics.ReportBossKilled(boss);
    }

    protected void SetStateDie()
    {
        m_targetObject = null;
        m_state = State.die;
    }

    public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud)
    {
        if (!showNeedBiggerSharkHud) return;
        var text = player.Boost.m_drills ? "IG_TEXTPULSE_USE_KRAKEN_TENTACLEDRILL" : "IG_TEXTPULSE_PLAYER_FAILED_BITE";
        Signals.Show(Localization.Get(text), Signals.Tone.danger);
    }

    public override void OnStunEscape(Eater? eater) => SetStateEvade(player.Transform, false);

    protected internal override Affliction? Bears(State effect) => suffering.Bears(effect);

    protected internal override void OnAfflicted(State effect)
    {
        m_targetObject = null;
        m_beingChased = false;
        AvoidInShoal(null);
        suffering.Begin(effect);
        if (effect == State.vortexStunned) return;
        m_evadeDisableTimer = 0;
        if (effect != State.stunned) power.Rest();
    }

    protected internal override void UpdateAfflicted(State effect, float time) => suffering.Update(effect, time);

    protected internal override void OnRecovered(State effect)
    {
        SetStateWander();
        if (effect == State.medusaStunned && m_animControl) m_animControl.PlaySwim(0);
    }

    /// <summary>A portal holds it, or lets it go.</summary>
    public override void SetStateBehemothPortalStuned(bool value)
    {
        m_isBehemothPortalStuned = value;
        if (value) m_state = State.none;
        else SetStateWander();
    }
}
