/*
 * Fills the popups that list a season's reward tiers, pay for a finished season, and switch
 * invaders on or off. The first two share the authored list m_SeasonRewards: one shows every tier,
 * the other picks the tier a result has reached. Setup has to run before OnButton_Take, since it
 * stores the reward that the button pays. The switch popup holds no state of its own and reads it
 * from SharkInvadersManager.
 */
using static Brinefang.SharkInvadersManager;

namespace Brinefang;

/// <summary>Coins for a whole season, by wins less losses. No menu of this edition pays them.</summary>
public sealed class SeasonReward
{
    /// <summary>
    /// The lower bound counts as reached: a result equal to minKills earns the tier.
    /// </summary>
    public int minKills, coinsReward;
}

/// <summary>What each tier takes and brings.</summary>
public sealed class Popup_SharkInvadersSeasonReward : UIPopup
{
    public RichLabel m_messageLabel = null!;

    /// <summary>Shows the first tier itself; copies show the others.</summary>
    public SuperSharksPrizeView m_Prizes = null!;

    protected override void OnStart()
    {
        base.OnStart();
        SetPopupTitle(Localization.Get("TID_PVP_SEASON_REWARDS"));
        m_messageLabel.Text = Localization.Get("TID_PVP_SEASON_HELP");
        new Rows<SuperSharksPrizeView>(m_Prizes).Show(Content_SuperSharks.Instance.m_SeasonRewards, static (prize, tier) => prize.Show(tier));
    }
}

public sealed class SuperSharksPrizeView : Component
{
    public RichLabel m_topXLabel = null!, m_rewardLabel = null!;
    public Image m_rewardSprite = null!;

    public void Show(SeasonReward tier)
    {
        m_topXLabel.Text = Localization.Format("TID_PVP_SEASON_REWARDS_RANK_DESC", tier.minKills);
        (m_rewardSprite.Sprite, m_rewardLabel.Text) = Atlas.Reward(GameProgress.Coins, tier.coinsReward);
    }
}

/// <summary>How a season went, and its coins.</summary>
public sealed class Popup_SharkInvadersSeasonOver : UIPopup
{
    public RichLabel m_txtMessage = null!, m_txtRewardAmount = null!;
    public SceneObject m_rootReward = null!;

    /// <summary>
    /// Set by Setup and emptied by the payment; null also when the result reached no tier.
    /// </summary>
    SeasonReward? reward;

    public void Setup(int kills)
    {
        // Takes the last match in list order, so tiers have to be authored from low to high. With
        // bounds of 10, 30 and 60, a result of 45 gets the tier of 30, and 5 gets none.
        reward = Content_SuperSharks.Instance.m_SeasonRewards.FindLast(tier => tier.minKills <= kills);
        SetPopupTitle(Localization.Get("TID_PVP_SEASON_END_POPUP_TITLE"));
        m_txtMessage.Text = Localization.Format(reward is null ? "TID_PVP_SEASON_END_POPUP_DESC_NO_REWARD" : "TID_PVP_SEASON_END_POPUP_DESC_REWARD", kills);
        m_rootReward.SetActive(reward is not null);
        m_txtRewardAmount.Text = Texts.Number(reward?.coinsReward ?? 0);
    }

    /// <summary>The next season begins with the payment, so that nobody is paid twice.</summary>
    public void OnButton_Take()
    {
        if (King.ShouldIgnoreButtonClick() || reward is not { } due) return;
        // Emptied before the coins are handed over, so another press while the popup is still open
        // returns above.
        reward = null;
        Currency.Receive(Currency.Type.Coins, due.coinsReward, m_txtRewardAmount.Transform);
        VelkAnalytics.ReportInvadersRewards(EChallenge.Season, GameProgress.Coins, due.coinsReward);
        SharkInvadersManager.Instance.CreateNewSeason();
        Close(ECloseAction.AcceptButton);
    }
}

/// <summary>Whether invaders come.</summary>
public sealed class Popup_SharkInvadersConfig : UIPopup
{
    public OptionSwitch m_sharkInvaders = null!;

    protected override void OnStart()
    {
        base.OnStart();
        UpdateSwitch();
    }

    /// <summary>
    /// The switch shows whether invaders come, the manager stores whether they are off, hence the
    /// negation.
    /// </summary>
    void UpdateSwitch() => m_sharkInvaders.IsOn = !SharkInvadersManager.Instance.IsSwitchedOff;

    public void OnButton_Switch()
    {
        SharkInvadersManager.Instance.IsSwitchedOff = !SharkInvadersManager.Instance.IsSwitchedOff;
        // Reads the manager again, so the switch shows what was really stored.
        UpdateSwitch();
    }
}
