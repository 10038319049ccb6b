/*
 * Runs a button that pays coins or gems for watching a video. OnUpdate polls the limit of the
 * button's currency and redraws only when something visible has changed. A press goes from
 * OnButton_WatchVideo to VideoAdsManager, whose answer reaches OnAnswered, and only a success
 * leads on to Pay.
 */
namespace Brinefang;

/// <summary>A video that is watched for coins or gems. Where the store plays only some a day, it tells how many are left, and then how long to wait.</summary>
public sealed class IAPAdsButtonView : Component
{
    public AdLocationName m_location;

    /// <summary>They fly from here.</summary>
    public Image m_currencyRect = null!;
    public RichLabel m_textLabel = null!, m_timeLeftLabel = null!, m_adsLeftLabel = null!;
    public SceneObject m_adsLeftIcon = null!;

    (int, int) shown = (-1, -1);

    bool IsForGems => m_location == AdLocationName.v4vcGems;
    VideoLimit Limit => IsForGems ? VideoAdsManager.Instance.Gems : VideoAdsManager.Instance.Coins;

    protected override void OnUpdate()
    {
        // With the limit switched off, the count is a fixed number and the wait is 0, so the
        // button counts as available.
        var (left, seconds) = VideoAdsManager.Instance.m_adLimitEnabled ? (Limit.Left, Limit.SecondsToNext) : (Limit.m_maxAdsByInterval, 0);
        // The wait matters only when no video is left, so it is compared as 0 until then. 2 left
        // with 90 seconds gives (2, 0), and the running clock causes no redraw; 0 left gives (0,
        // 90), then (0, 89), and the label counts down.
        if ((left, left > 0 ? 0 : seconds) is var now && now == shown) return;
        shown = now;
        m_textLabel.Object.SetActive(left > 0);
        m_timeLeftLabel.Object.SetActive(left == 0);
        m_timeLeftLabel.Text = TimeTexts.TimeLeftToString2Units(seconds);
        m_adsLeftIcon.SetActive(VideoAdsManager.Instance.m_adLimitEnabled && left > 0);
        m_adsLeftLabel.Text = $"{left}";
        if (left > 0) Get<ButtonAddOns>()!.RenderAs_Normal();
        else Get<ButtonAddOns>()!.RenderAs_Disabled();
    }

    public void OnButton_WatchVideo()
    {
        // The limit is asked again here, since the look of the button was set in OnUpdate and
        // doesn't decide whether a press counts.
        if (King.ShouldIgnoreButtonClick() || (VideoAdsManager.Instance.m_adLimitEnabled && Limit.Left == 0)) return;
        VelkAnalytics.ReportIAPStoreProductAction(VelkAnalytics.EIAPStoreAction.Click, VelkAnalytics.EIAPStoreKey.VideoAds_Reward, "");
        VideoAdsManager.Instance.Watch(m_location, OnAnswered);
    }

    void OnAnswered(AdResultType result)
    {
        if (result == AdResultType.Success) Pay(VideoAdsManager.Instance.GetReward(m_location));
    }

    void Pay(int amount)
    {
        // The reward is paid even if the button is gone when the video ends; it then just has no
        // place to fly from.
        Currency.Earn(IsForGems ? Currency.Type.Gems : Currency.Type.Coins, amount,
            VelkAnalytics.CURRENCY_SOURCES.Video, this ? m_currencyRect.Transform : null);
        // A video uses up the limit only once it has been paid for. The save follows both changes,
        // so that reward and count are stored together.
        Limit.CountOne();
        King.SaveGame(uploadToCloudNOW: false);
    }
}
