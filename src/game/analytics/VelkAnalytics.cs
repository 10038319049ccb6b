namespace Brinefang;

/// <summary>
/// The one place where the game tells what happens. It counts nothing that the game goes by. Each subject of reports has a file
/// of its own under `reports/`, and one with its events under `senders/`.
/// </summary>
public partial class VelkAnalytics
{
    public enum EAnalyticsState { NotLoaded, Enabled, Suspended, Disabled }

    public static EAnalyticsState AnalyticsState => EAnalyticsState.Disabled;

    /// <summary>By which analytics know the player.</summary>
    [PerSession("unknown")] public static partial ref string m_UserGUID { get; }

    /// <summary>Purchases with coins, gems and videos.</summary>
    [PerSession] public static partial ref int BuyNumber { get; }

    static readonly PerSession<RunNotes> run = new(static () => new());

    /// <summary>Of the run that is going on, or of the last one.</summary>
    public static RunNotes Run => run.Value;

    static SharkStats Sharks => King._Instance._SharkStats;

    // What reports say of the player

    /// <summary>Differs from the name of the value, for some by more than its first letter.</summary>
    public static string NameOf(SharkType shark) => shark switch
    {
        SharkType.xeno => "XenoShark",
        SharkType.xenoEvolved => "XenoSharkEvolved",
        SharkType.moby => "MobyDick",
        _ => Capital($"{shark}"),
    };

    internal static string Capital(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    /// <summary>By all that the player has ever paid, in whole dollars.</summary>
    public static string GetSpenderType() => Counters.Total(Counters.ETotal.TotalDollarsPurchased) switch
    {
        >= 20 => "Whale",
        >= 5 => "Dolphin",
        >= 1 => "Minnow",
        _ => "Krill",
    };

    public static bool HasEverSpentMoney => Counters.Total(Counters.ETotal.TotalDollarsPurchased) != 0;
    static string PostPurchaseFlag => $"{HasEverSpentMoney}";

    public static SharkType ActiveShark => Sharks.currentShark;
    public static int SharkGrowthLevel => Sharks.CurrentRecord.m_progress.sizeLevel;
    public static string GetSharkProgression() => $"{Counters.GetProgressForShark(ActiveShark)}";
}
