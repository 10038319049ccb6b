namespace Brinefang;

/// <summary>On a spawner: its thing belongs to a hunt, which says when it may appear.</summary>
public class CollectableItemToSpawn : Component
{
    public string collectableName = "";
    public string collectableItemSku = "";
}
