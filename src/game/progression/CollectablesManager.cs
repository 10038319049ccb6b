namespace Brinefang;

/// <summary>Hunts for things that are hidden in the sea for some days.</summary>
[Pending("there are no hunts")]
public class CollectablesManager
{
    public void Initialize() { }
    public void OnGamePlayStart() { }
    public bool IsCollectableActive(string name) => false;
    public bool IsCollectableItemReadyToBeSpawned(string collectableName, string collectableItemSku) => false;
    public void OnCollectableCollected(TypeAttributes.TypeID id) { }
}
