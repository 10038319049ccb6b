/*
 * Reports milestones, ads and purchases to the attribution service through an AppsFlyerManager,
 * which exists only after InitAnalytics has let the player in. The saved flags tell what has been
 * reported, and a flag is set only after its event was accepted. Load has to run before
 * InitAnalytics, or a returning player lacks the flag that lets them in.
 */
namespace Brinefang;

/// <summary>Tells the attribution service how far a new player comes. Whoever had played before it was there is never reported.</summary>
public partial class VelkAnalyticsAppsFlyer : VelkAnalyticsEventSender
{
    /// <summary>What is told once, and then saved by these names; the first one says whom it is about.</summary>
    public enum Flag
    {
        /// <summary>
        /// The names are also keys in the save: after renaming a member, its old entry is no longer
        /// found.
        /// </summary>
        EnabledForThisUser, FirstAdShown, TutorialCompleted, FirstTenRuns, FirstPurchaseDone,
        _2ndSharkUnlocked, _3rdSharkUnlocked, _4thSharkUnlocked, _5thSharkUnlocked,
    }

    /// <summary>
    /// The conditions are thresholds asked anew at each flush, so a milestone reached without a
    /// connection can still be sent later.
    /// </summary>
    static readonly IReadOnlyList<(Flag Flag, string Event, Func<bool> IsReached)> Milestones = Array.AsReadOnly<(Flag, string, Func<bool>)>(
    [
        (Flag.TutorialCompleted, "af_tutorial_completion", static () => Counters.m_GameLoopCount >= 3),
        (Flag.FirstTenRuns, "af_first_10_runs_completed", static () => Counters.m_GameLoopCount >= 10),
        (Flag._2ndSharkUnlocked, "af_2_shark_unlocked", static () => IsUnlocked(SharkType.mako)),
        (Flag._3rdSharkUnlocked, "af_3_shark_unlocked", static () => IsUnlocked(SharkType.hammerhead)),
        (Flag._4thSharkUnlocked, "af_4_shark_unlocked", static () => IsUnlocked(SharkType.tiger)),
        (Flag._5thSharkUnlocked, "af_5_shark_unlocked", static () => IsUnlocked(SharkType.greatWhite)),
    ]);

    static readonly PerSession<HashSet<Flag>> flags = new(static () => []);

    /// <summary>The master switch.</summary>
    [PerSession(true)] static partial bool mIsEnabled { get; set; }
    /// <summary>
    /// InitAnalytics reads the switch, so a value loaded after it counts only for the next call.
    /// </summary>
    public static void LoadRemoteConfiguration(RemoteConfigManager provider) => mIsEnabled = provider.GetVariableBoolean("AppsFlyer.Enabled", mIsEnabled);

    /// <summary>Absent for those whom it doesn't report.</summary>
    AppsFlyerManager? mAppsFlyerManager;

    static bool IsUnlocked(SharkType shark) => King._Instance._SharkStats.Unlocks.IsSharkUnlocked(shark);

    public override void InitAnalytics(string userID)
    {
        if (!mIsEnabled) return;
        // Only a start before the first run sets this flag; later starts rely on the saved one.
        if (Counters.m_GameLoopCount == 0) flags.Value.Add(Flag.EnabledForThisUser);
        if (!flags.Value.Contains(Flag.EnabledForThisUser)) return;
        var manager = new AppsFlyerManager();
        if (!manager.Init(userID)) return;   // not before the next start
        mAppsFlyerManager = manager;
        SendEvent("af_app_launch");
        FlushOneTimeEvents();
    }

    /// <summary>What can't be sent is tried again.</summary>
    public void FlushOneTimeEvents()
    {
        foreach (var (flag, name, isReached) in Milestones)
            if (!flags.Value.Contains(flag) && isReached() && SendEvent(name)) flags.Value.Add(flag);
    }

    /// <summary>Only about adults who let us.</summary>
    bool SendEvent(string eventName) => AgeGateManager.IsAdultWithAnalyticsAndMarketingAllowed() && mAppsFlyerManager?.LogAppEvent(eventName, null) == true;

    public override void ReportSharkUnlocked(string sharkName) => FlushOneTimeEvents();

    public override void ReportAdEnd(bool success, string provider, string adsType, int adViewingDuration)
    {
        if (!success) return;
        // The first ad gives two events. If the first of them isn't accepted, the next successful
        // ad tries it again.
        if (!flags.Value.Contains(Flag.FirstAdShown) && SendEvent("af_first_ad_shown")) flags.Value.Add(Flag.FirstAdShown);
        SendEvent("af_ad_shown");
    }

    public override void ReportIAPPurchased(string transactionId, string productIdentifier, string currentyCode, float price)
    {
        // The flag is set only when the purchase was logged, so after a failure the next one still
        // counts as the first.
        if (AgeGateManager.IsAdultWithAnalyticsAndMarketingAllowed() &&
            mAppsFlyerManager?.LogInAppPurchase(currentyCode, price, firstPurchase: !flags.Value.Contains(Flag.FirstPurchaseDone)) == true)
            flags.Value.Add(Flag.FirstPurchaseDone);
    }

    /// <summary>
    /// _2ndSharkUnlocked is saved as "2ndSharkUnlocked". Save and Load must both use this key.
    /// </summary>
    static string KeyOf(Flag flag) => $"{flag}".TrimStart('_');

    public static Dictionary<string, object?> Save() => Enum.GetValues<Flag>().ToDictionary(KeyOf, static flag => (object?)flags.Value.Contains(flag));
    /// <summary>
    /// Replaces the whole set; a key missing from the save counts as not set.
    /// </summary>
    public static void Load(Dictionary<string, object?> data) =>
        flags.Value = [.. Enum.GetValues<Flag>().Where(flag => data.TryGetValue(KeyOf(flag), out bool isSet) && isSet)];
}
