namespace Brinefang;

/// <summary>Wears a shark costume, and laughs at those who fall for it.</summary>
public sealed class AISharkMan : AISwimmer
{
    protected override float IdleSeconds(bool panicIdle)
    {
        if (panicIdle) return 1;
        App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_SharkManLaugh, Transform.Position);
        return base.IdleSeconds(panicIdle);
    }

    /// <summary>He isn't paid for courage.</summary>
    protected override void TakeFright() => SetStateEvade(player.Transform);
}
