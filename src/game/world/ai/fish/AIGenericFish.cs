namespace Brinefang;

/// <summary>
/// Most of what swims: wanders around its home or in its shoal, flees from what is bigger, hunts what is smaller, and
/// reacts to the player's shark as its template says.
/// </summary>
public partial class AIGenericFish : AI, IAnimEventReceiver
{
    protected Body? m_rigidbody;
    protected AnimControl? m_animControl;
    protected MovementControl? m_movementControl;
    protected ShoalObject? m_shoalObject;
    protected Eater? m_eater;
    protected Edible? m_edible;

    protected Vector3 m_homePos;
    protected float m_wanderPhaseX, m_wanderPhaseY;   // radians
    protected float m_wanderSpeed;

    /// <summary>Seconds until it may chase or flee again.</summary>
    protected float m_evadeDisableTimer;

    protected Transform? m_targetObject;
    protected bool m_targetIsPlayer;
    protected bool m_beingChased;

    /// <summary>Keeps this far from the shark that it attacks.</summary>
    protected float m_attackClampDistance;
    protected float m_minAttackDot;
    protected Transform? m_damagePoint;

    /// <summary>It swims behind the play plane.</summary>
    protected bool m_isBG;

    Animation? m_alienMouthAnim;
    bool m_isEnemyAbysshark;

    /// <summary>This abyss shark has chased the player's once.</summary>
    bool m_isAnEncounter;

    protected static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        FindParts();
        m_homePos = Transform.Position;
        m_wanderPhaseX = Util.RandAngleRadians();
        m_wanderPhaseY = Util.RandAngleRadians();
        m_wanderSpeed = Util.RandRange(m_moveSpeedMin, m_moveSpeedMax);
        m_minAttackDot = MathF.Cos(m_attackAngleToTarget * Maths.Radians);
        RefreshAttackClampDistance();
        Spawner.CheckOverrideAttackDamage(Object, ref m_playerAttackDamage);
        Spawner.CheckOverrideSeeAttackerDistance(Object, ref m_seeAttackerDistance);
        Spawner.CheckOverrideWanderRangeX(Object, ref m_wanderRangeX);
        SetStateWander();
        if (m_homePos.Z > 1) BecomeBackground();
        if (AreaTransitionManager.InHyperspace)
        {
            if (m_movementControl) m_movementControl.Enabled = false;
            Enabled = false;
        }
    }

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
            case State.goOutOftheScreen: UpdateGoOutOfScreen(); break;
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
        if (m_movementControl) m_movementControl.VeryCloseDist = m_veryCloseDisntance;
        if (m_eater) GiveMouth(m_eater);
        if (m_isEnemyAlienShark) HangAlienMouth();
        if (m_damagePointName.Length > 0) m_damagePoint = Util.FindSubObjectTransform(this, m_damagePointName);
        m_isEnemyAbysshark = Get<TypeAttributes>() is { } attributes && attributes.ID == TypeAttributes.TypeID.enemySharkAbysshark;
    }

    void GiveMouth(Eater eater)
    {
        var mouth = Util.FindSubObjectTransform(this, "MouthPoint");
        var swallow = Object.Child("SwallowPoint");
        eater.Init(mouth, swallow ? swallow.Transform : null, mouth, emitsBlood: false, isPlayer: false, null, null);
    }

    void HangAlienMouth()
    {
        var mouth = Object.Find("alien-shark-mouth");
        if (!mouth) return;
        mouth.SetParent(Object.Find("CATRigHub002Bone002"));
        m_alienMouthAnim = mouth.Get<Animation>();
    }

    /// <summary>Far fish fade into the water, and are larger than they look.</summary>
    void BecomeBackground()
    {
        m_isBG = true;
        var renderer = GetInChildren<MeshRenderer>();
        if (renderer && GameCamera.BackgroundFishMaterial is { } material) renderer.SharedMaterial = material;
        Transform.LocalScale = new Vector3(1.5f);
    }

    protected void SetMovementSpeed(float speed)
    {
        if (m_movementControl) m_movementControl.movementSpeed = speed;
    }

    protected void MoveTowardsPoint(Vector3 desiredPos, bool snapVelocity, bool reverse)
    {
        if (!m_disableMovement && m_movementControl) m_movementControl.MoveTowardsPoint(desiredPos, snapVelocity, reverse);
    }

    void AvoidInShoal(Transform? threat)
    {
        if (m_shoalObject) m_shoalObject.avoidObject = threat;
    }

    void RefreshAttackClampDistance() => m_attackClampDistance = App.ms_sharkStats.Current.sharkSize * m_attackClampDistanceFraction;
}
