namespace Brinefang;

/// <summary>A baby shark's bag: for every few kills of its owner it throws a gift ahead of the player's shark.</summary>
public sealed class GrinchBag : Component
{
    const float Flight = 1, FirstScale = 0.05f;   // seconds, share of its size

    public SceneObject m_giftPrefab = null!;
    public Transform m_giftSpawnPoint = null!;
    public int m_maxEnemiesEatenToShotGift = 10;

    /// <summary>How far ahead it lands.</summary>
    public float m_distanceToShotGift = 15;

    /// <summary>Swells before the throw.</summary>
    public TweenAnimation? m_anim;

    int m_enemiesEaten;

    protected override void OnCreate()
    {
        if (GetInParents<BabyShark>() is { } baby) baby.Killed += OnEnemyBitten;
    }

    public void OnEnemyBitten()
    {
        if (++m_enemiesEaten < m_maxEnemiesEatenToShotGift) return;
        m_enemiesEaten = 0;
        if (m_anim) m_anim.Play();
        else ShotGift();
    }

    public void ShotGift()
    {
        var shark = GameLogic.ms_player;
        if (!shark) return;
        var gift = App.ms_spawnerManager.Spawn(m_giftPrefab, null, m_giftSpawnPoint.Position with { Z = 0 }, Quaternion.Identity);
        Run(Fly(gift.Transform, (shark.position + shark.Transform.Right * m_distanceToShotGift) with { Z = 0 }));
    }

    static System.Collections.IEnumerator Fly(Transform gift, Vector3 goal)
    {
        var (from, size) = (gift.Position, gift.LocalScale);
        for (var time = 0f; gift && time < Flight; time += Clock.Delta)
        {
            gift.Position = Vector3.Lerp(from, goal, time / Flight);
            gift.LocalScale = size * Maths.Lerp(FirstScale, 1, time / Flight);
            yield return null;
        }
        if (gift) (gift.Position, gift.LocalScale) = (goal, size);
    }
}
