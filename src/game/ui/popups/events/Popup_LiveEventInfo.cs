/*
 * Shows one live event and its prizes. Setup fills the popup and passes each prize tier to the
 * view at the same index, which turns it into a condition, a list of rewards and a picture. It
 * also keeps the shop item of the first tier in m_shopItem, which OnButtonClick_Info relies on, so
 * Setup must run before that button can be pressed.
 */
namespace Brinefang;

/// <summary>What a live event asks for, and what it gives.</summary>
public sealed class Popup_LiveEventInfo : UIPopup
{
    public RichLabel m_messageLabel = null!;
    public LiveEventInfoPrizeView[] m_Prizes = [];
    public SceneObject m_LeaderboardButtonGO = null!, m_infoButton = null!;

    ShopManager.ShopItem? m_shopItem;

    public void Setup(LiveEvent liveEvent, bool showLeaderboardButton)
    {
        SetPopupTitle(liveEvent.GetLocalisedEventName());
        m_messageLabel.Text = liveEvent.GetLocalisedDescription();
        m_LeaderboardButtonGO.SetActive(showLeaderboardButton);
        // The best prize comes first, so only the first tier is looked up. With no tiers the
        // pattern fails, the item is null and the info button is hidden.
        m_shopItem = liveEvent.PrizeTiers is [{ ItemRewardId: var item }, ..] ? King._Instance._ShopManager.GetItemFromName(item) : null;
        m_infoButton.SetActive(m_shopItem is not null);
        // With both buttons hidden their row is empty. The height is taken off the present size,
        // so one popup expects one such call.
        if (!showLeaderboardButton && m_shopItem is null) Shorten();
        for (var i = 0; i < m_Prizes.Length; i++)
        {
            // With three tiers and five views, views 3 and 4 are hidden. Tiers beyond the last
            // view are left out.
            m_Prizes[i].Object.SetActive(i < liveEvent.PrizeTiers.Count);
            if (i < liveEvent.PrizeTiers.Count) m_Prizes[i].Setup(liveEvent.PrizeTiers[i], i);
        }
    }

    /// <summary>By the row of its buttons.</summary>
    void Shorten() => Object.Find("Holder")!.Get<UiRect>()!.SizeDelta -= m_LeaderboardButtonGO.Get<UiRect>()!.SizeDelta with { X = 0 };

    /// <summary>What the item of the best prize is good for.</summary>
    public void OnButtonClick_Info() => Popup_BuyItem.TellAbout(m_shopItem!);

    /// <summary>Enter alone would go round between prizes and places.</summary>
    public override void OnUncovered() => LeadKeysOut();

    public void OnButtonClick_Leaderboard() => LiveEventsManager.Instance.OpenLeaderboardsPopup(showLiveEventInfoButton: false);
}

/// <summary>One prize, and who gets it.</summary>
public sealed class LiveEventInfoPrizeView : Component
{
    public RichLabel m_topXLabel = null!, m_rewardLabel = null!;
    public Image m_rewardSprite = null!;

    const int LargestChest = 5;

    /// <summary>The better its place, the larger the chest.</summary>
    public void Setup(PrizeTier prize, int place)
    {
        m_topXLabel.Text = prize.Percentile >= 100 ? Localization.Get("FE_EVENT_REQUIREMENT_EVERYONE")
            : Localization.Format("FE_EVENT_REQUIREMENT_TOP_PERC", prize.Percentile);
        m_rewardLabel.Text = string.Join('\n', Parts(prize));
        // Place 0 gets chest 5, place 3 chest 2, and from place 5 on it stays 0. An item's picture
        // wins over gems, and gems over coins, though the label lists them all.
        var chest = Math.Max(LargestChest - place, 0);
        m_rewardSprite.Sprite = prize.ItemRewardId != "" ? Atlas.GetShopItem(prize.ItemRewardId)
            : prize.GemsRewardAmount > 0 ? Atlas.GetChestOfGems(chest) : Atlas.GetChestOfCoins(chest);
    }

    static IEnumerable<string> Parts(PrizeTier prize)
    {
        if (prize.ItemRewardId != "") yield return King._Instance._ShopManager.GetItemFromName(prize.ItemRewardId)!.LocalisedName;
        if (prize.GemsRewardAmount > 0) yield return Localization.Format("FE_EVENT_REWARD_GEMS", Texts.Number(prize.GemsRewardAmount));
        if (prize.CoinsRewardAmount > 0) yield return Localization.Format("FE_EVENT_REWARD_COINS", Texts.Number(prize.CoinsRewardAmount));
    }
}
