/*
 * Writes the values handed to Setup into labels and closes with AcceptButton; it changes no
 * balance itself.
 */
namespace Brinefang;

/// <summary>Shows what an interrupted run had brought. However it closes, the player gets it.</summary>
public class Popup_GameRunRecovery : UIPopup
{
    public RichLabel m_score = null!, m_time = null!, m_totalCoins = null!, m_totalGems = null!, m_multiplier = null!;

    public void Setup(int score, int time, int coins, int gems)
    {
        m_score.Text = Texts.Number(score);
        m_time.Text = Util.TimeLeftToString(time);
        m_totalCoins.Text = Texts.Number(coins);
        m_totalGems.Text = Texts.Number(gems);
        // The text is set in either case but seen only by owners of the ads-free pack. Coins and
        // gems above are shown as passed in, not multiplied here.
        m_multiplier.Text = $"X{GameProgress.BizLogic.mResultsAdsFreeMultiplier}";
        m_multiplier.Object.SetActive(GameProgress.BizLogic.IsAdsFree);
    }

    public void OnAcceptClicked() => Close(ECloseAction.AcceptButton);
}
