using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brinefang.Desktop;

/// <summary>Streams the engine's mixer to the sound device. Where there is none, the game goes on silently.</summary>
sealed unsafe class SoundOutput : IDisposable
{
    const int SamplesAtOnce = 1024;

    static readonly Mixer mixer = new();
    readonly Task<nint> opening;

    /// <summary>Devices can take long to answer, so nobody waits for them.</summary>
    public SoundOutput()
    {
        KeepAlsaQuiet();
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);   // for the main thread only
        opening = Task.Run(Open);
    }

    /// <summary>Holds everything that is heard, for as long as the game stands still.</summary>
    public bool Paused
    {
        get;
        set
        {
            if (field == value || !opening.IsCompleted) return;
            field = value;
            if (value) SDL_PauseAudioStreamDevice((SDL_AudioStream*)opening.Result);
            else SDL_ResumeAudioStreamDevice((SDL_AudioStream*)opening.Result);
        }
    }

    static nint Open()
    {
        var sound = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundClip.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &sound, &Fill, 0);
        if (stream is null) Log.Info("No sound device: the game is silent");
        else SDL_ResumeAudioStreamDevice(stream);
        return (nint)stream;
    }

    /// <summary>It writes a page to the terminal when there is no sound card.</summary>
    static void KeepAlsaQuiet()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<sbyte*, int, sbyte*, int, sbyte*, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(sbyte* file, int line, sbyte* function, int error, sbyte* text) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint nothing, SDL_AudioStream* stream, int missing, int all)
    {
        var stereo = stackalloc float[SamplesAtOnce * 2];
        for (; missing > 0; missing -= SamplesAtOnce * 2 * sizeof(float))
        {
            var bytes = Math.Min(missing, SamplesAtOnce * 2 * sizeof(float));
            Mix(new Span<float>(stereo, bytes / sizeof(float)));
            SDL_PutAudioStreamData(stream, (nint)stereo, bytes);
        }
    }

    static void Mix(Span<float> stereo)
    {
        try { mixer.Read(stereo); }
        catch (Exception e)   // must not reach the device's thread
        {
            stereo.Clear();
            Log.Exception(e);
        }
    }

    public void Dispose()
    {
        if (opening.Wait(TimeSpan.FromSeconds(1))) SDL_DestroyAudioStream((SDL_AudioStream*)opening.Result);   // never hang for a device
    }
}
