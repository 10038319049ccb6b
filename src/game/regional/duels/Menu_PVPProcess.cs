/*
 * Runs the search for a rival and takes the fee once there is one. Setup queues the player, Poll
 * asks once a second for a match, and Meet checks the match, spends the money, saves, shows both
 * sharks and moves on to the equipment menu. Failed answers and the countdown end in Fail, which
 * leads back to the duels. Answers and countdown race each other, and `isDone` lets just the first
 * outcome through.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Looks for a rival, and shows both sharks face to face.</summary>
public class Menu_PVPProcess : Menu
{
    const int MATCHING_TIMEOUT = 30;
    const float SecondsBetweenPolls = 1, SecondsFaceToFace = 3;

    public RixCountdownRealtime countdownRealtime = null!;
    public ProfileInfo profileMe = null!, profileOp = null!;
    public SharkLoader sharkMe = null!, sharkOp = null!;

    /// <summary>While somebody is looked for, and then.</summary>
    public SceneObject m_pvpCenter = null!, m_matchComplete = null!;

    /// <summary>Lies behind the sharks.</summary>
    public SceneObject m_versus = null!;
    public Image m_currency = null!;
    public RichLabel m_textRewardAmount = null!, m_textPointRewardAmount = null!;

    static RixPVPManager Duels => RixPVPManager.Instance;
    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;

    /// <summary>
    /// Set once by Meet or Fail and not reset, so a menu serves a single search.
    /// </summary>
    bool isDone;

    protected override void OnCreate()
    {
        base.OnCreate();
        hideBackButton();
        hideCurrencies();
        countdownRealtime.CountdownComplete += Fail;
        // Handed to another object here, so OnDestroy has to take it back.
        UIUnderShark.Instance.add(m_versus.Transform);
    }

    protected override void OnDestroy()
    {
        if (m_versus) UIUnderShark.Instance.delete(m_versus.Transform);
        base.OnDestroy();
    }

    /// <summary>
    /// Call it once, after the manager has loaded `playerVo`. It fills the player's side, starts
    /// the countdown and then queues, so the time limit covers the queue request too.
    /// </summary>
    public void Setup(bool isGems, RixPvpSharkConfig config)
    {
        m_matchComplete.SetActive(false);
        m_currency.Sprite = Atlas.GetCurrencySprite(isGems);
        m_textRewardAmount.Text = Texts.Number(isGems ? config.gemReward : config.coinReward);
        m_textPointRewardAmount.Text = $"+{(isGems ? config.pointGem : config.pointCoin)}";
        var me = Duels.playerVo!;
        profileMe.set(me.UserName, me.UserIcon, -1, 0, -1);
        profileOp.reset();
        sharkMe.showShark(config.sharkType, RixSharkPosition.left(config.sharkType));
        countdownRealtime.setCountdownTime(MATCHING_TIMEOUT);
        // A queue id is positive; anything else means that the server refused or didn't answer.
        DuelServer.Queue(config.sharkClass, isGems, Mine(config.sharkType), queue => { if (queue > 0) Poll(queue); else Fail(); });
    }

    static Record Mine(SharkType shark)
    {
        // 0 means no helper, also when the heads aren't open to the player yet.
        var helper = Heads.IsOpen ? (int)Heads.Choices.playerChoosePropertyIndex : 0;
        return new()
        {
            ["shark"] = $"{shark}",
            ["equipment"] = PVPUIManager.serializeEquipmentsOn(shark),
            ["avatarLevel"] = Heads.IsOpen && Enum.IsDefined((AllHeadNameCate)Duels.playerVo!.UserIconIndex)
                ? Heads.Bag.RecordOf((AllHeadNameCate)Duels.playerVo.UserIconIndex) : 0,
            ["propertyIndex"] = helper,
            ["propertyLevel"] = helper > 0 ? Heads.Bag.RecordOf((AllHeadNameCate)helper) - 1 : -1,
        };
    }

    void Poll(long queue)
    {
        // Each answer of 0 starts the next delay, so there is only one request under way at a
        // time. A negative number is a failure.
        if (this && !isDone) Delay(SecondsBetweenPolls, () => DuelServer.QueueInfo(queue, match =>
        {
            if (!this || isDone) return;   // another search may have begun
            if (match == 0) Poll(queue);
            else if (match < 0) Fail();
            else
            {
                Duels.matchId = match;
                DuelServer.MatchInfo(match, Meet);
            }
        }), realTime: true);
    }

    /// <summary>Only now the duel costs something.</summary>
    void Meet(Record? data)
    {
        if (!this || isDone) return;
        // A match that can't be read fails here, before anything is spent.
        if (!Duels.SetMatchInfo(data))
        {
            Fail();
            return;
        }
        // Must come before the spending: otherwise the countdown could still report a failure for
        // a duel that is already paid.
        matchDone();
        var match = Duels.currentMatchVo!;
        SummerCelebrationUIManager.Instance.reportedData(ReportedSummerCelebrationType.PVP, 1);
        // The price comes from the match and not from the offer in the menu.
        Currency.Spend(match.isPlayerCostGem ? Currency.Type.Gems : Currency.Type.Coins, PVPUIManager.Price(match.player));
        // The fetched history lacks this duel, so it has to be loaded anew.
        Duels.ForgetHistory();
        // Saves right after the spending, so that the fee is on record before the duel goes on.
        BrinAPI.savePlayerData();
        m_pvpCenter.SetActive(false);
        m_matchComplete.SetActive(true);
        m_versus.SetActive(true);
        var rival = match.opponent;
        profileOp.set(rival.UserName, rival.UserIcon, -1, 0, -1);
        // A rival's shark may be one that this game can't display; then a tip takes its place.
        if (rival.canDisplayShark) sharkOp.showShark(rival.sharkType, RixSharkPosition.right(rival.sharkType), PVPUIManager.parseEquipments(rival.equipments));
        else sharkOp.showTip();
        RixTracking.pvpMatchMakingSuccess();
        Delay(SecondsFaceToFace, () => MenuManager.Instance.openPVPEquip(match.player.sharkType));
    }

    /// <summary>Answers that come later change nothing.</summary>
    void matchDone() => isDone = true;

    void Fail()
    {
        // Reached from the countdown, the queue, a look or the match, possibly more than once; the
        // first call shows the message and the others end here.
        if (!this || isDone) return;
        matchDone();
        RixPopupMessage.show("RIX_PVP_MATCH_FAIL_T", "RIX_PVP_MATCH_FAIL_M", RixPopupMessage.ContentIconType.Insular, RixPopupMessage.TitleIconType.Warning,
            acceptButton: "RIX_TRY_LATER", onCloseCallback: static _ => MenuManager.Instance.OpenPVP());
    }

    /// <summary>
    /// Does nothing on purpose of the flow: the menu is left through a match or through the failure
    /// message.
    /// </summary>
    protected override void OnBackButtonClicked() { }
}
