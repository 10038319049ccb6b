/*
 * Draws a finished picture with OpenGL, one camera after the other. Draw first uploads the
 * instances and loose quads that all cameras share. Each camera then picks its framebuffer, clears
 * it, and draws its calls, its effects and its UI layers in that order. Every call sets the fixed
 * state through Prepare and the shader through ShaderStore before a store issues the draw, so no
 * call relies on the state left by the one before.
 */
using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>Draws pictures into the window.</summary>
sealed unsafe class WindowBackend : IDrawBackend
{
    readonly ShaderStore shaders = new();
    readonly TextureStore textures = new();
    readonly MeshStore meshes;
    /// <summary>
    /// The parts have to follow the layout of the corners in a picture: 3 + 2 + 4 + 4 floats, 52
    /// bytes each.
    /// </summary>
    readonly QuadStream quads = new(new(MeshStore.Position, 3), new(MeshStore.Uv, 2), new(MeshStore.Color, 4), new(MeshStore.Rig, 4));
    readonly UiStore layers = new();
    readonly ShaderView view = new();
    readonly ImageEffects effects;

    /// <summary>
    /// Field initializers run before the constructor's body, so the buffer exists when MeshStore
    /// takes it. OpenGl.Gl has to be set by then.
    /// </summary>
    readonly uint instances = Gl.GenBuffer();

    /// <summary>Hears before each call which shader draws next.</summary>
    public Action<string>? Begins { get; set; }

    public WindowBackend()
    {
        meshes = new MeshStore(instances);
        effects = new ImageEffects(shaders, textures, meshes, view);
        Gl.DepthFunc(Lequal);
    }

    public void Draw(Picture picture)
    {
        // Forgets which textures are bound, so it has to come before the first Bind of the
        // picture.
        textures.NextPicture();
        meshes.NextPicture();
        layers.NextPicture();
        Gl.BindBuffer(ArrayBuffer, instances);
        // Replaces the content but keeps the buffer's number, so the vertex arrays in MeshStore
        // that point to it stay valid.
        Gl.BufferData(ArrayBuffer, picture.Instances, StreamDraw);
        quads.Upload(picture.Corners);
        foreach (var camera in picture.Passes) Draw(picture, camera);
    }

    /// <summary>With everything in it.</summary>
    public void DrawWhole(Picture picture)
    {
        // Makes TextureStore.Bind use the real texture even if it isn't painted yet, where it
        // would otherwise show a clear one.
        textures.Waits = true;
        Draw(picture);
        textures.Waits = false;
    }

    /// <summary>In play, now and then: what will hardly be needed soon, and is made again in a moment.</summary>
    public void Sweep()
    {
        effects.DropIdle();
        shaders.ForgetCompiler();
    }

    /// <summary>Whatever the last picture didn't show.</summary>
    public void DropIdle()
    {
        // Programs go by time instead: they stay until they have been unused for 120 seconds.
        shaders.DropIdle();
        textures.DropIdle();
        meshes.DropIdle();
        layers.DropIdle();
    }

    /// <summary>A part of what was drawn last.</summary>
    public static Texture Read(int x, int y, int width, int height)
    {
        const byte opaque = 255;
        // Rows are copied in reverse: with a height of 3, row 0 of the result is row 2 of what was
        // read. Likewise, y counts from the bottom.
        var (rows, pixels) = (new byte[4 * width * height], new byte[4 * width * height]);
        fixed (byte* first = rows) Gl.ReadPixels(x, y, (uint)width, (uint)height, Rgba, UnsignedByte, first);
        // OpenGL starts below
        for (var row = 0; row < height; row++) rows.AsSpan(4 * width * (height - 1 - row), 4 * width).CopyTo(pixels.AsSpan(4 * width * row));
        for (var i = 3; i < pixels.Length; i += 4) pixels[i] = opaque;
        return new() { Name = "Screen", Width = width, Height = height, Pixels = pixels };
    }

