using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Streams the engine's mixer to the sound device. Where there is none, the game goes on silently.</summary>
sealed unsafe class SoundOutput : IDisposable
{
    const int SamplesAtOnce = 1024;

    static readonly Mixer mixer = new();
    readonly Task<AudioStream?> opening;

    /// <summary>Devices can take long to answer, so nobody waits for them.</summary>
    public SoundOutput() => opening = Task.Run(Open);

    /// <summary>Holds everything that is heard, for as long as the game stands still.</summary>
    public bool Paused
    {
        get;
        set
        {
            if (field == value || !opening.IsCompleted) return;
            field = value;
            if (opening.Result is not { } stream) return;
            if (value) Raylib.PauseAudioStream(stream);
            else Raylib.ResumeAudioStream(stream);
        }
    }

    static AudioStream? Open()
    {
        KeepAlsaQuiet();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("No sound device: the game is silent");
            return null;
        }
        Raylib.SetAudioStreamBufferSizeDefault(SamplesAtOnce);
        var stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        return stream;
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
    static void Fill(void* samples, uint frames)
    {
        var stereo = new Span<float>(samples, (int)frames * 2);
        try { mixer.Read(stereo); }
        catch (Exception e)   // must not reach the device's thread
        {
            stereo.Clear();
            Log.Exception(e);
        }
    }

    public void Dispose()
    {
        if (!opening.Wait(TimeSpan.FromSeconds(1)) || opening.Result is not { } stream) return;   // never hang for a device
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
