namespace Brinefang;

/// <summary>Reports of balances, sharks and saves.</summary>
public partial class VelkAnalytics
{
    /// <summary>Where coins and gems come from.</summary>
    public enum ECurrencySource { GameRun, magrove_mode, ggj23_mode }

    public static void ReportCoinsCollected(int amount, bool bought, ECurrencySource source) { }
    public static void ReportGemsCollected(int amount, bool bought, ECurrencySource source) { }
    public static void ReportSharkUnlocked(SharkType shark) { }
    public static void ReportPlayerProgression(string progression) { }
    public static void ReportABTestExperiment(string experimentName, string experimentGroup, bool justStarted, string? mainExperimentName) { }
    public static void ReportCloudSaveError(string error) { }
}
