namespace Brinefang;

/// <summary>A worn pot of gold: it shakes and coins leap out of it while its shark boosts.</summary>
public sealed class PotOfGoldAnimations : Component
{
    public TweenAnimation m_anim = null!;
    public ParticleSystem m_burst = null!;

    bool m_isBoosting;

    protected override void OnUpdate()
    {
        if (App.paused || GameLogic.ms_player is not { } shark || shark.Boost.isBoosting == m_isBoosting) return;
        m_isBoosting = shark.Boost.isBoosting;
        if (m_isBoosting)
        {
            m_anim.Play();
            m_burst.Play();
        }
        else
        {
            m_anim.Rewind();
            m_burst.Stop();
        }
    }
}
