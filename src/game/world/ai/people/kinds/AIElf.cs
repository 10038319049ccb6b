/*
 * Shares one sound source between laugh and scream: UpdateIdle starts the laugh again whenever the
 * source is silent, and SetStateEvade sends the scream through it before the base begins the
 * flight.
 */
namespace Brinefang;

/// <summary>Laughs without a pause, until it sees the shark.</summary>
public sealed class AIElf : AISwimmer
{
    SoundSource voice = null!;

    protected override void OnStart()
    {
        // Set before the base starts, so that the source is there if an override that uses it is
        // called from there.
        voice = Object.GetOrAdd<SoundSource>();
        base.OnStart();
    }

    protected override float IdleSeconds(bool panicIdle) => panicIdle ? 1 : base.IdleSeconds(panicIdle);

    protected override void UpdateIdle()
    {
        base.UpdateIdle();
        if (!voice.IsPlaying) App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_SharkManLaugh, voice);
    }

    protected override void TakeFright() => SetStateEvade(player.Transform);

    protected override void SetStateEvade(Transform target)
    {
        App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_beachbystander_male_aarrgh, voice);
        base.SetStateEvade(target);
    }
}
