namespace Brinefang;

[Pending("there are no hunts")]
public partial class CollectablesManager
{
    public bool IsCollectableActive(string collectableName) => false;
    public bool IsCollectableItemReadyToBeSpawned(string collectableName, string collectableItemSku) => false;
    public void OnCollectableCollected(TypeAttributes.TypeID id) { }
}
