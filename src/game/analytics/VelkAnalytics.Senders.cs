namespace Brinefang;

/// <summary>Who hears the reports.</summary>
public partial class VelkAnalytics
{
    static readonly PerSession<List<VelkAnalyticsEventSender>> m_analyticsSenders = new(static () => []);
    static readonly PerSession<HashSet<string>> failures = new(static () => []);

    /// <summary>The backend comes first, then the regional ones; attribution with the second call. Each kind once.</summary>
    public static void AddProviders(bool onlyVado)
    {
        if (!onlyVado || !Register<VelkAnalyticsVado>()) Register<VelkAnalyticsAppsFlyer>();
        if (!onlyVado) return;
        Register<RixTrackerUmeng>();
        Register<RixTrackerVessick>();
    }

    internal static bool Register<T>() where T : VelkAnalyticsEventSender, new()
    {
        if (GetAnalyticsSenderInstance<T>() is not null) return false;
        m_analyticsSenders.Value.Add(new T());
        return true;
    }

    public static T? GetAnalyticsSenderInstance<T>() where T : VelkAnalyticsEventSender =>
        m_analyticsSenders.Value.Find(static one => one.GetType() == typeof(T)) as T;

    /// <summary>Starts those that are new.</summary>
    public static void InitAndRunProviders()
    {
        if (m_UserGUID is "" or "unknown") m_UserGUID = $"{Guid.NewGuid()}";
        Each(static sender =>
        {
            if (sender.mAlreadyInitialized) return;
            sender.mAlreadyInitialized = true;
            sender.InitAnalytics(m_UserGUID);
        });
    }

    /// <summary>Tells everyone in order. A sender that fails costs neither the others nor the game anything, and is logged once.</summary>
    internal static void Each(Action<VelkAnalyticsEventSender> report)
    {
        foreach (var sender in m_analyticsSenders.Value)
        {
            try { report(sender); }
            catch (Exception e)
            {
                if (failures.Value.Add($"{sender.GetType().Name} {e.TargetSite}")) Log.Exception(e);
            }
        }
    }
}
