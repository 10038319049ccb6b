namespace Brinefang;

[Pending("no regional service is there")]
public class RixManager : RixMonoSingleton<RixManager>
{
    /// <summary>What duels and tasks bring.</summary>
    [NotAuthored] public int points;

    public RixPointController pointController { get; } = new();
    public BrinMissionDiscovery missionDiscovery { get; private set; } = null!;

    /// <summary>When recharging brings rewards, in seconds since 1970; 0 while it doesn't.</summary>
    public long rechargeStartTime { get; private set; }
    public long rechargeEndTime { get; private set; }
    public long rechargeCloseTime { get; private set; }
    public string rechargeMinVersion { get; private set; } = "";
    public int rechargeID { get; private set; }

    /// <summary>What was recharged in this time.</summary>
    public int totalRechargeCount { get; private set; }
    public void RefreshTotalRechargeCount() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        missionDiscovery = Object.Add<BrinMissionDiscovery>();
    }

    public void init() { }
    public void onPersistenceLoadDone() { }

    protected override void OnAppQuit() => VelkAnalyticsVado.writeUnsentEventsToCache();
}
