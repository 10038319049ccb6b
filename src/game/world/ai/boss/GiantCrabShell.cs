/*
 * Tracks a giant crab's health as a share of 1 and settles what follows its death. Recall takes
 * over the health kept in the spawner's data, and Lose writes each loss back there, so that a crab
 * spawned again is as wounded as before. DamageBy only works out a bite; its result is meant for
 * Lose, and neither of them starts Burst, which throws the pieces, pays the player and removes the
 * crab. Without spawner data the crab still works, but nothing is remembered.
 */
namespace Brinefang;

/// <summary>The health of a giant crab, which its spawner keeps while nobody is near, and what its end brings.</summary>
public sealed class GiantCrabShell : Component
{
    /// <summary>Slowest and fastest piece, and how fast they turn at most, in degrees a second.</summary>
    const float SlowestPiece = 5, FastestPiece = 15, PieceTurns = 150;

    public int m_pointsForKilling = 4000, m_coinsForKilling = 100, m_gemsForKilling;
    public float m_healthForKilling = 250, m_growthForKilling = 0.02f, m_chanceOfGems = 1;

    /// <summary>Share of its health that the weakest and the strongest bite take.</summary>
    public float m_damageFromPlayerMin = 0.2f, m_damageFromPlayerMax = 0.34f;
    public float m_megalodonDamageMultiplier = 2, m_mobyDamageMultipliers = 4;

    /// <summary>The pieces into which it bursts.</summary>
    public SceneObject? m_corpsePrefab;

    GiantCrabSpawnerData? m_spawnerData;

    /// <summary>From 1 down to 0.</summary>
    public float m_health { get; private set; } = 1;

    /// <summary>One more bite will do.</summary>
    public bool m_downToLastHit { get; private set; }

    /// <summary>How brightly the last hit still shows.</summary>
    [NotAuthored] public float m_damageFlashAlpha;

    static Player player => GameLogic.ms_player;

    /// <summary>Takes over from the spawner how it was left.</summary>
    internal void Recall()
    {
        var link = Get<SpawnedObject>();
        // The var pattern matches even null, so it only names the spawner for the test behind it.
        if (!link || link.spawner is var spawner && !spawner) return;
        m_spawnerData = spawner.Get<GiantCrabSpawnerData>();
        if (m_spawnerData) m_health = m_spawnerData.health;
    }

    internal void LieWhereItFell()
    {
        // The stored position is the world's origin until NoteWhereItFell has run, so that has to
        // come first.
        if (m_spawnerData) Transform.SetPose(m_spawnerData.deathPos, m_spawnerData.deathRot);
    }

    internal void NoteWhereItFell()
    {
        if (m_spawnerData) (m_spawnerData.deathPos, m_spawnerData.deathRot) = (Transform.Position, Transform.Rotation);
    }

    internal static void CallForBite() => Signals.Show(Localization.Get("IG_TEXTPULSE_ATTACK_WEAK"), style: ScreenMessage.EPresetStyle.InfoBlink);

    internal float DamageBy(Player shark)
    {
        var damage = Maths.Lerp(m_damageFromPlayerMin, m_damageFromPlayerMax, shark.Bite.bitePower);
        if (shark.Supplies.HasCrabFork()) damage *= 2;
        // With the default shares a bite power of 0.5 gives 0.27, and a crab fork makes that 0.54.
        // A moby takes 4 times as much, 2.16, more than full health; returning here keeps the
        // megalodon factor out of it.
        if (shark.SharkType == SharkType.moby) return damage * m_mobyDamageMultipliers;
        return shark.IsMegaShark ? damage * m_megalodonDamageMultiplier : damage;
    }

    internal void Lose(float damage)
    {
        m_damageFlashAlpha = 1;
        m_health = MathF.Max(m_health - damage, 0);
        if (m_spawnerData) m_spawnerData.health = m_health;
        // Set when another loss of the same size would finish it: at 0.34 a bite, health goes 1,
        // 0.66, 0.32, and the second bite sets it. A weaker bite later does not clear it.
        m_downToLastHit |= m_health > 0 && damage >= m_health;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_crabgiant_impact);
        Signals.Show(Localization.Get("IG_TEXTPULSE_MASSIVE_DMG"), style: ScreenMessage.EPresetStyle.InfoBlink);
    }

    // The end

    internal void Burst()
    {
        if (m_corpsePrefab) ThrowPieces(m_corpsePrefab);
        Pay();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_GiantCrabExplosion);
        if (m_spawnerData)
        {
            // GiantCrabSpawner compares with this when it is created: after a medium crab, only a
            // spawner of the large one is not marked dead.
            GiantCrabSpawnerData.ms_lastKilledType = m_spawnerData.m_crabType;
            VelkAnalytics.ReportBossKilled(VelkAnalytics.Boss.GiantCrab);
        }
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }

    void Pay()
    {
        // Rolled once, so that the gems awarded and the diamonds thrown out agree.
        var gems = Rng.Value > m_chanceOfGems ? 0 : m_gemsForKilling;
        player.GoldRush.LockGoldRushPoints();
        player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_pointsForKilling, m_healthForKilling, 0, m_coinsForKilling, gems, m_growthForKilling);
        player.GoldRush.UnlockGoldRushPoints();
        new KillAccumulator(player.mouthPoint!.Position, 0, isBite: false).ProcessNonEdibleKill(Object, m_pointsForKilling);
        CoinsDealer.Instance.InstantiateCoins(Transform.Position, m_coinsForKilling, isTrash: false);
        CoinsDealer.Instance.InstantiateDiamonds(Transform.Position, gems);
    }

    void ThrowPieces(SceneObject template)
    {
        var corpse = App.ms_spawnerManager.Spawn(template, null, Transform.Position, Transform.Rotation, Transform.LocalScale.X);
        var fate = new AutoDeleter.SharedData();
        // Each piece is detached before the corpse is destroyed, or it would go with it.
        foreach (var piece in corpse.GetAllInChildren<MeshRenderer>()) Throw(piece, fate);
        Destroy(corpse);
    }

    void Throw(MeshRenderer piece, AutoDeleter.SharedData fate)
    {
        var aside = piece.Bounds.Centre - Transform.Position;
        piece.Object.SetParent(null);
        var body = piece.Object.GetOrAdd<Body>();
        // The absolute height keeps pieces from starting downwards, and z stays 0. An offset of
        // (3, -4) becomes the direction (0.6, 0.8); at speed 10 and scale 2 that is (12, 16).
        body.Velocity = Maths.Normalized(new Vector3(aside.X, MathF.Abs(aside.Y), 0)) * Rng.Range(SlowestPiece, FastestPiece) * Transform.LocalScale.X;
        body.AngularVelocity = Rng.OnUnitSphere * Rng.Range(-PieceTurns, PieceTurns) * Maths.Radians;
        piece.Add<AutoDeleter>().Initialize(fate);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, piece.Transform.Position);
        ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStreamLite, piece.Transform, Emitter.InfiniteLife);
    }
}
