namespace Brinefang;

/// <summary>The levels of the battle pass: above what all get, below what the bought pass adds.</summary>
public sealed class Popup_BattlePassRewards : UIPopup
{
    /// <summary>Shows the first level itself; copies show the others.</summary>
    public BattlePassLevelView m_level = null!;
    public ScrollArea m_scrollRect = null!;
    public RichLabel m_txtTokenAmount = null!, m_bpTimerLabel = null!;
    public Image m_tokenImage = null!;

    /// <summary>The ticket of who has bought one.</summary>
    public Image m_BPIcon = null!;
    public SceneObject m_upgradeButton = null!, m_infoButton = null!;

    List<BattlePassLevelView> levels = [];
    BattlePassManager.BattlePassEvent season = null!;
    double minutesShown = double.NaN;

    public void Setup(BattlePassManager.BattlePassEvent season)
    {
        this.season = season;
        SetPopupTitle(Localization.Get(season.Rules.TidTitle));
        m_tokenImage.Sprite = season.Rules.Icon;
        var rows = new Rows<BattlePassLevelView>(m_level);
        rows.Show([.. Enumerable.Range(0, season.m_maxLevel)], (row, level) => row.Show(season, level));
        levels = [.. rows.Shown];
        Refresh();
        SelectReward();
        Run(ShowReward());
    }

    /// <summary>-1 for none.</summary>
    int LastWaiting => levels.FindLastIndex(static level => level.Waiting);

    /// <summary>For those who play by keys: the last reward that waits, else the next one. Who goes on pressing Enter buys no pass.</summary>
    public void SelectReward()
    {
        var reward = LastWaiting >= 0 ? levels[LastWaiting].Waiting : levels.Select(static level => level.m_free).FirstOrDefault(static one => one.IsAhead);
        ButtonSelectedForJoystick = reward ? reward.Object : m_infoButton;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (season is null || Math.Floor(season.TimeLeft.TotalMinutes) is var minutes && minutes == minutesShown) return;
        minutesShown = minutes;
        m_bpTimerLabel.Text = LiveEventIconView.FormatTimeSpan(season.TimeLeft);
        RefreshUpgrade();
        if (ButtonSelectedForJoystick == m_upgradeButton && !m_upgradeButton.ActiveSelf) SelectReward();
    }

    /// <summary>No pass is sold for a season that has just ended: it would count for the next one.</summary>
    void RefreshUpgrade() => m_upgradeButton.SetActive(season is { IsActive: true, m_premiumBattlePassBought: false, m_premiumRewards.Length: > 0 });

    public void Refresh()
    {
        RefreshUpgrade();
        m_BPIcon.Object.SetActive(season.m_premiumBattlePassBought);
        m_BPIcon.Sprite = Atlas.GetBattlePassTicket(season.m_fastPassBought);
        m_txtTokenAmount.Text = season.MaxLevelReached ? Localization.Get("BATTLEPASS_FULL") : Texts.Number(season.CumulativeTokens);
        for (var i = 0; i < levels.Count; i++) levels[i].Show(season, i);
    }

    /// <summary>The last one that waits, else how far the player is. The list knows its size a frame later.</summary>
    System.Collections.IEnumerator ShowReward()
    {
        yield return null;
        yield return null;
        var (view, all) = (m_scrollRect.Get<UiRect>()!.Width, m_scrollRect.Content!.Width);
        var place = LastWaiting >= 0 ? LastWaiting : season.m_level - 1;
        if (all > view) m_scrollRect.Position = new Vector2(Math.Clamp((all * (place + 0.5f) / levels.Count - view / 2) / (all - view), 0, 1), 0);
    }

    public void OnButton_Upgrade()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        if (season.Rules.UseGems) ShowOffers();
        else PopupManager.Instance.Store.tryOpenIAP(ShowOffers);
    }

    void ShowOffers()
    {
        var offers = PopupManager.Instance.GetPopup<Popup_BuyBattlepass>(PopupManager.EPopupType.BuyBattlePass);
        if (!offers) return;
        offers.Setup(this, season);
        offers.ShowPopup(action =>
        {
            if (action == ECloseAction.AcceptButton) ShowPass();
        });
    }

    void ShowPass() => PopupManager.Instance.Messages.OpenInterstitial(reward =>
    {
        reward.Show(Atlas.GetBattlePassTicket(season.m_fastPassBought),
            Localization.Get($"BATTLEPASS_POPUP_PURCHASE_{(season.m_fastPassBought ? "FAST" : "PREMIUM")}_NAME"));
        reward.Get<SoundSource>()!.Stop();   // the purchase itself has been heard
    }, SelectReward);

    public void OnButton_Info()
    {
        if (!King.ShouldIgnoreButtonClick()) PopupManager.Instance.OpenPopup<Popup_BattlePassInfo>(PopupManager.EPopupType.BattlePassInfo, null);
    }
}

