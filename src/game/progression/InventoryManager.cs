namespace Brinefang;

[Pending("nothing is owned")]
public class InventoryManager
{
    public void Init() { }

    /// <summary>Collects what the current shark wears in the coming run.</summary>
    public void PrepareAccessoryRefsForNewGame() { }
    public static bool HasBoughtItem(string itemName) => false;
    public bool IsEnabled(string name) => false;
    public bool IsEquipped(string name) => false;

    /// <summary>Templates of the baby sharks that come along in this run, without the first one.</summary>
    public List<SceneObject> m_inGameBabySharksRefs { get; } = [];
}
