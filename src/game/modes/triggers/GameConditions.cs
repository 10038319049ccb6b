/*
 * Makes the conditions that a trigger waits for, found by name in Kinds while GameTrigger reads
 * its document. A Check asks the game event anew at each call. A Message registers as a listener
 * in its constructor and remembers that its broadcast came, so one that arrives before the
 * trigger's turn still counts; Destroy ends the listening.
 */
using static Brinefang.GameTriggersManager;

namespace Brinefang;

/// <summary>What triggers can wait for, by the names in their documents.</summary>
static class GameConditions
{
    static GameEventManager Event => GameEventManager.Instance;

    public static IReadOnlyDictionary<string, Func<TriggerParameters, IGameCondition>> Kinds { get; } =
        new Dictionary<string, Func<TriggerParameters, IGameCondition>>
        {
            ["GameConditionCheckGoalReached"] = static _ =>
                new Check(static () => Event.TotalEventPointsCollected >= Event.Rules.EventPointsPerSegment * (Event.mSegmentIndex + 1)),
            ["GameConditionCheckSegment"] = static values =>
            {
                // Read outside the lambda, so that a value of the wrong kind fails with the
                // document and not at the first check.
                var segment = values.Need<int>(0);
                return new Check(() => Event.mSegmentIndex == segment);
            },
            ["GameConditionIsPlayingGameEvent"] = static _ => new Check(static () => Event.IsPlayingGameEvent),
            ["GameConditionGameStarted"] = static _ => new Message(EVENT_START_GAME, null,
                static () => GameLogic.ms_player && GameLogic.ms_player.position.Y <= GameLogic.WaterHeight),
            ["GameConditionKilledEnemy"] = static values => new Message(EVENT_KILLED_ENEMY, values.Need<string>(0)),
            ["GameConditionSavedFriend"] = static values => new Message(EVENT_SAVED_FRIEND, values.Need<string>(0)),
        };

    sealed class Check(Func<bool> isMet) : IGameCondition
    {
        public bool IsConditionCompleted() => isMet();
    }

    /// <summary>A message has come, with these words if there are any, and `meanwhile` is true at the moment.</summary>
    sealed class Message : IGameCondition, IGameTriggerListener
    {
        readonly string name;
        readonly string? words;
        readonly Func<bool>? meanwhile;
        /// <summary>
        /// Once true it stays true, however many other messages follow.
        /// </summary>
        bool hasCome;

        public Message(string name, string? words, Func<bool>? meanwhile = null)
        {
            (this.name, this.words, this.meanwhile) = (name, words, meanwhile);
            AddListener(name, this);
        }

        /// <summary>
        /// Without words any data will do; otherwise the data must be a string equal to them, case
        /// included.
        /// </summary>
        public void OnBroadcastMessage(string eventName, object? data) => hasCome |= words is null || data as string == words;
        /// <summary>
        /// A missing `meanwhile` gives null, which is not false and so holds nothing back. The
        /// start message may come while the player is still above the water: the condition is then
        /// met at a later call, once the player is at WaterHeight or below.
        /// </summary>
        public bool IsConditionCompleted() => hasCome && meanwhile?.Invoke() != false;
        public void Destroy() => RemoveListener(name, this);
    }
}
