/*
 * Shows how far a collectables hunt has come and hands out the rewards reached. Setup fills the
 * labels, the bar and one row per reward, then leaves either Collect or the close button usable,
 * depending on whether anything is to be given. Collecting, by button or by going back, grants
 * what is outstanding, saves, and runs Setup again with zero, which lets the player leave.
 */
namespace Brinefang;

/// <summary>What a hunt for collectables brings, step by step.</summary>
public sealed class Popup_TrophyRoad : UIPopup
{
    public Slider m_progresbar = null!;
    public TrophyRewardView[] m_rewardsView = [];
    public RichLabel m_collectablesCollectedLabel = null!, m_timeToNextCollectables = null!, m_descriptionLabel = null!;
    public Image m_iconToCollect = null!;
    public Button m_buttonCollect = null!;

    LiveEventCollectablesManager.LiveEventCollectables hunt = null!;
    /// <summary>
    /// A count from the first reward on, not an index; it drops to zero once OnButton_Collect has
    /// run.
    /// </summary>
    int m_rewardsToGive;

    /// <summary>`rewardsToGive`: how many were reached.</summary>
    public void Setup(LiveEventCollectablesManager.LiveEventCollectables hunt, int rewardsToGive)
    {
        (this.hunt, m_rewardsToGive) = (hunt, rewardsToGive);
        SetPopupTitle(Localization.Get(hunt.m_tidTitle));
        m_descriptionLabel.Text = Localization.Get(hunt.m_tidDesc);
        m_iconToCollect.Sprite = hunt.Icon;
        m_collectablesCollectedLabel.Text = $"{hunt.m_totalItemsCollected}/{hunt.m_maxCollectablesToCollect}";
        // The cast keeps the fraction, so 3 of 12 gives 0.25, and the lower bound of 1 prevents a
        // division by zero when the goal is 0.
        m_progresbar.Value = (float)hunt.m_totalItemsCollected / Math.Max(hunt.m_maxCollectablesToCollect, 1);
        for (var i = 0; i < m_rewardsView.Length; i++)
        {
            m_rewardsView[i].Object.SetActive(i < hunt.m_rewards.Length);
            // Row i needs i + 1 intervals: with 5 per interval, the third row shows 15. With two
            // rewards to give, rows 0 and 1 count as reached.
            if (i < hunt.m_rewards.Length) m_rewardsView[i].Setup(hunt.m_rewards[i], hunt.m_collectablesToCollectPerInterval * (i + 1), i < rewardsToGive);
        }
        m_buttonCollect.Interactable = rewardsToGive > 0;
        ShowClosePopupButton = rewardsToGive == 0;   // nobody leaves without them
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Frames can pass before Setup has supplied the hunt.
        if (hunt is null) return;
        m_timeToNextCollectables.Text = hunt.m_totalItemsCollected < hunt.m_maxCollectablesToCollect
            ? $"{Localization.Get("TID_TROPHYROAD_NEXT_AVAILABLE")} {LiveEventCollectablesManager.LiveEventCollectables.GetTimeLeftToNextCollectables()}" : "";
    }

    public override void OnBack()
    {
        if (ShowClosePopupButton) base.OnBack();
        else OnButton_Collect();
    }

    public void OnButton_Collect()
    {
        // The smaller count keeps the index inside the rewards, and those already given are
        // skipped so that they are not paid twice.
        for (var i = 0; i < Math.Min(m_rewardsToGive, hunt.m_rewards.Length); i++)
            if (!hunt.m_rewards[i].mGiven) LiveEventCollectablesManager.Instance.GiveReward(hunt.m_rewards[i], m_rewardsView[i].Transform);
        King.SaveGame(uploadToCloudNOW: false);
        Setup(hunt, rewardsToGive: 0);
    }
}

/// <summary>One step of it, with how much it takes.</summary>
public sealed class TrophyRewardView : Component
{
    public Image m_rewardIcon = null!;
    public RichLabel m_rewarName = null!, m_collectablesAmountLabel = null!;
    public SceneObject m_tick = null!, m_glow = null!;
    public Button m_button = null!;

    ShopManager.ShopItem? m_shopItem;

    public void Setup(LiveEventCollectablesManager.LiveEventCollectables.Reward reward, int needed, bool reached)
    {
        m_collectablesAmountLabel.Text = $"{needed}";
        m_tick.SetActive(reward.mGiven);
        m_glow.SetActive(reached && !reward.mGiven);
        var (sku, amount) = reward.Shown;
        m_shopItem = King._Instance._ShopManager.GetItemFromName(sku);
        // Without a shop item the button stays off, which is what lets OnButton_Info use the item
        // without a null check.
        m_button.Interactable = m_shopItem is not null;
        (m_rewardIcon.Sprite, m_rewarName.Text) = Atlas.Reward(sku, amount);
    }

    public void OnButton_Info() => Popup_BuyItem.TellAbout(m_shopItem!);
}
