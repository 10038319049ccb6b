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
        public SharkType sharkType;
        public bool m_eatMines, m_eatUltramines;
        public float speedMin = 10;
        public float growthMultiplier = 1;
        public float healthDrainDepthMin = 80, healthDrainDepthMax = 160, healthDrainMultiplierMin = 1, healthDrainMultiplierMax = 1;
        public int goldRushPointsBarrier = 10000;
        public float goldRushDuration = 15;
        public int goldRushPointsMultiplier = 2;
        public float goldRushSpeedMultiplier = 1.25f;
        public bool ShowEvolved = true;
        public SharkProgress m_progress = new();

        public SharkProgress progress => m_progress;
    }

    // What the shark of a run reads
    public float healthThresholdStarving = 25, healthThresholdCritical = 10;   // percent
    public string healthStarvingString = "", healthCriticalString = "";
    public string[] healthDeadStrings = [];
    public float struggleMinAngle = 40, struggleAddAmount = 0.4f, struggleDecayRate = 1;
    public float m_healthDrainFactorOnStarving = 0.75f, m_healthDrainFactorOnCritical = 0.65f;
    public float m_respawnInvincibilityTime = 2;
    public float m_goldRushStartMeterAdd = 0.05f, m_goldRushStartMeterCap = 0.5f;

    // The shark that is being played
    [Pending("always the first shark")] public SharkType currentGameplaySharkType { get; set; } = SharkType.reef;
    public float sharkSize { get; set; } = 1;
    public float sharkScale { get; set; } = 1;
    public float sharkHealth { get; internal set; } = 100;
    public float sharkHealthDrainRate { get; internal set; } = 1;
    public float sharkHealthDrainAmpPerSecond { get; internal set; }
    public float sharkHealthDrainRateGhoulRush { get; internal set; } = 13;
    public float sharkSpeed { get; internal set; } = 10;
    public float sharkDamage { get; internal set; } = 10;
    public float sharkBitePower { get; internal set; }
    public float sharkBoostDrainRate { get; set; } = 0.3f;
    public float babySharkHomeZ => -3;
    public float secondaryBabySharkScale => 1;
    public SceneObject? PrimaryBabyPrefab => null;

    public SceneObject? sharkPrefab => Content.Load<SceneObject>($"Prefabs/Sharks/PF_PlayerShark{currentShark}");

    public SharkType currentSpawnPointType { get; set; } = SharkType.none;
    public SharkType currentShark { get; set; } = SharkType.reef;

    readonly Stats only = new();
    [Pending("there is no catalogue yet")] public Stats GetStats(SharkType shark) => only;
    [Pending("there is no catalogue yet")] public static bool IsNoveltyShark(SharkType shark) => false;
    [Pending("there is no catalogue yet")] public static bool IsBasicShark(SharkType shark) => !IsNoveltyShark(shark);
    [Pending("there is no catalogue yet")] public static int GetBasicIndex(SharkType shark) => (int)shark;
    [Pending("there is no catalogue yet")] public bool IsMegaShark() => false;
    [Pending("there is no catalogue yet")] public void RefreshCurrentNoveltySharkStatsFromGrowth(float growth) { }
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
