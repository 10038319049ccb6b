namespace Brinefang;

/// <summary>A card in the store for a shark that costs less for a while.</summary>
public sealed class SharkDiscountIAPShop : Component
{
    public Image m_sharkImage = null!;
    public RichLabel m_sharkName = null!, m_percentage = null!, m_timer = null!;

    SharkDiscountsManager.SharkDiscount? m_sharkDiscount;
    UIPopup m_popup = null!;
    int shownSeconds = -1;

    /// <summary>`popup` is the one that holds the card, and closes when the player goes to see the shark.</summary>
    public void Setup(SharkDiscountsManager.SharkDiscount discount, UIPopup popup)
    {
        (m_sharkDiscount, m_popup) = (discount, popup);
        m_sharkImage.Sprite = Atlas.GetSharkMuseum(discount.sharkType);
        m_sharkName.Text = King._Instance._SharkStats.GetStats(discount.sharkType).LocalisedShortName;
        m_percentage.Text = $"-{discount.Percent}%";
    }

    protected override void OnUpdate()
    {
        if (m_sharkDiscount is not { } discount || discount.GetSecondsLeft() is var seconds && seconds == shownSeconds) return;
        shownSeconds = seconds;
        m_timer.Text = discount.TimeLeft;
    }

    public void OnButton_GoForIt()
    {
        if (m_sharkDiscount is not { } discount) return;
        SharkDiscountsManager.Instance.OnNotificationPopupAccepted(discount.eventID);
        VelkAnalytics.ReportSharkDiscountRedirection(discount.sharkType,
            VelkAnalytics.ESharkDiscountRedirection.ShopButton, VelkAnalytics.ESharkDiscountPopupPlacement.None);
        m_popup.Close(UIPopup.ECloseAction.AcceptButton);
        King._FlowManager.FrontEnd.AttentToFocusOnShark(discount.sharkType);
    }
}
