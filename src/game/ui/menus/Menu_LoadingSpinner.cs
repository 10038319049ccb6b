namespace Brinefang;

/// <summary>The menu that only says: wait.</summary>
public class Menu_LoadingSpinner : UIMenu
{
    const float DegreesPerFrame = -7.5f;

    public Vector3 axis = Vector3.UnitZ;

    protected override void OnUpdate() => Transform.Rotate(axis, DegreesPerFrame);
}
