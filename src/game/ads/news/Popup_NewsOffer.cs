namespace Brinefang;

/// <summary>Offers or promotions of the news, when they come by themselves.</summary>
public class Popup_NewsOffer : UIPopup
{
    public IAPOfferPanel m_offers = null!;

    public void Setup(IReadOnlyList<NewsOffer> offers, NewsOffer first, VelkAnalytics.EOfferOrigin origin)
    {
        m_offers.Setup([first, .. offers.Where(offer => offer != first)], origin);
        ButtonSelectedForJoystick = m_offers.First;
    }
}
