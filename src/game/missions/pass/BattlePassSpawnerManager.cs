namespace Brinefang;

/// <summary>
/// Puts the tokens of the battle pass into a run, one at a time: at one of the places below it that lies just outside the
/// picture and not behind the shark. One that is left behind comes again elsewhere.
/// </summary>
public sealed class BattlePassSpawnerManager : Component
{
    const float FirstPause = 2;   // seconds

    /// <summary>Shows that a token was taken.</summary>
    public TicketAnimation? m_ticket;

    readonly Random dice = new(1);
    readonly List<Spawner> candidates = [];
    IReadOnlyList<Spawner> m_battlePassTokensSpawner = [];
    Spawner? m_currentActiveSpawner;
    BattlePassManager.BattlePassEvent season = null!;
    float m_currentSpawnTime = FirstPause;

    /// <summary>Who plays for the first time has enough to look at.</summary>
    protected override void OnCreate()
    {
        m_battlePassTokensSpawner = GetAllInChildren<Spawner>();
        var passes = BattlePassManager.Instance;
        if (Counters.m_GameLoopCount == 1 || !passes.IsActive() || passes.MaxLevelReached() ||
            passes.m_currentEvent!.Rules.Token is not { } token)
        {
            Destroy(Object);
            return;
        }
        season = passes.m_currentEvent;
        foreach (var spawner in m_battlePassTokensSpawner)
        {
            spawner.m_spawnObject = token;
            spawner.OnSpawnedObjectedKilledEvent += CollectableCollected;
        }
    }

    /// <summary>Nobody else wakes its places.</summary>
    protected override void OnStart()
    {
        foreach (var spawner in m_battlePassTokensSpawner) App.ms_spawnerManager.RemoveSpawner(spawner);
    }

    protected override void OnUpdate()
    {
        if (App.paused || season.MaxLevelReached || GameLogic.ms_player is not { isDead: false } shark) return;
        if (!m_currentActiveSpawner && (m_currentSpawnTime -= Clock.Delta) <= 0 && season.GetCurrentTokensAvailable() > 0) Place(shark);
    }

    void Place(Player shark)
    {
        candidates.Clear();
        foreach (var spawner in m_battlePassTokensSpawner)
            if (IsJustOutsidePicture(spawner.bounds) && IsBefore(shark, spawner) && spawner.CanSpawn()) candidates.Add(spawner);
        if (candidates.Count == 0) return;
        m_currentActiveSpawner = candidates[dice.Next(candidates.Count)];
        m_currentActiveSpawner.OnActivated();
    }

    static bool IsJustOutsidePicture(FastBounds2D place) =>
        place.Intersects(CameraView.keepAliveWorldBoundsFast) && !place.Intersects(CameraView.screenWorldBoundsFast);

    static bool IsBefore(Player shark, Spawner place) => Vector3.Dot(place.Transform.Position - shark.position, shark.Transform.Right) >= 0;

    void CollectableCollected(Spawner spawner, bool onlyCulled)
    {
        if (spawner == m_currentActiveSpawner) m_currentActiveSpawner = null;
        if (onlyCulled) return;
        m_currentSpawnTime = season.Rules.TokenRespawnTime;
        var level = season.m_level;
        season.CollectableCollected();
        if (m_ticket) m_ticket.Object.Instantiate(position: spawner.Transform.Position);
        Signals.PlayAt(spawner.Transform.Position, SoundPlayer.SoundEffect.sfx_MissionShellTouch);
        Signals.Show(season.m_level > level
            ? Localization.Format("BATTLEPASS_LEVEL_REACHED", season.m_level)
            : Localization.Format("BATTLEPASS_TOKEN_FOUND", Localization.Get(season.Rules.TidToken),
                season.m_totalTokensCollected, season.Rules.TokensPerLevel),
            Signals.Tone.mission, ScreenMessage.EPresetStyle.BigInfo);
    }
}
