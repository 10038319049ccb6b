/*
 * Maps developers' words to actions that open the clean-up event or its popups. Most call Begin
 * first, which sets up an event from local data, because the run and the popups read their state
 * from the shared GGJManager.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>For developers: the clean-up of other editions, to which no button leads.</summary>
static class CleanUpTricks
{
    static GGJManager CleanUp => GGJManager.Instance;

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["enter Garden"] = static () =>
        {
            // The event has to be set up before the run that plays it is launched.
            Begin(partner: false);
            RunWorld.Stage = "Modes";
            King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new CleanUpRun()));
        },
        ["visit Tree"] = static () => Tricks.Visit(Scenes.FindByType<GGJGoodActionSpawner>()?.Transform.Position + new Vector3(0, 4, 0)),
        ["show Seeds"] = static () =>
        {
            Begin(partner: false);
            CleanUp.Global.OpenPopupGreenGameJam();
        },
        ["show Partner"] = static () =>
        {
            Begin(partner: true);
            // Comes after Begin, so that the garbage counts for the event just set up.
            CleanUp.OnGarbageCollected(300);
            CleanUp.Global.OpenPopupGreenGameJam();
        },
        ["show Worldwide"] = static () =>
        {
            Begin(partner: false);
            PopupManager.Instance.OpenPopup(PopupManager.EPopupType.GGJ_Info);
        },
        ["show CleanUpRoad"] = static () =>
        {
            var popup = GUIRoot.Instance.AddToPopupLayer(Content.Load<SceneObject>("UIPrefabs/Popups/Popup_TrophyRoad_GGJ")!,
                disableCanvasGroup: true).Get<Popup_TrophyRoad_GGJ>()!;
            // Shows the first four rewards only, with none to hand over.
            popup.Setup([.. CleanUp.Rewards.mRewards_CN.Rewards.Take(4)], rewardsToGive: 0);
            popup.ShowPopup(null);
        },
    };

    /// <summary>
    /// If the local event can't be parsed it returns early, and the clean-up stays as it was.
    /// </summary>
    static void Begin(bool partner)
    {
        Counters.m_GameLoopCount = Math.Max(Counters.m_GameLoopCount, 1);
        if (LiveEvent.Parse(LocalEvents.MonthOf("Tidewell", Clock.UtcNow.Date.AddDays(-3))) is not { } garden) return;
        var settings = (Record)garden.Config["Tidewell"]!;
        // Written into the event's own configuration, so InitGGJVelk finds the same value through
        // both of its arguments.
        settings["Tidewell"] = partner;
        CleanUp.Global.InitGGJVelk(settings, garden);
    }
}
