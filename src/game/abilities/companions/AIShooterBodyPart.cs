using System.Collections;

namespace Brinefang;

/// <summary>A horn or sting that its owner fires at what is before it, and that grows again.</summary>
public sealed class AIShooterBodyPart : Component
{
    public SceneObject m_projectilePrefab = null!;

    /// <summary>What is seen of it on the body.</summary>
    public Transform m_projectileParentTransform = null!;

    public float m_shotSpeed = 40;
    public float m_cooldownTime = 0.25f;   // seconds to grow
    public float m_findDistance = 15;
    public float m_animShotTime;           // seconds from the beginning of the clip to the shot

    /// <summary>Cosine of the widest angle to either side.</summary>
    public float m_angleFacing;

    readonly PreySearch search = new();
    Func<Edible, bool> isTarget = null!;
    AnimControl? m_animControl;
    Body? m_rigidBody;
    Vector3 size;
    float m_currentCooldownTime;
    bool aims;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        (m_animControl, m_rigidBody) = (GetInParents<AnimControl>(), GetInParents<Body>());
        size = m_projectileParentTransform.LocalScale;
        m_currentCooldownTime = m_cooldownTime;
        isTarget = IsTarget;
        if (!Shark) Enabled = false;   // on show in a menu
    }

    protected override void OnUpdate()
    {
        if (App.paused || aims || !Shark) return;
        if (m_currentCooldownTime < m_cooldownTime)
        {
            m_currentCooldownTime += Clock.Delta;
            m_projectileParentTransform.LocalScale = size * Math.Clamp(m_currentCooldownTime / m_cooldownTime, 0.01f, 1);
        }
        else if (!Shark.isDead && search.Nearest(Transform.Position, m_findDistance, isTarget) is { } prey) Run(ShootAt(prey));
    }

    bool IsTarget(Edible edible) =>
        edible.CanBeBitten() && (!edible.useMinSharkType || App.ms_sharkStats.Current.currentGameplaySharkType >= edible.m_minSharkType) &&
        Vector3.Dot(Util.NormalizedXY(edible.position - Transform.Position), Transform.Right) >= m_angleFacing;

    IEnumerator ShootAt(Edible prey)
    {
        aims = true;
        if (m_animControl) m_animControl.PlayShoot();
        yield return Wait.Seconds(m_animShotTime);
        aims = false;
        if (prey && !Shark.Wounds.IsCloaking) Shoot(prey);
        if (m_animControl) m_animControl.PlaySwim(0);
    }

    void Shoot(Edible prey)
    {
        var speed = Transform.Right * m_shotSpeed + (m_rigidBody ? m_rigidBody.Velocity : Vector3.Zero);
        Shot.Fire(m_projectilePrefab, m_projectileParentTransform.Position, prey.Object, speed, damage: 0);
        m_currentCooldownTime = 0;
    }
}
