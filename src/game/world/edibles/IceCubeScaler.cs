namespace Brinefang;

/// <summary>Grows the ice around a frozen thing until it fits, and then sticks to it.</summary>
public class IceCubeScaler : Component
{
    static readonly Vector3 StartScale = new(0.01f);

    public float m_duration = 0.3f;   // seconds
    public Vector3 m_positionOffset;
    public Vector3 m_maxScale = Vector3.One;

    SceneObject? m_encapsulatedObj;
    Vector3 m_targetScale = Vector3.One;
    float m_timer;
    bool m_attached;

    public void SetEncapsulatedObj(SceneObject gameObj)
    {
        m_encapsulatedObj = gameObj;
        Frost(1);
        Transform.Rotation = gameObj.Transform.Rotation;
        if (Get<Renderer>() is var ice && !ice || gameObj.GetInChildren<MeshRenderer>() is var model && !model) return;
        var fitting = Vector3.Clamp(model.Bounds.Extents / ice.Bounds.Extents, StartScale, m_maxScale);
        m_targetScale = fitting * Rng.Range(0.65f, 0.8f);
    }

    protected override void OnDestroy() => Frost(0);

    /// <summary>Crystals on the skin of what sits in the ice.</summary>
    void Frost(float amount)
    {
        if (!m_encapsulatedObj) return;
        foreach (var skin in m_encapsulatedObj.GetAllInChildren<MeshRenderer>())
        {
            skin.pose.frost = amount;
            if (skin.GetInParents<Animation>() is var clips && clips) clips.added = clips.added with { frost = amount };
        }
    }

    protected override void OnUpdate()
    {
        if (m_attached) return;
        if (!m_encapsulatedObj) { Destroy(Object); return; }

        if (m_timer <= m_duration)
        {
            m_timer += Clock.Delta;
            Transform.LocalScale = Vector3.Lerp(StartScale, m_targetScale, MathF.Min(m_timer / m_duration, 1));
            Transform.Position = m_encapsulatedObj.Transform.Position;
            return;
        }
        m_attached = true;
        Object.SetParent(m_encapsulatedObj);
        Transform.LocalPosition = m_positionOffset;
    }
}