    void Draw(Picture picture, in CameraPass from)
    {
        var camera = from.Camera;
        // Comes before any drawing: the new number makes each program fetch the matrix again, and
        // UpsideDown decides which faces are culled.
        view.Show(camera, from.ViewProjection);
        if (camera.target is { } target) Gl.BindFramebuffer(DrawFramebuffer, textures.Framebuffer(target));
        else if (from.Effects.Count > 0) effects.Begin(camera);
        Gl.Viewport(0, 0, (uint)camera.PixelSize.X, (uint)camera.PixelSize.Y);
        Clear(camera);

        for (var i = from.Calls.First; i < from.Calls.End; i++) Draw(picture.Calls[i]);
        if (from.Effects.Count > 0) Begins?.Invoke("effects");
        // Runs before the layers, so the effects don't touch the UI of this camera.
        if (camera.target is null && from.Effects.Count > 0) effects.Apply(picture, from.Effects);
        for (var i = from.Layers.First; i < from.Layers.End; i++) Draw(picture.Layers[i]);
        if (camera.target is not null) Gl.BindFramebuffer(DrawFramebuffer, 0);
    }

    static void Clear(Camera camera)
    {
        var color = camera.Background.Vector;
        Gl.ClearColor(color.X, color.Y, color.Z, color.W);
        Gl.DepthMask(true);
        // Clearing obeys the depth mask, which a blended material may have left off; hence the
        // line that turns it on.
        Gl.Clear((uint)((camera.ClearsColor ? ColorBufferBit : 0) | (camera.ClearsDepth ? DepthBufferBit : 0)));
    }

    void Draw(in Keel.DrawCall call)
    {
        var material = call.Material;
        Begins?.Invoke(material.Shader);
        // Two flips cancel out: a mirrored mesh drawn into a texture is culled like a plain one in
        // the window.
        Prepare(material, call.Mirrored != view.UpsideDown);
        shaders.Get(material).Use(material, call.Mesh?.Skin, call.Mesh?.RigInfo, view, textures);
        // First and Count mean instances for a mesh, but quads without one.
        if (call.Mesh is { } mesh) meshes.Draw(mesh, call.First, call.Count);
        else quads.Draw(call.First, call.Count);
    }

    void Draw(UiPicture layer)
    {
        Begins?.Invoke("ui");
        var stream = layers.Get(layer);
        for (var i = 0; i < layer.Batches.Count; i++)
        {
            var batch = layer.Batches[i];
            // Set before Use, which reads the values of the view when it fills the uniforms.
            view.Values.Set("clipEdges", batch.Clip.Edges);
            view.Values.Set("clipSoftness", new Vector4(batch.Clip.Softness, 0, 0));
            Prepare(batch.Material, view.UpsideDown);
            // Has to follow Prepare, which turns the test on. Without it, batches simply cover
            // each other in their order.
            Gl.Disable(DepthTest);
            shaders.Get(batch.Material).Use(batch.Material, batch.Texture, null, view, textures);
            stream.Draw(batch.FirstQuad, batch.Quads);
        }
    }

    static void Prepare(Keel.Material material, bool mirrored)
    {
        Gl.Enable(DepthTest);
        Gl.DepthMask(material.WritesDepth && material.Blend == Keel.Blend.Opaque);

        // Clockwise corners face the viewer, which is the back for OpenGL.
        if (material.TwoSided) Gl.Disable(CullFace);
        else Gl.Enable(CullFace);
        Gl.CullFace(mirrored ? Back : Front);

        if (material.DrawnBlend == Keel.Blend.Opaque) { Gl.Disable(Blending); return; }
        Gl.Enable(Blending);
        // Alpha adds up as coverage whatever the blend: 0.5 over 0.5 gives 0.5 + 0.5 * 0.5 = 0.75.
        Gl.BlendFuncSeparate(material.Blend == Keel.Blend.Premultiplied ? One : SrcAlpha,
            material.Blend == Keel.Blend.Additive ? One : OneMinusSrcAlpha, One, OneMinusSrcAlpha);
    }
}
