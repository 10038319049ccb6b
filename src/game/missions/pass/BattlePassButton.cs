/*
 * Each update compares the active season, its waiting rewards and its whole seconds left with what
 * was last shown, and redraws the button only when one of them differs. Without an active season
 * the button is hidden and the rest is left as it was.
 */
namespace Brinefang;

/// <summary>The token in the main menu that leads to the battle pass, with the rewards that wait.</summary>
public sealed class BattlePassButton : Component
{
    public SceneObject m_battlePassButtonGO = null!, m_notification = null!;
    public RichLabel m_battlePassTimerLabel = null!, m_pendantRewards = null!;
    public Image m_bpIcon = null!;

    // While rewards wait
    public TweenAnimation m_bpPendentRewardsTween = null!;
    public SceneObject m_bpSparkles = null!;

    (BattlePassManager.BattlePassEvent?, int, int) shown;   // texts are written only when they change

    protected override void OnCreate() => OnUpdate();

    protected override void OnUpdate()
    {
        var season = BattlePassManager.Instance.IsActive() ? BattlePassManager.Instance.m_currentEvent : null;
        m_battlePassButtonGO.SetActive(season is not null);
        if (season is null) return;
        var waiting = season.GetPendantRewardsToCollect();
        // The seconds are cut to whole ones, so 59.9 and 59.1 are equal and the redraw comes about
        // once a second.
        var now = (season, waiting, (int)season.TimeLeft.TotalSeconds);
        if (now == shown) return;
        shown = now;
        m_notification.SetActive(waiting > 0);
        m_bpSparkles.SetActive(waiting > 0);
        // A tween that plays already is left alone, or each redraw would start it again.
        if (waiting == 0) m_bpPendentRewardsTween.Rewind();
        else if (!m_bpPendentRewardsTween.Playing) m_bpPendentRewardsTween.Play();
        m_pendantRewards.Text = $"{waiting}";
        m_battlePassTimerLabel.Text = LiveEventIconView.FormatTimeSpan(season.TimeLeft);
        // A purchase isn't among the compared values, so the ticket appears with the next redraw.
        m_bpIcon.Sprite = season.m_premiumBattlePassBought ? Atlas.GetBattlePassTicket(season.m_fastPassBought) : season.Rules.Icon;
    }

    public void OnButton_BattlePass()
    {
        if (MenuManager.Instance.GetCurrentMenu is not { } menu || menu.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.BattlePass_button);
        BattlePassManager.Instance.OpenPopupBattlePass();
    }
}
