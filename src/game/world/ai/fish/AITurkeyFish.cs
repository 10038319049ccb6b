namespace Brinefang;

/// <summary>Half turkey, half fish, and angry about it.</summary>
public sealed class AITurkeyFish : LatchingFish
{
    protected override SoundPlayer.SoundEffect Cry => SoundPlayer.SoundEffect.sfx_TurkeyGobble;
}
