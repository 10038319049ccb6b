/*
 * Adds script words that open the season's menus and popups, start a run with invaders, fill in
 * season progress, or bring the shark to an invader of a chosen kind. Each word maps to an action
 * without arguments. The visit words go through Visit, which picks from the invaders placed for
 * the run and then lifts the waits that would hold the chosen one back.
 */
using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang;

/// <summary>For developers: a run with invaders at once, and the way to one of each kind.</summary>
static class InvaderTricks
{
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Season"] = static () => MenuManager.Instance.OpenMenuSharkInvaders(),
        ["show Invaders"] = static () => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.SharkInvadersChallengesInfo),

        // No button of the game leads to these
        ["show SeasonMenu"] = static () => GUIRoot.Instance.instantiateOnMenuLayer(Content.Load<SceneObject>("UIPrefabs/Menus/season/Menu_SharkInvaders")!),
        ["show SeasonRewards"] = static () => UIMenu_SharkInvaders.Open<UIPopup>(VelkAnalytics.EInvadersPopupName.SeasonRewardsInfo),
        ["show SeasonOver"] = static () =>
            UIMenu_SharkInvaders.Open<Popup_SharkInvadersSeasonOver>(VelkAnalytics.EInvadersPopupName.SeasonOver, static popup => popup.Setup(45)),
        ["show InvaderSwitch"] = static () => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.SharkInvadersConfig),

        ["invade"] = static () =>
        {
            // Set before the run starts, because the places read the current shark's growth as
            // they load, and the invaders' kinds are drawn relative to it.
            King._Instance._SharkStats.currentShark = SharkType.hammerhead;
            King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new InvadersRun()));
        },
        ["honor"] = static () =>
        {
            var invaders = SharkInvadersManager.Instance;
            invaders.TryEnableIt();
            // Wins fall as losses rise: the first entry has 9 and 0, the fifth (number 12) 5 and
            // 4, the last (number 24) 1 and 8. Saying the word again adds nine more.
            for (var i = 0; i < 9; i++) invaders.mKills.Add(new(3 * i) { mUserWins = 9 - i, mUserLose = i });
            invaders.Challenges.DEBUG_CompleteAllChallenges();
            GGJManager.Instance.Road.AdditiveHonor += 25;
            GGJManager.Instance.TotalGarbageCollected = 300;
        },
        ["maps"] = static () =>
        {
            foreach (var map in (string[])["Basic Map", "Treasure Map", "Zazir Arevovad Map"])
                King._Instance._InventoryManager.AddItemToInventory(map, 1, autoEquip: true, SharkType.none);
        },
        ["visit Runaway"] = static () => Visit(Archetype.Runaway),
        ["visit Assassin"] = static () => Visit(Archetype.Assassin),
        ["visit Destroyer"] = static () => Visit(Archetype.Destroyer),
    };

    /// <summary>It may come at once.</summary>
    static void Visit(Archetype kind) => Tricks.InRun(() =>
    {
        // Nearest by straight distance, whereas FindNearest compares only X.
        var invader = SharkInvadersManager.Instance.Placement.mSuperSharks.Where(one => one.mAI == kind)
            .MinBy(static one => Vector3.Distance(one.mSpawner!.Transform.Position, GameLogic.ms_player.position));
        // Seven units to the left of the place, well within the default reach of 110.
        Tricks.Visit(invader?.mSpawner!.Transform.Position - new Vector3(7, 0, 0));
        (invader!.mSpawnableAt, invader.mSpawner!.WaitUntilOffScreen) = (0, false);
        // The rest between two invaders would otherwise still hold this one back. While another
        // invader is around, OnUpdate sets the rest anew.
        invader.mSpawner.GetInParents<InvaderSpawnersManager>()!.RestsUntil = 0;
    });
}
