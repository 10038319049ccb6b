namespace Brinefang;

public partial class Player
{
    public bool isDead => deathState != DeathState.alive;
    public void ComeBackToLife(bool fromVideoAd) { }
}
