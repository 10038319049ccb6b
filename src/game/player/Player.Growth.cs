namespace Brinefang;

public partial class Player
{
    public void OnLevelUp(int level) { }

    /// <summary>Points scored until the unlocking don't fill the gold-rush meter.</summary>
    public void LockGoldRushPoints() { }
    public void UnlockGoldRushPoints() { }
}
