using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>The textures on the graphics card, and those that a camera draws into.</summary>
sealed unsafe class TextureStore
{
    const int Wrap = 0x2802, WrapT = 0x2803, Magnify = 0x2800, Minify = 0x2801;   // OpenGL's names
    const int Repeat = 0x2901, Clamp = 0x812F, Linear = 0x2601, LinearMipmaps = 0x2703;

    /// <summary>Loading binds textures, too: here it doesn't disturb those that are about to be drawn.</summary>
    const int LoadingSlot = 15;

    sealed class Copy
    {
        public uint id, framebuffer;
        public int version;
    }

    readonly CardCache<Keel.Texture, Copy> copies;
    readonly uint[] bound = new uint[LoadingSlot];

    public TextureStore() => copies = new(
        texture =>
        {
            Rlgl.ActiveTextureSlot(LoadingSlot);
            return texture is Keel.RenderTexture ? LoadTarget(texture) : Load(texture);
        }, Unload);

    public void NextPicture()
    {
        copies.NextPicture();
        Array.Clear(bound);   // others may have changed what is bound
    }

    /// <summary>White when there is none.</summary>
    public void Bind(int slot, Keel.Texture? texture)
    {
        var id = texture is null ? Rlgl.GetTextureIdDefault() : Get(texture).id;
        if (bound[slot] == id) return;
        bound[slot] = id;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(id);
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
        Rlgl.ActiveTextureSlot(LoadingSlot);
        fixed (byte* pixels = &texture.Pixels[first * (texture.Pixels.Length / texture.Height)])
            Rlgl.UpdateTexture(copy.id, 0, first, texture.Width, count, FormatOf(texture), pixels);
        if (texture.Shrinks) MakeSmallerVersions(copy.id, texture);
    }

    static void Unload(Copy copy)
    {
        if (copy.framebuffer != 0) Rlgl.UnloadFramebuffer(copy.framebuffer);
        Rlgl.UnloadTexture(copy.id);
    }

    static Copy Load(Keel.Texture texture)
    {
        uint id;
        fixed (byte* pixels = texture.Pixels) id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, FormatOf(texture), 1);
        if (texture.Shrinks) MakeSmallerVersions(id, texture);
        Filter(id, texture.Repeats, texture.Shrinks ? LinearMipmaps : Linear);
        return new Copy { id = id, version = texture.Version };
    }

    static void MakeSmallerVersions(uint id, Keel.Texture texture)
    {
        int count;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, FormatOf(texture), &count);
    }

    /// <summary>Four bytes a pixel, or one for letters.</summary>
    static PixelFormat FormatOf(Keel.Texture texture) =>
        texture.Pixels.Length == texture.Width * texture.Height ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;

    static Copy LoadTarget(Keel.Texture texture)
    {
        var id = Rlgl.LoadTexture(null, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Filter(id, false, Linear);
        var active = Rlgl.GetActiveFramebuffer();   // somebody may be drawing already
        var framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.FramebufferAttach(framebuffer, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, Rlgl.LoadTextureDepth(texture.Width, texture.Height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.EnableFramebuffer(active);
        return new Copy { id = id, framebuffer = framebuffer, version = texture.Version };
    }

    static void Filter(uint id, bool repeats, int minify)
    {
        Rlgl.TextureParameters(id, Wrap, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(id, WrapT, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(id, Magnify, Linear);
        Rlgl.TextureParameters(id, Minify, minify);
    }
}
