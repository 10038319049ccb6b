/*
 * Shows the season to the player in two places: a bubble with the tokens in store and the time to
 * the next, and a tip on the loading screen. The bubble asks the season at each update but writes
 * its labels only when something visible has changed; the tip is filled once.
 */
namespace Brinefang;

/// <summary>How many tokens wait in the sea, and when more come.</summary>
public sealed class BattlePassBubbleView : Component
{
    public RichLabel m_amount = null!, m_time = null!;
    public Image m_icon = null!;
    public Color m_colorFull, m_colorWaiting;

    (int Tokens, int Second) shown = (-1, 0);

    /// <summary>
    /// Fills the labels, or hides the bubble, before the first update.
    /// </summary>
    protected override void OnCreate() => OnUpdate();

    protected override void OnUpdate()
    {
        if (!BattlePassManager.Instance.IsActive() || BattlePassManager.Instance.m_currentEvent is not { MaxLevelReached: false } season)
        {
            Object.SetActive(false);
            return;
        }
        var available = season.GetCurrentTokensAvailable();
        var room = season.Rules.MaxTokensPerStorage - available;
        var isMax = room == 0;
        // While tokens are still to come the second is part of the key, so the timer is rewritten
        // once a second; when full it is 0 and the labels rest.
        var now = (available, isMax ? 0 : (int)Clock.RealTime);
        if (now == shown) return;
        shown = now;
        m_amount.Text = $"{available}";
        m_icon.Sprite = season.Rules.Icon;
        // Promises no more than fits: with 3 tokens an interval and room for 2, it says 2.
        m_time.Text = isMax ? Localization.Get("TID_BATTLEPASS_BUBBLE_FULL")
            : Localization.Format("TID_BATTLEPASS_BUBBLE_TIMER", Math.Min(season.Rules.TokensPerInterval, room), season.GetTimeIntervalLeftToGetToken());
        m_time.Color = isMax ? m_colorFull : m_colorWaiting;
    }
}

/// <summary>Tells on the loading screen what to look for.</summary>
public sealed class BattlePassLoadingTipView : Component
{
    public RichLabel m_title = null!, m_desc = null!;
    public Image m_icon = null!;

    protected override void OnCreate()
    {
        if (BattlePassManager.Instance.m_currentEvent is not { } season) return;
        m_icon.Sprite = season.Rules.Icon;
        m_title.Text = Localization.Get(season.Rules.TidTitle);
        m_desc.Text = Localization.Format("FE_HELP_TIP_BATTLEPASS_DESC", Localization.Get(season.Rules.TidToken));
    }
}
