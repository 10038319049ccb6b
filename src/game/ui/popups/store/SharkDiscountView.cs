/*
 * Shows how much comes off a shark's price, in gems or coins, counts down the time left, and hides
 * its object when the offer no longer applies.
 */
namespace Brinefang;

/// <summary>How much a shark is cheaper, and for how long.</summary>
public sealed class SharkDiscountView : Component
{
    public RichLabel m_discountLabel = null!;
    public RichLabel? m_TimeLeftLabel;

    SharkDiscountsManager.SharkDiscount? mDiscount;
    int shownSeconds = -1;

    public bool hasDiscount() => mDiscount is not null;

    public void Setup(SharkDiscountsManager.SharkDiscount? discount, bool showGems)
    {
        mDiscount = discount;
        var fraction = discount is null ? 0 : showGems ? discount.gemsDiscount : discount.coinsDiscount;
        Object.SetActive(fraction > 0);
        m_discountLabel.Text = $"-{(int)(fraction * 100)}%";
    }

    protected override void OnUpdate()
    {
        if (mDiscount is not { } discount || (int)discount.GetSecondsLeft() is var seconds && seconds == shownSeconds) return;
        shownSeconds = seconds;
        if (m_TimeLeftLabel) m_TimeLeftLabel.Text = discount.TimeLeft;
        // Comes here once for each new whole second. With time left and playLocked still set the
        // offer stays; otherwise it is dropped, which makes hasDiscount false, and the object is
        // hidden.
        if (seconds > 0 && King._Instance._SharkStats.GetStats(discount.sharkType).m_progress.playLocked) return;
        mDiscount = null;
        Object.SetActive(false);
    }
}
