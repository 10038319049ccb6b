/*
 * Saves and restores the statistics, the time locks of portals and what was collected, with a
 * Write and an Apply method for each that must agree on their keys. Statistics are keyed by enum
 * name and pumpkins by position. Locked portals take one text with all names and a date for each
 * name.
 */
namespace Brinefang;

/// <summary>Statistics, locked portals and what was collected in the sea.</summary>
static class SavedWorld
{
    const string LockedPortalsKey = "AreaTransitionManager.LockedPortals", UnlockTimeKey = "AreaTransitionManager.UnlockTime.";
    const char PortalSeparator = '|';

    public static void WriteStatistics(SavedValues keys)
    {
        foreach (var type in Enum.GetValues<GameStats.StatsType>()) keys.AddValue($"GameStats[{type}]", Stats.GetStat(type));
    }

    public static void ApplyStatistics(SavedValues keys)
    {
        foreach (var type in Enum.GetValues<GameStats.StatsType>()) Stats.SetStat(type, keys.GetInt32($"GameStats[{type}]", 0));
    }

    public static void WritePortalLocks(SavedValues keys)
    {
        var locked = "";
        foreach (var (portal, timeLock) in PortalLocks.TimeLockedPortals)
        {
            // Locks that have run out are left out, so they don't come back on loading.
            if (!timeLock.IsLocked()) continue;
            keys.AddValue(UnlockTimeKey + portal, timeLock.NextUnlockTime);
            // The separator follows each name: "a" and "b" give "a|b|", which Split turns into
            // "a", "b" and an empty last name.
            locked += portal + PortalSeparator;
        }
        keys.AddValue(LockedPortalsKey, locked);
    }

    public static void ApplyPortalLocks(SavedValues keys)
    {
        var portals = keys.GetString(LockedPortalsKey, "").Split(PortalSeparator);
        // Both arrays run in parallel, name and time at the same index. A name without a saved
        // time gets the present moment.
        PortalLocks.LoadUnlockTimeForPortals(portals, Array.ConvertAll(portals, portal => keys.GetDateTime(UnlockTimeKey + portal, Clock.Now)));
    }

    public static void WriteCollections(SavedValues keys)
    {
        keys.AddValue("SharkOfLibertyPieces", Sharks.SharkOfLibertyPieces);
        for (var i = 0; i < Sharks.PumpkinsCollected.Length; i++) keys.AddValue($"PumpkinsCollected[{i}]", Sharks.PumpkinsCollected[i]);
    }

    public static void ApplyCollections(SavedValues keys)
    {
        Sharks.SharkOfLibertyPieces = keys.GetInt32("SharkOfLibertyPieces", 0);
        // The length of the live array decides, not the save: pumpkins that the save doesn't know
        // become uncollected.
        for (var i = 0; i < Sharks.PumpkinsCollected.Length; i++) Sharks.PumpkinsCollected[i] = keys.GetBoolean($"PumpkinsCollected[{i}]", false);
    }

    static GameStats Stats => King._Instance._GameStats;
    static SharkStats Sharks => King._Instance._SharkStats;
}
