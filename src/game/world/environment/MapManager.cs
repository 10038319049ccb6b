namespace Brinefang;

/// <summary>The map in a run.</summary>
[Pending("there is no map")]
public class MapManager
{
    public bool m_isMapOpened => false;
    public bool CanShowMap() => false;
    public void OnButtonMapClicked() { }
}
