/*
 * Shows the result of a duel, claims its prize, and lists earlier duels. Setup draws both sides
 * and leaves the waiting sign up unless the match is over; then checkResult either shows a prize
 * already claimed or asks the server to pay the points, pays the rest in the game, and shows the
 * result. The record popup makes a row for each match in the manager's history, and a row's button
 * opens this menu for its match, which also claims what is still waiting.
 */
namespace Brinefang;

/// <summary>How a duel ended, and what it pays. Who looks at it claims its prize.</summary>
public class Menu_PVPResult : MenuPoint
{
    static readonly Color ColorDraw = new(0.6666667f, 0.93333334f, 1),
        ColorDefeat = new(0.78039217f, 0.78039217f, 0.87058824f), ColorVictory = new(1, 0.7764706f, 0.21176471f);

    const float WinnerAside = 360;   // units from the middle of the screen

    public ProfileInfo m_ProfileMe = null!, m_ProfileOp = null!;
    public SharkLoader sharkMe = null!, sharkOp = null!;

    /// <summary>The rival hasn't swum yet, or the result.</summary>
    public SceneObject m_WaitingOp = null!, m_HideRootIfWaitingOp = null!;
    public RichLabel m_title = null!, m_ScoreMe = null!, m_ScoreOp = null!;
    public RixCurrencyUI rixCurrencyMe = null!, rixCurrencyOp = null!;

    /// <summary>Shines behind the better shark.</summary>
    public SceneObject bgUnderShark = null!;
    public SceneObject m_confetti = null!;

    static PVPUIManager Duels => PVPUIManager.Instance;
    static RixPointController Points => RixManager.Instance.pointController;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Paired with the delete in OnDestroy, since the list behind the sharks belongs to another
        // object.
        UIUnderShark.Instance.add(bgUnderShark.Transform);
    }

    protected override void OnDestroy()
    {
        if (bgUnderShark) UIUnderShark.Instance.delete(bgUnderShark.Transform);
        base.OnDestroy();
    }

    public void Setup(RixMatchVO match)
    {
        Show(match.player, m_ProfileMe, sharkMe, RixSharkPosition.left(match.player.sharkType));
        Show(match.opponent, m_ProfileOp, sharkOp, RixSharkPosition.right(match.opponent.sharkType));
        // Starts as if the rival were still to swim; showResult turns both around. While the claim
        // is under way the waiting sign therefore stays.
        m_WaitingOp.SetActive(true);
        m_HideRootIfWaitingOp.SetActive(false);
        if (match.isOver) checkResult(match);
    }

    static void Show(RixPlayerVO side, ProfileInfo card, SharkLoader place, Vector3 at)
    {
        card.set(side.UserName, side.UserIcon, side.UserIconLevel, side.UserPropertyIndex, side.UserPropertyLevel);
        if (side.canDisplayShark) place.showShark(side.sharkType, at, PVPUIManager.parseEquipments(side.equipments));
        else place.showTip();
    }

    /// <summary>The server pays the points and marks the match; then the game pays the rest.</summary>
    void checkResult(RixMatchVO match)
    {
        // Claimed but still pending means that the server's mark is there while the game's own
        // payment may not be, so such a match goes through the claim again.
        if (match.hasClaimedReward && !Duels.isPendingMatch(match))
        {
            showResult(isClaiming: false, match);
            return;
        }
        BrinAPI.isSpinnerRunning = true;
        // Noted before the request, so that a claim interrupted after the server has paid can be
        // recognised and finished later.
        Duels.addPendingMatch(match);
        DuelServer.Withdraw(match.matchId, data =>
        {
            BrinAPI.isSpinnerRunning = false;
            // The match stays pending on this path, and the message leads back to the duels.
            if (data is null)
            {
                PopupManager.Instance.Messages.showMessage("MSG_ERROR_CLOUDSAVE_TIMEOUT_TITLE",
                    "RIX_PVP_CLAIM_FAIL", static _ => MenuManager.Instance.OpenPVP(), alwaysShowCloseButton: true);
                return;
            }
            // Marks the local match as the server has marked its own, before the payment.
            match.NoteClaimed();
            Points.parsePoint(data, "pvppoint");
            Duels.Pay(match);
            RixPVPManager.Instance.ForgetHistory();
            // The payment above happens even when the menu has closed; only the display needs it
            // to be open.
            if (this) showResult(isClaiming: true, match);
        });
    }

    void showResult(bool isClaiming, RixMatchVO match)
    {
        m_WaitingOp.SetActive(false);
        m_HideRootIfWaitingOp.SetActive(true);
        // 1 for a victory, 0 for a draw, and anything else is a defeat.
        var result = match.isWinner;
        (m_ScoreMe.Text, m_ScoreOp.Text) = (Texts.Number(match.player.score), Texts.Number(match.opponent.score));
        (m_ScoreMe.Color, m_ScoreOp.Color) = result switch { 1 => (ColorVictory, ColorDefeat), 0 => (ColorDraw, ColorDraw), _ => (ColorDefeat, ColorVictory) };
        m_title.Text = Localization.Get(result switch { 1 => "RIX_PVP_VICTORY", 0 => "RIX_PVP_DRAW", _ => "RIX_PVP_DEFEAT" });
        bgUnderShark.SetActive(result != 0);
        // The player's shark is on the left, so a victory puts the shine at -360 and a defeat at
        // 360.
        bgUnderShark.Get<UiRect>()!.AnchoredPosition = new(-result * WinnerAside, 0);
        // An old result opened again shows no confetti and no effect, because nothing is being
        // claimed.
        m_confetti.SetActive(isClaiming && result == 1);
        var ((mine, theirs), (myPoints, theirPoints)) = (PVPUIManager.rewardQuantities(match), PVPUIManager.rewardPoint(match));
        // Each side is shown in its own currency; 1 means gems.
        rixCurrencyOp.showQuantities(theirs, match.opponent.currencyType == 1, isClaiming, theirPoints);
        rixCurrencyMe.showQuantities(mine, match.isPlayerCostGem, isClaiming, myPoints);
        if (isClaiming) rixCurrencyMe.showEffect();
    }

    public void OnClickMatchAgain()
    {
        // Opens the duel menu, where a shark and a price are chosen again; it doesn't start a
        // search itself.
        if (!IsMenuTouchBlocked()) MenuManager.Instance.OpenPVP();
    }

    protected override void OnBackButtonClicked() => OnClickMatchAgain();
}

