using System.IO.Compression;

namespace Keel;

/// <summary>A picture in memory: 4 bytes a pixel, rows from the top.</summary>
public class Texture : Asset
{
    public required int Width { get; init; }
    public required int Height { get; init; }
    public byte[] Pixels
    {
        get
        {
            if (pixels is { } known) return known;
            lock (painting)
            {
                pixels ??= packed is null ? Painter?.Invoke() ?? [] : Unpack(packed);
                Painter = null;   // it may hold a whole model
                return pixels;
            }
        }
        init => pixels = value;
    }

    /// <summary>For those who don't keep them: what is packed is unpacked into a space that is used again.</summary>
    public ReadOnlySpan<byte> ReadPixels(ref byte[] space)
    {
        if (pixels is not null || packed is not { } small) return Pixels;
        if (space.Length < Width * Height * 4) space = new byte[Width * Height * 4];
        var whole = space.AsSpan(0, Width * Height * 4);
        Unpack(small, whole);
        return whole;
    }

    readonly Lock painting = new();
    volatile byte[]? pixels;
    byte[]? packed;

    /// <summary>False for pictures whose pixels are written again.</summary>
    protected virtual bool Packs => true;

    /// <summary>When the graphics card has them: they wait in a small space until they are needed again. In the background.</summary>
    public void Pack()
    {
        if (!Packs || pixels is null) return;
        Task.Run(() =>
        {
            lock (painting)
            {
                if (pixels is { } whole) packed ??= Packed(whole);
                pixels = null;
            }
        });
    }

    static byte[] Packed(byte[] whole)
    {
        using var small = new MemoryStream();
        using (var into = new DeflateStream(small, CompressionLevel.Optimal)) into.Write(whole);
        return small.ToArray();
    }

    byte[] Unpack(byte[] from)
    {
        var whole = new byte[Width * Height * 4];
        Unpack(from, whole);
        return whole;
    }

    static void Unpack(byte[] from, Span<byte> whole)
    {
        using var source = new DeflateStream(new MemoryStream(from), CompressionMode.Decompress);
        source.ReadExactly(whole);
    }

    /// <summary>Makes the pixels when they are first needed; without a window that is never.</summary>
    public Func<byte[]>? Painter { private get; set; }

    /// <summary>For icons: while this one is painted, its place stays empty, and no picture waits for it.</summary>
    public bool MayComeLate { get; init; }

    /// <summary>Else it is being painted from now on.</summary>
    public bool IsPainted
    {
        get
        {
            if (pixels is not null || packed is not null) return true;
            if (Interlocked.Exchange(ref asked, true)) return false;
            Task.Run(() => Pixels);
            return false;
        }
    }

    bool asked;
    public bool Repeats { get; init; }

    /// <summary>Smaller versions are made for views from afar; flat pictures stay crisper without.</summary>
    public bool Shrinks { get; init; } = true;
    public int Version { get; private set; }

    /// <summary>In the background, so that the picture doesn't halt when it first shows.</summary>
    public void PaintAhead()
    {
        if (pixels is null && packed is null) Task.Run(() => Pixels);
    }

    /// <summary>After the pixels were written again.</summary>
    public void Changed() => Version++;

    /// <summary>As a picture file.</summary>
    public byte[] ToPng()
    {
        using var file = new MemoryStream();
        new StbImageWriteSharp.ImageWriter().WritePng(Pixels, Width, Height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    /// <summary>How large the picture in a file is, before anybody makes room for it; null for anything else.</summary>
    public static (int Width, int Height)? Measure(byte[] file)
    {
        using var stream = new MemoryStream(file);
        return StbImageSharp.ImageInfo.FromStream(stream) is { } info ? (info.Width, info.Height) : null;
    }

    /// <summary>From the bytes of a picture file; fails for anything else.</summary>
    public static Texture Decode(byte[] file, string name = "")
    {
        var picture = StbImageSharp.ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        return new Texture { Name = name, Width = picture.Width, Height = picture.Height, Pixels = picture.Data };
    }
}
