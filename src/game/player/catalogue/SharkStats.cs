namespace Brinefang;

/// <summary>
/// The catalogue: every shark there is, what the player made of each, the shark chosen for the next run, and the balances
/// of coins and gems. The records are authored; menus, shop and save write the progress in them.
/// </summary>
public partial class SharkStats : Component
{
    public const int numPlayerSharkTypes = 34, numBasicSharkTypes = 18, numNoveltySharkTypes = 10, numBasicSharksEvolvedTypes = 6;
    public const int MAX_ATTRIB_LEVELS = 5;

    /// <summary>From the smallest to the mightiest.</summary>
    public static readonly IReadOnlyList<SharkType> basicTypes = Array.AsReadOnly(
    [
        SharkType.reef, SharkType.mako, SharkType.hammerhead, SharkType.tiger, SharkType.greatWhite, SharkType.megalodon,
        SharkType.alien, SharkType.mosasaur, SharkType.xeno, SharkType.moby, SharkType.dino, SharkType.nessie, SharkType.sharkjira,
        SharkType.abysshark, SharkType.kraken, SharkType.luminite, SharkType.behemoth, SharkType.viking,
    ]);

    public static readonly IReadOnlyList<SharkType> noveltyTypes = Array.AsReadOnly(
    [
        SharkType.horror, SharkType.ice, SharkType.robo, SharkType.pyro, SharkType.box, SharkType.narwhal, SharkType.ghost,
        SharkType.sharkeleon, SharkType.wereshark, SharkType.cookieCutter,
    ]);

    static readonly System.Collections.Frozen.FrozenDictionary<SharkType, SharkType> evolvedToBase =
        System.Collections.Frozen.FrozenDictionary.ToFrozenDictionary(new Dictionary<SharkType, SharkType>
        {
            [SharkType.hammerheadEvolved] = SharkType.hammerhead,
            [SharkType.mosasaurEvolved] = SharkType.mosasaur,
            [SharkType.sharkjiraEvolved] = SharkType.sharkjira,
            [SharkType.tigerEvolved] = SharkType.tiger,
            [SharkType.xenoEvolved] = SharkType.xeno,
            [SharkType.abyssharkEvolved] = SharkType.abysshark,
        });

    public const int defaultNumPowerUpLevels = 8, defaultNumLevelUps = 10;
    public const int premiumCurrencyToNormalCurrencyRatio = 100;
    const int NewPlayerGems = 5;

    /// <summary>What the currency display does with a change.</summary>
    public enum EAddCurrencyMode { None, Set, Animated }

    /// <summary>One record for each shark, in any order.</summary>
    public List<Stats> m_records = [];

    /// <summary>The order in the menus, with the evolved forms among the basic sharks.</summary>
    public SharkType[] m_basicSharksOrder = [];
    public SharkType m_firstSecretShark = SharkType.megalodon;

    /// <summary>Marked in the menus until the player looked at it.</summary>
    public SharkType m_showSharkNotification = SharkType.none;
    public string m_sharkPowersJson = "";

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

    [NotAuthored] public SharkSpecialPowers mSharkSpecialPowers = new();
    internal SharkType[] mSpecialSharkOrder = [];
    readonly Stats[] m_allStats = Array.ConvertAll(Enumerable.Range(0, numPlayerSharkTypes).ToArray(), i => new Stats { sharkType = (SharkType)i });

    public SharkStats()
    {
        Current = new(this);
        Levels = new(this);
        Unlocks = new(this);
        Configuration = new(this);
    }

    public CurrentShark Current { get; }
    public SharkLevels Levels { get; }
    public SharkUnlocks Unlocks { get; }
    public SharkConfiguration Configuration { get; }

    /// <summary>The shark of the next run. `Current` then has to be refreshed.</summary>
    public SharkType currentShark { get; set; } = SharkType.reef;
    public SharkType lastPlayedBasicShark { get; set; } = SharkType.reef;
    public SharkType lastPlayedNoveltyShark { get; set; } = SharkType.horror;

    /// <summary>`Currency` changes and shows them; setting them shows nothing.</summary>
    public int Currency { get; set; }
    public int PremiumCurrency { get; set; }

    public bool CoinMultiplierEnabled { get; set; }
    public bool[] PumpkinsCollected { get; set; } = new bool[15];
    public int SharkOfLibertyPieces { get; set; }

    /// <summary>Indexed by `SharkType`.</summary>
    public Stats[] AllStats => m_allStats;

    public void Init()
    {
        InitStatsTables();
        foreach (var stats in m_allStats) stats.maxNumLevels = stats.growthPerLevel.Length;
        SetDefaultProgress();
    }

    public void InitStatsTables()
    {
        foreach (var record in m_records) m_allStats[(int)record.sharkType] = record;
        foreach (var stats in m_allStats)
            if (!m_records.Contains(stats)) VelkLogger.LogError($"{Object} has no record for the shark {stats.sharkType}");
        mSharkSpecialPowers = SharkSpecialPowers.Read(m_sharkPowersJson);
    }

