namespace Brinefang;

/// <summary>The offers of the news in the store, in a row that moves sideways. One counts as seen when its middle has come into view.</summary>
public sealed class IAPOfferPanel : Component
{
    const float MiddleOfOffer = 150;   // units to both sides

    /// <summary>Shows the first offer; copies of it show the others.</summary>
    public OffersPanelView m_offer = null!;

    readonly List<OffersPanelView> mViews = [];
    readonly HashSet<NewsOffer> viewed = [];

    ScrollArea Scroll => Get<ScrollArea>()!;

    /// <summary>None where nothing is on offer.</summary>
    public SceneObject? First => mViews is [var first, ..] ? first.m_buyButton : null;

    protected override void OnCreate() => Scroll.Moved += _ => CheckOfferViewed();

    public void Setup()
    {
        var offers = NewsOfferManager.Instance.Offers;
        m_offer.Object.SetActive(offers.Count > 0);
        foreach (var offer in offers)
        {
            var view = mViews.Count == 0 ? m_offer : m_offer.Instantiate(m_offer.Object.Parent);
            view.Setup(offer);
            mViews.Add(view);
        }
    }

    public void ResetScroll()
    {
        Scroll.Position = Vector2.Zero;
        CheckOfferViewed();
    }

    void CheckOfferViewed()
    {
        var (left, width) = (-Scroll.Content!.AnchoredPosition.X, Get<UiRect>()!.Width);
        foreach (var view in mViews)
        {
            var middle = view.Transform.LocalPosition.X;
            if (left < middle - MiddleOfOffer && left + width > middle + MiddleOfOffer && viewed.Add(view.mOffer)) view.mOffer.numberOfViews++;
        }
    }
}
