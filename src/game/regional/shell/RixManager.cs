/*
 * Holds the points and accepts the start-up calls without acting on them; only quitting does
 * something, saving unsent analytics events.
 */
namespace Brinefang;

[Pending("no regional service is there")]
public class RixManager : RixMonoSingleton<RixManager>
{
    /// <summary>What duels and tasks bring.</summary>
    [NotAuthored] public int points;

    public void init() { }
    public void onPersistenceLoadDone() { }

    protected override void OnAppQuit() => VelkAnalyticsVado.writeUnsentEventsToCache();
}
