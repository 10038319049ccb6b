/*
 * Pulls one logic frame of sound from its own mixer per AddFrame and appends it as whole numbers.
 * The header needs the final length, so the constructor writes one with zero to hold the place,
 * and Dispose overwrites it.
 */
namespace Brinefang.Desktop;

/// <summary>Writes what is heard in each logic frame to a file: stereo, 16 bits.</summary>
sealed class WavFile : IDisposable
{
    const int HeaderSize = 44, BytesPerSample = 2, Channels = 2;

    readonly Mixer mixer = new(waits: true);
    readonly BinaryWriter file;
    readonly float[] samples = new float[Sound.SamplesPerFrame * Channels];

    public WavFile(string path)
    {
        file = new BinaryWriter(File.Create(path));
        WriteHeader(0);
    }

    public void AddFrame()
    {
        mixer.Read(samples);
        // Clamped first, as louder samples would not fit a short: 1.5 becomes 32767, -1 becomes
        // -32767.
        foreach (var sample in samples) file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        var bytes = (int)file.BaseStream.Length - HeaderSize;
        file.Seek(0, SeekOrigin.Begin);
        WriteHeader(bytes);
        file.Dispose();
    }

    void WriteHeader(int bytes)
    {
        const int bytesPerFrame = Channels * BytesPerSample;
        file.Write("RIFF"u8);
        // This size leaves out the eight bytes up to its own end: 36 plus the samples.
        file.Write(HeaderSize - 8 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(SoundClip.Rate);
        file.Write(SoundClip.Rate * bytesPerFrame);
        file.Write((short)bytesPerFrame);
        file.Write((short)(BytesPerSample * 8));
        file.Write("data"u8);
        file.Write(bytes);
    }
}
