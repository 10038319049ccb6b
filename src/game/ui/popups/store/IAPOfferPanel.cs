namespace Brinefang;

/// <summary>The offers of the news in the store, in a row that moves sideways. One counts as seen when its middle has come into view.</summary>
public sealed class IAPOfferPanel : Component
{
    const float MiddleOfOffer = 150;   // units to both sides

    /// <summary>Shows the first offer; copies of it show the others.</summary>
    public OffersPanelView m_offer = null!;

    IReadOnlyList<OffersPanelView> mViews = [];

    /// <summary>Those that were seen, and whether it was at first sight.</summary>
    readonly Dictionary<NewsOffer, bool> viewed = [];
    VelkAnalytics.EOfferOrigin mOrigin;
    string popupId = "";

    ScrollArea Scroll => Get<ScrollArea>()!;

    /// <summary>None where nothing is on offer.</summary>
    public SceneObject? First => mViews is [var first, ..] ? first.m_buyButton : null;

    public void Setup(IReadOnlyList<NewsOffer> offers, VelkAnalytics.EOfferOrigin origin = VelkAnalytics.EOfferOrigin.IAPShopIcon)
    {
        (mOrigin, popupId) = (origin, $"{VadoManager.VadoProfileID}{Clock.Now.Ticks}");
        var rows = new Rows<OffersPanelView>(m_offer);
        rows.Show(offers, static (view, offer) => view.Setup(offer));
        mViews = rows.Shown;
    }

    public void ResetScroll() => Scroll.Position = Vector2.Zero;

    protected override void OnUpdate()
    {
        if (viewed.Count < mViews.Count) CheckOfferViewed();
    }

    void CheckOfferViewed()
    {
        var (left, width) = (-Scroll.Content!.AnchoredPosition.X, Get<UiRect>()!.Width);
        var isFirst = viewed.Count == 0;
        for (var i = 0; i < mViews.Count; i++)
        {
            var (offer, middle) = (mViews[i].mOffer, mViews[i].Transform.LocalPosition.X);
            if (left >= middle - MiddleOfOffer || left + width <= middle + MiddleOfOffer || !viewed.TryAdd(offer, isFirst)) continue;
            Report(offer, VelkAnalytics.EOfferAction.View);
            NewsOfferManager.Instance.SetOfferHasBeenShown(offer);
        }
    }

    public void Report(NewsOffer offer, VelkAnalytics.EOfferAction action) => VelkAnalytics.ReportOfferAction(offer,
        offer.zone, mOrigin, action, viewed.GetValueOrDefault(offer), viewed.Count,
        mViews.Count, mViews.TakeWhile(view => view.mOffer != offer).Count(), popupId);
}
