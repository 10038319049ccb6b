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
    float m_currentSpawnTime = FirstPause;

    /// <summary>Asked for each time: newer rules may replace it in the middle of a run.</summary>
    static BattlePassManager.BattlePassEvent Season => BattlePassManager.Instance.m_currentEvent!;

    /// <summary>Who plays for the first time has enough to look at.</summary>
    protected override void OnCreate()
    {
        m_battlePassTokensSpawner = GetAllInChildren<Spawner>();
        var passes = BattlePassManager.Instance;
        if (Counters.m_GameLoopCount == 1 || !passes.IsActive() || passes.MaxLevelReached() ||
            Season.Rules.Token is not { } token)
        {
            Destroy(Object);
            return;
        }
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
        if (App.paused || Season.MaxLevelReached || GameLogic.ms_player is not { isDead: false } shark) return;
        if (!m_currentActiveSpawner && (m_currentSpawnTime -= Clock.Delta) <= 0 && Season.GetCurrentTokensAvailable() > 0) Place(shark);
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

    /// <summary>One that only touches the part in which things live would be gone in the next frame.</summary>
    static bool IsJustOutsidePicture(FastBounds2D place) =>
        CameraView.keepAliveWorldBoundsFast.Contains(place) && !place.Intersects(CameraView.screenWorldBoundsFast);

    static bool IsBefore(Player shark, Spawner place) => Vector3.Dot(place.Transform.Position - shark.position, shark.Transform.Right) >= 0;

    void CollectableCollected(Spawner spawner, bool onlyCulled)
    {
        if (spawner == m_currentActiveSpawner) m_currentActiveSpawner = null;
        if (onlyCulled) return;
        m_currentSpawnTime = Season.Rules.TokenRespawnTime;
        var level = Season.m_level;
        Season.CollectableCollected();
        if (m_ticket) m_ticket.Object.Instantiate(position: spawner.Transform.Position);
        Signals.PlayAt(spawner.Transform.Position, SoundPlayer.SoundEffect.sfx_MissionShellTouch);
        Signals.Show(Season.m_level > level
            ? Localization.Format("BATTLEPASS_LEVEL_REACHED", Season.m_level)
            : Localization.Format("BATTLEPASS_TOKEN_FOUND", Localization.Get(Season.Rules.TidToken),
                Season.m_totalTokensCollected, Season.Rules.TokensPerLevel),
            Signals.Tone.mission, ScreenMessage.EPresetStyle.BigInfo);
    }
}
