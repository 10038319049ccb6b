namespace Brinefang;

/// <summary>Grows the ice around a frozen thing until it fits.</summary>
public partial class IceCubeScaler : Component
{
    public Vector3 m_positionOffset;

    public void SetEncapsulatedObj(SceneObject gameObj) { }
}
