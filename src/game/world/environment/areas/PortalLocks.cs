/*
 * Keeps a time lock for each portal name, made on first request by GetTimeLockForPortal. Remote
 * configuration sets how long the locks last, and LoadUnlockTimeForPortals sets when they next
 * open. Either may come first: a lock made with an unlock time starts at zero cooldown, which the
 * configuration overrides, while loading unlock times leaves a known cooldown alone.
 */
namespace Brinefang;

/// <summary>Until when each portal stays shut. This lasts longer than a run.</summary>
public static class PortalLocks
{
    static readonly PerSession<Dictionary<string, TimeLock>> m_timeLockedPortals = new(static () => []);

    /// <summary>By the names of the portals.</summary>
    public static Dictionary<string, TimeLock> TimeLockedPortals => m_timeLockedPortals.Value;

    /// <summary>
    /// The Arctic is given in seconds (43200 are 12 hours), the other two in hours.
    /// </summary>
    public static void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        var arctic = TimeSpan.FromSeconds(provider.GetVariableInt("AreaTransitionPortal.SecondsUntilReactivation", 43200));
        GetTimeLockForPortal("PF_ArcticPortal", arctic, overrideExistingCooldown: true);
        GetTimeLockForPortal("PF_VolcanoIslandPortalEntry", Hours("Portals.VolcanoIsland.PortalTime", 2), overrideExistingCooldown: true);
        GetTimeLockForPortal("PF_TitanicPortalEntry", Hours("Portals.Titanic.PortalTime", 12), overrideExistingCooldown: true);

        TimeSpan Hours(string key, double otherwise) => TimeSpan.FromHours(provider.GetVariableDouble(key, otherwise));
    }

    /// <summary>Makes an open one where there is none yet.</summary>
    public static TimeLock GetTimeLockForPortal(string portalName, TimeSpan defaultCooldown, bool overrideExistingCooldown)
    {
        // A new lock takes the given cooldown whatever the override flag says.
        if (!TimeLockedPortals.TryGetValue(portalName, out var known)) return TimeLockedPortals[portalName] = new TimeLock(defaultCooldown);
        if (overrideExistingCooldown) known.CooldownDuration = defaultCooldown;
        return known;
    }

    public static void LoadUnlockTimeForPortals(IReadOnlyList<string> lockedPortalNames, IReadOnlyList<DateTime> portalUnlockTimes)
    {
        // Names and times are paired by index, and the surplus of the longer list is ignored:
        // three names with two times set two locks.
        for (var i = 0; i < Math.Min(lockedPortalNames.Count, portalUnlockTimes.Count); i++)
            if (!string.IsNullOrEmpty(lockedPortalNames[i]))
                GetTimeLockForPortal(lockedPortalNames[i], TimeSpan.Zero, overrideExistingCooldown: false).NextUnlockTime = portalUnlockTimes[i];
    }
}
