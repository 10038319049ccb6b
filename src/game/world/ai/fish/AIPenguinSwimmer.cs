namespace Brinefang;

/// <summary>Leaps like a flying fish, and chatters.</summary>
public class AIPenguinSwimmer : LeapingFish
{
    /// <summary>In each frame.</summary>
    const float ChanceOfChatter = 0.01f;

    SoundSource m_audioSource = null!;

    protected override void OnStart()
    {
        base.OnStart();
        m_audioSource = Object.GetOrAdd<SoundSource>();
    }

    protected override void UpdateIdle()
    {
        base.UpdateIdle();
        Chatter();
    }

    protected override void UpdateWander()
    {
        base.UpdateWander();
        Chatter();
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        base.OnBitten(eater, killAccumulator);
        PlayOneOf(SoundPlayer.SoundEffect.sfx_penguinDie1, 3);
    }

    void Chatter()
    {
        if (Util.Rand01() > 1 - ChanceOfChatter) PlayOneOf(SoundPlayer.SoundEffect.sfx_penguinIdle1, 5);
    }

    void PlayOneOf(SoundPlayer.SoundEffect first, int count) =>
        Signals.PlayFrom(m_audioSource, first + Rng.Range(0, count));
}
