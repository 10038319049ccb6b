using System.Globalization;

namespace Brinefang;

/// <summary>Small things that the regional screens share.</summary>
public static class RixTool
{
    const float TabletInches = 6.5f;

    /// <summary>Behind the number of the version, where a build has one.</summary>
    public static string VersionSuffix => Content.Text("versionSuffix")?.Trim() ?? "";

    /// <summary>More than 6.5 inches from corner to corner.</summary>
    public static bool IsDeviceTablet() => (Device.ScreenSize / Device.Profile.Dpi).Length() > TabletInches;

    /// <summary>One more of a thing from the shop.</summary>
    public static bool archiveShopItem(string itemID)
    {
        King._Instance._InventoryManager.AddItemToInventory(itemID, 1, autoEquip: false, SharkType.none);
        return true;
    }

    public static void setParentAndReset(Transform child, Transform parent)
    {
        child.Object.SetParent(parent.Object, keepWorldPose: false);
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    /// <summary>The largest unit and the next one, like "3小时20分钟".</summary>
    public static string formatTimeSpan(TimeSpan span) => span switch
    {
        { Ticks: < TimeSpan.TicksPerMinute } => With(span.Seconds, "STRING_UI_SECOND"),
        { Ticks: < TimeSpan.TicksPerHour } => With(span.Minutes, "IG_EPOCH_MINUTES") + Rest(span.Seconds, "STRING_UI_SECOND"),
        { Ticks: < TimeSpan.TicksPerDay } => With(span.Hours, "IG_EPOCH_HOUR") + Rest(span.Minutes, "IG_EPOCH_MINUTES"),
        _ => With(span.Days, "FE_COMMON_DAYS") + Rest(span.Hours, "IG_EPOCH_HOUR"),
    };

    static string With(int number, string unit) => number + Localization.Get(unit);
    static string Rest(int number, string unit) => number == 0 ? "" : With(number, unit);

    // Values in the save, under keys such as those of `UserDataKey`: truths, numbers, texts and times. What is damaged counts
    // as missing. Before the save has been read, there are none, and nothing is kept.

    static PersistenceData? Saved => King._Instance ? King._PersistenceManager.rixPersistenceData : null;

    public static T getUserDataByKey<T>(string key, T otherwise)
    {
        try
        {
            return ValueAt(key) switch
            {
                null => otherwise,
                T value => value,
                long number when typeof(T) == typeof(int) => (T)(object)checked((int)number),   // as files have it; no box
                var value => (T)Read(value, typeof(T)),
            };
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException or ArgumentOutOfRangeException) { return otherwise; }
    }

    public static void setUserDataByKey<T>(string key, T value)
    {
        if (Saved is not { } saved) return;
        for (var dot = key.IndexOf('.'); dot >= 0; dot = key.IndexOf('.', dot + 1))
            if (saved[key[..dot]] is not Dictionary<string, object?>) saved[key[..dot]] = new Dictionary<string, object?>();
        saved[key] = value is DateTime date ? date.Ticks.ToString(CultureInfo.InvariantCulture) : value;
    }

    /// <summary>Null where nothing is kept.</summary>
    public static Dictionary<string, object?>? getUserDataDictionaryByKey(string key) => getUserDataByKey<Dictionary<string, object?>?>(key, null);
    public static void resetUserDataDictionaryByKey(string key) => setUserDataByKey(key, new Dictionary<string, object?>());

    static object? ValueAt(string key) => Saved?[key];

    static object Read(object value, Type type) =>
        type == typeof(DateTime) ? new DateTime(Convert.ToInt64(value, CultureInfo.InvariantCulture))
        : Convert.ChangeType(value, type, CultureInfo.InvariantCulture);

    /// <summary>Whether the shark is new to the player.</summary>
    public static bool UnlockShark(SharkType shark, string source)
    {
        var progress = King._Instance._SharkStats.GetStats(shark).m_progress;
        if (!progress.playLocked) return false;
        var before = Counters.GetMaxSharkProgression();
        var wasLocked = progress.buyLocked;
        progress.buyLocked = progress.playLocked = false;
        if (wasLocked) VelkAnalytics.ReportSharkUnlocked(shark);
        if (Counters.GetMaxSharkProgression() is var now && now > before) VelkAnalytics.ReportSharkProgressionJump(before, now, 1);
        RixTracking.sharkObtained(shark, source);
        return true;
    }
}
