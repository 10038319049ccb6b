/*
 * Raises a shield when the rush starts and lowers it when the rush ends. Both ways pass through
 * Switch, which keeps the flag, the effect and the breakable walls in step. The damage factor is
 * set in this object's name, so StopHeadShield takes back just its own.
 */
namespace Brinefang;

/// <summary>The evolved hammerhead's in its gold rush: it hits harder, and breaks walls.</summary>
public class HeadShield : SharkPart, IRushPower
{
    const float ChanceOfText = 0.5f;

    public float m_damageMultiplier = 2;

    /// <summary>Shown while it is up.</summary>
    public SceneObject? m_headShieldVFX;

    /// <summary>What others run into.</summary>
    public Collider? m_headShieldCollider;
    public SoundSource? m_audioSource;

    public bool m_isHeadShieldActive { get; private set; }
    public int RushOrder => 6;

    /// <summary>
    /// Hides the effect only; Switch would also call on the walls.
    /// </summary>
    protected override void OnStart() => Show(false);

    protected override void OnUpdate()
    {
        // Follows the shark's own collider while the shield is up, so the shield blocks nothing
        // when the shark itself can't be touched.
        if (m_isHeadShieldActive && m_headShieldCollider) m_headShieldCollider.Enabled = Shark.CachedCollider.Enabled;
    }

    public bool StartRush()
    {
        StartHeadShield();
        return true;
    }

    public bool EndRush()
    {
        StopHeadShield();
        return true;
    }

    public void StartHeadShield()
    {
        PowerTexts.Shout("IG_TEXTPULSE_SHARKNAME_HEADSHIELD", ChanceOfText);
        Switch(true);
        Shark.Factors.Damage.Set(this, m_damageMultiplier);
        Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_hammer_head_evolved_head_shield);
    }

    public void StopHeadShield()
    {
        Switch(false);
        Shark.Factors.Damage.TakeBack(this);
        Signals.Silence(m_audioSource);
    }

    void Switch(bool on)
    {
        m_isHeadShieldActive = on;
        Show(on);
        // Looked up at each switch and not kept, so walls that have come or gone since the last
        // one are accounted for.
        foreach (var wall in Scenes.FindAllByType<BreakWallController>()) wall.ActivateBreakWalls(on);
    }

    void Show(bool on)
    {
        if (m_headShieldVFX) m_headShieldVFX.SetActive(on);
    }
}
