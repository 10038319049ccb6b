/*
 * Answers three questions about a Spawner from its settings: whether it has a place in this run,
 * whether its kind is allowed, and whether the conditions of the moment are met. BelongsToThisRun
 * looks at the device and the shark, while AreMet looks at time of day, shark, credits, item and
 * event progress. FindItem has to run before AreMet, or a collectable item beside the spawner is
 * not asked for.
 */
namespace Brinefang;

/// <summary>Whether a spawner exists in this run, and whether it may spawn now.</summary>
sealed class SpawnConditions(Spawner spawner)
{
    CollectableItemToSpawn? m_item;

    /// <summary>For the whole run.</summary>
    public bool BelongsToThisRun()
    {
        if (PlatformUtils.Instance.m_deviceType < spawner.m_minDeviceQuality) return false;
        if (!App.ms_sharkStats) return true;
        var shark = App.ms_sharkStats.currentShark;
        return !spawner.m_dontSpawnWithShark.Contains(shark) && shark >= spawner.m_minSharkType &&
            (spawner.m_exclusiveSharkType == SharkType.none || spawner.m_exclusiveSharkType == shark);
    }

    public void FindItem() => m_item = spawner.Get<CollectableItemToSpawn>();

    /// <summary>People only come where the server lets them; some things never do.</summary>
    public bool IsAllowed() =>
        spawner.spawnType != TypeAttributes.TypeID.ThiefElf && !(spawner.m_spawnObject && spawner.m_spawnObject.Name == "PF_EnemySharkZombie") &&
        (SettingConfigManager.Instance.generativepersonswitch || !AppConfig.Instance.spawnerShieldIDList.Contains(spawner.spawnType));

    public bool AreMet() =>
        IsRightTimeOfDay() && IsForThisShark() &&
        (GameLogic.m_sessionStandardCurrency >= spawner.m_minCredits || App.ms_spawnerManager.m_debugIgnoreMinCreditsLimit) &&
        IsItemReady() && IsRightEventProgress();

    /// <summary>
    /// Without a NightDayEffect any phase fits.
    /// </summary>
    bool IsRightTimeOfDay() =>
        spawner.m_dayPhase == NightDayEffect.Environment.DayState.AnyTime ||
        NightDayEffect.Instance is var day && !day || day.DayPhase() == spawner.m_dayPhase;

    /// <summary>
    /// Takes the exclusive shark from currentShark but the minimum from currentGameplaySharkType,
    /// whereas BelongsToThisRun uses currentShark for both. The debug switch lifts only the
    /// minimum.
    /// </summary>
    bool IsForThisShark()
    {
        var stats = App.ms_sharkStats;
        return !stats || (spawner.m_exclusiveSharkType == SharkType.none || spawner.m_exclusiveSharkType == stats.currentShark) &&
            (stats.Current.currentGameplaySharkType >= spawner.m_minSharkType || App.ms_spawnerManager.m_debugIgnoreMinSharkLimit);
    }

    bool IsItemReady() =>
        !m_item || King._Instance._CollectablesManager.IsCollectableItemReadyToBeSpawned(m_item.collectableName, m_item.collectableItemSku);

    /// <summary>
    /// The comparison runs first and its result is matched with the flag: at a percentage of 50, a
    /// set flag lets it spawn from 50 up, a cleared one only below 50. A run without progress
    /// passes either way.
    /// </summary>
    bool IsRightEventProgress() =>
        RunKind.Now.Progress is not { } progress || progress >= spawner.m_evenPointsPercentage == spawner.m_eventPointsCheckLower;
}
