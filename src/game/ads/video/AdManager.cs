namespace Brinefang;

public enum AdType { Unknown, Banner, Interstitial, Video, V4VC }

/// <summary>A place where an advert can come; `Reward` is what watching it pays.</summary>
public sealed record AdLocation(AdLocationName Name, AdType Type, string Reward)
{
    public int Timeout { get; init; } = 5;   // seconds
}

/// <summary>A service that shows adverts. It answers once.</summary>
public interface IAdProvider
{
    string AnalyticsName { get; }
    bool SupportsAdType(AdType type);
    void TryToShowAd(AdLocation location, Action<AdResult> callback);
}

/// <summary>Stands in for the services, which this edition has none of.</summary>
public sealed class AdProviderDummy : IAdProvider
{
    const float Seconds = 1.5f;

    public string AnalyticsName => "Dummy";
    public bool SupportsAdType(AdType type) => true;
    public void TryToShowAd(AdLocation location, Action<AdResult> callback) =>
        King.Wait(Seconds, () => callback(new(AdResultType.Success, "Success")), ignoreTimescale: true);
}

/// <summary>The adverts of the global edition, which is asleep here. Those that pay nothing come only so often, by how far the player is.</summary>
public sealed class AdManager
{
    public sealed record AdSegmentation(int SessionsBetweenTwoAds, int TimeBetweenTwoAds);

    readonly Dictionary<AdLocationName, AdLocation> adsLocations = [];
    bool m_sessionInProgress;
    DateTime m_timeOfLastAd = Clock.Now;

    public IAdProvider? adsProvider { get; set; }

    /// <summary>By the progress from which on it holds, the least first.</summary>
    public IReadOnlyList<(int From, AdSegmentation Rule)> m_AdSegmentations { get; set; } = [(0, new(2, 300)), (16, new(1, 300)), (44, new(1, 300))];
    public int SessionSinceAdPlayed { get; private set; }

    public void AddAdLocation(AdLocationName name, string reward, AdType type) => adsLocations[name] = new(name, type, reward);

    public void StartSession(bool start)
    {
        if (start && !m_sessionInProgress) SessionSinceAdPlayed++;
        m_sessionInProgress = start;
    }

    public void ResetCounters() => (SessionSinceAdPlayed, m_timeOfLastAd) = (0, Clock.Now);

    public bool MeetsAdSegmentation(int progression) => m_AdSegmentations.LastOrDefault(row => row.From <= progression).Rule is not { } rule ||
        (SessionSinceAdPlayed >= rule.SessionsBetweenTwoAds && (int)(Clock.Now - m_timeOfLastAd).TotalSeconds >= rule.TimeBetweenTwoAds);

    /// <summary>Answers in any case. What pays the player comes as often as it is asked for.</summary>
    public void TryToShowAd(AdLocationName name, Action<AdResult> callback, bool forceShow = false)
    {
        if (!adsLocations.TryGetValue(name, out var location)) callback(new(AdResultType.Error, $"ShowAd: Invalid ad location passed {name}"));
        else if (adsProvider is not { } provider) callback(new(AdResultType.Error, "No providers returned CanShowAds with success."));
        else if (!provider.SupportsAdType(location.Type)) callback(new(AdResultType.Error, "AdType not supported."));
        else if (!forceShow && location.Type != AdType.V4VC && !MeetsAdSegmentation(Counters.GetMaxSharkProgression()))
            callback(new(AdResultType.Failure, "No AdTier found for player. Probably too early to show Ads."));
        else Show(provider, location, callback);
    }

    void Show(IAdProvider provider, AdLocation location, Action<AdResult> callback)
    {
        VelkAnalytics.ReportAdStart(adWasAvailable: true, provider.AnalyticsName, location.Name);
        var begun = Clock.ExactRealTime;
        provider.TryToShowAd(location, result =>
        {
            if (result.type == AdResultType.Success && location.Type == AdType.Interstitial) ResetCounters();
            VelkAnalytics.ReportAdEnd(result.type == AdResultType.Success, provider.AnalyticsName, location.Name, (int)(Clock.ExactRealTime - begun));
            callback(result);
        });
    }
}
