/*
 * Gives the rest of the game one place to show a message or to play and stop a sound. Each method
 * first looks for the object it needs and returns quietly without it, so callers need no checks of
 * their own. Nothing is stored here.
 */
namespace Brinefang;

/// <summary>Texts and sounds of a run. Without a HUD nothing is shown, without a sound player nothing is heard.</summary>
public static class Signals
{
    public enum Tone { plain, danger, water, multiplier }

    public static void Show(string text, Tone tone = Tone.plain, ScreenMessage.EPresetStyle style = ScreenMessage.EPresetStyle.Info)
    {
        var messages = UIHudManager.ScreenMessage;
        if (!messages) return;
        // Colour and material are chosen as a pair; plain, and a tone without a case here, takes
        // the default pair.
        var (colour, material) = tone switch
        {
            Tone.danger => (messages.m_dangerColor, messages.m_dangerMaterial),
            Tone.water => (messages.m_waterColor, messages.m_waterMaterial),
            Tone.multiplier => (messages.m_multiplierColor, messages.m_multiplierMaterial),
            _ => (messages.m_defaultColor, messages.m_defaultMaterial),
        };
        messages.ShowMessage(style, text, colour, material);
    }

    public static void PlayAt(Vector3 position, SoundPlayer.SoundEffect sound)
    {
        if (App.ms_soundPlayer) App.ms_soundPlayer.PlaySoundEffectAtPos(sound, position);
    }

    public static void PlayFrom(SoundSource? source, SoundPlayer.SoundEffect sound, float time = 0)
    {
        // A null source is allowed, so JingleSource can be passed straight in, even when there is
        // no camera.
        if (source && App.ms_soundPlayer) App.ms_soundPlayer.PlaySoundEffectFromSource(sound, source, time: time);
    }

    public static void Silence(SoundSource? source)
    {
        if (source && App.ms_soundPlayer) App.ms_soundPlayer.StopSoundEffect(source);
    }

    /// <summary>The source of the camera that plays short pieces of music.</summary>
    public static SoundSource? JingleSource => GameLogic.ms_gameCamera ? GameLogic.ms_gameCamera.Sound.jingleSource : null;
}
