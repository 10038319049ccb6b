namespace Brinefang;

/// <summary>The offers of the news, when they come by themselves.</summary>
public class Popup_NewsOffer : UIPopup
{
    public IAPOfferPanel m_offers = null!;

    public void Setup(NewsOffer first, VelkAnalytics.EOfferOrigin origin)
    {
        m_offers.Setup(first, origin);
        ButtonSelectedForJoystick = m_offers.First;
    }
}
