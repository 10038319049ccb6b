/*
 * Shows the owner's reward and lets it be claimed when its time has come. The amount, time and
 * claim all belong to AdsFreeOfferPackManager. The panel redraws on that manager's event and
 * whenever the claim timer changes, and it subscribes in OnStart and unsubscribes in OnDestroy.
 */
namespace Brinefang;

/// <summary>The reward that owners of the ads-free pack get from time to time: what it is, and when.</summary>
public sealed class IAPNoAdsPanel : Component
{
    public RichLabel m_amountLabel = null!, m_buttonText = null!;
    public ButtonAddOns m_claimButtonAddOns = null!;

    /// <summary>Coins or gems fly from here.</summary>
    public Image m_rewardIcon = null!;

    int shownSeconds = -1;

    static AdsFreeOfferPackManager Pack => AdsFreeOfferPackManager.Instance;

    protected override void OnStart()
    {
        Pack.OnRefreshReward += OnRefreshAdsFreeReward;
        OnRefreshAdsFreeReward();
    }

    /// <summary>
    /// Reads everything afresh from the manager, so it can run at any time and as often as needed.
    /// The button's text is either the invitation to claim or the time still to wait.
    /// </summary>
    void OnRefreshAdsFreeReward()
    {
        m_rewardIcon.Sprite = Pack.IsGems ? Atlas.GetChestOfGems(1) : Atlas.GetChestOfCoins(1);
        m_amountLabel.Text = Texts.Number(Pack.GetRewardAmount());
        var isClaimable = Pack.IsRewardClaimable();
        m_buttonText.Text = isClaimable ? Localization.Get("TID_SHOP_DAILY_REWARD_CLAIM") : Pack.GetClaimableTime();
        if (isClaimable) m_claimButtonAddOns.RenderAs_Normal();
        else m_claimButtonAddOns.RenderAs_Disabled();
    }

    protected override void OnUpdate()
    {
        // Values below -1 count as -1, so a timer that runs on past zero stops causing redraws: 1,
        // 0, -1, -2, -3 is seen as 1, 0, -1, -1, -1.
        if (Math.Max(Pack.GetClaimTimer(), -1) is var seconds && seconds == shownSeconds) return;
        shownSeconds = seconds;
        OnRefreshAdsFreeReward();
    }

    public void OnButton_ClaimReward()
    {
        // The button also receives presses while it shows the waiting time, so the manager is
        // asked again before anything is paid.
        if (King.ShouldIgnoreButtonClick() || !Pack.IsRewardClaimable()) return;
        Pack.ClaimReward(m_rewardIcon.Transform);
        VelkAnalytics.ReportIAPStoreProductAction(VelkAnalytics.EIAPStoreAction.Click, VelkAnalytics.EIAPStoreKey.AdsFreeOffer_Claim, "");
    }

    /// <summary>
    /// Otherwise the manager's event would keep this panel referenced and call it after its end.
    /// </summary>
    protected override void OnDestroy() => Pack.OnRefreshReward -= OnRefreshAdsFreeReward;
}
