namespace Brinefang;

[Pending("nobody hears of runs")]
public partial class VelkAnalytics
{
    public enum Boss
    {
        None, BadSanta, BigDaddy, Megalodon, GiantCrab, Helicopter, BabySeal, Leo, Zombie, Nessie, Sharkjira,
        Abysshark, Kraken, Luminite, Behemoth,
    }

    public enum KILLED_BY
    {
        Hunger, LionFish, SailFish, Shark, Crab, Angler, Gulper, MineSmall, MineLarge, Hazard, Jelly, Beach, Diver, Torpedo,
        GiantEnemyCrab, TimerRanOut, Inuit, Iceshark, MegaShark, AlienShark, Snowman, Santa, Stingray, Quit, Unknown,
    }

    public enum EAnalyticsState { NotLoaded, Enabled, Suspended, Disabled }

    public static EAnalyticsState AnalyticsState => EAnalyticsState.Disabled;

    /// <summary>By which analytics know the player.</summary>
    [PerSession("unknown")] public static partial string m_UserGUID { get; set; }

    [PerSession] public static partial int m_nbGoldRushDone { get; set; }
    [PerSession] public static partial int m_nbMapUsed { get; set; }

    /// <summary>What the shark was like at the start of the run.</summary>
    public static void NoteStart(float health, float healthDrain, float speed, float boostTime, float goldRushDuration, int goldRushPointsMultiplier) { }
    public static void ReportDeath(float x, float y, int time_this_game, bool multiplayer) { }
    public static void ReportConsumableUsed(string item_name) => Each(sender => sender.ReportConsumableUsed(item_name));
    public static void ReportSharkLevelUp(int levelReached) { }
    public static void ReportBossSpawned(Boss boss) { }
    public static void ReportBossKilled(Boss boss) { }
    public static void ReportFoundObject(string name) { }
}
