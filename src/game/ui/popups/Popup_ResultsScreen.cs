/*
 * Fills the screen once from the finished run: Setup reads score, time and earnings, CountTo runs
 * the numbers up, and Pay ties each currency's count to the bar. It only displays the earnings and
 * credits nothing, so the balance must include them before Setup is called.
 */
namespace Brinefang;

/// <summary>What the run was worth. The numbers count up, and a new record is celebrated.</summary>
[Pending("the plain form: no bonuses, no growth, no offer to double the coins")]
public class Popup_ResultsScreen : UIPopup
{
    const float CountSeconds = 0.9f;

    public RichLabel m_score = null!, m_time = null!, m_coins = null!, m_gems = null!;
    public Image m_shark = null!;

    /// <summary>Shown for a new record.</summary>
    public SceneObject[] m_record = [];

    public VelkAnalytics.EMultiplyEarnedCoinsResult mMultiplyEarnedCoinsResult { get; private set; }
    public int m_totalCoinsCollected { get; private set; }

    public void Setup()
    {
        m_totalCoinsCollected = GameLogic.m_sessionStandardCurrency + App.ms_gameLogic.End.survivalBonus + App.ms_gameLogic.End.bonusObjBonus + App.ms_gameLogic.End.accessoryBonus;
        m_shark.Sprite = Atlas.GetSharkMuseum(King._Instance._SharkStats.currentShark);
        CountTo(m_score, GameLogic.playerScore);
        Pay(m_coins, m_totalCoinsCollected, Currency.coins, CurrencyManager.ECurrencyType.Coins);
        Pay(m_gems, GameLogic.m_sessionPremiumCurrency, Currency.gems, CurrencyManager.ECurrencyType.Gems);
        m_time.Text = UIHud.FormatSeconds(GameLogic.GameTime, addHoursIfNeeded: true);
        // Reaching the same score again is no record; it has to be beaten.
        var isRecord = GameLogic.playerScore > GameLogic.m_sessionStartScore;
        foreach (var part in m_record) part.SetActive(isRecord);
    }

    /// <summary>
    /// The double keeps large amounts exact, as a float holds whole numbers without gaps only up to
    /// 16,777,216.
    /// </summary>
    Tween CountTo(Label label, int amount) =>
        new Tween(this, CountSeconds, way => label.Text = Texts.Number((int)(amount * (double)way)));

    /// <summary>The balance holds the reward already; the bar gets it when it has been counted, as flying coins.</summary>
    void Pay(Label label, int amount, int balance, CurrencyManager.ECurrencyType type)
    {
        var bar = CurrencyManager.Instance;
        // With a balance of 1200 and 200 earned, the bar starts at 1000, the label counts to 200,
        // then the coins fly. ShowBalance, handed over as the callback, brings the bar to the real
        // balance. For an amount of 0 the bar is right at once.
        bar.SetCurrency(balance - amount, type);
        CountTo(label, amount).OnComplete(() =>
        {
            if (amount > 0) bar.PlayCurrencies(label.Transform.Position, amount, type, () => bar.ShowBalance(type));
        });
    }

    public void OnButton_Next() => Close(ECloseAction.AcceptButton);
}
