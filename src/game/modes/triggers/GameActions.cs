/*
 * Turns the action entries of a trigger document into things a trigger can do later. GameTrigger
 * looks up an action's name in Kinds and calls the factory found there, which reads the parameters
 * at once into typed values and wraps them in a Deed. Nothing in the game changes until
 * DoGameAction hands those values to the second half of the entry.
 */
using static Brinefang.GameTriggersManager;

namespace Brinefang;

/// <summary>What triggers can do, by the names in their documents.</summary>
static class GameActions
{
    static GameEventManager Event => GameEventManager.Instance;

    public static IReadOnlyDictionary<string, Func<TriggerParameters, IGameAction>> Kinds { get; } =
        new Dictionary<string, Func<TriggerParameters, IGameAction>>
        {
            ["GameActionActivateGainEventPoints"] = Act(static values => values.Get(0, true), static can => Event.CanGetEventPoints = can),
            ["GameActionActivateGameEvent"] = Act(static values => values.Need<string>(0), static sku => GameTriggersManager.Instance.ActivateGameEvent(sku)),
            ["GameActionActivateSpawner"] = Act(static values => values.Need<string>(0), ActivateSpawner),
            ["GameActionSendMetricsActivateState"] = Act(static values => (Step: values.Get(0, ""), Action: values.Get(1, "")),
                static state => Event.OnNewStateActivated(state.Step, state.Action)),
            ["GameActionShowDialog"] = Act(static values => new Dialog(values.Need<string>(0),
                values.Need<string>(1), values.Need<string>(2), values.Get(3, 0f), values.Get(4, "")), Show),
            ["GameActionShowMission"] = Act(static values => new object?[] { values.Need<string>(0), values.Need<string>(1) },
                static text => BroadCast(EVENT_SHOWMISSION_TEXT, text)),
            ["GameActionUnlockReward"] = Act(static values => values.Need<int>(0), static index => Event.UnlockReward(index)),
        };

    /// <summary>Parameters are read with their document, so that a mistake shows at once.</summary>
    static Func<TriggerParameters, IGameAction> Act<T>(Func<TriggerParameters, T> read, Action<T> act) => values =>
    {
        // A FormatException from Need leaves through here to GameTrigger.ReadAll, which destroys
        // the conditions made so far and gives up the document.
        var parameters = read(values);
        return new Deed(() => act(parameters));
    };

    sealed class Deed(Action what) : IGameAction
    {
        public void DoGameAction() => what();
    }

    static void ActivateSpawner(string spawner)
    {
        // Without a controller the action does nothing, and the trigger's other actions still run.
        if (GGJ2023SpawnersController.Instance) GGJ2023SpawnersController.Instance.ActivateSpawner(spawner);
    }

    sealed record Dialog(string Sprite, string Title, string Text, float Delay, string Callback);

    const float SecondsToRevive = 1;

    /// <summary>
    /// The state of the game is judged when Open runs, not when the trigger fires. While the player
    /// is dead, Open queues itself again: with a delay of 2, a death before that and a revival at
    /// 2.5, it looks at 2, finds the player dead, and opens the dialog at 3.
    /// </summary>
    static void Show(Dialog dialog)
    {
        if (dialog.Delay > 0) King.Wait(dialog.Delay, Open, ignoreTimescale: false);
        else Open();

        void Open()
        {
            if (King._FlowManager.State != FlowManager.EState.InGame || GameLogic.IsGameOver) return;   // the run has ended meanwhile
            if (GameLogic.ms_player.isDead) King.Wait(SecondsToRevive, Open, ignoreTimescale: false);
            else PopupManager.Instance.Messages.OpenDialog(dialog.Sprite, dialog.Title, dialog.Text, dialog.Callback);
        }
    }
}
