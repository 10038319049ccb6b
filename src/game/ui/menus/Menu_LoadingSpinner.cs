namespace Brinefang;

/// <summary>The menu that only says: wait.</summary>
public class Menu_LoadingSpinner : UIMenu
{
    const float DegreesPerFrame = -7.5f;

    public Vector3 axis = Vector3.UnitZ;

    /// <summary>What turns; the picture around it stays as it is.</summary>
    public SceneObject m_ring = null!;

    protected override void OnUpdate() => m_ring.Transform.Rotate(axis, DegreesPerFrame);
}
