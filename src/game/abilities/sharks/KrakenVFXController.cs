/*
 * Follows two outside states, the boost's IsDrilling and the animation state saw, and keeps a copy
 * of each to notice when it changes. On a change Whirl switches arms, killing collider and sound
 * together. Drill and saw share one voice, so the last call to touch it decides what is heard.
 * DrawIn puts everything away when the shark's holds are released.
 */
namespace Brinefang;

/// <summary>The arms of the kraken while it drills or saws: how they look and sound, and whom they kill.</summary>
public sealed class KrakenVFXController : SharkPart
{
    const float ChanceOfDrillText = 0.05f;

    public WhirlingArms m_drillVfx = null!, m_sawVfx = null!;
    public SceneObject m_drillCollision = null!, m_sawCollision = null!;
    public SoundSource m_voice = null!;

    bool m_isDrilling, m_isSawing;

    protected override void OnStart()
    {
        foreach (var one in (SceneObject[])[m_drillVfx.Object, m_sawVfx.Object, m_drillCollision, m_sawCollision]) one.SetActive(false);
        Shark.Holds.AllReleased += DrawIn;
    }

    /// <summary>Whoever still drills or saws lets them out again.</summary>
    void DrawIn()
    {
        // IsDrilling is cleared along with its copy, so the next late update sees no change there.
        // The saw's source is the animation state, which stays as it is: if that is still saw, the
        // arms come out again.
        Shark.Boost.IsDrilling = m_isDrilling = m_isSawing = false;
        m_drillVfx.Stretch(false);
        m_sawVfx.Stretch(false);
        m_drillCollision.SetActive(false);
        m_sawCollision.SetActive(false);
        Signals.Silence(m_voice);
    }

    protected override void OnLateUpdate()
    {
        // Changes that come while the drill arms are still moving aren't lost: the copies keep
        // their old values, so the difference is found on a later frame.
        if (App.paused || m_drillVfx.IsChanging) return;
        if (Shark.Boost.IsDrilling != m_isDrilling)
        {
            m_isDrilling = !m_isDrilling;
            Whirl(m_isDrilling, m_drillVfx, m_drillCollision, SoundPlayer.SoundEffect.sfx_tentacle_drill);
            if (m_isDrilling) PowerTexts.Show("IG_TEXTPULSE_KRAKEN_TENTACLEDRILL", ChanceOfDrillText, ScreenMessage.EPresetStyle.Info);
        }
        // Comes after the drill, so when drilling gives way to sawing in one frame, the drill's
        // silence falls before the saw's sound starts.
        if (Shark.animControl.state == AnimControl.State.saw == m_isSawing) return;
        m_isSawing = !m_isSawing;
        Whirl(m_isSawing, m_sawVfx, m_sawCollision, SoundPlayer.SoundEffect.sfx_tentacle_saw);
        if (m_isSawing) PowerTexts.Show("IG_TEXTPULSE_KRAKEN_TENTACLESAW", 1, ScreenMessage.EPresetStyle.Info);
    }

    void Whirl(bool on, WhirlingArms arms, SceneObject trigger, SoundPlayer.SoundEffect sound)
    {
        arms.Stretch(on);
        trigger.SetActive(on);
        if (on) Signals.PlayFrom(m_voice, sound);
        else Signals.Silence(m_voice);
    }
}
