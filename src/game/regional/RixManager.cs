using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// The regional services that are there from the start to the end of the program. It signs the player in as long as the servers
/// don't know who plays, and asks when recharging brings rewards.
/// </summary>
public class RixManager : RixMonoSingleton<RixManager>
{
    /// <summary>What duels and tasks bring.</summary>
    [NotAuthored] public int points;

    Retry signIn;
    bool hasReAuthVelkServer, isSaveThere;
    Vector2 screen = Device.ScreenSize;
    readonly ListEventListener<string> resolutionListeners = new();

    public interface ResolutionChangedEvent : IEventListener<string>;

    public RixPointController pointController { get; } = new();
    public BrinMissionDiscovery missionDiscovery { get; private set; } = null!;

    /// <summary>When recharging brings rewards, in seconds since 1970; 0 while it doesn't.</summary>
    public long rechargeStartTime { get; private set; }
    public long rechargeEndTime { get; private set; }
    public long rechargeCloseTime { get; private set; }

    /// <summary>The oldest version that takes part; empty for all.</summary>
    public string rechargeMinVersion { get; private set; } = "";
    public int rechargeID { get; private set; }

    /// <summary>What was recharged in this time; the most that was heard of.</summary>
    public int totalRechargeCount { get; private set; }

    /// <summary>The answer is the event `UpdateTotalRechargeCount`.</summary>
    public void RefreshTotalRechargeCount()
    {
        if (rechargeStartTime > 0)
            InAppPurchase.Instance.Checkout.Store.AskSpent(DateTime.UnixEpoch.AddSeconds(rechargeStartTime),
                DateTime.UnixEpoch.AddSeconds(rechargeEndTime), IAPRechargeRewards_CN.Counts, total =>
                {
                    if (total is { } spent) RixEventManager<RixEvents>.Instance.TriggerEvent(RixEvents.UpdateTotalRechargeCount, [spent]);
                });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        missionDiscovery = Object.Add<BrinMissionDiscovery>();
        RixEventManager<RixEvents>.Instance.RegisterEvent(RixEvents.UpdateTotalRechargeCount, OnUpdateTotalRechargeCount);
    }

    protected override void OnDestroy() =>
        RixEventManager<RixEvents>.Instance.DeregisterEvent(RixEvents.UpdateTotalRechargeCount, OnUpdateTotalRechargeCount);

    public void init() => RequestRechargeConfig();

    /// <summary>From now on the player can be signed in.</summary>
    public void onPersistenceLoadDone()
    {
        isSaveThere = true;
        WeekendPack.Instance.Initialize();
        CardManager.Instance.Initialize();
        FirstchargeUIManager.Instance.Initialize();
    }

    protected override void OnStart()
    {
        if (GUIRoot.Instance) UIUnderShark.Instance.init(GUIRoot.Instance.Transform);

        // The partner hears of a first score until it has taken one
        if (!Preferences.Has(RixOrbelPlayerReceiver.SubmitScoreKey)) IAPCNManager.Instance.SubmitRankScore("1", "");
    }

    /// <summary>Whoever listens hears of each new size of the window, but not in a run of an event.</summary>
    public void registerResolutionChanged(ResolutionChangedEvent listener) => resolutionListeners.AddListener(listener);
    public void removeResolutionChanged(ResolutionChangedEvent listener) => resolutionListeners.RemoveListener(listener);

    protected override void OnUpdate()
    {
        if (screen != Device.ScreenSize)
        {
            screen = Device.ScreenSize;
            resolutionListeners.EventFired("");
        }
        SignIn();
    }

    void SignIn()
    {
        if (!isSaveThere || hasReAuthVelkServer || !signIn.IsDue || !Device.Reachable || RixPVPManager.Instance.HasUserID) return;
        hasReAuthVelkServer = true;
        SocialFeatures.Auth_InBootTime(success =>
        {
            hasReAuthVelkServer = success;
            if (!success) signIn.Failed();
        });
        RequestRechargeConfig();
    }

    public void RequestRechargeConfig()
    {
        if (rechargeStartTime > 0 || rechargeEndTime > 0 || rechargeCloseTime > 0) return;
        RixConnectionManager.Instance.SendParamsHttpRequest(RixProtocol.GETACCRECHARGEINFO, ["brin"], null, null, (_, response) =>
        {
            if (response is not null && !response.ContainsKey("err") && response.GetValueOrDefault("data") is Record data) TakeRechargeConfig(data);
        }, HttpVerb.Get);
    }

    void TakeRechargeConfig(Record data)
    {
        rechargeMinVersion = "";
        if (data.GetValueOrDefault("event") is not true)
        {
            if (data.GetValueOrDefault("minVersion") is not string oldest) return;
            rechargeMinVersion = oldest;
        }
        if (Seconds("startTime", out var start) && Seconds("deadline", out var end) &&
            Seconds("endTime", out var close) && data.GetValueOrDefault("id") is long id)
            (rechargeStartTime, rechargeEndTime, rechargeCloseTime, rechargeID) = (start, end, close, (int)id);

        bool Seconds(string name, out long seconds) =>
            long.TryParse($"{data.GetValueOrDefault(name)}", CultureInfo.InvariantCulture, out seconds) && seconds is >= 0 and < uint.MaxValue;
    }

    void OnUpdateTotalRechargeCount(RixEvents _, object?[]? total)
    {
        if (total is not [int count, ..]) return;
        totalRechargeCount = Math.Max(totalRechargeCount, count);
        RixEventManager<RixEvents>.Instance.TriggerEvent(RixEvents.RefreshRechargeUI, null);
    }

    protected override void OnAppQuit() => VelkAnalyticsVado.writeUnsentEventsToCache();
}
