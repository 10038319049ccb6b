using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>Lets a camera draw beside the window first, with edges as smooth as there, and brings the picture there through its effects.</summary>
sealed unsafe class ImageEffects(ShaderStore shaders, TextureStore textures, MeshStore meshes, ShaderView view)
{
    static readonly Keel.Mesh WholePicture = new Keel.Mesh
    {
        Positions = [new(-1, -1, 0), new(-1, 3, 0), new(3, -1, 0)],
        Normals = new Vector3[3],
        Triangles = [0, 1, 2],
    }.Finish();

    readonly Keel.Material copy = new() { Shader = "image-copy" };

    // What the camera drew, what the next effect draws, and what came out last time
    Keel.RenderTexture now = NewTarget(1, 1), next = NewTarget(1, 1), before = NewTarget(1, 1);

    // What a camera draws on. A window may have another format, and then its picture could not be copied.
    readonly uint canvas = Gl.GenFramebuffer(), colors = Gl.GenRenderbuffer(), depths = Gl.GenRenderbuffer();

    double usedAt;

    static Keel.RenderTexture NewTarget(int width, int height) => new() { Width = width, Height = height, HasDepth = false };

    void Resize(int width, int height)
    {
        foreach (var old in (ReadOnlySpan<Keel.RenderTexture>)[now, next, before]) textures.Drop(old);   // a dragged window makes many
        (now, next, before) = (NewTarget(width, height), NewTarget(width, height), NewTarget(width, height));
        var samples = (uint)Gl.GetInteger(Samples);   // of the window
        Gl.BindFramebuffer(DrawFramebuffer, canvas);
        Attach(colors, ColorAttachment0, Rgba8);
        Attach(depths, DepthAttachment, DepthComponent24);

        void Attach(uint part, Silk.NET.OpenGL.GLEnum place, Silk.NET.OpenGL.GLEnum format)
        {
            Gl.BindRenderbuffer(Renderbuffer, part);
            Gl.RenderbufferStorageMultisample(Renderbuffer, samples, format, (uint)width, (uint)height);
            Gl.FramebufferRenderbuffer(DrawFramebuffer, place, Renderbuffer, part);
        }
    }

    /// <summary>All that it draws on is as large as the window.</summary>
    public void DropIdle()
    {
        const double keptFor = 30;   // seconds
        if (now.Width == 1 || Clock.ExactRealTime - usedAt < keptFor) return;
        Resize(1, 1);
        Gl.BindFramebuffer(DrawFramebuffer, 0);
    }

    public void Begin(Camera camera)
    {
        usedAt = Clock.ExactRealTime;
        var (width, height) = ((int)camera.PixelSize.X, (int)camera.PixelSize.Y);
        if (now.Width != width || now.Height != height) Resize(width, height);
        Gl.BindFramebuffer(DrawFramebuffer, canvas);
    }

    public void Apply(Picture picture, Stretch effects)
    {
        Take();
        Gl.Disable(DepthTest);
        Gl.Disable(Blending);
        Gl.Disable(CullFace);
        view.Values.Set("_Before", before);
        for (var i = effects.First; i < effects.End; i++)
        {
            Gl.BindFramebuffer(DrawFramebuffer, textures.Framebuffer(next));
            Draw(picture.Effects[i].Material);
            (now, next) = (next, now);
        }
        Gl.BindFramebuffer(DrawFramebuffer, 0);
        Draw(copy);
        (now, before) = (before, now);
    }

    void Take()
    {
        Gl.BindFramebuffer(ReadFramebuffer, canvas);
        Gl.BindFramebuffer(DrawFramebuffer, textures.Framebuffer(now));
        Gl.BlitFramebuffer(0, 0, now.Width, now.Height, 0, 0, now.Width, now.Height, (uint)ColorBufferBit, Nearest);
        Gl.BindFramebuffer(ReadFramebuffer, 0);
    }

    void Draw(Keel.Material material)
    {
        view.Values.Set("_Picture", now);
        shaders.Get(material).Use(material, null, null, view, textures);
        meshes.Draw(WholePicture, 0, 1);
    }
}
