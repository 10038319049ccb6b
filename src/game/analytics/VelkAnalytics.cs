namespace Brinefang;

[Pending("nothing is counted")]
public partial class VelkAnalytics
{
    public enum Boss
    {
        None, BadSanta, BigDaddy, Megalodon, GiantCrab, Helicopter, BabySeal, Leo, Zombie, Nessie, Sharkjira,
        Abysshark, Kraken, Luminite, Behemoth,
    }

    public static void ReportBossSpawned(Boss boss) { }
    public static void ReportBossKilled(Boss boss) { }
    public static void ReportFoundObject(string name) { }
}
