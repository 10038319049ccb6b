namespace Brinefang;

/// <summary>A penguin on the ice; it chatters while it rests.</summary>
public sealed class AIWalkingPenguin : AISwimmer
{
    /// <summary>In each frame.</summary>
    const float ChanceOfChatter = 0.01f;

    protected override void UpdateIdle()
    {
        base.UpdateIdle();
        if (Rng.Chance(ChanceOfChatter)) Say(SoundPlayer.SoundEffect.sfx_penguinIdle1, 4);
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        base.OnBitten(eater, killAccumulator);
        Say(SoundPlayer.SoundEffect.sfx_penguinDie1, 2);
    }

    void Say(SoundPlayer.SoundEffect first, int count) =>
        App.ms_soundPlayer.PlaySoundEffectFromSource(first + Rng.Range(0, count), Object.GetOrAdd<SoundSource>());
}
