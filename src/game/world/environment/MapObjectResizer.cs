namespace Brinefang;

/// <summary>Keeps a marker readable at every scale of the map.</summary>
[Pending("there is no map")]
public class MapObjectResizer : Component
{
    public Vector3 m_scaleMaxOrtho = Vector3.One;
    public Vector3 m_scaleMinOrtho = Vector3.One;
}
