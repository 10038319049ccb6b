namespace Brinefang;

/// <summary>The offers of the news in the store, in a row that moves sideways. One counts as seen when its middle has come into view.</summary>
public sealed class IAPOfferPanel : Component
{
    const float MiddleOfOffer = 150;   // units to both sides

    /// <summary>Shows the first offer; copies of it show the others.</summary>
    public OffersPanelView m_offer = null!;

    IReadOnlyList<OffersPanelView> mViews = [];
    readonly HashSet<NewsOffer> viewed = [];

    ScrollArea Scroll => Get<ScrollArea>()!;

    /// <summary>None where nothing is on offer.</summary>
    public SceneObject? First => mViews is [var first, ..] ? first.m_buyButton : null;

    protected override void OnCreate() => Scroll.Moved += _ => CheckOfferViewed();

    public void Setup()
    {
        var rows = new Rows<OffersPanelView>(m_offer);
        rows.Show([.. NewsOfferManager.Instance.Offers], static (view, offer) => view.Setup(offer));
        mViews = rows.Shown;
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
