/*
 * Hooks a random chatter into the idle and wander updates and a death cry into the bite, leaving
 * all movement to the base class.
 */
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
        // The offset is added to the first value of a row, so the enum's penguin cries must stay
        // consecutive.
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_penguinDie1 + Rng.Range(0, 3));   // its own source goes with it
    }

    void Chatter()
    {
        // About one frame in 100 passes.
        if (Util.Rand01() > 1 - ChanceOfChatter) Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_penguinIdle1 + Rng.Range(0, 5));
    }
}
