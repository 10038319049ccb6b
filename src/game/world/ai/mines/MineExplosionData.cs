namespace Brinefang;

/// <summary>How the explosions of one kind look, and how long they last.</summary>
public sealed class MineExplosionData : Asset
{
    /// <summary>Seconds.</summary>
    public float m_duration = 1;

    /// <summary>Radius at full size; beyond it nothing is hurt.</summary>
    public float m_maxScale = 10;
    public float m_screenShakeAmount = 0.5f;

    /// <summary>Share of the full size over the share of its life.</summary>
    public Curve m_scaleCurve = 1;

    /// <summary>Opacity over seconds.</summary>
    public Curve m_fadeCurve = 1;
    public ParticleManager.ID m_particlesToPlay = ParticleManager.ID.none;
    public float m_particlesScale = 1;
    public SoundPlayer.SoundEffect m_soundToPlay = SoundPlayer.SoundEffect.sfx_Illegal;
}
