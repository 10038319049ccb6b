namespace Brinefang;

/// <summary>The way from the main menu to the offers of the news, with the time that the first of them still lasts. Gone without any.</summary>
public sealed class NewPromoButtonView : Component
{
    public enum EIconTypes { Pig, Fish, Shark, ShopCar }

    static readonly string[] Pictures = ["piggyBank", "clownfish", "shark", "cart"];

    public SceneObject m_button = null!, mNotification = null!;
    public RichLabel mTimerLabel = null!, mNotificationText = null!;
    public Image m_icon = null!, mCircle = null!;

    (int, int) shown = (-1, -1);   // texts are written only when they change

    static EIconTypes Kind => MyUtils.ParseEnum(GameProgress.BizLogic.m_offersIcon, EIconTypes.Pig);

    /// <summary>Stands for offers here and in the store.</summary>
    public static Sprite Icon => Atlas.Picture("ui/icons/" + Pictures[(int)Kind]);

    protected override void OnCreate()
    {
        m_icon.Sprite = Icon;
        mCircle.Enabled = Kind != EIconTypes.Fish;
        NewsOfferManager.Instance.GetAllNewsOffers();
        UpdateTimeLeft();
    }

    protected override void OnUpdate() => UpdateTimeLeft();

    /// <summary>Offers that the player hasn't seen don't become fewer while a popup is open.</summary>
    public void UpdateTimeLeft()
    {
        var (next, unseen) = (int.MaxValue, 0);
        foreach (var offer in NewsOfferManager.Instance.Offers)
        {
            var seconds = (int)(offer.endDateTime - Clock.Now).TotalSeconds;
            if (seconds > 0) next = Math.Min(next, seconds);
            if (offer.numberOfViews == 0) unseen++;
        }
        if (PopupManager.Instance.IsPopupShowing()) unseen = Math.Max(unseen, shown.Item2);
        if ((next, unseen) == shown) return;
        shown = (next, unseen);
        m_button.SetActive(next < int.MaxValue);
        mTimerLabel.Text = TimeLeftLabel.TextOf(next);
        mNotification.SetActive(unseen > 0);
        mNotificationText.Text = $"{unseen}";
    }

    public void OnButtonPressed()
    {
        if (MenuManager.Instance.GetCurrentMenu is not { } menu || menu.IsMenuTouchBlocked()) return;
        PopupManager.Instance.Store.OpenIAPStore(PopupManager.EIAPTab.Offers, VelkAnalytics.EIAPStoreOrigin.OffersButton);
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.infopopup_offers);
    }
}
