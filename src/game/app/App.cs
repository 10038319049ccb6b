namespace Brinefang;

/// <summary>
/// The root of a run: it makes the managers of the run and is where gameplay code finds them. Between runs what these
/// names hold is destroyed, so it counts as absent.
/// </summary>
public partial class App : Component
{
    public SceneObject? m_spawnerManagerPrefab;
    public SceneObject? m_gameLogicPrefab;
    public SceneObject? m_killManagerPrefab;
    public SceneObject? m_particleManagerPrefab;

    /// <summary>Absent while no run is loaded.</summary>
    [PerSession] public static partial App ms_instance { get; private set; }

    [PerSession] public static partial GameLogic ms_gameLogic { get; set; }
    [PerSession] public static partial SpawnerManager ms_spawnerManager { get; set; }
    [PerSession] public static partial KillManager ms_killManager { get; set; }
    [PerSession] public static partial ParticleManager ms_particleManager { get; set; }
    [PerSession] public static partial SharkStats ms_sharkStats { get; set; }
    [PerSession] public static partial ShaderManager ms_shaderManager { get; set; }
    [PerSession] public static partial MissionAchievementsManager ms_missionAchievementsManager { get; set; }
    [PerSession] public static partial GameStats ms_GameStats { get; set; }
    [PerSession] public static partial InventoryManager ms_InventoryManager { get; set; }
    [PerSession] public static partial SoundPlayer ms_soundPlayer { get; set; }

    [PerSession] static partial bool isPaused { get; set; }
    [PerSession] static partial List<object> overlays { get; }

    /// <summary>A reason to skip costly effects.</summary>
    public static bool LowOrMediumDevice => King._Instance && PlatformUtils.Instance.m_deviceType < PlatformUtils.DeviceType.high;

    protected override void OnCreate()
    {
        if (ms_instance)
        {
            Destroy(Object);
            return;
        }
        if (!King._Instance) return;   // somebody looks at the sea alone
        ms_instance = this;
        overlays.Clear();
        RemoveWorldOfOtherTiers();
        King.SetFrameRate();
        TakeLastingManagers(King._Instance);
        ms_spawnerManager = Make<SpawnerManager>(m_spawnerManagerPrefab);
        ms_gameLogic = Make<GameLogic>(m_gameLogicPrefab);   // finds the spawner manager, but none of those below
        ms_killManager = Make<KillManager>(m_killManagerPrefab);
        ms_particleManager = Make<ParticleManager>(m_particleManagerPrefab);
        Scenes.LoadSlowly("Effects", beside: true);
    }

    protected override void OnUpdate() => SweepPauseStack();

    protected override void OnDestroy()
    {
        if (ms_instance == this) overlays.Clear();
    }

    public static void RemoveWorldOfOtherTiers()
    {
        foreach (var piece in Scenes.FindAllByType<RunTimeWorldSplitter>())
            if (piece && !piece.KeptOn(PlatformUtils.Instance.m_deviceType)) DestroyNow(piece.Object);
    }

    static void TakeLastingManagers(King king)
    {
        ms_sharkStats = king._SharkStats;
        ms_shaderManager = king._ShaderManager;
        ms_missionAchievementsManager = king._MissionAchievementsManager;
        ms_GameStats = king._GameStats;
        ms_InventoryManager = king._InventoryManager;
        ms_soundPlayer = king._SoundPlayer;
    }

    static T Make<T>(SceneObject? template) where T : Component, new()
    {
        if (!template) return new SceneObject(typeof(T).Name).Add<T>();
        return template.Instantiate(position: Vector3.Zero, rotation: Quaternion.Identity).Get<T>()!;
    }

    /// <summary>The overlays that hold the game, oldest first: the first one stops its time, the last one lets it go on.</summary>
    public static IReadOnlyList<object> PauseStack => overlays;

    /// <summary>Gameplay skips its work while this is set. Setting it also stops the game's time, or lets it go on.</summary>
    public static bool paused
    {
        get => isPaused;
        set
        {
            pausedForResults = value;
            Clock.Scale = value ? 0 : ms_gameLogic && ms_gameLogic.SlowMotion.m_isInSlowMotion ? 0.5f : 1;
        }
    }

    /// <summary>The same flag, but the game's time goes on.</summary>
    public static bool pausedForResults
    {
        get => isPaused;
        set
        {
            if (value && ms_gameLogic) SlowMotion.StopMegaBreach();
            isPaused = value;
        }
    }

    /// <summary>`overlay` holds the game until it is removed or, if it is an object or component, destroyed.</summary>
    public static void AddToPauseStack(object? overlay)
    {
        if (!Alive(overlay))
        {
            VelkLogger.LogError("Attempting to add a null object to the pause stack!");
            return;
        }
        if (overlays.Contains(overlay)) return;
        overlays.Add(overlay);
        if (overlays.Count == 1) paused = true;
    }

    public static void RemoveFromPauseStack(object? overlay)
    {
        if (overlay is not null && overlays.Remove(overlay) && overlays.Count == 0) paused = false;
    }

    /// <summary>An overlay that was destroyed holds the game no longer.</summary>
    static void SweepPauseStack()
    {
        for (var i = overlays.Count - 1; i >= 0; i--)
            if (!Alive(overlays[i])) RemoveFromPauseStack(overlays[i]);
    }
}
