/*
 * Works out the values a run uses from the record of the chosen shark and its progress. Changing
 * `currentShark` alone leaves the stored values as they were: `RefreshCurrentSharkStats` must
 * follow, and it blends each range of the record by growth or by upgrade level. During a novelty
 * run `RefreshCurrentNoveltySharkStatsFromGrowth` repeats a part of that with growth in place of
 * the levels. Both go through `Grow` for size and health and `Upgrade` for speed, bite and boost.
 */
namespace Brinefang;

public partial class SharkStats
{
    const float SecondBabyInherits = 0.08f;   // of the shark's size

    /// <summary>Upgrade levels of speed, bite and boost run from 0 to one less.</summary>
    public int m_numPowerUpLevels = 8;

    // Hunger: percent of the full health, and what is left of the drain then
    public float healthThresholdStarving = 25, healthThresholdCritical = 10;
    public float m_healthDrainFactorOnStarving = 0.75f, m_healthDrainFactorOnCritical = 0.65f;
    public string healthStarvingString = "", healthCriticalString = "";
    public string[] healthDeadStrings = [];

    // Escape from a grab by turning
    public float struggleMinAngle = 40, struggleAddAmount = 0.4f, struggleDecayRate = 1;
    public float m_respawnInvincibilityTime = 2;

    // The gold rush meter starts a little fuller after each rush
    public float m_goldRushStartMeterAdd = 0.05f, m_goldRushStartMeterCap = 0.5f;

    SharkType m_lastPlayedBasicShark = SharkType.reef, m_lastPlayedNoveltyShark = SharkType.horror;

    /// <summary>The shark of the next run. `RefreshCurrentSharkStats` then works out the values below.</summary>
    public SharkType currentShark { get; set; } = SharkType.reef;
    public SharkType lastPlayedBasicShark { get => m_lastPlayedBasicShark; set => m_lastPlayedBasicShark = value; }
    public SharkType lastPlayedNoveltyShark { get => m_lastPlayedNoveltyShark; set => m_lastPlayedNoveltyShark = value; }

    public SharkType currentGameplaySharkType { get; set; }
    public SharkType currentSpawnPointType { get; set; }
    public SceneObject? sharkPrefab { get; internal set; }
    public SceneObject? PrimaryBabyPrefab { get; set; }
    /// <summary>
    /// Metres, whereas `sharkScale` is the factor that brings the model to this size.
    /// </summary>
    public float sharkSize { get; set; } = 1;
    public float sharkScale { get; set; } = 1;
    public float sharkHealth { get; internal set; } = 100;
    public float sharkHealthDrainRate { get; internal set; } = 1;
    public float sharkHealthDrainAmpPerSecond { get; internal set; }
    public float sharkHealthDrainRateGhoulRush { get; internal set; } = 13;
    public float sharkSpeed { get; internal set; } = 10;
    public float sharkDamage { get; internal set; } = 10;
    public float sharkBitePower { get; internal set; }

    /// <summary>Part of the boost bar that a second costs.</summary>
    public float sharkBoostDrainRate { get; set; } = 1;

    /// <summary>Seconds, as if the first upgrade gave everything. For people who look for faults.</summary>
    public float sharkBoostTime => Maths.Lerp(Current.boostTimeMin, Current.boostTimeMax, Current.m_progress.boostLevel);
    public float babySharkSize { get; internal set; } = 1;
    public float babySharkScale { get; internal set; } = 1;
    public float secondaryBabySharkScale { get; internal set; } = 1;
    public float babyRelativeSize { get; internal set; } = 1;
    /// <summary>
    /// Read from the record at each call, so this and the attack depth follow `currentShark`
    /// without a refresh.
    /// </summary>
    public float babySharkHomeZ => Current.m_babySharkHomeZ;
    public float babySharkAttackZ => Current.m_babySharkAttackZ;

    Stats Current => GetStats(currentShark);

    public bool IsCurrentNoveltyShark => IsNoveltyShark(currentShark);
    public bool IsCurrentBasicShark => IsBasicShark(currentShark);
    /// <summary>
    /// An evolved form counts with the place of its base shark. A novelty shark has index -1 and so
    /// is no mega shark.
    /// </summary>
    public bool IsMegaShark() => GetBasicIndex(currentShark) >= GetBasicIndex(SharkType.megalodon);

