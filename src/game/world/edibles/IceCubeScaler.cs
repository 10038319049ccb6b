/*
 * Sizes and moves the ice around a frozen object. SetEncapsulatedObj has to come first: it frosts
 * the object's skins and measures its mesh, and OnUpdate then follows the object while the scale
 * grows. Once grown, the ice becomes a child of the object and further updates do nothing. Without
 * an object the ice destroys itself at its next update.
 */
namespace Brinefang;

/// <summary>Grows the ice around a frozen thing until it fits, and then sticks to it.</summary>
public class IceCubeScaler : Component
{
    static readonly Vector3 StartScale = new(0.01f);

    public float m_duration = 0.3f;   // seconds
    public Vector3 m_positionOffset;
    public Vector3 m_maxScale = Vector3.One;

    SceneObject? m_encapsulatedObj;
    Vector3 m_targetScale = Vector3.One, middle;   // of the frozen thing, seen from its pivot
    float m_timer;
    bool m_attached;

    public void SetEncapsulatedObj(SceneObject gameObj)
    {
        m_encapsulatedObj = gameObj;
        Frost(1);
        // With no renderer or no mesh to measure, the ice still grows, to scale 1 around the
        // pivot.
        if (Get<Renderer>() is var ice && !ice || gameObj.GetInChildren<MeshRenderer>() is not { Mesh: { } mesh } model) return;
        // Undoes the object's position and rotation, so the box is measured along its own axes and
        // a tilted object gets no oversized ice.
        var upright = Matrix4x4.CreateTranslation(-gameObj.Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(gameObj.Transform.Rotation));
        var body = mesh.Bounds.Transformed(model.Transform.Matrix * upright);
        middle = body.Centre;
        // Extents of 2 in ice of 4 give 0.5, which the random factor turns into 0.325 to 0.4.
        m_targetScale = Vector3.Clamp(body.Extents / ice.Bounds.Extents, StartScale, m_maxScale) * Rng.Range(0.65f, 0.8f);
        Enclose(gameObj.Transform);
    }

    void Enclose(Transform frozen) => Transform.SetPose(frozen.Position + Vector3.Transform(middle, frozen.Rotation), frozen.Rotation);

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

        Enclose(m_encapsulatedObj.Transform);
        if (m_timer <= m_duration)
        {
            m_timer += Clock.Delta;
            Transform.LocalScale = Vector3.Lerp(StartScale, m_targetScale, MathF.Min(m_timer / m_duration, 1));
            return;
        }
        m_attached = true;
        Object.SetParent(m_encapsulatedObj);
        // Added after the parenting, so the offset counts in the object's space; m_attached lets
        // this happen only once.
        Transform.LocalPosition += m_positionOffset;
    }
}
