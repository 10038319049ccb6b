using static Brinefang.GameTriggersManager;

namespace Brinefang;

/// <summary>
/// Draws where the next ray or villain of the game event waits, says so, and has the arrow of the HUD point there. Of its
/// candidates the one that is farthest from the shark takes part.
/// </summary>
public sealed partial class GGJ2023SpawnersController : Component, IGameTriggerListener
{
    /// <summary>Each holds a spawner, and is off until it is drawn.</summary>
    public SceneObject[] m_manta1Spawners = [], m_boss1Spawners = [], m_manta2Spawners = [], m_boss2Spawners = [];

    sealed record Mission(string Trigger, string Name, SceneObject[] Places, string Find, string Who, string? Defeat);

    Mission[] missions = [];
    Mission? mission;
    SceneObject? m_currentActiveSpawner, mSaveArea;

    /// <summary>To whom the arrow leads, and the picture on it.</summary>
    (SceneObject Target, Sprite? Icon)? way;
    bool isInSight;

    /// <summary>Where the arrow leads.</summary>
    public SceneObject? Target => way?.Target;

    /// <summary>Of whoever is to be found.</summary>
    public SceneObject? CurrentPlace => m_currentActiveSpawner;

    /// <summary>Absent outside runs of the game event.</summary>
    [PerSession] public static partial GGJ2023SpawnersController Instance { get; private set; }

    protected override void OnCreate()
    {
        Instance = this;
        AddListener(EVENT_UPDATE_GAME_EVENT_UI, this);
        mSaveArea = Scenes.Find("SafeMantaArea");
        missions =
        [
            new("SaveMantaRay1", "mantaRay1", m_manta1Spawners, "GGJ23_EVENT_MANTA_FIND", "GGJ23_LOSTMANTA1_NAME", null),
            new("KillBoss1", "boss1", m_boss1Spawners, "GGJ23_EVENT_DIVER_FIND", "GGJ23_EVILDIVER_NAME", "GGJ23_EVENT_DIVER_KILL"),
            new("SaveMantaRay2", "mantaRay2", m_manta2Spawners, "GGJ23_EVENT_MANTA_FIND", "GGJ23_LOSTMANTA2_NAME", null),
            new("KillBoss2", "boss2", m_boss2Spawners, "GGJ23_EVENT_SMUGGLER_FIND", "GGJ23_FISHERMAN_NAME", "GGJ23_EVENT_SMUGGLER_DEFEAT"),
        ];
    }

    protected override void OnDestroy() => RemoveListener(EVENT_UPDATE_GAME_EVENT_UI, this);

    /// <summary>What an earlier run has left undone.</summary>
    protected override void OnStart()
    {
        var trigger = GameTriggersManager.Instance.GetCurrentGameTriggerSku();
        if (Array.Find(missions, one => one.Trigger == trigger) is not { } undone) return;
        ActivateSpawner(undone.Name);
        WhenHudIsThere(ActivateGPS);
    }

    /// <summary>Points wait until it is done.</summary>
    public void ActivateSpawner(string spawnerName)
    {
        mission = Array.Find(missions, one => one.Name == spawnerName) ?? missions[^1];
        ActivateFurthestSpawner(mission.Places);
        if (mission.Defeat is not null && m_currentActiveSpawner && SpawnersAt(m_currentActiveSpawner) is [var spawner, ..])
            spawner.OnSpawnedObject += () => Meet(spawner);
        GameEventManager.Instance.CanGetEventPoints = false;
        ShowMission(mission.Find, mission.Who);
    }

    void ShowMission(string text, string who) =>
        WhenHudIsThere(() => HUD_GGJ2023_FillBar.Instance.ShowMission(Localization.Format(text, Localization.Get(who))));

    void WhenHudIsThere(Action act)
    {
        if (HUD_GGJ2023_FillBar.Instance) act();
        else Delay(0.1f, () => WhenHudIsThere(act));
    }

    void ActivateFurthestSpawner(SceneObject[] places)
    {
        if (m_currentActiveSpawner)
        {
            SpawnersAt(m_currentActiveSpawner).ForEach(App.ms_spawnerManager.RemoveSpawner);
            m_currentActiveSpawner.SetActive(false);
        }
        m_currentActiveSpawner = places.Where(static place => SpawnersAt(place)[0].state != Spawner.State.dead)
            .MaxBy(static place => Vector3.Distance(place.Transform.Position, GameLogic.ms_player.position));
        if (!m_currentActiveSpawner) return;
        m_currentActiveSpawner.SetActive(true);
        foreach (var spawner in SpawnersAt(m_currentActiveSpawner))
            if (!App.ms_spawnerManager.allSpawners.Contains(spawner)) App.ms_spawnerManager.AddSpawner(spawner);
        App.ms_spawnerManager.CreateSpawnerGrid();
    }

    /// <summary>The first one is that of who is to be found; others make company.</summary>
    static List<Spawner> SpawnersAt(SceneObject place) => place.GetAllInChildren<Spawner>(inactiveToo: true);

    /// <summary>To whoever is to be found.</summary>
    public void ActivateGPS()
    {
        if (m_currentActiveSpawner && HUD_GGJ2023_FillBar.Instance) Point(m_currentActiveSpawner, HUD_GGJ2023_FillBar.Instance.GetCurrentSprite());
    }

    /// <summary>Villains don't stay where they were.</summary>
    void Meet(Spawner spawner)
    {
        ShowMission(mission!.Defeat!, mission.Who);
        if (way is { } to && Scenes.FindAllByType<SpawnedObject>().Find(one => one.spawner == spawner) is var villain && villain)
            way = (villain.Object, to.Icon);
    }

    /// <summary>The smuggler has lost his boat, or got away: then he comes with another one.</summary>
    void FindAgain(Sprite? icon)
    {
        if (Scenes.FindByType<AIFishermanBoss>() is var captain && captain)
        {
            way = (captain.Object, icon);
            return;
        }
        if (m_currentActiveSpawner && SpawnersAt(m_currentActiveSpawner)[0].state == Spawner.State.dead) ActivateSpawner(mission!.Name);
        ActivateGPS();
    }

    public void ActivateGPSToSafeArea()
    {
        if (mSaveArea && HUD_GGJ2023_FillBar.Instance) Point(mSaveArea, HUD_GGJ2023_FillBar.Instance.m_homeIcon);
    }

    void Point(SceneObject target, Sprite? icon)
    {
        (way, isInSight) = ((target, icon), false);
        BroadCast(EVENT_ACTIVATE_GPS, new List<object?> { true, target, icon });
    }

    /// <summary>The arrow goes once it has led there. It comes again for whoever swims on.</summary>
    protected override void OnUpdate()
    {
        if (way is not { } to || App.paused) return;
        if (!to.Target)
        {
            FindAgain(to.Icon);
            return;
        }
        var was = isInSight;
        isInSight = GameLogic.ms_gameCamera.View.IsOnScreen3D(to.Target.Transform.Position);
        if (was && !isInSight) Point(to.Target, to.Icon);
    }

    /// <summary>Points come only where nothing is to be found: the mission is over.</summary>
    public void OnBroadcastMessage(string eventName, object? data)
    {
        if (way is null) return;
        way = null;
        BroadCast(EVENT_ACTIVATE_GPS, new List<object?> { false, null, null });
    }
}
