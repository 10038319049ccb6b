using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>Takes what a camera has drawn into the window, and brings it back there through the camera's effects.</summary>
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

    static Keel.RenderTexture NewTarget(int width, int height) => new() { Width = width, Height = height };

    void Resize(int width, int height)
    {
        foreach (var old in (ReadOnlySpan<Keel.RenderTexture>)[now, next, before]) textures.Drop(old);   // a dragged window makes many
        (now, next, before) = (NewTarget(width, height), NewTarget(width, height), NewTarget(width, height));
    }

    public void Apply(Picture picture, Camera camera, Stretch effects)
    {
        Take((int)camera.PixelSize.X, (int)camera.PixelSize.Y);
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

    /// <summary>Copied out of the window, its edges are as smooth as without effects.</summary>
    void Take(int width, int height)
    {
        if (now.Width != width || now.Height != height) Resize(width, height);
        Gl.BindFramebuffer(DrawFramebuffer, textures.Framebuffer(now));
        Gl.BindFramebuffer(ReadFramebuffer, 0);
        Gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, (uint)ColorBufferBit, Nearest);
    }

    void Draw(Keel.Material material)
    {
        view.Values.Set("_Picture", now);
        shaders.Get(material).Use(material, null, null, view, textures);
        meshes.Bind(WholePicture);
        Gl.DrawElements(Triangles, (uint)WholePicture.Corners, UnsignedShort, null);
    }
}
