namespace Brinefang;

public partial class Player
{
    public void BiteKill() { }

    /// <summary>Every reward of a run comes in here.</summary>
    public void AwardPointsHealthBoostCoinsGemsGrowth(int points, float health, float boost, int coins, int gems, float growth) { }
    public void RequestAlienMouthAttackAnim() { }
    public void RemoteKillGameObject(SceneObject go, KillAccumulator killAccumulator, bool doublePoints, Edible.DeathCause deathCause) { }
    public Edible.DeathCause GetDeathCause() => Edible.DeathCause.Eaten;
    public void PlayRoar() { }
}