    /// <summary>A new game: the reef shark, no coins and a few gems.</summary>
    public void SetDefaultProgress()
    {
        Currency = 0;
        PremiumCurrency = NewPlayerGems;
        foreach (var stats in m_allStats)
        {
            var progress = stats.m_progress;
            progress.buyLocked = progress.playLocked = stats.sharkType != SharkType.reef;
            progress.ForgetGrowth();
            stats.RebuildBands();
        }
        currentShark = SharkType.reef;
        Current.RefreshCurrentSharkStats();
    }

    /// <summary>The record itself, not a copy.</summary>
    public Stats GetStats(SharkType shark) => m_allStats[(int)shark];
    public Stats GetStats(int shark) => m_allStats[shark];
    public Stats CurrentRecord => GetStats(currentShark);
    public Stats? GetSharkStatsByNameId(string name) => ParseSharkType(name) is var shark && shark != SharkType.none ? GetStats(shark) : null;

    public bool IsCurrentNoveltyShark => IsNoveltyShark(currentShark);
    public bool IsCurrentBasicShark => IsBasicShark(currentShark);
    public bool IsMegaShark() => GetBasicIndex(currentShark) >= GetBasicIndex(SharkType.megalodon);

    /// <summary>The player's own one, while the current one is only tried; `none` otherwise.</summary>
    public SharkType currentSharkBeforeTrial { get; private set; } = SharkType.none;

    /// <summary>What the save knows as the current shark, so that nobody ever starts with a borrowed one.</summary>
    public SharkType OwnShark => currentSharkBeforeTrial == SharkType.none ? currentShark : currentSharkBeforeTrial;

    public void Borrow(SharkType shark) => (currentSharkBeforeTrial, currentShark) = (OwnShark, shark);
    public void GiveBack() => (currentSharkBeforeTrial, currentShark) = (SharkType.none, OwnShark);

    public void UpdateLastPlayedShark()
    {
        if (currentSharkBeforeTrial != SharkType.none) return;
        if (IsCurrentNoveltyShark) lastPlayedNoveltyShark = currentShark;
        else lastPlayedBasicShark = currentShark;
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
        Current.RefreshCurrentSharkStats();
    }

    /// <summary>Keeps how much the shark has grown in a run.</summary>
    public void AddToSharkStats(float growth) => KeepGrowth(currentShark, CurrentRecord.m_progress.growth + growth);

    /// <summary>What a shark has reached in a run. In its last size level it is full-grown, and opens the next.</summary>
    public void KeepGrowth(SharkType shark, float growth)
    {
        var stats = GetStats(shark);
        Levels.SetGrowth(shark, growth);
        if (stats.m_progress.sizeLevel == stats.maxNumLevels) stats.m_progress.growth = 1;
        if (stats.m_progress.growth >= 1) Unlocks.RemoveBuyLockFromNextShark(shark);
    }

    public static bool IsNoveltyShark(SharkType shark) => noveltyTypes.Contains(shark);

    /// <summary>Evolved forms count as basic.</summary>
    public static bool IsBasicShark(SharkType shark) => !IsNoveltyShark(shark);
    public static bool IsEvolvedShark(SharkType shark) => evolvedToBase.ContainsKey(shark);
    public static SharkType GetBasicSharkFromEvolved(SharkType shark) => evolvedToBase.GetValueOrDefault(shark, shark);

    /// <summary>The place among the basic sharks, that of the base shark for an evolved form; -1 for novelty sharks.</summary>
    public static int GetBasicIndex(SharkType shark) => IndexIn(basicTypes, GetBasicSharkFromEvolved(shark));
    public static int GetNoveltyIndex(SharkType shark) => IndexIn(noveltyTypes, shark);

    /// <summary>The remote configuration may have one of its own.</summary>
    public IReadOnlyList<SharkType> GetSpecialSharksOrder() => mSpecialSharkOrder.Length > 0 ? mSpecialSharkOrder : noveltyTypes;

    public int indexOfBasicSharksOrder(SharkType shark) => Array.IndexOf(m_basicSharksOrder, shark);
    public int indexOfSpecialSharksOrder(SharkType shark) => IndexIn(GetSpecialSharksOrder(), shark);

    /// <summary>From a name, written exactly, or a number; `none` for anything else.</summary>
    public static SharkType ParseSharkType(string text) =>
        Enum.TryParse<SharkType>(text, out var shark) && Enum.IsDefined(shark) ? shark : SharkType.none;

    public static string GetPlayerName() => SocialPlatform.InstanceForFeatures.UserName is { Length: > 0 } name
        ? name
        : Localization.Format("FE_GAMESPARKS_GENERIC_PLAYER", "");

    static int IndexIn(IReadOnlyList<SharkType> list, SharkType shark)
    {
        for (var i = 0; i < list.Count; i++)
            if (list[i] == shark) return i;
        return -1;
    }
}
