/*
 * Tells the player about a discount on one shark, in gems or in coins, and reports the answer.
 * Setup keeps the discount, the currency and the placement, because both ways out pass them to
 * Report. Nothing is bought here: accepting only tells SharkDiscountsManager and closes the popup.
 */
namespace Brinefang;

/// <summary>Announces a shark that costs less for a while.</summary>
public class Popup_SharkDiscountInfo : UIPopup
{
    public Image m_sharkImage = null!;
    public RichLabel m_sharkNameLabel = null!, m_messageLabel = null!, m_discountLabel = null!;

    /// <summary>Behind evolved forms only.</summary>
    public SceneObject m_evolveGlow = null!;

    SharkDiscountsManager.SharkDiscount mSharkDiscount = null!;
    bool mDiscountForGems;
    VelkAnalytics.ESharkDiscountPopupPlacement mPlacement;

    public void Setup(bool discountForGems, SharkDiscountsManager.SharkDiscount discount, VelkAnalytics.ESharkDiscountPopupPlacement placement)
    {
        (mDiscountForGems, mSharkDiscount, mPlacement) = (discountForGems, discount, placement);
        var shark = King._Instance._SharkStats.GetStats(discount.sharkType);
        // The discounts are fractions, and the cast cuts off what is left of a percent: 0.25 shows
        // as 25, and 0.125 as 12. The label and the message share this number.
        var percent = (int)((discountForGems ? discount.gemsDiscount : discount.coinsDiscount) * 100);
        m_discountLabel.Text = $"-{percent}%";
        m_sharkImage.Sprite = Atlas.GetSharkMuseum(discount.sharkType);
        m_sharkNameLabel.Text = shark.LocalisedShortName;
        m_messageLabel.Text = Localization.Format("FE_POPUP_SHARKDISCOUNT_DESC_v2", shark.LocalisedName, $"{percent}%");
        m_evolveGlow.SetActive(shark.isEvolution);
    }

    public void OnAcceptClicked()
    {
        // The manager knows the discount by its event, not by the shark.
        SharkDiscountsManager.Instance.OnNotificationPopupAccepted(mSharkDiscount.eventID);
        Report(VelkAnalytics.ESharkDiscountPopupAction.Click);
        Close(ECloseAction.AcceptButton);
    }

    public override void OnButtonClose()
    {
        Report(VelkAnalytics.ESharkDiscountPopupAction.Closed);
        base.OnButtonClose();
    }

    void Report(VelkAnalytics.ESharkDiscountPopupAction action) => VelkAnalytics.ReportSharkDiscountPopup(action, mDiscountForGems, mSharkDiscount, mPlacement);
}
