/*
 * Moves the shark catalogue in King._Instance._SharkStats into the save and back. Write and Apply
 * go through the same keys, with WriteShark and ApplyShark for one shark at a time. The order in
 * Apply matters: the progress of the sharks has to be in place before the next ones are opened and
 * before the last played shark is looked up, since both steps read it.
 */
using System.Collections.Frozen;

namespace Brinefang;

/// <summary>The progress of each shark, the balances, and what else the catalogue keeps.</summary>
static class SavedSharks
{
    const int NumSharks = SharkStats.numPlayerSharkTypes;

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

    public static void Write(SavedValues keys)
    {
        // Tells a later Apply how many sharks this save knows; SavedMissions reads it as well.
        keys.AddValue("NumSharks", NumSharks);
        for (var i = 0; i < NumSharks; i++) WriteShark(keys, $"SharkProgress[{i}].", Sharks.GetStats(i));
        keys.AddValue("CurrentSharkType", (int)Sharks.OwnShark);
        keys.AddValue("LastPlayedBasicShark", (int)Sharks.lastPlayedBasicShark);
        keys.AddValue("LastPlayedNoveltyShark", (int)Sharks.lastPlayedNoveltyShark);
        keys.AddValue("StandardCurrency", Sharks.Currency);
        keys.AddValue("PremiumCurrency", Sharks.PremiumCurrency);
        keys.AddValue("CoinMultiplierEnabled", Sharks.CoinMultiplierEnabled);
        foreach (var secret in SecretSharks()) keys.AddValue(VisibilityKey(secret), (int)secret.m_lastVisibility);
    }

    /// <summary>
    /// The prefix carries the index, as in SharkProgress[0].BuyLocked, so a shark's place in the
    /// catalogue is its identity in the save and must not change.
    /// </summary>
    static void WriteShark(SavedValues keys, string key, SharkStats.Stats stats)
    {
        var progress = stats.progress;
        keys.AddValue($"{key}BuyLocked", progress.buyLocked);
        keys.AddValue($"{key}PlayLocked", progress.playLocked);
        keys.AddValue($"{key}HasBeenVisited", progress.hasBeenVisited);
        keys.AddValue($"{key}SpeedLevel", progress.speedLevel);
        keys.AddValue($"{key}BiteLevel", progress.biteLevel);
        keys.AddValue($"{key}BoostLevel", progress.boostLevel);
        keys.AddValue($"{key}CurrentLevelGrowth", progress.currentLevelGrowth);
        keys.AddValue($"{key}SizeLevel", progress.sizeLevel);
        keys.AddValue($"{key}Growth", progress.growth);
        keys.AddValue($"{key}isEvolved", stats.IsEvolved);
        keys.AddValue($"{key}ShowEvolved", stats.ShowEvolved);
        keys.AddValue($"{key}ShowEvolveNotification", stats.ShowEvolveNotification);
    }

