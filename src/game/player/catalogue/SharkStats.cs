namespace Brinefang;

/// <summary>
/// Every shark there is, what the player made of each, the shark chosen for the next run, and the balances of coins and
/// gems. The records are authored; menus, shop and save write the progress in them.
/// </summary>
public partial class SharkStats : Component
{
    public const int numPlayerSharkTypes = 34, numBasicSharkTypes = 18, numNoveltySharkTypes = 10, numBasicSharksEvolvedTypes = 6;
    public const int MAX_ATTRIB_LEVELS = 5;
    const int LevelToUnlockNext = 10;   // size level of the shark before

    /// <summary>From the smallest to the mightiest.</summary>
    public static readonly IReadOnlyList<SharkType> basicTypes = Array.AsReadOnly(
    [
        SharkType.reef, SharkType.mako, SharkType.hammerhead, SharkType.tiger, SharkType.greatWhite, SharkType.megalodon,
        SharkType.alien, SharkType.mosasaur, SharkType.xeno, SharkType.moby, SharkType.dino, SharkType.nessie, SharkType.sharkjira,
        SharkType.abysshark, SharkType.kraken, SharkType.luminite, SharkType.behemoth, SharkType.viking,
    ]);

    static readonly IReadOnlyList<SharkType> noveltyTypes = Array.AsReadOnly(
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

    /// <summary>One record for each shark, in any order.</summary>
    public List<Stats> m_records = [];

    /// <summary>The order in the menus, with the evolved forms among the basic sharks.</summary>
    public SharkType[] m_basicSharksOrder = [];
    public SharkType m_firstSecretShark = SharkType.megalodon;

    /// <summary>Marked in the menus until the player looked at it.</summary>
    public SharkType m_showSharkNotification = SharkType.none;
    public string m_sharkPowersJson = "";

    [NotAuthored] public SharkSpecialPowers mSharkSpecialPowers = new();
    readonly Stats[] m_allStats = Array.ConvertAll(Enumerable.Range(0, numPlayerSharkTypes).ToArray(), i => new Stats { sharkType = (SharkType)i });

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
            if (!m_records.Contains(stats)) Log.Error($"{Object} has no record for the shark {stats.sharkType}");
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
        RefreshCurrentSharkStats();
    }

    /// <summary>The record itself, not a copy.</summary>
    public Stats GetStats(SharkType shark) => m_allStats[(int)shark];
    public Stats GetStats(int shark) => m_allStats[shark];
    public Stats? GetSharkStatsByNameId(string name) => ParseSharkType(name) is var shark && shark != SharkType.none ? GetStats(shark) : null;

    public static bool IsNoveltyShark(SharkType shark) => noveltyTypes.Contains(shark);

    /// <summary>Evolved forms count as basic.</summary>
    public static bool IsBasicShark(SharkType shark) => !IsNoveltyShark(shark);
    public static bool IsEvolvedShark(SharkType shark) => evolvedToBase.ContainsKey(shark);
    public static SharkType GetBasicSharkFromEvolved(SharkType shark) => evolvedToBase.GetValueOrDefault(shark, shark);

    /// <summary>The place among the basic sharks, that of the base shark for an evolved form; -1 for novelty sharks.</summary>
    public static int GetBasicIndex(SharkType shark) => IndexIn(basicTypes, GetBasicSharkFromEvolved(shark));
    public static int GetNoveltyIndex(SharkType shark) => IndexIn(noveltyTypes, shark);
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
