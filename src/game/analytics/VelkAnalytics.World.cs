/*
 * Remembers per session whether the giant crab cave was found; the portal and map reports here
 * have empty bodies.
 */
namespace Brinefang;

/// <summary>Where the shark went.</summary>
public partial class VelkAnalytics
{
    static readonly PerSession<bool> giantCrabCaveFound = new();

    public static bool m_GiantCrabCaveFound { get => giantCrabCaveFound.Value; set => giantCrabCaveFound.Value = value; }

    public static void ReportAreaPortalEntered(string area) { }
    public static void ReportMapUsed(float x, float y) { }
}
