namespace Brinefang;

/// <summary>Texts and sounds of a run. Without a HUD nothing is shown, without a sound player nothing is heard.</summary>
public static class Signals
{
    public enum Tone { plain, danger, water, multiplier, mission }

    public static void Show(string text, Tone tone = Tone.plain, ScreenMessage.EPresetStyle style = ScreenMessage.EPresetStyle.Info)
    {
        var messages = UIHudManager.ScreenMessage;
        if (!messages || (tone == Tone.danger && style == ScreenMessage.EPresetStyle.Info && messages.HasJustWarned(text))) return;
        var (colour, material) = tone switch
        {
            Tone.danger => (messages.m_dangerColor, messages.m_dangerMaterial),
            Tone.water => (messages.m_waterColor, messages.m_waterMaterial),
            Tone.multiplier => (messages.m_multiplierColor, messages.m_multiplierMaterial),
            Tone.mission => (messages.m_missionColor, messages.m_missionMaterial),
            _ => (messages.m_defaultColor, messages.m_defaultMaterial),
        };
        messages.ShowMessage(style, text, colour, material);
    }

    /// <summary>Once, on a source of its own. Without a volume it sounds as loud and as high as its record says.</summary>
    public static void PlayAt(Vector3 position, SoundPlayer.SoundEffect sound, float? volume = null, float pitch = 1)
    {
        if (App.ms_soundPlayer) App.ms_soundPlayer.PlaySoundEffectAtPos(sound, position, volume is not null, volume ?? 1, pitch);
    }

    /// <summary>Tells what started, or `sfx_Illegal` when nothing did.</summary>
    public static SoundPlayer.SoundEffect PlayFrom(SoundSource? source, SoundPlayer.SoundEffect sound, float time = 0) =>
        source && App.ms_soundPlayer ? App.ms_soundPlayer.PlaySoundEffectFromSource(sound, source, time: time) : SoundPlayer.SoundEffect.sfx_Illegal;

    public static void Silence(SoundSource? source)
    {
        if (source && App.ms_soundPlayer) App.ms_soundPlayer.StopSoundEffect(source);
    }

    /// <summary>For a loop that the sound player knows nothing of: it rests while the run does.</summary>
    public static void KeepToRun(SoundSource loop)
    {
        if (App.paused) loop.Pause();
        else loop.Resume();
    }

    /// <summary>The source of the camera that plays short pieces of music.</summary>
    public static SoundSource? JingleSource => GameLogic.ms_gameCamera ? GameLogic.ms_gameCamera.Sound.jingleSource : null;
}
