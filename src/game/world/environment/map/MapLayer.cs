namespace Brinefang;

/// <summary>A part of the map that only those see who have bought it.</summary>
public sealed class MapLayer : Component
{
    /// <summary>Of the shop.</summary>
    public string m_item = "";

    protected override void OnCreate()
    {
        if (!MapManager.HasBoughtMapItem(m_item)) Object.SetActive(false);
    }
}
