namespace Brinefang;

/// <summary>An invader: a shark like the player's own, that takes several bites and attacks in its own manner.</summary>
public sealed class AIEnemyPlayers : AIGenericFish
{
    /// <summary>In sizes of the player's shark; the screen is six wide.</summary>
    const float MeetsAt = 2.3f;

    public SharkType m_sharkType = SharkType.reef;

    /// <summary>Cosine of the cone in which the player's shark sees who comes from behind.</summary>
    public float m_playerRangeDetection = 0.70710677f;
    public float m_maxHealthPoint = 100;

    /// <summary>Seconds between two bites that count.</summary>
    public float m_attackedCooldown = 1;
    public float m_damageReceivedMultiplier = 1;

    [NotAuthored] public SharkInvaderSpawner? m_superSharkSpawner;

    float m_timeElapsed;
    bool hasMet;

    public float m_currentHealthPoint { get; private set; }

    public event Action? OnDamageTaken;

    protected override void OnStart()
    {
        base.OnStart();
        m_currentHealthPoint = m_maxHealthPoint;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (App.paused) return;
        m_timeElapsed += Clock.Delta;
        if (m_state != State.goOutOftheScreen && player.healthPower <= 0) LeaveScreenAndDie();
    }

    // What it does about the player

    /// <summary>It comes to where nobody can miss it, and stays around there.</summary>
    protected override void UpdateWander()
    {
        if (hasMet || !m_superSharkSpawner)
        {
            base.UpdateWander();
            return;
        }
        SetMovementSpeed(m_moveSpeedEvade);
        MoveTowardsPoint(player.position, false, false);
        if (!CameraView.screenWorldBoundsFast.Contains(Transform.Position)) return;
        CheckEvadeOrAttack();
        if (m_state == State.wander && Vector3.Distance(Transform.Position, player.position) > MeetsAt * App.ms_sharkStats.Current.sharkSize) return;
        hasMet = true;
        Home.Settle();
        if (m_state == State.wander) SetMovementSpeed(Home.m_wanderSpeed);
    }

    protected override void CheckEvadeOrAttack()
    {
        if (!CanReact()) return;
        var (from, avoids) = (Attack.Point, m_playerReaction == PlayerReaction.avoid);
        if (Vector3.Distance(from, player.position) > (avoids ? m_seeAttackerDistance : m_seeVictimDistance)) return;
        if (!avoids && (m_playerReaction == PlayerReaction.ignore || !player.Wounds.CanBeAttacked())) return;
        // One that attacks from behind has to be unseen for that
        var isSeen = m_playerReaction == PlayerReaction.attackFromBehind &&
            VelkUtilities.isFacing(player.position, from, player.Transform.Right, m_playerRangeDetection);
        var faces = VelkUtilities.isFacing(from, player.position, Transform.Right, isSeen ? m_playerRangeDetection : Attack.m_minAttackDot);
        if (!faces || !Physics.Sees(from, player.position, GameLogic.layerBitDefault)) return;
        if (avoids || isSeen) SetStateEvade(player.Transform, isSeen);
        else SetStateChase(player.Transform, true);
    }

    /// <summary>After a bite it rests for a moment: time to answer, or to get away.</summary>
    protected internal override void OnDamagedPlayer()
    {
        base.OnDamagedPlayer();
        if (player.healthPower <= 0) SharkInvadersManager.Instance.OnGamePlay_SuperSharkWins(m_superSharkSpawner);
        else if (m_state == State.chase) SetStateWander();
    }

    /// <summary>No bump stops a hunter.</summary>
    public override void OnCollReactBounce()
    {
        if (m_playerReaction != PlayerReaction.attack) base.OnCollReactBounce();
    }

    // What the player does to it

    /// <summary>Inside a portal it is lost. It counts as beaten whatever kills it in the player's name.</summary>
    internal override bool WithstandsBite()
    {
        if (!Get<SpiralMovement>())
        {
            TakeDamage();
            if (!IsDead()) return true;
        }
        SharkInvadersManager.Instance.OnGamePlay_SuperSharkLose(m_superSharkSpawner);
        return false;
    }

    public void TakeDamage()
    {
        if (m_timeElapsed < m_attackedCooldown) return;
        m_timeElapsed = 0;
        m_currentHealthPoint -= player.Bite.SharkDamage * m_damageReceivedMultiplier;
        OnDamageTaken?.Invoke();
        // A hunter turns on who bites it
        if (m_playerReaction == PlayerReaction.attack && m_evadeDisableTimer <= 0 && !IsDead()) SetStateChase(player.Transform, true);
        else if (m_state == State.vortexStunned) SetStateWander();
    }

    public bool IsDead() => m_currentHealthPoint <= 0;

    public void Kill(Eater? eater, KillAccumulator killAccumulator, Edible.DeathCause cause)
    {
        m_currentHealthPoint = 0;
        OnDamageTaken?.Invoke();
        if (!m_edible) return;
        m_edible.CauseOfDeath = cause;
        m_edible.OnBitten(eater, Edible.KillStyle.instagibs, killAccumulator);
    }
}
