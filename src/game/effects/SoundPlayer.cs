/*
 * Takes sound requests without playing them: PlaySoundEffectFromSource returns the id it was given
 * whatever the other arguments are, the other methods do nothing, and IsSoundMuted only stores its
 * value.
 */
namespace Brinefang;

[Pending("no sound is played")]
public partial class SoundPlayer : Component
{
    public bool IsSoundMuted { get; set; }

    public SoundEffect PlaySoundEffectFromSource(SoundEffect sfx, SoundSource source, bool overrideVals = false, float volume = 1, float pitch = 1, float time = 0) => sfx;
    public void PlaySoundEffectAtPos(SoundEffect sfx, Vector3 pos, bool overrideVals = false, float volume = 1, float pitch = 1) { }
    public void StopSoundEffect(SoundSource? source) { }
}
