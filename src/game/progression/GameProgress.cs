namespace Brinefang;

/// <summary>Rewards, and what is kept of a run in case it is interrupted.</summary>
public static partial class GameProgress
{
    const int USERS_IN_CLEAN_GROUP_PER_1000 = 10;

    /// <summary>Ten of a thousand new players see no tests and no offers, for comparison.</summary>
    public static void Init()
    {
        if (VelkAnalytics.m_GameLoopDone > 0) return;
        var group = Preferences.GetInt("Metrics_userInCleanGroup", -1);
        if (group < 0)
        {
            group = Rng.Range(0, 1000) < USERS_IN_CLEAN_GROUP_PER_1000 ? 1 : 0;
            Preferences.Set("Metrics_userInCleanGroup", group);
            Preferences.Save();
        }
        BizLogic.m_userInCleanGroup = group == 1;
    }

    [Pending("no map is given")] public static void ReviewGameProgressAtLaunch() { }

    /// <summary>The player has bought something with real money.</summary>
    public static bool IAP_IsPayer() =>
        VelkAnalytics.Total(VelkAnalytics.ETotal.TotalDollarsPurchased) > 0 || VelkAnalytics.Total(VelkAnalytics.ETotal.TotalGemsPurchased) > 0 ||
        VelkAnalytics.Total(VelkAnalytics.ETotal.TotalCoinsPurchased) > 0;
}
