namespace Brinefang;

/// <summary>She comes for whoever has eaten a pup of hers, and roars before each lunge.</summary>
public sealed class AISealMum : AIGenericFish
{
    protected internal override void OnStartLungeAttack() => Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_seal_mom1);
}
