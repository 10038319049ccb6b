using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>The textures on the graphics card, and those that a camera draws into.</summary>
sealed unsafe class TextureStore
{
    const int Wrap = 0x2802, WrapT = 0x2803, Magnify = 0x2800, Minify = 0x2801;   // OpenGL's names
    const int Repeat = 0x2901, Clamp = 0x812F, Linear = 0x2601, LinearMipmaps = 0x2703;

    sealed class Entry
    {
        public uint id, framebuffer;
        public int version, usedIn;
    }

    readonly Dictionary<Keel.Texture, Entry> entries = [];
    readonly uint[] bound = new uint[16];
    int picture;

    /// <summary>Rlgl's own drawing may have changed what is bound.</summary>
    public void Begin()
    {
        picture++;
        Array.Clear(bound);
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

    public uint Framebuffer(Keel.RenderTexture target) => Get(target).framebuffer;

    Entry Get(Keel.Texture texture)
    {
        if (!entries.TryGetValue(texture, out var entry))
        {
            entries[texture] = entry = texture is Keel.RenderTexture ? LoadTarget(texture) : Load(texture);
            Array.Clear(bound);
        }
        else if (entry.version != texture.Version)
        {
            fixed (byte* pixels = texture.Pixels) Rlgl.UpdateTexture(entry.id, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
            int mipmaps;
            Rlgl.GenTextureMipmaps(entry.id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &mipmaps);
            entry.version = texture.Version;
            Array.Clear(bound);
        }
        entry.usedIn = picture;
        return entry;
    }

    static Entry Load(Keel.Texture texture)
    {
        uint id;
        fixed (byte* pixels = texture.Pixels) id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        int mipmaps;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &mipmaps);
        Filter(id, texture.Repeats, LinearMipmaps);
        return new Entry { id = id, version = texture.Version };
    }

    static Entry LoadTarget(Keel.Texture texture)
    {
        var id = Rlgl.LoadTexture(null, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Filter(id, false, Linear);
        var framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.FramebufferAttach(framebuffer, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, Rlgl.LoadTextureDepth(texture.Width, texture.Height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.DisableFramebuffer();
        return new Entry { id = id, framebuffer = framebuffer, version = texture.Version };
    }

    static void Filter(uint id, bool repeats, int minify)
    {
        Rlgl.TextureParameters(id, Wrap, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(id, WrapT, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(id, Magnify, Linear);
        Rlgl.TextureParameters(id, Minify, minify);
    }
}
