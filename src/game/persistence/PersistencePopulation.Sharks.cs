namespace Brinefang;

/// <summary>The progress of each shark, the balances, and what else the catalogue keeps.</summary>
public partial class PersistencePopulation
{
    /// <summary>Visibilities had keys of their own before there were so many secret sharks.</summary>
    static readonly System.Collections.Frozen.FrozenDictionary<SharkType, string> OlderVisibilityKeys =
        System.Collections.Frozen.FrozenDictionary.ToFrozenDictionary(new Dictionary<SharkType, string>
        {
            [SharkType.megalodon] = "LastMegalodonVisibility",
            [SharkType.alien] = "LastAlienVisibility",
            [SharkType.mosasaur] = "LastMosasaurVisibility",
            [SharkType.xeno] = "LastXenoVisibility",
            [SharkType.moby] = "LastMobyVisibility",
            [SharkType.dino] = "LastDinoVisibility",
            [SharkType.nessie] = "LastNessieVisibility",
            [SharkType.sharkjira] = "LastVududozadaVisibility",
        });

    void WriteSharks()
    {
        AddValue("NumSharks", NumSharks);
        for (var i = 0; i < NumSharks; i++) WriteShark($"SharkProgress[{i}].", Sharks.GetStats(i));
        AddValue("CurrentSharkType", (int)Sharks.currentShark);
        AddValue("LastPlayedBasicShark", (int)Sharks.lastPlayedBasicShark);
        AddValue("LastPlayedNoveltyShark", (int)Sharks.lastPlayedNoveltyShark);
        AddValue("StandardCurrency", Sharks.Currency);
        AddValue("PremiumCurrency", Sharks.PremiumCurrency);
        AddValue("CoinMultiplierEnabled", Sharks.CoinMultiplierEnabled);
        foreach (var secret in SecretSharks()) AddValue(VisibilityKey(secret), (int)secret.m_lastVisibility);
    }

    void WriteShark(string key, SharkStats.Stats stats)
    {
        var progress = stats.progress;
        AddValue(key + "BuyLocked", progress.buyLocked);
        AddValue(key + "PlayLocked", progress.playLocked);
        AddValue(key + "HasBeenVisited", progress.hasBeenVisited);
        AddValue(key + "SpeedLevel", progress.speedLevel);
        AddValue(key + "BiteLevel", progress.biteLevel);
        AddValue(key + "BoostLevel", progress.boostLevel);
        AddValue(key + "CurrentLevelGrowth", progress.currentLevelGrowth);
        AddValue(key + "SizeLevel", progress.sizeLevel);
        AddValue(key + "Growth", progress.growth);
        AddValue(key + "isEvolved", stats.IsEvolved);
        AddValue(key + "ShowEvolved", stats.ShowEvolved);
        AddValue(key + "ShowEvolveNotification", stats.ShowEvolveNotification);
    }

    void ApplySharks()
    {
        var known = Math.Min(GetInt32("NumSharks", NumSharks), NumSharks);
        for (var i = 0; i < known; i++) ApplyShark($"SharkProgress[{i}].", Sharks.GetStats(i), locked: i != 0);
        Sharks.RefreshLocks();

        var last = (SharkType)GetInt32("LastPlayedBasicShark", (int)SharkType.reef);
        if (Sharks.GetStats(last).IsEvolved) last = Sharks.GetStats(last).evolvedSharkType;
        Sharks.lastPlayedBasicShark = Sharks.currentShark = last;
        Sharks.lastPlayedNoveltyShark = (SharkType)GetInt32("LastPlayedNoveltyShark", (int)SharkType.horror);
        Sharks.Currency = GetInt32("StandardCurrency", 0);
        Sharks.PremiumCurrency = GetInt32("PremiumCurrency", 0);
        Sharks.CoinMultiplierEnabled = GetBoolean("CoinMultiplierEnabled", false);
        foreach (var secret in SecretSharks())
        {
            var visibility = GetInt32(VisibilityKey(secret), 0);
            if (visibility == 0)
                visibility = OlderVisibilityKeys.TryGetValue(secret.sharkType, out var older)
                    ? GetInt32(older, (int)SecretSharkVisibility.siluette)
                    : (int)SecretSharkVisibility.siluette;
            secret.m_lastVisibility = (SecretSharkVisibility)visibility;
        }
    }

    void ApplyShark(string key, SharkStats.Stats stats, bool locked)
    {
        var progress = stats.progress;
        progress.buyLocked = GetBoolean(key + "BuyLocked", locked);
        progress.playLocked = GetBoolean(key + "PlayLocked", locked);
        progress.hasBeenVisited = GetBoolean(key + "HasBeenVisited", false);
        progress.speedLevel = GetInt32(key + "SpeedLevel", 0);
        progress.biteLevel = GetInt32(key + "BiteLevel", 0);
        progress.boostLevel = GetInt32(key + "BoostLevel", 0);
        progress.currentLevelGrowth = GetFloat(key + "CurrentLevelGrowth", 0);
        progress.sizeLevel = GetInt32(key + "SizeLevel", 1);
        progress.growth = GetFloat(key + "Growth", 0);
        progress.hasBeenUnlocked = false;
        if (progress.sizeLevel == stats.maxNumLevels) progress.growth = 1;
        stats.IsEvolved = GetBoolean(key + "isEvolved", false);
        stats.ShowEvolved = GetBoolean(key + "ShowEvolved", true);
        stats.ShowEvolveNotification = GetBoolean(key + "ShowEvolveNotification", true);
    }

    void WriteCollections()
    {
        AddValue("SharkOfLibertyPieces", Sharks.SharkOfLibertyPieces);
        for (var i = 0; i < Sharks.PumpkinsCollected.Length; i++) AddValue($"PumpkinsCollected[{i}]", Sharks.PumpkinsCollected[i]);
    }

    void ApplyCollections()
    {
        Sharks.SharkOfLibertyPieces = GetInt32("SharkOfLibertyPieces", 0);
        for (var i = 0; i < Sharks.PumpkinsCollected.Length; i++) Sharks.PumpkinsCollected[i] = GetBoolean($"PumpkinsCollected[{i}]", false);
    }

    static IEnumerable<SharkStats.Stats> SecretSharks() =>
        SharkStats.basicTypes.Select(shark => Sharks.GetStats(shark)).Where(stats => stats.isSecretShark);

    static string VisibilityKey(SharkStats.Stats stats) => $"Last{stats.sharkType}Visibility";
}
