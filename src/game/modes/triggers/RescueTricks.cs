/*
 * Maps words to developer actions that open the rescue event's popups, start a run in it, load a
 * late state of it or move the player to places in it. Actions that need the event call TakePlace
 * first, which lifts the run counters to the event's minimum and starts the event if none is
 * active. The visit words only look up a place and hand it to Visit.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>For developers: the rescue of May at any time, and short ways through it.</summary>
static class RescueTricks
{
    static GameEventManager Event => GameEventManager.Instance;

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Rescue"] = static () =>
        {
            TakePlace();
            Event.OpenPopupGreenGameJam();
        },
        ["show RescueTips"] = static () =>
        {
            TakePlace();
            // The remainder gives the five tokens the states 0, 1, 2, 0, 1, so one popup shows all
            // three values.
            for (var i = 0; i < 5; i++) Event.mTipsTokens[i].state = (GameEventManager.TipToken.EState)(i % 3);
            if (PopupManager.Instance.GetPopup<Popup_GGJ_2023_Tips>(PopupManager.EPopupType.GGJ_2023_Tips) is var tips && !tips) return;
            tips.Setup();
            tips.ShowPopup(null);
        },
        ["show RescueReward"] = static () =>
        {
            TakePlace();
            Event.OpenRewardInterstitial();
        },
        ["enter Rescue"] = static () =>
        {
            TakePlace();
            King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new GameEventRun()));
        },
        ["collect"] = static () => Tricks.InRun(static () => RunKind.Now.CollectAt(GameLogic.ms_player.position, 100)),
        ["last chapter"] = static () =>
        {
            TakePlace();
            // Single throws unless the event's save holds exactly one record. Its key is used
            // again below, so that Load finds the new values under the same id.
            var id = Event.Save().Keys.Single();
            Event.Load(new()
            {
                [id] = new Record
                {
                    ["SegmentIndex"] = 3,
                    ["TotalEventPointsCollected"] = 390,
                    ["CurrentGameEvent"] = "Collect4",
                    ["RewardState0"] = 2,
                    ["RewardState1"] = 2,
                    ["RewardState2"] = 1
                }
            });
        },
        ["visit Lost"] = static () => Visit(GGJ2023SpawnersController.Instance is var rescue && rescue ? rescue.CurrentPlace : null, -9),
        ["visit Home"] = static () => Visit(Scenes.Find("SafeMantaArea"), 0),
        ["visit Token"] = static () => Visit(Scenes.FindByType<MantaTriviaTokenSpawner>() is { } token ? token.Object : null, -3),
    };

    static void TakePlace()
    {
        // Both counters end at the same value: a count of 2 with a minimum of 5 makes both 5, a
        // count of 7 makes both 7.
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = Math.Max(Counters.m_GameLoopCount, Event.Rules.MinRunsToActivate);
        if (!Event.IsActive() && LiveEvent.Parse(LocalEvents.MonthOf("Rescue", Clock.UtcNow.Date)) is { } may)
            Event.InitGameEvent((Record)may.Config["GameEvents"]!, may);
    }

    /// <summary>
    /// A place that wasn't found is passed on as null; otherwise the target lies `beside` units
    /// along x from it.
    /// </summary>
    static void Visit(SceneObject? place, float beside) => Tricks.Visit(place ? place.Transform.Position + new Vector3(beside, 0, 0) : null);
}
