/*
 * Swaps nearby enemies of the chosen kind for companions until the squad is full. Each update
 * clears out lost companions, searches around the shark, and either recruits or, with a full squad
 * and m_doFishesPassives, makes fish ignore it. AbyssalChangeSkin switches its object on and off
 * with the depth.
 */
namespace Brinefang;

/// <summary>Enemies of one kind that come near join the shark: small ones of its own swim on in their place.</summary>
public sealed class EnemyRecruitment : SharkPart
{
    const float Reach = 30;

    static readonly SoundPlayer.SoundEffect[] Greetings =
        [SoundPlayer.SoundEffect.sfx_abyssharkEvolved_pet_01,
            SoundPlayer.SoundEffect.sfx_abyssharkEvolved_pet_02, SoundPlayer.SoundEffect.sfx_abyssharkEvolved_pet_03];

    public TypeAttributes.TypeID m_enemyToRecruit;
    public int m_maxBabyEnemiesCount = 3;
    public BabyShark m_enemyPrefab = null!;

    /// <summary>A full squad is respected: fish around it ignore the shark.</summary>
    public bool m_doFishesPassives;

    readonly List<BabyShark> m_babies = [];
    readonly List<Collider> found = [];

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead) return;
        // Destroyed companions test as false. Removing them first frees their places in this very
        // frame.
        m_babies.RemoveAll(static one => !one);
        if (m_babies.Count == m_maxBabyEnemiesCount && !m_doFishesPassives) return;
        Physics.OverlapSphere(Shark.position, Reach, found, GameLogic.layerBitFish);
        foreach (var collider in found)
        {
            // Counted again for each collider, as the squad may fill up on the way: with two of
            // three places taken, the first candidate joins and the second is treated as fish
            // around a full squad.
            if (m_babies.Count < m_maxBabyEnemiesCount)
            {
                if (collider.Object.Get<Edible>() is { isDying: false } enemy && enemy.TypeID == m_enemyToRecruit) Recruit(enemy);
            }
            else if (m_doFishesPassives && collider.Object.Get<AIGenericFish>() is { } fish) fish.m_playerReaction = AIGenericFish.PlayerReaction.ignore;
        }
    }

    void Recruit(Edible enemy)
    {
        m_babies.Add(m_enemyPrefab.Instantiate(position: enemy.position, rotation: enemy.Transform.Rotation));
        Signals.PlayAt(enemy.position, Greetings[Rng.Range(0, Greetings.Length)]);
        FloatingText.Shout(Localization.Get("IG_TEXTPULSE_ABYSSAURUS_SQUAD"), enemy.position);
        // Comes last, because the companion, the sound and the text take their place from the
        // enemy.
        App.ms_spawnerManager.KillObject(enemy.Object, onlyCulled: false);
    }
}
