/*
 * Takes reports of unlocked sharks, progression, experiments and cloud save errors and drops them:
 * each body is empty, so calling them changes nothing.
 */
namespace Brinefang;

/// <summary>Reports of balances, sharks and saves.</summary>
public partial class VelkAnalytics
{
    public static void ReportSharkUnlocked(SharkType shark) { }
    public static void ReportPlayerProgression(string progression) { }
    public static void ReportABTestExperiment(string experimentName, string experimentGroup, bool justStarted, string? mainExperimentName) { }
    public static void ReportCloudSaveError(string error) { }
}
