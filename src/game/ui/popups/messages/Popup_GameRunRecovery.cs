namespace Brinefang;

/// <summary>Shows what an interrupted run had brought. However it closes, the player gets it.</summary>
public class Popup_GameRunRecovery : UIPopup
{
    public RichLabel m_score = null!, m_time = null!, m_superSharks = null!, m_totalCoins = null!, m_totalGems = null!, m_totalTokens = null!;
    public RichLabel m_multiplier = null!, m_message = null!;

    /// <summary>Each with its picture and name.</summary>
    public Image m_tokenImage = null!;
    public SceneObject m_invadersRow = null!, m_gemsRow = null!, m_tokensRow = null!;

    /// <summary>`tokens` is -1 without a battle pass. A `multiplier` above 1: only the multiplication of the coins was interrupted.</summary>
    public void Setup(int score, int time, int superSharksKilled, int coins, int gems, int tokens, int multiplier)
    {
        var isRun = multiplier < 2;
        m_score.Text = Texts.Number(score);
        m_time.Text = TimeTexts.TimeLeftToString(time);
        m_superSharks.Text = $"{superSharksKilled}";
        m_invadersRow.SetActive(superSharksKilled > 0);   // most runs have none
        m_totalCoins.Text = Texts.Number(coins);
        m_totalGems.Text = Texts.Number(gems);
        m_gemsRow.SetActive(isRun);
        m_totalTokens.Text = Texts.Number(Math.Max(tokens, 0));
        m_tokensRow.SetActive(isRun && tokens >= 0);
        if (isRun && tokens >= 0 && BattlePassManager.Instance.m_currentEvent?.Rules.Icon is { } token) m_tokenImage.Sprite = token;
        m_message.Text = Localization.Get(isRun ? "FE_POPUP_GAMERUNRECOVERY_RUN_BODY" : "FE_POPUP_GAMERUNRECOVERY_VIDEOAD_BODY");
        m_multiplier.Text = $"X{(isRun ? GameProgress.BizLogic.mResultsAdsFreeMultiplier : multiplier)}";
        m_multiplier.Object.SetActive(!isRun || GameProgress.BizLogic.IsAdsFree);
    }

    public void OnAcceptClicked() => Close(ECloseAction.AcceptButton);
}
