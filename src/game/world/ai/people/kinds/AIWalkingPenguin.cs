namespace Brinefang;

/// <summary>A penguin on the ice; it chatters while it rests.</summary>
public sealed class AIWalkingPenguin : AISwimmer
{
    /// <summary>In each frame.</summary>
    const float ChanceOfChatter = 0.01f;

    protected override void UpdateIdle()
    {
        base.UpdateIdle();
        if (Rng.Chance(ChanceOfChatter)) Signals.PlayFrom(Object.GetOrAdd<SoundSource>(), SoundPlayer.SoundEffect.sfx_penguinIdle1 + Rng.Range(0, 4));
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        base.OnBitten(eater, killAccumulator);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_penguinDie1 + Rng.Range(0, 2));   // its own source goes with it
    }
}