    public static void Apply(SavedValues keys)
    {
        // A save with fewer sharks leaves the further ones as they are; one with more has its
        // surplus ignored.
        var known = Math.Min(keys.GetInt32("NumSharks", NumSharks), NumSharks);
        // Where the lock keys are absent, the first shark is open and the others are locked, so
        // that a player has one to start with.
        for (var i = 0; i < known; i++) ApplyShark(keys, $"SharkProgress[{i}].", Sharks.GetStats(i), locked: i != 0);
        Sharks.Unlocks.RefreshLocks();
        OpenNextOfFullGrown();

        var last = (SharkType)keys.GetInt32("LastPlayedBasicShark", (int)SharkType.reef);
        // The save names the basic shark, but an evolved one is played in its evolved form.
        // IsEvolved comes from the loop above.
        if (Sharks.GetStats(last).IsEvolved) last = Sharks.GetStats(last).evolvedSharkType;
        Sharks.lastPlayedBasicShark = Sharks.currentShark = last;
        Sharks.lastPlayedNoveltyShark = (SharkType)keys.GetInt32("LastPlayedNoveltyShark", (int)SharkType.horror);
        Sharks.Currency = keys.GetInt32("StandardCurrency", 0);
        Sharks.PremiumCurrency = keys.GetInt32("PremiumCurrency", 0);
        Sharks.CoinMultiplierEnabled = keys.GetBoolean("CoinMultiplierEnabled", false);
        foreach (var secret in SecretSharks())
        {
            var visibility = keys.GetInt32(VisibilityKey(secret), 0);
            // 0 stands for an absent key. The megalodon is then looked up under
            // LastMegalodonVisibility, which differs from LastmegalodonVisibility only in one
            // capital; a secret shark without an older key becomes a siluette at once.
            if (visibility == 0)
                visibility = OlderVisibilityKeys.TryGetValue(secret.sharkType, out var older)
                    ? keys.GetInt32(older, (int)SecretSharkVisibility.siluette)
                    : (int)SecretSharkVisibility.siluette;
            secret.m_lastVisibility = (SecretSharkVisibility)visibility;
        }
    }

    /// <summary>Interrupted runs once left the next shark locked.</summary>
    static void OpenNextOfFullGrown()
    {
        // Growth of 1 is full. This relies on ApplyShark having raised growth to 1 at the top
        // level.
        foreach (var shark in Sharks.m_basicSharksOrder)
            if (Sharks.GetStats(shark).m_progress is { playLocked: false, growth: >= 1 }) Sharks.Unlocks.RemoveBuyLockFromNextShark(shark);
    }

    static void ApplyShark(SavedValues keys, string key, SharkStats.Stats stats, bool locked)
    {
        var progress = stats.progress;
        progress.buyLocked = keys.GetBoolean(key + "BuyLocked", locked);
        progress.playLocked = keys.GetBoolean(key + "PlayLocked", locked);
        progress.hasBeenVisited = keys.GetBoolean(key + "HasBeenVisited", false);
        progress.speedLevel = keys.GetInt32(key + "SpeedLevel", 0);
        progress.biteLevel = keys.GetInt32(key + "BiteLevel", 0);
        progress.boostLevel = keys.GetInt32(key + "BoostLevel", 0);
        progress.currentLevelGrowth = keys.GetFloat(key + "CurrentLevelGrowth", 0);
        // Sizes start at 1, unlike the other levels, which start at 0.
        progress.sizeLevel = keys.GetInt32(key + "SizeLevel", 1);
        progress.growth = keys.GetFloat(key + "Growth", 0);
        // This one has no key in the save, so loading clears what an earlier game left in it.
        progress.hasBeenUnlocked = false;
        // Comes after both values are read: at the top level the shark counts as full grown, even
        // if the save says 0.98.
        if (progress.sizeLevel == stats.maxNumLevels) progress.growth = 1;
        stats.IsEvolved = keys.GetBoolean(key + "isEvolved", false);
        // Both of these default to true, so a save without the keys shows the evolved form and its
        // notification.
        stats.ShowEvolved = keys.GetBoolean(key + "ShowEvolved", true);
        stats.ShowEvolveNotification = keys.GetBoolean(key + "ShowEvolveNotification", true);
    }

    /// <summary>
    /// Evaluated anew by each loop over it. Write and Apply both use it, so they cover the same
    /// sharks.
    /// </summary>
    static IEnumerable<SharkStats.Stats> SecretSharks() =>
        SharkStats.basicTypes.Select(shark => Sharks.GetStats(shark)).Where(stats => stats.isSecretShark);

    /// <summary>
    /// Built from the enum member's name; renaming a shark type would lose its stored visibility.
    /// </summary>
    static string VisibilityKey(SharkStats.Stats stats) => $"Last{stats.sharkType}Visibility";
    static SharkStats Sharks => King._Instance._SharkStats;
}
