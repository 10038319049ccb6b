namespace Brinefang;

/// <summary>What the run was worth.</summary>
[Pending("the plain form: no bonuses, no growth, no offer to double the coins")]
public partial class Popup_ResultsScreen : UIPopup
{
    public RichLabel m_score = null!, m_time = null!, m_coins = null!, m_gems = null!;
    public SceneObject m_record = null!;

    public VelkAnalytics.EMultiplyEarnedCoinsResult mMultiplyEarnedCoinsResult { get; private set; }
    public int m_totalCoinsCollected { get; private set; }

    public void Setup()
    {
        m_totalCoinsCollected = GameLogic.m_sessionStandardCurrency + GameLogic.survivalBonus + GameLogic.bonusObjBonus + GameLogic.accessoryBonus;
        m_score.Text = Texts.Number(GameLogic.playerScore);
        m_time.Text = UIHud.FormatSeconds(GameLogic.GameTime, addHoursIfNeeded: true);
        m_coins.Text = Texts.Number(m_totalCoinsCollected);
        m_gems.Text = Texts.Number(GameLogic.m_sessionPremiumCurrency);
        m_record.SetActive(GameLogic.playerScore > GameLogic.m_sessionStartScore);
    }

    public void OnButton_Next() => Close(ECloseAction.AcceptButton);
}
