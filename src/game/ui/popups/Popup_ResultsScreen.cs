namespace Brinefang;

[Pending("it shows the coins only")]
public partial class Popup_ResultsScreen : UIPopup
{
    public RichLabel? m_coins;

    public void Setup()
    {
        if (m_coins) m_coins.Text = $"{GameLogic.m_sessionStandardCurrency}";
    }
}
