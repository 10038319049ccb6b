/*
 * Swaps fish for pots of gold during a rush and back after it. OnUpdate calls Switch when the rush
 * begins or ends, and while it lasts FindFishesToConvert rolls for each new fish nearby. Convert
 * hides the fish and puts a pot in its place; the pair stays in m_convertedFishes until the pot is
 * eaten, which kills the fish as well, or the rush ends, which brings the fish back.
 */
namespace Brinefang;

/// <summary>While the gold rush lasts, fish near the shark turn into pots of gold. Those that nobody eats turn back.</summary>
public sealed class GreenAura : Component
{
    /// <summary>In lengths of the shark.</summary>
    public float m_radiusMultiplier = 2;

    /// <summary>In 100; a fish gets one chance only.</summary>
    public float m_convertChance = 50;
    public SceneObject m_goldPotPrefab = null!;

    /// <summary>Shown as long as it works.</summary>
    public SceneObject? m_auraVfx;
    public TypeAttributes.Species[] m_speciesToConvert = [TypeAttributes.Species.fish];

    readonly Dictionary<SceneObject, SceneObject> m_convertedFishes = [];   // by their pots
    readonly HashSet<SceneObject> m_checkedFish = [];
    readonly List<Collider> found = [];
    bool m_convertEnabled;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart() => Switch(false);

    protected override void OnUpdate()
    {
        if (App.paused || !Shark) return;
        var isRush = Shark.GoldRush.IsGoldRush;
        if (isRush != m_convertEnabled) Switch(isRush);
        if (isRush) FindFishesToConvert();
    }

    void Switch(bool on)
    {
        m_convertEnabled = on;
        if (m_auraVfx) m_auraVfx.SetActive(on);
        if (!on) ConvertGoldPotsToFishes();
    }

    void FindFishesToConvert()
    {
        Physics.OverlapSphere(Shark.position, m_radiusMultiplier * App.ms_sharkStats.Current.sharkSize, found, GameLogic.layerBitFish, triggers: false);
        foreach (var collider in found)
        {
            var fish = collider.Object;
            // Add returns false for a fish that has had its chance. Without this set a fish would
            // be rolled for on each update and sooner or later turn.
            if (fish.Get<TypeAttributes>() is not { } kind || !Array.Exists(m_speciesToConvert, kind.OwnsToSpecie) || !m_checkedFish.Add(fish)) continue;
            if (fish.Get<Edible>() is { isDying: false } && Rng.Range(0, 100) < m_convertChance) Convert(fish);
        }
    }

    void Convert(SceneObject fish)
    {
        var pot = App.ms_spawnerManager.Spawn(m_goldPotPrefab, null, fish.Transform.Position with { Z = 0 }, Quaternion.Identity);
        pot.Get<Edible>()!.OnEdibleKilled += ObjectDestroyed;
        m_convertedFishes.Add(pot, fish);
        // Hidden, not killed, so that it can come back.
        fish.SetActive(false);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.bubbleExplosion, pot.Transform.Position, 0.5f);
    }

    /// <summary>A pot was eaten, and its fish with it.</summary>
    void ObjectDestroyed(SceneObject pot)
    {
        if (m_convertedFishes.Remove(pot, out var fish) && fish) App.ms_spawnerManager.KillObject(fish, onlyCulled: false);
    }

    void ConvertGoldPotsToFishes()
    {
        foreach (var (pot, fish) in m_convertedFishes)
        {
            if (fish)
            {
                fish.SetActive(true);
                // Gives a fish that came back another chance in the next rush; one that lost its
                // roll stays in the set.
                m_checkedFish.Remove(fish);
            }
            if (pot) App.ms_spawnerManager.KillObject(pot, onlyCulled: false);
        }
        m_convertedFishes.Clear();
    }
}