    public void UpdateLastPlayedShark()
    {
        // Evolved forms are not in the novelty list, so they are remembered as basic sharks.
        if (IsCurrentNoveltyShark) m_lastPlayedNoveltyShark = currentShark;
        else m_lastPlayedBasicShark = currentShark;
    }

    public void RefreshCurrentSharkStats()
    {
        var stats = Current;
        var progress = stats.m_progress;
        currentGameplaySharkType = stats.gameplayType;
        currentSpawnPointType = stats.spawnPointType;
        // The getter asks `Content` for the prefab and logs an error if there is none; this then
        // stays null.
        sharkPrefab = stats.modelPrefab;
        PrimaryBabyPrefab = stats.PrimaryBabyPrefab;

        sharkHealthDrainRate = stats.healthDrainRate;
        sharkHealthDrainAmpPerSecond = stats.healthDrainAmpPerSecond;
        sharkHealthDrainRateGhoulRush = stats.healthDrainRateGhoulRush;
        sharkDamage = Maths.Lerp(stats.invaderDamageMin, stats.invaderDamageMax, progress.growth);
        Grow(stats, progress.growth);
        // The top level is one less than the count, so with 8 levels, level 7 gives 7 / 7 = 1, the
        // full upgrade. As a float it also keeps the divisions below from dropping the fraction.
        float last = m_numPowerUpLevels - 1;
        Upgrade(stats, progress.speedLevel / last, progress.biteLevel / last, progress.boostLevel / last);

        babyRelativeSize = stats.babyRelativeSize;
        // Needs the size that `Grow` has just set, so the baby values come last.
        babySharkSize = sharkSize * babyRelativeSize;
        babySharkScale = sharkScale * babyRelativeSize;
        // The second term shrinks as the shark grows. With size 5 and relative size 0.4: 5 * 0.08
        // + 0.4 / 5 = 0.48.
        secondaryBabySharkScale = sharkSize * SecondBabyInherits + babyRelativeSize / sharkSize;
    }

    /// <summary>A novelty shark grows within one run, and its growth stands for the upgrades, too.</summary>
    public void RefreshCurrentNoveltySharkStatsFromGrowth(float growth)
    {
        var stats = Current;
        // The clamped growth goes into the record as well. `SettleLevel` looks for the first band
        // that reaches it, and as the last band ends at 1, a greater growth would find none.
        growth = stats.m_progress.growth = Math.Clamp(growth, 0, 1);
        SettleLevel(stats);
        Grow(stats, growth);
        // Damage, drain rates, prefabs and baby values keep what the last full refresh gave them.
        Upgrade(stats, growth, growth, growth);
    }

    public void ResetNoveltySharksProgress()
    {
        foreach (var shark in noveltyTypes)
        {
            var stats = GetStats(shark);
            stats.m_progress.ForgetGrowth();
            stats.m_progress.currentLevelGrowth = 0;
            stats.m_progress.sizeLevel = 1;
            stats.RebuildBands();
        }
        // The current shark may be one of those just reset, and its stored values would still show
        // the old growth.
        RefreshCurrentSharkStats();
    }

    void Grow(Stats stats, float growth)
    {
        sharkSize = Maths.Lerp(stats.sizeMetresMin, stats.sizeMetresMax, growth);
        // A shark 4 metres long with a model of 2 metres gets scale 2. The model size must not be
        // 0.
        sharkScale = sharkSize / stats.actualModelSizeMetres;
        sharkHealth = Maths.Lerp(stats.healthMin, stats.healthMax, growth);
    }

    void Upgrade(Stats stats, float speed, float bite, float boost)
    {
        sharkSpeed = Maths.Lerp(stats.speedMin, stats.speedMax, speed);
        // Bite power stays from 0 to 1 even if the record's range goes beyond.
        sharkBitePower = Math.Clamp(Maths.Lerp(stats.bitePowerMin, stats.bitePowerMax, bite), 0, 1);
        // The inverse of the boost time: 4 seconds of boost drain 0.25 of the bar a second. A time
        // of 0 has no usable rate.
        sharkBoostDrainRate = 1 / Maths.Lerp(stats.boostTimeMin, stats.boostTimeMax, boost);
    }
}
