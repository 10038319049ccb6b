/*
 * Holds copies of values from the current record of SharkStats, some taken as they are, others
 * blended between a minimum and a maximum by growth or upgrade level. RefreshCurrentSharkStats
 * sets all the copies; RefreshCurrentNoveltySharkStatsFromGrowth first writes the new growth into
 * the record, then redoes only what Grow and Upgrade set. Between calls the copies stand still, so
 * a change of shark, growth or upgrades needs another refresh. The properties without a setter
 * read the record directly and need none.
 */
namespace Brinefang;

/// <summary>The values with which the chosen shark swims, at its present growth and upgrades.</summary>
public sealed class CurrentShark(SharkStats sharks)
{
    const float SecondBabyInherits = 0.08f;   // of the shark's size

    public SharkType currentGameplaySharkType { get; set; }
    public SharkType currentSpawnPointType { get; set; }
    public SceneObject? sharkPrefab { get; set; }
    public SceneObject? PrimaryBabyPrefab { get; set; }
    public float sharkSize { get; set; } = 1;
    public float sharkScale { get; set; } = 1;
    public float sharkHealth { get; set; } = 100;
    public float sharkHealthDrainRate { get; set; } = 1;
    public float sharkHealthDrainAmpPerSecond { get; set; }
    public float sharkHealthDrainRateGhoulRush { get; set; } = 13;
    public float sharkSpeed { get; set; } = 10;
    public float sharkDamage { get; set; } = 10;
    public float sharkBitePower { get; set; }

    /// <summary>Part of the boost bar that a second costs.</summary>
    public float sharkBoostDrainRate { get; set; } = 1;

    /// <summary>Seconds, as if the first upgrade gave everything. For people who look for faults.</summary>
    public float sharkBoostTime => Maths.Lerp(sharks.CurrentRecord.boostTimeMin, sharks.CurrentRecord.boostTimeMax, sharks.CurrentRecord.m_progress.boostLevel);
    public float babySharkSize { get; set; } = 1;
    public float babySharkScale { get; set; } = 1;
    public float secondaryBabySharkScale { get; set; } = 1;
    public float babyRelativeSize { get; set; } = 1;
    public float babySharkHomeZ => sharks.CurrentRecord.m_babySharkHomeZ;
    public float babySharkAttackZ => sharks.CurrentRecord.m_babySharkAttackZ;

    public void RefreshCurrentSharkStats()
    {
        var stats = sharks.CurrentRecord;
        var progress = stats.m_progress;
        currentGameplaySharkType = stats.gameplayType;
        currentSpawnPointType = stats.spawnPointType;
        sharkPrefab = stats.modelPrefab;
        PrimaryBabyPrefab = stats.PrimaryBabyPrefab;

        sharkHealthDrainRate = stats.healthDrainRate;
        sharkHealthDrainAmpPerSecond = stats.healthDrainAmpPerSecond;
        sharkHealthDrainRateGhoulRush = stats.healthDrainRateGhoulRush;
        sharkDamage = Maths.Lerp(stats.invaderDamageMin, stats.invaderDamageMax, progress.growth);
        Grow(stats, progress.growth);
        // A float, since dividing two ints would drop the fraction: level 2 of 5 has to give 0.4,
        // not 0.
        float last = stats.costPerLevel.Length;
        Upgrade(stats, progress.speedLevel / last, progress.biteLevel / last, progress.boostLevel / last);

        // The baby values build on the size and scale from Grow, so they come after it.
        babyRelativeSize = stats.babyRelativeSize;
        babySharkSize = sharkSize * babyRelativeSize;
        babySharkScale = sharkScale * babyRelativeSize;
        secondaryBabySharkScale = sharkSize * SecondBabyInherits + babyRelativeSize / sharkSize;
    }

    /// <summary>A novelty shark grows within one run, and its growth stands for the upgrades, too.</summary>
    public void RefreshCurrentNoveltySharkStatsFromGrowth(float growth)
    {
        var stats = sharks.CurrentRecord;
        // The record is written first because SettleLevel reads the growth from there. The clamped
        // value also goes on to the calls below, so 1.3 counts as 1.
        growth = stats.m_progress.growth = Math.Clamp(growth, 0, 1);
        SharkLevels.SettleLevel(stats);
        Grow(stats, growth);
        Upgrade(stats, growth, growth, growth);
    }

    void Grow(SharkStats.Stats stats, float growth)
    {
        sharkSize = Maths.Lerp(stats.sizeMetresMin, stats.sizeMetresMax, growth);
        // Metres wanted over metres of the model: a 6 metre shark with a 4 metre model is scaled
        // by 1.5.
        sharkScale = sharkSize / stats.actualModelSizeMetres;
        sharkHealth = Maths.Lerp(stats.healthMin, stats.healthMax, growth);
    }

    /// <summary>
    /// Each number is the part of the way from minimum to maximum: 0 gives the minimum, 1 the
    /// maximum.
    /// </summary>
    void Upgrade(SharkStats.Stats stats, float speed, float bite, float boost)
    {
        sharkSpeed = Maths.Lerp(stats.speedMin, stats.speedMax, speed);
        sharkBitePower = Math.Clamp(Maths.Lerp(stats.bitePowerMin, stats.bitePowerMax, bite), 0, 1);
        // Seconds become a share of the bar per second: a boost time of 5 gives 0.2.
        sharkBoostDrainRate = 1 / Maths.Lerp(stats.boostTimeMin, stats.boostTimeMax, boost);
    }
}
