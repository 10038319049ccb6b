namespace Brinefang;

/// <summary>An invader: a shark like the player's own.</summary>
[Pending("invaders only swim")]
public class AIEnemyPlayers : AIGenericFish
{
    public void Kill(Eater? eater, KillAccumulator killAccumulator)
    {
        if (m_edible) m_edible.OnBitten(eater, Edible.KillStyle.instagibs, killAccumulator);
    }
}
