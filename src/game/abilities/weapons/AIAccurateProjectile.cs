namespace Brinefang;

/// <summary>Flies straight to a thing or a point and arrives there when it should, whatever is in its way.</summary>
public class AIAccurateProjectile : Projectile
{
    public delegate void ShowTextDelegate(Vector3 textPosition);

    public float m_projectileSpeed = 20;

    SceneObject? m_target;
    Vector3 m_origin, m_targetPos;
    float m_timeToArrive, m_timeIncrement, m_currentSticktime;
    bool m_hasGoal;

    /// <summary>Called once, at its first kill.</summary>
    public ShowTextDelegate? OnShowText { get; set; }

    public void Init(Vector3 origin, SceneObject target, float damage, bool spawnedByPlayer)
    {
        m_target = target;
        Start(origin, target.Transform.Position, damage, spawnedByPlayer);
    }

    /// <summary>The point is taken into the play plane.</summary>
    public void Init(Vector3 origin, Vector3 targetPos, float damage, bool spawnedByPlayer) =>
        Start(origin, targetPos with { Z = 0 }, damage, spawnedByPlayer);

    void Start(Vector3 origin, Vector3 goal, float damage, bool spawnedByPlayer)
    {
        base.Init(Vector3.Zero, damage, spawnedByPlayer);
        (m_origin, m_targetPos, m_hasGoal) = (origin, goal, true);
        m_timeToArrive = Vector3.Distance(origin, goal) / m_projectileSpeed;
    }

    protected override void OnPhysicsStep()
    {
        if (!m_initialized) return;
        StepLife();
        if (m_isMoving && m_hasGoal) Fly();
        if (!m_isMoving || !m_hasGoal) Rest();
    }

    /// <summary>One whose target is gone goes on to where that was last.</summary>
    void Fly()
    {
        m_timeIncrement += Clock.Delta;
        if (m_target) m_targetPos = m_target.Transform.Position;
        var share = m_timeToArrive > 0 ? Math.Clamp(m_timeIncrement / m_timeToArrive, 0, 1) : 1;
        Transform.Position = Vector3.Lerp(m_origin, m_targetPos, share);
        if (m_timeIncrement > m_timeToArrive) m_isMoving = false;
    }

    void Rest()
    {
        var sticks = m_stunTime > 0 && m_reaction is (Reaction.stick or Reaction.stickAndStun);
        if (sticks && (m_currentSticktime += Clock.Delta) < m_stunTime) return;
        if (m_reaction == Reaction.explode) Explode();
        else DestroyProjectile();
    }

    public override void ShowText(Vector3 textPosition)
    {
        OnShowText?.Invoke(textPosition);
        OnShowText = null;
    }
}
