namespace Brinefang;

/// <summary>A power whose box reaches forward from the shark until something of a given name stops it.</summary>
public abstract class DinamicColliderAbility : AbilityControl
{
    const float Beyond = 0.5f;   // units that the look ahead is longer than the box

    public BoxCollider m_collider = null!;

    /// <summary>Names of what stops it, or of the objects that those belong to.</summary>
    public List<string> m_collidableObjects = [];

    readonly List<RayHit> hits = [];
    float m_colliderXLength, m_colliderXCenter, m_targetSizeNormalized;
    bool m_isBaby;

    protected override void OnCreate()
    {
        (m_colliderXLength, m_colliderXCenter) = (m_collider.Size.X, m_collider.Centre.X);
        m_isBaby = GetInParents<BabyShark>(inactiveToo: true) is not null;
    }

    /// <summary>Babies don't give a hidden shark away.</summary>
    public bool AllowedToUseAbility() => !(m_isBaby && GameLogic.ms_player && GameLogic.ms_player.Wounds.IsCloaking);

    /// <summary>To be called every frame while it is on.</summary>
    protected void BoundariesCollisionCheck()
    {
        Physics.RayAll(Transform.Position, Transform.Right, hits, m_collider.Size.X + Beyond, GameLogic.layerBitDefault);
        var reach = 1f;
        foreach (var hit in hits)
            if (Stops(hit.Collider.Object))
                reach = MathF.Min(reach, Math.Clamp(Vector3.Distance(m_collider.Transform.Position, hit.Point) / m_colliderXLength, 0, 1));
        SetTargetSizeNormalized(reach);
    }

    bool Stops(SceneObject hit) => m_collidableObjects.Contains(hit.Name) || m_collidableObjects.Contains(hit.Root.Name);

    /// <summary>The near end stays where it is.</summary>
    public virtual void SetTargetSizeNormalized(float t)
    {
        if (t == m_targetSizeNormalized) return;
        m_targetSizeNormalized = t;
        var length = m_colliderXLength * t / Transform.LocalScale.X;
        m_collider.Size = m_collider.Size with { X = length };
        m_collider.Centre = m_collider.Centre with { X = m_colliderXCenter - (m_colliderXLength - length) / 2 };
    }
}
