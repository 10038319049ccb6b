namespace Brinefang;

public class TreasureChest : Component
{
    /// <summary>Opens the chest of the present sea when a daily reward is due.</summary>
    [Pending("there is no chest yet")] public static void TryOpenChest() { }
}
