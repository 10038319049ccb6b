namespace Brinefang;

/// <summary>What a run has brought for the battle pass: its tokens fill the bar one by one, level by level.</summary>
public sealed class BattlePassResultsView : Component
{
    public RichLabel m_battlePassTitle = null!, m_battlePassTokens = null!, m_txtLevel = null!, m_txtTokensAmount = null!;
    public Image m_tokenIcon = null!;
    public Slider m_bar = null!;

    /// <summary>Level and bar.</summary>
    public SceneObject m_growth = null!;
    public float m_timePerToken = 0.2f;   // seconds

    BattlePassManager.BattlePassEvent? season;
    int found;

    /// <summary>For counting all of them.</summary>
    public float Seconds => found * m_timePerToken;

    public void Setup(BattlePassManager.BattlePassEvent shown)
    {
        season = shown;
        found = Math.Min(season.m_tokensCollectedInCurrentGameRun, season.CumulativeTokens);
        m_battlePassTitle.Text = Localization.Get("TID_BATTLEPASS_RESULTS");
        m_battlePassTokens.Text = "+" + Texts.Number(season.m_tokensCollectedInCurrentGameRun);
        if (season.Rules.Icon is { } token) m_tokenIcon.Sprite = token;
    }

    /// <summary>In clean-up runs it takes the place of the tokens, and there are no levels.</summary>
    public void ShowGarbage(int amount)
    {
        m_battlePassTitle.Text = Localization.Get("MENU_GARBAGE_COLLECTED");
        m_battlePassTokens.Text = Texts.Number(amount);
        m_tokenIcon.Sprite = Atlas.GetTidewellRecycle();
        m_growth.SetActive(false);
    }

    /// <summary>When so much of the way from before the run is counted.</summary>
    public void Show(float way)
    {
        if (season is null) return;
        var tokens = season.CumulativeTokens - found + (int)(found * way);
        var (level, towards) = (tokens / season.Rules.TokensPerLevel + 1, tokens % season.Rules.TokensPerLevel);
        var isLast = level >= season.m_maxLevel;
        m_txtLevel.Text = Localization.Format("MENU_LEVEL", level);
        m_txtTokensAmount.Text = isLast ? Localization.Get("MENU_COMPLETE") : $"{towards}/{season.Rules.TokensPerLevel}";
        m_bar.Value = isLast ? 1 : (float)towards / season.Rules.TokensPerLevel;
    }
}
