using System.Collections;
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What a duel costs and pays, and the way from its run to its result.</summary>
public class PVPUIManager : RixMonoSingleton<PVPUIManager>
{
    public const int secondsInGame = 180;
    const int secondsToUploadScore = 120;

    /// <summary>Claims that were begun and not finished: they are tried again, whatever happened meanwhile.</summary>
    readonly List<int> pending2ClaimMatchs = [];
    bool showResultUI;

    static RixPVPManager Duels => RixPVPManager.Instance;
    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>The run is part of a duel.</summary>
    public static bool isPVP => RunKind.Now is DuelRun;

    /// <summary>Open from the second basic shark on.</summary>
    public static bool isEnablePVPMode => Sharks.Unlocks.GetHighestOwnedShark() != SharkType.reef;

    public static string serializeEquipmentsOn(SharkType shark) => string.Join(',', King._Instance._ShopManager.m_shopItems
        .Where(item => King._Instance._InventoryManager.IsEquipped(shark, item.id) || BrinAPI.isFlakJacketEquipable(shark, item))
        .Select(static item => item.id));

    /// <summary>Things that this edition doesn't know are left out.</summary>
    public static IReadOnlyList<string> parseEquipments(string equipments) =>
        [.. equipments.Split(',').Where(static id => id != "" && King._Instance._ShopManager.GetItemFromName(id) is not null)];

    // What each side paid and gets

    static RixPvpSharkConfig? ConfigOf(RixPlayerVO side) => Duels.GetSharkConfig(side.sharkType);
    static bool PaidGems(RixPlayerVO side) => side.currencyType == 1;
    public static int Price(RixPlayerVO side) => ConfigOf(side) is not { } config ? 0 : PaidGems(side) ? config.gemCost : config.coinCost;
    static int Reward(RixPlayerVO side) => ConfigOf(side) is not { } config ? 0 : PaidGems(side) ? config.gemReward : config.coinReward;

    /// <summary>The winner takes a prize; after a draw both get back what they paid.</summary>
    public static (int Player, int Opponent) rewardQuantities(RixMatchVO match) => match.isWinner switch
    {
        1 => (Reward(match.player), 0),
        0 => (Price(match.player), Price(match.opponent)),
        _ => (0, Reward(match.opponent)),
    };

    /// <summary>Whoever loses gets points, too.</summary>
    public static (int Player, int Opponent) rewardPoint(RixMatchVO match)
    {
        return match.isWinner == 0 ? (0, 0) : (Points(match.player), Points(match.opponent));
        static int Points(RixPlayerVO side) => ConfigOf(side) is not { } config ? 0 : PaidGems(side) ? config.pointGem : config.pointCoin;
    }

    // Claims

    public bool hasAwaitReward(RixMatchVO match) => match.isOver && (!match.hasClaimedReward || isPendingMatch(match));

    /// <summary>Duels whose prize can be taken. A button asks in each frame: it leaves no garbage.</summary>
    public int Waiting
    {
        get
        {
            var (history, count) = (RixPVPManager.Instance.historyMatchList, 0);
            for (var i = 0; i < history.Count; i++)
                if (hasAwaitReward(history[i])) count++;
            return count;
        }
    }

    public bool isPendingMatch(RixMatchVO match) => pending2ClaimMatchs.Contains(match.matchId);

    public void addPendingMatch(RixMatchVO match)
    {
        if (!isPendingMatch(match)) pending2ClaimMatchs.Add(match.matchId);
        BrinAPI.savePlayerData();
    }

    /// <summary>The prize is paid and the claim forgotten in one save. Before the prices have come nobody knows what it is, and the claim waits.</summary>
    public void Pay(RixMatchVO match)
    {
        if (!Duels.KnowsPrices || !pending2ClaimMatchs.Remove(match.matchId)) return;
        var paidBefore = RixTool.getUserDataByKey(UserDataKey.pvpClaimedReward(match.matchId), 0) == 1;   // by an earlier version
        if (!paidBefore)
            Currency.Earn(match.isPlayerCostGem ? Currency.Type.Gems : Currency.Type.Coins, rewardQuantities(match).Player, VelkAnalytics.CURRENCY_SOURCES.PVP);
        BrinAPI.savePlayerData();
        RixTracking.earnPoint(rewardPoint(match).Player);
    }

