namespace Brinefang;

/// <summary>Small things that the regional screens share.</summary>
public static class RixTool
{
    /// <summary>Behind the number of the version, where a build has one.</summary>
    public static string VersionSuffix => Content.Text("versionSuffix")?.Trim() ?? "";

    /// <summary>More than 6.5 inches.</summary>
    [Pending("all screens count as small")] public static bool IsDeviceTablet() => false;

    /// <summary>Like "3 hours 20 minutes".</summary>
    [Pending("no time is told")] public static string formatTimeSpan(TimeSpan span) => "";

    /// <summary>Values in the save, under keys such as those of `UserDataKey`: truths, numbers, texts and times.</summary>
    [Pending("nothing is kept")] public static T getUserDataByKey<T>(string key, T otherwise) => otherwise;
    [Pending("nothing is kept")] public static void setUserDataByKey<T>(string key, T value) { }

    /// <summary>Null where nothing is kept.</summary>
    [Pending("nothing is kept")] public static Dictionary<string, object?>? getUserDataDictionaryByKey(string key) => null;
    [Pending("nothing is kept")] public static void resetUserDataDictionaryByKey(string key) { }

    /// <summary>Whether the shark is new to the player.</summary>
    public static bool UnlockShark(SharkType shark, string source)
    {
        var progress = King._Instance._SharkStats.GetStats(shark).m_progress;
        if (!progress.playLocked) return false;
        var before = VelkAnalytics.GetMaxSharkProgression();
        progress.buyLocked = progress.playLocked = false;
        VelkAnalytics.ReportSharkUnlocked(shark);
        if (VelkAnalytics.GetMaxSharkProgression() is var now && now > before) VelkAnalytics.ReportPlayerProgression($"{now}");
        return true;
    }
}
