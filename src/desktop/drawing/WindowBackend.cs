using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Draws pictures into the window.</summary>
sealed unsafe class WindowBackend : IDrawBackend
{
    readonly ShaderStore shaders = new();
    readonly TextureStore textures = new();
    readonly MeshStore meshes = new();
    readonly QuadStream quads = new(new(MeshStore.Position, 3), new(MeshStore.Uv, 2), new(MeshStore.Color, 4), new(MeshStore.Rig, 4));
    readonly UiStore layers = new();
    readonly ShaderView view = new();
    readonly ImageEffects effects;

    uint instances;
    int instanceRoom;

    public WindowBackend() => effects = new ImageEffects(shaders, textures, meshes, view);

    public void Draw(Picture picture)
    {
        textures.NextPicture();
        meshes.NextPicture();
        layers.NextPicture();
        Upload(picture.Instances);
        quads.Upload(picture.Corners);
        foreach (var camera in picture.Passes) Draw(picture, camera);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
    }

    void Upload(ReadOnlySpan<Instance> all)
    {
        if (all.Length == 0) return;
        if (all.Length > instanceRoom)
        {
            if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
            instanceRoom = all.Length * 3 / 2;
            instances = Rlgl.LoadVertexBuffer(null, instanceRoom * sizeof(Instance), true);
        }
        fixed (Instance* data = all) Rlgl.UpdateVertexBuffer(instances, data, all.Length * sizeof(Instance), 0);
    }

    void Draw(Picture picture, in CameraPass from)
    {
        var camera = from.Camera;
        view.Show(camera, from.ViewProjection);
        if (camera.target is { } target) Rlgl.EnableFramebuffer(textures.Framebuffer(target));
        else if (from.Effects.Count > 0) effects.Begin(camera);
        Rlgl.Viewport(0, 0, (int)camera.PixelSize.X, (int)camera.PixelSize.Y);
        Clear(camera);

        for (var i = from.Calls.First; i < from.Calls.End; i++) Draw(picture.Calls[i]);
        if (camera.target is null && from.Effects.Count > 0) effects.Apply(picture, from.Effects);
        for (var i = from.Layers.First; i < from.Layers.End; i++) Draw(picture.Layers[i]);
        if (camera.target is not null) Rlgl.DisableFramebuffer();
    }

    /// <summary>Rlgl clears both buffers at once; masks keep what shall stay.</summary>
    static void Clear(Camera camera)
    {
        if (!camera.ClearsColor && !camera.ClearsDepth) return;
        var color = Vector4.Clamp(camera.Background.Vector, Vector4.Zero, Vector4.One) * 255;
        Rlgl.ClearColor((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
        if (!camera.ClearsColor) Rlgl.ColorMask(false, false, false, false);
        if (camera.ClearsDepth) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    void Draw(in Keel.DrawCall call)
    {
        var material = call.Material;
        Prepare(material, call.Mirrored != view.UpsideDown);
        shaders.Get(material).Use(material, call.Mesh?.Skin, call.Mesh?.RigInfo, view, textures);
        if (call.Mesh is { } mesh) DrawMesh(mesh, call.First, call.Count);
        else quads.Draw(call.First, call.Count);
    }

    void DrawMesh(Keel.Mesh mesh, int first, int count)
    {
        meshes.Bind(mesh);
        Rlgl.EnableVertexBuffer(instances);
        for (uint row = 0; row < sizeof(Instance) / sizeof(Vector4); row++)
        {
            var attribute = MeshStore.FirstOfInstance + row;
            Rlgl.SetVertexAttribute(attribute, 4, MeshStore.Float, false, sizeof(Instance), first * sizeof(Instance) + (int)row * sizeof(Vector4));
            Rlgl.EnableVertexAttribute(attribute);
            Rlgl.SetVertexAttributeDivisor(attribute, 1);
        }
        Rlgl.DrawVertexArrayElementsInstanced(0, mesh.Triangles.Length, null, count);
    }

    void Draw(UiPicture layer)
    {
        var stream = layers.Get(layer);
        for (var i = 0; i < layer.Batches.Count; i++)
        {
            var batch = layer.Batches[i];
            view.Values.Set("clipEdges", batch.Clip.Edges);
            view.Values.Set("clipSoftness", new Vector4(batch.Clip.Softness, 0, 0));
            Prepare(batch.Material, view.UpsideDown);
            Rlgl.DisableDepthTest();
            shaders.Get(batch.Material).Use(batch.Material, batch.Texture, null, view, textures);
            stream.Draw(batch.FirstQuad, batch.Quads);
        }
    }

    static void Prepare(Keel.Material material, bool mirrored)
    {
        Rlgl.EnableDepthTest();
        if (material.WritesDepth && material.Blend == Blend.Opaque) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();

        // Clockwise corners face the viewer, which is the back for OpenGL.
        if (material.TwoSided) Rlgl.DisableBackfaceCulling();
        else Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(mirrored ? 1 : 0);

        if (material.DrawnBlend == Blend.Opaque) { Rlgl.DisableColorBlend(); return; }
        const int one = 1, sourceAlpha = 0x0302, restOfAlpha = 0x0303, add = 0x8006;
        var source = material.Blend == Blend.Premultiplied ? one : sourceAlpha;
        var behind = material.Blend == Blend.Additive ? one : restOfAlpha;
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(source, behind, one, restOfAlpha, add, add);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }
}
