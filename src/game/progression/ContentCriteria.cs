/*
 * Decides whether content that a document describes is meant for this player and device.
 * MeetsCriteria walks the Criteria table in order, hands each value that the document gives to the
 * test under its key, and stops at the first refusal. Small adapters such as Text, Number,
 * Duration and Each turn the raw value into a typed one before an entry's own comparison runs. The
 * tests read live state through King._Instance, Counters, GameProgress and PlatformUtils, so these
 * must be set up before a call. MeetsCriteria turns exceptions into a logged refusal;
 * MustBeHiddenFor, which can also be called directly, lets them through.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>Whom content from a document is for.</summary>
public static class ContentCriteria
{
    /// <summary>
    /// A document that asks for 7 or less passes and one that asks for 8 is refused.
    /// </summary>
    const int JSONVersion = 7;
    const string DATE_FORMAT = "yyyy-MM-dd";

    /// <summary>
    /// Documents spell these names, so renaming one changes which documents match. Unknown is the
    /// fallback and puts nobody in a group.
    /// </summary>
    enum EHiddenFor { Unknown, Children, Adults, Adults_AnalyticsIN, Adults_AnalyticsOUT, Adults_MarketingIN, Adults_MarketingOUT }

    /// <summary>What a document may ask for, in the order in which it is looked at. What can't be read as a number asks for nothing.</summary>
    static readonly (string Key, Func<object, bool> IsMet)[] Criteria =
    [
        ("JSONVersion", asked => Convert.ToInt32(asked, CultureInfo.InvariantCulture) <= JSONVersion),
        ("MinAppVersion", Version(order => order >= 0)),
        ("HiddenForChildren", static asked => !((bool)asked && AgeGateManager.IsUserAChild())),
        ("MinDeviceType", Text(name => PlatformUtils.Instance.m_deviceType >= DeviceNamed(name))),
        ("MaxDeviceType", Text(name => PlatformUtils.Instance.m_deviceType <= DeviceNamed(name))),
        ("MinSharkProgression", Number(least => Counters.GetMaxSharkProgression() >= least)),
        ("MaxSharkProgression", Number(most => Counters.GetMaxSharkProgression() <= most)),
        ("MinGameRuns", Number(least => Counters.m_GameLoopDone >= least)),
        ("MaxGameRuns", Number(most => Counters.m_GameLoopDone <= most)),
        ("MinPlayedTime", Duration(least => Counters.m_TimeSpentInGame >= least)),
        ("MaxPlayedTime", Duration(most => Counters.m_TimeSpentInGame <= most)),
        ("MinSharkUnlocked", Shark(shark => Sharks.Unlocks.GetHighestUnlockedShark() >= shark)),
        ("MinSharkOwned", Shark(shark => Sharks.Unlocks.GetHighestOwnedShark() >= shark)),
        ("PayingUser", IsPayingUser),
        ("StartDate", asked => Date("StartDate", asked) <= Clock.Now),
        ("EndDate", asked => Date("EndDate", asked).AddMinutes(1439) >= Clock.Now),
        ("MinInstalledTime", DurationIfAny(least => SecondsSince(GameProgress.BizLogic.Past.m_firstGame) >= least)),
        ("MaxInstalledTime", DurationIfAny(most => SecondsSince(GameProgress.BizLogic.Past.m_firstGame) <= most)),
        ("HiddenFor", Text(groups => !MustBeHiddenFor(groups))),
        ("IsNewUI", asked => (bool)asked),
        ("MinAppSessions", Number(below => Counters.m_SessionNum > below)),
        ("MaxAppSessions", Number(above => Counters.m_SessionNum < above)),
        ("MinTimePassedBetweenAppSessions", DurationIfAny(least => SecondsSince(GameProgress.BizLogic.Past.m_lastSaved) >= least)),
        ("CountriesAllowed", Text(countries => Country != "" && countries.Contains(Country))),
        ("CountriesExcluded", Text(countries => Country != "" && !countries.Contains(Country))),
        ("SharksOwned", EachShark(progress => !progress.buyLocked && !progress.playLocked)),
        ("SharksNotOwned", EachShark(progress => progress.playLocked)),
        ("SharksLocked", EachShark(progress => progress.buyLocked)),
        ("SharksUnlocked", EachShark(progress => !progress.buyLocked)),
        ("ItemsOwned", EachItem(item => Owned.HasBoughtItem(item))),
        ("ItemsNotOwned", EachItem(item => !Owned.HasBoughtItem(item))),
        ("DiscardAndroidPC", Discard(device => device.IsAndroidPC)),
        ("DiscardAndroidGO", Discard(device => device.IsAndroidGO)),
        ("DiscardAndroidTV", Discard(device => device.IsConsole)),
        ("DiscardAndroidMobile", Discard(device => !device.IsAndroidPC && !device.IsAndroidGO && !device.IsConsole)),
        ("MaxAppVersion", Version(order => order <= 0)),
    ];

    /// <summary>
    /// Carries a message that is already complete, so MeetsCriteria logs it without the general
    /// parsing prefix.
    /// </summary>
    sealed class WronglyFormed(string message) : Exception(message);

    static SharkStats Sharks => King._Instance._SharkStats;
    static ShopManager Shop => King._Instance._ShopManager;
    static InventoryManager Owned => King._Instance._InventoryManager;
    /// <summary>
    /// While this is empty, CountriesAllowed and CountriesExcluded both refuse, whatever countries
    /// they list.
    /// </summary>
    static string Country => CountryLocator.Instance.mCountry;

    /// <summary>Whether everything that a document asks for holds for this player and device. What can't be read refuses.</summary>
    public static bool MeetsCriteria(Dictionary<string, object?> criteria, string debugTag)
    {
        // Casts to bool, Enum.Parse and Version.Parse throw on bad input. Caught here, one
        // malformed value costs only its own content.
        try
        {
            // A key that is missing and one whose value is null are both skipped, and keys that
            // the table doesn't know are ignored.
            foreach (var (key, isMet) in Criteria)
                if (criteria.GetValueOrDefault(key) is { } asked && !isMet(asked)) return false;
            // Stands outside the table because it needs two keys at once, while a table test sees
            // only its own value.
            return !criteria.TryGetValue("MinSharkOwnedLevel", out int level) || OwnsLevel(criteria, level);
        }
        catch (Exception e)
        {
            VelkLogger.LogError($"{debugTag} {(e is WronglyFormed ? e.Message : $"PARSING Criteria values FAILED: '{e.Message}'")}");
            return false;
        }
    }

    /// <summary>Counts only where the shark that is asked for is the player's highest one.</summary>
    static bool OwnsLevel(Dictionary<string, object?> criteria, int level) =>
        !Enum.TryParse<SharkType>(criteria.GetValueOrDefault("MinSharkOwned") as string, out var shark) ||
        Sharks.Unlocks.GetHighestOwnedShark() != shark || Sharks.GetStats(shark).progress.sizeLevel >= level;

    /// <summary>
    /// Anything but a non-empty string passes without running isMet, and so do the adapters built
    /// on this one: Duration, Version and Shark.
    /// </summary>
    static Func<object, bool> Text(Func<string, bool> isMet) => asked => asked as string is not { Length: > 0 } text || isMet(text);
    static Func<object, bool> Number(Func<int, bool> isMet) => asked => !MyExtensions.TryConvert<int>(asked, out var number) || isMet(number);
    static Func<object, bool> Duration(Func<int, bool> isMet) => Text(text => isMet(MyUtils.TimeToSeconds(text)));
    /// <summary>
    /// A text that comes to less than one second sets no limit at all, whereas plain Duration would
    /// still compare with it.
    /// </summary>
    static Func<object, bool> DurationIfAny(Func<int, bool> isMet) => Duration(seconds => seconds < 1 || isMet(seconds));
    /// <summary>
    /// The order is positive when the app is newer than the version asked for. Parts compare as
    /// numbers: app 2.10.0 against 2.9.0 gives 1, so MinAppVersion passes and MaxAppVersion
    /// refuses.
    /// </summary>
    static Func<object, bool> Version(Func<int, bool> isMet) =>
        Text(text => isMet(System.Version.Parse(AppConfig.bundleVersion).CompareTo(System.Version.Parse(text))));
    /// <summary>
    /// Upper and lower case matter here, unlike in EachShark, and a name that isn't recognised
    /// passes.
    /// </summary>
    static Func<object, bool> Shark(Func<SharkType, bool> isMet) => Text(name => !Enum.TryParse<SharkType>(name, out var shark) || isMet(shark));
    /// <summary>
    /// Refuses only when the value reads as true and the device is of that kind; false or an
    /// unreadable value passes.
    /// </summary>
    static Func<object, bool> Discard(Func<PlatformUtils, bool> isSuch) =>
        asked => !(MyExtensions.TryConvert<bool>(asked, out var discards) && discards && isSuch(PlatformUtils.Instance));

    /// <summary>
    /// The whole list must hold: two names under SharksOwned require both sharks, not either.
    /// </summary>
    static Func<object, bool> EachShark(Func<SharkProgress, bool> isMet) => Each(name =>
        !Enum.TryParse<SharkType>(name, ignoreCase: true, out var shark) || shark == SharkType.none || isMet(Sharks.GetStats(shark).progress));

    /// <summary>
    /// The document gives a name without spaces, but isMet receives the id of the item found.
    /// </summary>
    static Func<object, bool> EachItem(Func<string, bool> isMet) => Each(name =>
        Shop.GetItemFromNameWithoutSpaces(name) is not { } item || isMet(item.id));

    /// <summary>A list of names, or one text with commas. Names that nothing has ask for nothing.</summary>
    static Func<object, bool> Each(Func<string, bool> isMet) => asked =>
        (asked is string text ? text.Split(',') : ((List<object?>)asked).Cast<string>()).All(name => isMet(name.Trim()));

    /// <summary>
    /// Throws on an unknown name, so a misspelt device type refuses the content, while a misspelt
    /// shark passes.
    /// </summary>
    static PlatformUtils.DeviceType DeviceNamed(string name) => Enum.Parse<PlatformUtils.DeviceType>(name, ignoreCase: true);

    /// <summary>
    /// Capped because int ends at about 68 years of seconds. A date that was never set lies some 60
    /// billion seconds back and comes out as int.MaxValue, which meets any minimum.
    /// </summary>
    static int SecondsSince(DateTime date) => (int)Math.Min((Clock.Now - date).TotalSeconds, int.MaxValue);

    /// <summary>
    /// Gives midnight at the start of the day. EndDate adds 1439 minutes, which is 23:59, so the
    /// last day still counts. A value that isn't a string is refused like a wrong format.
    /// </summary>
    static DateTime Date(string key, object asked) =>
        DateTime.TryParseExact(asked as string, DATE_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date
            : throw new WronglyFormed($"{key}: '{asked}' is not correctly formated [{DATE_FORMAT}]");

    static bool IsPayingUser(object asked)
    {
        // Comes before the value is read, so without this consent even content for non-payers is
        // refused. After it, asking for false reaches only those who haven't paid.
        if (!AgeGateManager.IsAdultWithAnalyticsAllowed()) return false;
        return MyExtensions.TryConvert<bool>(asked, out var pays) ? pays == GameProgress.IAP_IsPayer()
            : throw new WronglyFormed($"PayingUser: '{asked}' is not correctly formated [true/false]");
    }

    /// <summary>Whether the player is in one of the groups that a list with commas names.</summary>
    public static bool MustBeHiddenFor(string commaValues) => commaValues.Split(',').Any(IsInGroup);

    /// <summary>
    /// One match is enough for MustBeHiddenFor: "Children,Adults_MarketingOUT" hides content from
    /// members of either group.
    /// </summary>
    static bool IsInGroup(string name) => MyUtils.ParseEnum(name, EHiddenFor.Unknown) switch
    {
        EHiddenFor.Children => AgeGateManager.IsUserAChild(),
        EHiddenFor.Adults => AgeGateManager.IsUserAnAdult(),
        EHiddenFor.Adults_AnalyticsIN => AgeGateManager.IsAdultWithAnalyticsAllowed(),
        EHiddenFor.Adults_AnalyticsOUT => AgeGateManager.IsAdultWithAnalyticsOUT(),
        EHiddenFor.Adults_MarketingIN => AgeGateManager.IsAdultWithMarketingAllowed(),
        EHiddenFor.Adults_MarketingOUT => AgeGateManager.IsAdultWithMarketingOUT(),
        _ => false,
    };
}