/// <summary>All duels of the player, the last ones first.</summary>
public sealed class Popup_PVPBattleRecord : Component
{
    public RixPVPBattleRecordView m_rixPVPBattleRecordView = null!;
    public SceneObject m_none = null!;

    /// <summary>
    /// Found in OnStart, and used by OnUpdate to measure and move the list.
    /// </summary>
    ScrollArea scroll = null!;

    protected override void OnStart()
    {
        var matches = RixPVPManager.Instance.historyMatchList;
        m_none.SetActive(matches.Count == 0);
        scroll = Object.GetInChildren<ScrollArea>()!;
        var rows = new Rows<RixPVPBattleRecordView>(m_rixPVPBattleRecordView);
        rows.Show(matches, static (row, match) => row.Setup(match));
        // Keys begin at the first duel with an unclaimed prize, or at the top row if there is
        // none: true sorts before false, and equal rows keep their order. It needs the rows set up
        // already, and at least one of them, or First throws.
        if (matches.Count > 0)
            BrinAPI.getUIPopup(Transform).ButtonSelectedForJoystick = rows.Shown.OrderByDescending(static row => row.m_unclaimed.ActiveSelf).First().Object;
    }

    /// <summary>Keeps what keys have selected in the middle, as far as the list can scroll.</summary>
    protected override void OnUpdate()
    {
        // Leaves the list alone for mouse and touch, and when the selected object isn't one of the
        // record rows.
        if (!UiInput.KeysInUse || !(GUIRoot.Instance.Selected is var row && row) || !row.Get<RixPVPBattleRecordView>()) return;
        var list = scroll.Content!;
        // How far the row is from the origin of the scroll area; moving the list by the opposite
        // amount brings it there.
        var off = scroll.Transform.PointToLocal(row.Transform.Position).Y;
        // A list of 900 in an area of 500 can move from 0 to 400. One shorter than the area gets
        // an upper limit of 0 and stays where it is.
        list.AnchoredPosition = list.AnchoredPosition with { Y = Math.Clamp(list.AnchoredPosition.Y - off, 0, Math.Max(list.Height - scroll.Rect.Height, 0)) };
    }
}

/// <summary>One duel: against whom, how it ended, and what it brought.</summary>
public sealed class RixPVPBattleRecordView : Component
{
    /// <summary>
    /// The wait colour is for duels that aren't over, whatever their scores are so far.
    /// </summary>
    static readonly Color colorVictory = Rgb(211, 156, 17), colorDraw = Rgb(52, 158, 186), colorDefeat = Rgb(149, 134, 119), colorWait = Rgb(55, 91, 107);

    public HeadView m_imageProfileIcon = null!;
    public Label m_textProfileName = null!;
    public Image bgRight = null!, m_reward = null!;
    public RichLabel m_result = null!, m_textRewardAmount = null!;
    public SceneObject m_unclaimed = null!;

    RixMatchVO match = null!;

    static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);

    /// <summary>
    /// Also keeps the match for OnFindClick, so it must run before the button can be used.
    /// </summary>
    public void Setup(RixMatchVO vo)
    {
        match = vo;
        m_imageProfileIcon.Show(match.opponent.UserIcon, -1);
        m_textProfileName.Text = match.opponent.UserName;
        var waits = PVPUIManager.Instance.hasAwaitReward(match);
        // Whether the duel is over comes first, since the winner means nothing until the rival has
        // swum.
        var (key, color) = !match.isOver ? ("RIX_PVP_WAITING", colorWait)
            : match.isWinner switch { 1 => ("RIX_PVP_VICTORY", colorVictory), 0 => ("RIX_PVP_DRAW", colorDraw), _ => ("RIX_PVP_DEFEAT", colorDefeat) };
        (m_result.Text, bgRight.Color) = (Localization.Get(key), color);
        m_unclaimed.SetActive(waits);
        var amount = PVPUIManager.rewardQuantities(match).Player;
        // A duel that brought no coins or gems shows its points instead, with the matching icon.
        var showsPoints = amount == 0;
        m_reward.Object.SetActive(match.isOver);
        m_reward.Sprite = showsPoints ? RixSprite.Instance.point : Atlas.GetCurrencySprite(match.isPlayerCostGem);
        m_textRewardAmount.Text = match.isOver ? $"{(showsPoints ? PVPUIManager.rewardPoint(match).Player : amount)}" : "";
    }

    public void OnFindClick()
    {
        // The popup closes before the result opens, so that it doesn't lie over the new menu.
        BrinAPI.getUIPopup(GetInParents<Popup_PVPBattleRecord>()!.Transform).CloseNow(UIPopup.ECloseAction.AcceptButton);
        MenuManager.Instance.OpenPVPResult(match);
    }
}
