namespace Brinefang;

/// <summary>When a player may be asked to rate the game.</summary>
public static class RixLogic
{
    const int GoodScore = 25000;

    public static readonly TimeSpan RATE_ME_LATER = TimeSpan.FromHours(24);

    /// <summary>After a good run. It is only reported: this edition shows no such question.</summary>
    public static bool RateMe()
    {
        if (RixTool.getUserDataByKey("rateme.done", false) || GameLogic.playerScore < GoodScore ||
            Clock.UtcNow - RixTool.getUserDataByKey("rateme.time", DateTime.MinValue) < RATE_ME_LATER) return false;
        RixTracking.rateMeShown();
        return true;
    }
}
