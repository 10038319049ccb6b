namespace Brinefang;

/// <summary>What the run was worth.</summary>
[Pending("it shows the score and the coins only")]
public partial class Popup_ResultsScreen : UIPopup
{
    public RichLabel m_score = null!;
    public RichLabel m_coins = null!;

    public VelkAnalytics.EMultiplyEarnedCoinsResult mMultiplyEarnedCoinsResult { get; private set; }
    public int m_totalCoinsCollected { get; private set; }

    public void Setup()
    {
        m_totalCoinsCollected = GameLogic.m_sessionStandardCurrency + GameLogic.survivalBonus + GameLogic.bonusObjBonus + GameLogic.accessoryBonus;
        m_score.Text = $"{GameLogic.playerScore:N0}";
        m_coins.Text = $"{m_totalCoinsCollected:N0}";
    }
}