public sealed class BattlePassLevelView : Component
{
    public RichLabel m_number = null!;
    public Image m_mark = null!;

    /// <summary>To the next level.</summary>
    public Slider m_way = null!;
    public BattlePassRewardView m_free = null!, m_premium = null!;
    public Color m_reached, m_ahead;

    /// <summary>The reward that can be taken here, the better one first.</summary>
    public BattlePassRewardView? Waiting => m_premium.IsWaiting ? m_premium : m_free.IsWaiting ? m_free : null;

    public void Show(BattlePassManager.BattlePassEvent season, int position)
    {
        m_number.Text = $"{season.Rules.TokensPerLevel * position}";
        m_way.Object.SetActive(position + 1 < season.m_maxLevel);
        m_way.Value = Math.Clamp((float)season.CumulativeTokens / season.Rules.TokensPerLevel - position, 0, 1);
        m_mark.Color = position < season.m_level ? m_reached : m_ahead;
        m_free.Explain = m_premium.Explain = TellHowItWorks;
        m_free.Show(season.m_rewards[position], season.CanCollect, Give);
        m_premium.Object.SetActive(season.m_premiumRewards.Length > 0);
        if (season.m_premiumRewards.Length > 0) m_premium.Show(season.m_premiumRewards[position], season.CanCollect, Give);
    }

    void TellHowItWorks() => GetInParents<Popup_BattlePassRewards>()!.OnButton_Info();

    void Give(BattlePassManager.Reward reward, Transform from)
    {
        BattlePassManager.Instance.GiveReward(reward, from);
        GetInParents<Popup_BattlePassRewards>()!.SelectReward();
    }
}

/// <summary>One reward: locked, waiting for a click, or taken.</summary>
public sealed class BattlePassRewardView : Component
{
    public Image m_rewardIcon = null!;
    public RichLabel m_rewarName = null!;
    public SceneObject m_tick = null!, m_lock = null!, m_stars = null!;
    public Button m_button = null!;
    public Color m_colorCollected;

    BattlePassManager.Reward reward = null!;
    Func<BattlePassManager.Reward, bool> canCollect = null!;
    Action<BattlePassManager.Reward, Transform> give = null!;
    ShopManager.ShopItem? m_shopItem;

    /// <summary>How to reach one that is still ahead. It makes that a button, which keys go to and the list follows.</summary>
    public Action? Explain { get; set; }

    public bool IsWaiting => reward is not null && canCollect(reward);
    public bool IsAhead => reward is { IsEmpty: false, mState: not BattlePassManager.Reward.EState.Given } && !IsWaiting;

    /// <summary>`give` makes it the player's, with where it was shown.</summary>
    public void Show(BattlePassManager.Reward reward, Func<BattlePassManager.Reward, bool> canCollect, Action<BattlePassManager.Reward, Transform> give)
    {
        (this.reward, this.canCollect, this.give) = (reward, canCollect, give);
        Object.SetActive(!reward.IsEmpty);
        if (reward.IsEmpty) return;
        var given = reward.mState == BattlePassManager.Reward.EState.Given;
        m_tick.SetActive(given);
        m_stars.SetActive(IsWaiting);
        m_lock.SetActive(!given && !IsWaiting);
        m_rewardIcon.Color = given ? m_colorCollected : Color.White;
        var (sku, amount) = reward.Shown;
        m_shopItem = King._Instance._ShopManager.GetItemFromName(sku);
        m_button.Interactable = IsWaiting || (!given && (m_shopItem is not null || Explain is not null));
        (m_rewardIcon.Sprite, m_rewarName.Text) = Atlas.Reward(sku, amount);
    }

    /// <summary>Shows it large, and a tap takes it. One that is still ahead tells what it is good for, or how to reach it.</summary>
    public void OnButton_Collect()
    {
        if (!IsWaiting)
        {
            if (m_shopItem is not null) Popup_BuyItem.TellAbout(m_shopItem);
            else Explain?.Invoke();
            return;
        }
        var (sku, amount) = reward.Shown;
        PopupManager.Instance.Messages.OpenRewardInterstitial(sku, amount, Take);
    }

    void Take()
    {
        if (!IsWaiting) return;
        give(reward, Transform);
        Show(reward, canCollect, give);
    }
}
