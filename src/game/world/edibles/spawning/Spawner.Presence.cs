/*
 * Settles at creation whether a spawner takes part in the run, and answers later through CanSpawn
 * whether its conditions hold at the moment. OnCreate swaps the template for a live event, then
 * AwakeVelk tests device and shark, registers the spawner, reads its template and rolls its
 * chance. Failing the first tests destroys the object, while a lost roll or a permanent deletion
 * only leaves it dead. CanSpawn changes nothing and can be asked repeatedly.
 */
namespace Brinefang;

/// <summary>Whether it exists in this run, and whether it may spawn now.</summary>
public partial class Spawner
{
    const float OneCellSize = 30;   // a larger box lies in several cells of the grid

    CollectableItemToSpawn? m_item;

    protected override void OnCreate()
    {
        // Has to come first: AwakeVelk already reads the template and the shark limit that this
        // may change.
        SwapForLiveEvent();
        AwakeVelk();
    }

    /// <summary>Some events of the year bring things of their own.</summary>
    void SwapForLiveEvent()
    {
        if (!m_spawnObject || LiveEventsManager.Instance.CurrentLiveEvent is not { } liveEvent) return;
        if (m_spawnObject.Name == "PF_GoldPot")
        {
            if (liveEvent.m_targetEnemyType == TypeAttributes.TypeID.RixHeartNationalDay) replaceSpawnObject("Prefabs/Events/PF_HeartNationalDay");
            else if (liveEvent.m_targetEnemyType == TypeAttributes.TypeID.RixMooncake) replaceSpawnObject("Prefabs/Events/PF_Mooncake");
        }
        else if (m_spawnObject.Name is "PF_BabySealEnemy" or "PF_EnemySharkZombie" &&
            RemoteConfigSwitch.liveEventHasVariable(liveEvent, VelkRemoteConfigKey.switchKeySpawnEnemySharkZombie) &&
            replaceSpawnObject("Prefabs/Events/PF_RixEnemySharkZombie"))
        {
            // Reached only if the replacement was loaded, as that is the last condition tested;
            // otherwise the old template keeps its own limits.
            m_dayPhase = NightDayEffect.Environment.DayState.AnyTime;
            m_minSharkType = SharkType.none;
            m_scaleMin = m_scaleMax = 0.38f;
        }
    }

    /// <summary>False when there is no such template.</summary>
    public bool replaceSpawnObject(string path)
    {
        // On failure the old template stays in place.
        if (Content.Load<SceneObject>(path) is var template && !template) return false;
        m_spawnObject = template;
        if (Get<CrateSpawnerData>() is { } crate) DestroyNow(crate);
        return true;
    }

    protected virtual void AwakeVelk()
    {
        // No frame updates until OnActivated enables it.
        Enabled = false;
        if (!BelongsToThisRun()) { Destroy(Object); return; }
        if (state == State.dead) return;
        state = State.waiting;
        MeasureBounds();
        App.ms_spawnerManager.AddSpawner(this);

        // Taken before the load below, so a template that comes from a path is rolled for at once.
        var rolledLater = m_spawnObject && m_spawnObject.Name == "PF_Gemfish";
        if (!m_spawnObject && m_loadSpawnObject != "") m_spawnObject = Content.Load<SceneObject>(m_loadSpawnObject);
        if (m_spawnObject) Know(m_spawnObject);
        if (m_destroyWhenAttachedChildrenDead) m_numChildren = GetAll<AttachedChildSpawner>().Count;
        m_spawnerOnBreakableWall = Get<SpawnerOnBreakableWall>();
        m_fishData = Get<AIGenericFishData>();
        m_item = Get<CollectableItemToSpawn>();
        if (m_worldObjectRelatedName != "") m_worldObjectRelated = Scenes.Find(m_worldObjectRelatedName);

        if (rolledLater) App.ms_spawnerManager.AddLateRandomCheckSpawner(this);
        else PerformLateRandomCheck();
        // Holds even if the roll comes later, because a roll can only set the state to dead, never
        // revive it.
        if (m_permanentDelete && SpawnerManager.IsSpawnerPermanentlyDeleted(Name)) state = State.dead;
    }

    bool BelongsToThisRun()
    {
        if (PlatformUtils.Instance.m_deviceType < m_minDeviceQuality) return false;
        if (!App.ms_sharkStats) return true;
        var shark = App.ms_sharkStats.currentShark;
        // Shark types are compared by their order in the enum; none as the exclusive type admits
        // any shark.
        return !m_dontSpawnWithShark.Contains(shark) && shark >= m_minSharkType &&
            (m_exclusiveSharkType == SharkType.none || m_exclusiveSharkType == shark);
    }

