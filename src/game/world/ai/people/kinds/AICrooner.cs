namespace Brinefang;

/// <summary>Sings on the beach, to his last note.</summary>
public sealed class AICrooner : AIDancer
{
    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        base.OnBitten(eater, killAccumulator);
        App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_crooner_yeah, Transform.Position);
    }
}
