namespace Brinefang;

// What a designer sets on each template.
public partial class AIGenericFish
{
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
}
