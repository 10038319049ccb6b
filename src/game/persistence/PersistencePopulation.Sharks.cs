/*
 * Saves and restores the progress of the sharks, the last ones played, the currencies and the
 * visibility of secret sharks. WriteSharks and ApplySharks are the two entry points; they go
 * through the sharks by index and leave the fields of each to WriteShark and ApplyShark. Applying
 * has an order: the progress of all sharks comes first, because the choice of the current shark
 * depends on which ones have evolved.
 */
using System.Collections.Frozen;

namespace Brinefang;

/// <summary>The progress of each shark, the balances, and what else the catalogue keeps.</summary>
public partial class PersistencePopulation
{
    /// <summary>Visibilities had keys of their own before there were so many secret sharks.</summary>
    static readonly FrozenDictionary<SharkType, string> OlderVisibilityKeys = new Dictionary<SharkType, string>
    {
        [SharkType.megalodon] = "LastMegalodonVisibility",
        [SharkType.alien] = "LastAlienVisibility",
        [SharkType.mosasaur] = "LastMosasaurVisibility",
        [SharkType.xeno] = "LastXenoVisibility",
        [SharkType.moby] = "LastMobyVisibility",
        [SharkType.dino] = "LastDinoVisibility",
        [SharkType.nessie] = "LastNessieVisibility",
        [SharkType.sharkjira] = "LastVududozadaVisibility",
    }.ToFrozenDictionary();

    static void WriteSharks(PersistencePopulation keys)
    {
        keys.AddValue("NumSharks", NumSharks);
        // The index is part of the key, so a shark that changes its place in the catalogue would
        // take over another's saved progress.
        for (var i = 0; i < NumSharks; i++) keys.WriteShark($"SharkProgress[{i}].", Sharks.GetStats(i));
        keys.AddValue("CurrentSharkType", (int)Sharks.currentShark);
        keys.AddValue("LastPlayedBasicShark", (int)Sharks.lastPlayedBasicShark);
        keys.AddValue("LastPlayedNoveltyShark", (int)Sharks.lastPlayedNoveltyShark);
        keys.AddValue("StandardCurrency", Sharks.Currency);
        keys.AddValue("PremiumCurrency", Sharks.PremiumCurrency);
        keys.AddValue("CoinMultiplierEnabled", Sharks.CoinMultiplierEnabled);
        foreach (var secret in SecretSharks()) keys.AddValue(VisibilityKey(secret), (int)secret.m_lastVisibility);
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

    static void ApplySharks(PersistencePopulation keys)
    {
        // Takes the smaller count, so a document with 10 sharks read where there are 12 leaves the
        // last two untouched, and one with 14 has its extra keys ignored.
        var known = Math.Min(keys.GetInt32("NumSharks", NumSharks), NumSharks);
        // Without saved locks only the shark at index 0 starts unlocked, which leaves a new player
        // one to play.
        for (var i = 0; i < known; i++) keys.ApplyShark($"SharkProgress[{i}].", Sharks.GetStats(i), locked: i != 0);
        Sharks.Unlocks.RefreshLocks();

        var last = (SharkType)keys.GetInt32("LastPlayedBasicShark", (int)SharkType.reef);
        // Needs the IsEvolved flags read by the loop above. A shark that has evolved is replaced
        // by the one it became, for one step only.
        if (Sharks.GetStats(last).IsEvolved) last = Sharks.GetStats(last).evolvedSharkType;
        Sharks.lastPlayedBasicShark = Sharks.currentShark = last;
        Sharks.lastPlayedNoveltyShark = (SharkType)keys.GetInt32("LastPlayedNoveltyShark", (int)SharkType.horror);
        Sharks.Currency = keys.GetInt32("StandardCurrency", 0);
        Sharks.PremiumCurrency = keys.GetInt32("PremiumCurrency", 0);
        Sharks.CoinMultiplierEnabled = keys.GetBoolean("CoinMultiplierEnabled", false);
        foreach (var secret in SecretSharks())
        {
            // A 0 counts as absent. For megalodon the lookup goes from LastmegalodonVisibility to
            // the older LastMegalodonVisibility, then to siluette; sharks without an older key go
            // straight to siluette.
            var visibility = keys.GetInt32(VisibilityKey(secret), 0);
            if (visibility == 0)
                visibility = OlderVisibilityKeys.TryGetValue(secret.sharkType, out var older)
                    ? keys.GetInt32(older, (int)SecretSharkVisibility.siluette)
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
        // Not in the document, so every load clears it.
        progress.hasBeenUnlocked = false;
        // At the last size level growth is full, whatever number was saved.
        if (progress.sizeLevel == stats.maxNumLevels) progress.growth = 1;
        stats.IsEvolved = GetBoolean(key + "isEvolved", false);
        stats.ShowEvolved = GetBoolean(key + "ShowEvolved", true);
        stats.ShowEvolveNotification = GetBoolean(key + "ShowEvolveNotification", true);
    }

    /// <summary>
    /// The query runs afresh on each enumeration, and both writing and applying use it, so they
    /// cover the same sharks.
    /// </summary>
    static IEnumerable<SharkStats.Stats> SecretSharks() =>
        SharkStats.basicTypes.Select(shark => Sharks.GetStats(shark)).Where(stats => stats.isSecretShark);

    /// <summary>
    /// The enum member's name becomes part of the file format: renaming one loses its saved
    /// visibility.
    /// </summary>
    static string VisibilityKey(SharkStats.Stats stats) => $"Last{stats.sharkType}Visibility";
    static SharkStats Sharks => King._Instance._SharkStats;
}
