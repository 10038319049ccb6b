namespace Brinefang;

[Pending("nothing is owned")]
public partial class InventoryManager
{
    public void Init() { }

    /// <summary>Collects what the current shark wears in the coming run.</summary>
    public void PrepareAccessoryRefsForNewGame() { }
    public bool IsEnabled(string name) => false;
}
