using System.Collections;
using static Brinefang.SharkInvadersManager;

namespace Brinefang;

/// <summary>Both faces when the player has beaten an invader, how often that one fell in this run, and how many did in all.</summary>
public sealed class UIHudSharkInvaders : Component
{
    /// <summary>How the word for so many is written, and what is heard with it.</summary>
    public sealed class Streak
    {
        public Color text = Color.White, edge = Color.Clear;
        public SoundPlayer.SoundEffect sound = SoundPlayer.SoundEffect.sfx_multiplier_binge_bonus;
    }

    public SceneObject m_panel = null!;
    public ResultsSuperSharksView m_playerView = null!, m_invaderView = null!;
    public RichLabel m_multikillLabel = null!, m_eatsLabel = null!;

    /// <summary>For 1, 2, 3... beaten invaders; the last one stands for all above, too.</summary>
    public Streak[] m_streaks = [];
    public float m_seconds = 2.2f;

    bool m_feedBackPlaying;

    protected override void OnStart()
    {
        m_playerView.Setup(Atlas.GetSharkIcon(App.ms_sharkStats.currentShark), SharkStats.GetPlayerName(), "");
        m_eatsLabel.Text = Localization.Get("FE_POPUP_SHARK_EAT").Replace(":", "", StringComparison.Ordinal);
    }

    /// <summary>One after the other.</summary>
    public IEnumerator SetupInvader(Invader invader)
    {
        while (m_feedBackPlaying) yield return null;
        m_feedBackPlaying = true;
        m_invaderView.Setup(invader);
        ShowStreak(SharkInvadersManager.Instance.mInvadersKilledInCurrentRun);
        m_panel.SetActive(true);
        for (var left = m_seconds; left > 0 && m_feedBackPlaying; left -= App.paused ? 0 : Clock.Delta) yield return null;
        HideFeedback();
    }

    void ShowStreak(int kills)
    {
        var place = Math.Clamp(kills, 1, m_streaks.Length);
        var streak = m_streaks[place - 1];
        m_multikillLabel.Text = Localization.Get($"TID_PVP_STREAK_{place}");
        (m_multikillLabel.Color, m_multikillLabel.OutlineColor) = (streak.text, streak.edge);
        Signals.PlayAt(CameraView.position, streak.sound);
    }

    public void HideFeedback()
    {
        m_panel.SetActive(false);
        m_feedBackPlaying = false;
    }
}