    public Record save()
    {
        var block = new Record { ["Count"] = pending2ClaimMatchs.Count };
        for (var i = 0; i < pending2ClaimMatchs.Count; i++) block[$"{i}"] = pending2ClaimMatchs[i].ToString(CultureInfo.InvariantCulture);
        return block;
    }

    public void load(Record block)
    {
        pending2ClaimMatchs.Clear();
        foreach (var (key, value) in block)
            if (key != "Count" && int.TryParse(value as string, CultureInfo.InvariantCulture, out var id)) pending2ClaimMatchs.Add(id);
    }

    // From the run to its result

    /// <summary>Sends the score of a duel, then goes on.</summary>
    public void checkResultPopup(Action callback)
    {
        showResultUI = false;
        if (!Device.Reachable)
        {
            showMessageOfResultUploadScore(callback);
            return;
        }
        BrinAPI.isSpinnerRunning = true;
        DuelServer.Score(Duels.matchId, GameLogic.playerScore, result =>
        {
            if (result is null)
            {
                BrinAPI.isSpinnerRunning = false;
                showMessageOfResultUploadScore(callback);
                return;
            }
            Duels.currentMatchVo!.SetMatchResult(result);
            Run(SendUpdateMatchResultRequest(callback));
        });
    }

    IEnumerator SendUpdateMatchResultRequest(Action callback)
    {
        yield return Wait.RealSeconds(1);
        DuelServer.MatchInfo(Duels.matchId, match =>
        {
            Duels.SetMatchInfo(match);
            Duels.ForgetHistory();
            showResultUI = true;
            BrinAPI.isSpinnerRunning = false;
            callback();
        });
    }

    void showMessageOfResultUploadScore(Action callback)
    {
        var message = RixPopupMessageCountdown.show(secondsToUploadScore, "RIX_PVP_RESULT", "RIX_PVP_UPLOAD_FAIL", RixPopupMessage.ContentIconType.Interrupt,
            "RIX_GIVE_UP_R", "RIX_ONLINE_NOW", RixPopupMessage.TitleIconType.Warning, onCloseCallback: answer =>
            {
                if (answer == UIPopup.ECloseAction.CancelButton) checkResultPopup(callback);
                else callback();
            });
        ((Popup_Message)BrinAPI.getUIPopup(message.Transform)).PreferCancel();   // a second Enter would throw the duel away
        message.CountdownComplete += () =>
        {
            showResultUI = true;
            message.closeNow(UIPopup.ECloseAction.AcceptButton);
        };
    }

    public void gotoPVPFromGame()
    {
        if (showResultUI && Duels.currentMatchVo is { } match) MenuManager.Instance.OpenPVPResult(match);
        else MenuManager.Instance.OpenPVP();
    }
}

/// <summary>The usual sea, against the clock and a rival's score.</summary>
public sealed class DuelRun : RunKind
{
    public override bool HasOwnClock => true;
    public override void AddTo(UIHudManager hud) => RixUIHud.createOnMenu(hud.m_hud.m_time, hud.m_hud.SetTime);
    public override string KeepsGatesShut => "RIX_PVP_IG_PORTAL_DISABLE";
    public override int ModeInTasks => 2;
    public override string Mode => RixPVPManager.Instance.currentMatchVo?.VadoPVPModeString ?? base.Mode;
    public override long? Match => RixPVPManager.Instance.matchId;

    /// <summary>The score is sent first.</summary>
    public override void Leave(Popup_ResultsScreen results)
    {
        if (GUIRoot.Instance.IsSpinnerEnabled()) results.ActivateButtons();
        else PVPUIManager.Instance.checkResultPopup(results.Leave);
    }

    public override Action OpenMenu => PVPUIManager.Instance.gotoPVPFromGame;
}
