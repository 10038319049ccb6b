namespace Brinefang;

/// <summary>On a spawner of containers: each of them holds either coins, or gems, or health.</summary>
public abstract class ContainerSpawnerData : Component
{
    public int m_points;
    public int m_coins = 50;
    public int m_gems;
    public int m_health;

    /// <summary>A draw from 0 to 1 below the first gives coins, below the second gems, else health.</summary>
    public float m_coinsFactor = 0.33f;
    public float m_gemsFactor = 0.66f;

    public void GetReward(out int coins, out int gems, out int health)
    {
        var draw = Rng.Value;
        var kind = draw < m_coinsFactor ? 0 : draw < m_gemsFactor ? 1 : 2;
        (coins, gems, health) = (kind == 0 ? m_coins : 0, kind == 1 ? m_gems : 0, kind == 2 ? m_health : 0);
    }
}

public class CrateSpawnerData : ContainerSpawnerData;

public class BottleSpawnerData : ContainerSpawnerData;
