using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>The textures on the graphics card, and those that a camera draws into.</summary>
sealed unsafe class TextureStore
{
    /// <summary>Loading binds textures, too: here it doesn't disturb those that are about to be drawn.</summary>
    const int LoadingSlot = 15;

    static readonly Keel.Texture White = new() { Width = 1, Height = 1, Pixels = [255, 255, 255, 255] },
        Clear = new() { Width = 1, Height = 1, Pixels = new byte[4] };

    sealed class Copy
    {
        public uint id, framebuffer, depth;
        public int version;
    }

    const int MostKept = 1 << 19;   // bytes

    static byte[] unpacked = [];   // one picture after the other
    readonly CardCache<Keel.Texture, Copy> copies;
    readonly uint[] bound = new uint[LoadingSlot];

    public TextureStore() => copies = new(
        texture =>
        {
            Gl.ActiveTexture(Texture0 + LoadingSlot);
            return texture is Keel.RenderTexture ? LoadTarget(texture) : Load(texture);
        }, Unload);

    public void NextPicture()
    {
        copies.NextPicture();
        Array.Clear(bound);   // others may have changed what is bound
    }

    public void DropIdle() => copies.DropIdle(0);

    /// <summary>The next picture is looked at closely: it waits for whatever is still being painted.</summary>
    public bool Waits { get; set; }

    /// <summary>White when there is none.</summary>
    public void Bind(int slot, Keel.Texture? texture)
    {
        if (texture is { MayComeLate: true, IsPainted: false } && !Waits) texture = Clear;
        var id = Get(texture ?? White).id;
        if (bound[slot] == id) return;
        bound[slot] = id;
        Gl.ActiveTexture(Texture0 + slot);
        Gl.BindTexture(Texture2D, id);
    }

    public void Drop(Keel.Texture texture)
    {
        copies.Drop(texture);
        Array.Clear(bound);   // the next one may get its number
    }

    public uint Framebuffer(Keel.RenderTexture target) => Get(target).framebuffer;

    Copy Get(Keel.Texture texture)
    {
        var copy = copies.Get(texture);
        if (copy.version != texture.Version) Update(copy, texture);
        return copy;
    }

    void Update(Copy copy, Keel.Texture texture)
    {
        var (first, count) = texture is LetterSheet letters ? letters.RowsSince(copy.version) : (0, texture.Height);
        copy.version = texture.Version;
        Gl.ActiveTexture(Texture0 + LoadingSlot);
        Gl.BindTexture(Texture2D, copy.id);
        fixed (byte* pixels = &texture.Pixels[first * (texture.Pixels.Length / texture.Height)])
            Gl.TexSubImage2D(Texture2D, 0, 0, first, (uint)texture.Width, (uint)count, HasColors(texture) ? Rgba : Red, UnsignedByte, pixels);
        if (texture.Shrinks) Gl.GenerateMipmap(Texture2D);
    }

    static void Unload(Copy copy)
    {
        Gl.DeleteTexture(copy.id);
        Gl.DeleteFramebuffer(copy.framebuffer);
        Gl.DeleteRenderbuffer(copy.depth);
    }

    static Copy Load(Keel.Texture texture)
    {
        byte[] large = [];   // title pages and skies are rare
        ref var space = ref texture.Width * texture.Height * 4 > MostKept ? ref large : ref unpacked;
        var copy = new Copy { id = Make(texture, texture.ReadPixels(ref space)), version = texture.Version };
        texture.Pack();
        if (texture.Shrinks) Gl.GenerateMipmap(Texture2D);
        return copy;
    }

    static Copy LoadTarget(Keel.Texture texture)
    {
        var copy = new Copy { id = Make(texture, default), framebuffer = Gl.GenFramebuffer(), version = texture.Version };
        var active = (uint)Gl.GetInteger(DrawFramebufferBinding);   // somebody may be drawing already
        Gl.BindFramebuffer(DrawFramebuffer, copy.framebuffer);
        Gl.FramebufferTexture2D(DrawFramebuffer, ColorAttachment0, Texture2D, copy.id, 0);
        if (texture is Keel.RenderTexture { HasDepth: true })
        {
            Gl.BindRenderbuffer(Renderbuffer, copy.depth = Gl.GenRenderbuffer());
            Gl.RenderbufferStorage(Renderbuffer, DepthComponent24, (uint)texture.Width, (uint)texture.Height);
            Gl.FramebufferRenderbuffer(DrawFramebuffer, DepthAttachment, Renderbuffer, copy.depth);
        }
        Gl.BindFramebuffer(DrawFramebuffer, active);
        return copy;
    }

    /// <summary>Leaves it bound.</summary>
    static uint Make(Keel.Texture texture, ReadOnlySpan<byte> content)
    {
        PictureCosts.Heard?.Invoke($"texture {texture.Name} of {texture.Width} x {texture.Height}");
        var id = Gl.GenTexture();
        var (inside, format) = HasColors(texture) ? (Rgba8, Rgba) : (R8, Red);
        Gl.BindTexture(Texture2D, id);
        Gl.PixelStore(UnpackAlignment, 1);
        Gl.TexParameter(Texture2D, TextureWrapS, (int)(texture.Repeats ? Repeat : ClampToEdge));
        Gl.TexParameter(Texture2D, TextureWrapT, (int)(texture.Repeats ? Repeat : ClampToEdge));
        var smaller = texture.Shrinks && texture is not Keel.RenderTexture;   // a blend of two sizes costs a lot without a graphics card, and nobody sees it
        Gl.TexParameter(Texture2D, TextureMinFilter, (int)(smaller ? LinearMipmapNearest : Linear));
        Gl.TexParameter(Texture2D, TextureMagFilter, (int)Linear);

        // Last: the driver makes room for smaller versions unless it knows that there will be none.
        fixed (byte* pixels = content) Gl.TexImage2D(Texture2D, 0, (int)inside, (uint)texture.Width, (uint)texture.Height, 0, format, UnsignedByte, pixels);
        return id;
    }

    /// <summary>Four bytes a pixel; letters have one.</summary>
    static bool HasColors(Keel.Texture texture) => texture is not LetterSheet;
}
