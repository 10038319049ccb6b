namespace Brinefang;

/// <summary>How invaders of one character differ from their template.</summary>
public sealed class AIDataOverrider : Asset
{
    public SharkInvadersManager.AI m_AIType = SharkInvadersManager.AI.None;

    // Factors
    public float m_seeAttackerDistance = 1, m_seeVictimDistance = 1;
    public float m_enemyAttackOrEvadeSpeed = 1;
    public float m_playerAttackDamage = 1;

    // These take the place of its own values
    public float m_enemyAttackOrEvadeDuration = 4, m_enemyAtatckOrEvadeCooldown = 3;   // seconds
    public float m_damageReceivedMultiplier = 1;
    public int m_attackAngleToTarget = 90;

    /// <summary>Before its first frame.</summary>
    public void ApplyTo(AIEnemyPlayers invader)
    {
        invader.m_seeAttackerDistance *= m_seeAttackerDistance;
        invader.m_seeVictimDistance *= m_seeVictimDistance;
        invader.m_moveSpeedEvade *= m_enemyAttackOrEvadeSpeed;
        invader.m_playerAttackDamage *= m_playerAttackDamage;
        (invader.m_evadeTimeout, invader.m_evadeLockTime) = (m_enemyAttackOrEvadeDuration, m_enemyAtatckOrEvadeCooldown);
        (invader.m_damageReceivedMultiplier, invader.m_attackAngleToTarget) = (m_damageReceivedMultiplier, m_attackAngleToTarget);
    }
}