    void MeasureBounds()
    {
        // A radius of 4 without extras gives 8 by 8, or 16 by 16 when several objects may spawn. A
        // radius of 8 with several gives 32, which already needs more than one cell.
        var (width, height) = (2 * m_randomSpawnRadius + m_extraBoundsSizeX, 2 * m_randomSpawnRadius + m_extraBoundsSizeY);
        if (m_maxSpawn > 1) (width, height) = (width * 2, height * 2);
        bounds.Set(Transform.Position.X, Transform.Position.Y, width, height);
        insertIntoMultipleGridCells = width >= OneCellSize || height >= OneCellSize;
    }

    /// <summary>What the template says of its objects.</summary>
    void Know(SceneObject template)
    {
        TypeAttributes = template.Get<TypeAttributes>();
        if (TypeAttributes) spawnType = TypeAttributes.ID;
        // Chosen once for the spawner, so its batches all look alike.
        if (template.GetInChildren<Variant>(inactiveToo: true) is { } models && models.m_variants.Length > 0)
            variant = m_overrideVariant ? m_overrideVariantValue : Rng.Range(0, models.m_variants.Length);
        // The spawner's own values serve as defaults for the remote ones.
        var key = $"Spawner.{template.Name}.";
        m_overridePointsForKilling = RemoteConfigManager.Instance.GetVariableInt(key + "OverridePointsForKilling", m_overridePointsForKilling);
        m_overrideCoinsForKilling = RemoteConfigManager.Instance.GetVariableInt(key + "OverrideCoinsForKilling", m_overrideCoinsForKilling);
        m_overrideGemsForKilling = RemoteConfigManager.Instance.GetVariableInt(key + "OverrideGemsForKilling", m_overrideGemsForKilling);
    }

    /// <summary>Rolls for its presence in this run.</summary>
    public void PerformLateRandomCheck()
    {
        // With a chance of 30, a roll of 45 makes it absent and one of 12 lets it stay. At 100
        // nothing is rolled.
        if (m_randomSpawnPercent < 100 && !App.ms_spawnerManager.m_debugIgnoreRandomSpawnPercent && Rng.Range(0f, 100f) > m_randomSpawnPercent)
            state = State.dead;
    }

    /// <summary>
    /// PF_EnemySharkZombie is refused here unless SwapForLiveEvent has put another template in its
    /// place.
    /// </summary>
    public virtual bool CanSpawn() =>
        spawnType != TypeAttributes.TypeID.ThiefElf && !(m_spawnObject && m_spawnObject.Name == "PF_EnemySharkZombie") &&
        (SettingConfigManager.Instance.generativepersonswitch || !AppConfig.Instance.spawnerShieldIDList.Contains(spawnType)) &&
        CanSpawnVelk();

    /// <summary>
    /// The due time binds only a waiting spawner; a sleeping one may bring its culled objects back
    /// at once, if the other conditions still hold.
    /// </summary>
    protected virtual bool CanSpawnVelk() =>
        IsRightTimeOfDay() && (state != State.waiting || m_waitTime <= GameLogic.GameTime) && IsForThisShark() &&
        (GameLogic.m_sessionStandardCurrency >= m_minCredits || App.ms_spawnerManager.m_debugIgnoreMinCreditsLimit) &&
        IsItemReady() && IsRightEventProgress();

    /// <summary>
    /// Without a day effect in the scene, any time is right.
    /// </summary>
    bool IsRightTimeOfDay() =>
        m_dayPhase == NightDayEffect.Environment.DayState.AnyTime ||
        NightDayEffect.Instance is var day && !day || day.DayPhase() == m_dayPhase;

    /// <summary>
    /// The minimum is held against the gameplay shark type, the exclusive one against the current
    /// shark. The debug switch lifts only the minimum.
    /// </summary>
    bool IsForThisShark()
    {
        var stats = App.ms_sharkStats;
        return !stats || (m_exclusiveSharkType == SharkType.none || m_exclusiveSharkType == stats.currentShark) &&
            (stats.Current.currentGameplaySharkType >= m_minSharkType || App.ms_spawnerManager.m_debugIgnoreMinSharkLimit);
    }

    bool IsItemReady() =>
        !m_item || King._Instance._CollectablesManager.IsCollectableItemReadyToBeSpawned(m_item.collectableName, m_item.collectableItemSku);

    bool IsRightEventProgress()
    {
        var cleanUp = GGJManager.Instance.mIsGGJRun;
        if (!cleanUp && !GameEventManager.Instance.IsPlayingGameEvent) return true;
        var progress = cleanUp ? GGJManager.Instance.GetBarProgress() : GameEventManager.Instance.GetProgress();
        // Compares two truths: with a threshold of 0.5, progress 0.7 passes only if
        // m_eventPointsCheckLower is set, and 0.3 only if it isn't.
        return progress >= m_evenPointsPercentage == m_eventPointsCheckLower;
    }
}
