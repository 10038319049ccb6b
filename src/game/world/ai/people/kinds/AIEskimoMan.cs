namespace Brinefang;

/// <summary>Throws snowballs, and screams when that doesn't help.</summary>
public sealed class AIEskimoMan : AISwimmer
{
    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        base.OnBitten(eater, killAccumulator);
        App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_MaleScream1 + Rng.Range(0, 2), Transform.Position);
    }
}
