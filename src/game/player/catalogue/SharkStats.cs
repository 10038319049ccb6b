namespace Brinefang;

/// <summary>Every shark there is, what the player made of it, and the balances of coins and gems.</summary>
public partial class SharkStats : Component
{
    /// <summary>What the player made of a shark.</summary>
    public partial class SharkProgress
    {
        /// <summary>From 0 to 1.</summary>
        public float growth;
        public bool playLocked;
    }

    /// <summary>One shark of the catalogue.</summary>
    public partial class Stats
    {
        public bool m_eatMines, m_eatUltramines;
        public float speedMin = 10;
        public int goldRushPointsMultiplier = 1;
        public SharkProgress m_progress = new();
    }

    // The shark that is being played
    [Pending("always the first shark")] public SharkType currentGameplaySharkType { get; set; } = SharkType.reef;
    public float sharkSize { get; set; } = 1;
    public float sharkSpeed { get; private set; } = 10;

    public SharkType currentSpawnPointType { get; set; } = SharkType.none;
    public SharkType currentShark { get; set; } = SharkType.reef;

    readonly Stats only = new();
    [Pending("there is no catalogue yet")] public Stats GetStats(SharkType shark) => only;
    [Pending("there is no catalogue yet")] public static bool IsNoveltyShark(SharkType shark) => false;
    [Pending("there is no catalogue yet")] public static SharkType GetBasicSharkFromEvolved(SharkType shark) => shark;

    public int Currency { get; set; }
    public int PremiumCurrency { get; set; }

    public void Init() { }
    public void RefreshCurrentSharkStats() { }
    public void UpdateLastPlayedShark() { }
    public void ResetNoveltySharksProgress() { }
    public void ApplyContentChanges(NestedDictionary content) { }

    /// <summary>What a run has brought.</summary>
    public void AddToSharkStats(int coins, int gems, float growth)
    {
        Currency += coins;
        PremiumCurrency += gems;
        only.m_progress.growth += growth;
    }
}
