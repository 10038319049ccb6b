namespace Brinefang;

/// <summary>Small things that the regional screens share.</summary>
public static class RixTool
{
    /// <summary>Behind the number of the version, where a build has one.</summary>
    public static string VersionSuffix => Content.Text("versionSuffix")?.Trim() ?? "";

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
