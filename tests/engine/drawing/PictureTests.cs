/*
 * Builds small scenes and checks the Picture that Drawing.Prepare makes of them: its passes, draw
 * calls, instances, corners and effects. The constructor adds a camera at z = -15, Show places one
 * triangle with a material, and Take steps a frame before it prepares the picture. Calls are
 * compared by count and order, because merging equal things and sorting by depth are what the
 * tests are about.
 */
namespace Keel.Tests;

public sealed class PictureTests : EngineTest
{
    /// <summary>
    /// Shared by the renderers, so differences between calls come from the material and not from
    /// the mesh. The normals point to negative z, towards the camera.
    /// </summary>
    static readonly Mesh Triangle = new Mesh
    {
        Positions = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Triangles = [0, 1, 2],
    }.Finish();

    readonly Camera camera;

    public PictureTests() => camera = NewCamera("Camera", -15);

    static Camera NewCamera(string name, float z)
    {
        var camera = new SceneObject(name).Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, z);
        return camera;
    }

    static MeshRenderer Show(Material material, float x = 0, float z = 0)
    {
        // SharedMaterial is set here. A test that then reads Material gets a copy belonging to
        // this renderer, whose changes do not reach the others.
        var renderer = new SceneObject($"At {x}, {z}").Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (Triangle, material);
        renderer.Transform.Position = new Vector3(x, 0, z);
        return renderer;
    }

    static Picture Take()
    {
        Step();
        return Drawing.Prepare();
    }

    /// <summary>
    /// The W of rowZ is the z of the instance in the world, which tells the instances of a call
    /// apart by depth.
    /// </summary>
    static float[] Places(Picture picture, DrawCall call) =>
        [.. picture.Instances.Slice(call.First, call.Count).ToArray().Select(instance => instance.rowZ.W)];

    [Theory, InlineData(false, 2), InlineData(true, 1)]
    public void Without_a_graphics_card_only_effects_that_matter_are_drawn(bool inSoftware, int effects)
    {
        Device.DrawsInSoftware = inSoftware;
        camera.Add<TwirlEffect>();
        camera.Add<MotionBlur>();
        Assert.Equal(effects, Take().Effects.Count);
    }

    /// <summary>
    /// Tint and pose differ per instance and do not split a call. The own copy with a white _Tint
    /// counts as equal to its source, so three triangles share one call and the other shader needs
    /// the second.
    /// </summary>
    [Fact]
    public void Equal_things_are_one_call_whatever_their_tint_and_pose()
    {
        var (one, other) = (new Material(), new Material { Shader = "other" });
        Show(one, -1).tint = Vector4.One;
        Show(other);
        Show(one, 1).Material.Values.Set("_Tint", Color.White);   // an own copy that looks the same
        Show(one, 2).pose.open = 1;
        var counter = new CountingBackend();
        counter.Draw(Take());
        Assert.Equal(2, counter.DrawCalls);
        Assert.Equal(4, counter.Triangles);
    }

    [Fact]
    public void An_own_copy_that_looks_different_is_a_call_of_its_own()
    {
        var material = new Material();
        Show(material);
        Show(material).Material.Values.Set("_Alpha", 0.5f);
        Assert.Equal(2, Take().Calls.Count);
    }

    /// <summary>
    /// The tint of the material reaches the instance only while the keyword TINT_ON is set; before
    /// that it is zero. Red with an intensity of 0.5 becomes (1, 0, 0, 0.5).
    /// </summary>
    [Fact]
    public void Tint_values_of_a_material_travel_with_the_instance()
    {
        var values = Show(new Material()).Material.Values;
        values.Set("_Tint", new Color(1, 0, 0));
        values.Set("_TintIntensity", 0.5f);
        Assert.Equal(Vector4.Zero, Take().Instances[0].tint);
        values.SetKeyword("TINT_ON", true);
        Assert.Equal(new Vector4(1, 0, 0, 0.5f), Take().Instances[0].tint);
    }

    [Fact]
    public void Solid_things_come_from_near_to_far_and_transparent_ones_after_them_from_far_to_near()
    {
        var (solid, clear) = (new Material(), new Material { Blend = Blend.Alpha });
        foreach (var z in (float[])[5, 0, 9])
        {
            Show(clear, 0, z);
            Show(solid, 0, z);
        }
        // SortOrder goes before depth: at z = 3 this one would come between 9 and 0, but -1 puts
        // it first. The other transparent ones follow as 9, 5, 0, and the solid ones run 0, 5, 9.
        Show(clear, 0, 3).SortOrder = -1;
        var picture = Take();
        Assert.Equal([Blend.Opaque, Blend.Alpha], picture.Calls.Select(call => call.Material.Blend));
        Assert.Equal([0, 5, 9], Places(picture, picture.Calls[0]));
        Assert.Equal([3, 9, 5, 0], Places(picture, picture.Calls[1]));
    }

    /// <summary>
    /// The camera on layer 8 has the higher order and comes second, although it was made first. The
    /// other sees the remaining layers, but the only object there is far off to the side, so its
    /// pass exists with no calls.
    /// </summary>
    [Fact]
    public void Cameras_draw_in_their_order_and_only_their_layers()
    {
        camera.Order = 1;
        camera.Layers = 1 << 8;
        var below = NewCamera("Below", -15);
        below.Layers = ~(1 << 8);
        var shark = Show(new Material());
        shark.Object.Layer = 8;
        Show(new Material(), 100);   // out of sight
        var picture = Take();
        Assert.Equal([below, camera], picture.Passes.Select(pass => pass.Camera));
        Assert.Equal([0, 1], picture.Passes.Select(pass => pass.Calls.Count));
        Assert.True(shark.Visible);
    }

    /// <summary>
    /// The particles of both systems make 6 quads in one call. The rope has 3 points, thus 2
    /// segments and 2 quads, and is drawn first because it is farther away. Together that is 8
    /// quads of 4 corners.
    /// </summary>
    [Fact]
    public void Effects_with_the_same_texture_are_one_call_of_quads()
    {
        for (var x = -1; x <= 1; x += 2)
        {
            var bubbles = new SceneObject("Bubbles").Add<ParticleSystem>();
            bubbles.Transform.Position = new Vector3(x, 0, 0);
            bubbles.Emit(3);
        }
        new SceneObject("Rope").Add<LineRenderer>().Points = [new(0, 0, 5), new(1, 1, 5), new(2, 0, 5)];
        var picture = Take();
        Assert.Equal([2, 6], picture.Calls.Select(call => call.Count));   // the rope lies behind
        Assert.Equal(8 * 4, picture.Corners.Length);
    }

    [Fact]
    public void What_is_switched_off_is_neither_drawn_nor_visible()
    {
        var renderer = Show(new Material());
        Assert.Single(Take().Calls);
        renderer.Enabled = false;
        Assert.Empty(Take().Calls);
        Assert.False(renderer.Visible);
        renderer.Enabled = true;
        renderer.Object.SetActive(false);
        Assert.Empty(Take().Calls);
        renderer.Object.SetActive(true);
        Assert.Single(Take().Calls);
        EngineObject.DestroyNow(renderer.Object);
        // Prepare is called without a Step, so the destroyed object must be gone at once and not
        // only from the next frame.
        Assert.Empty(Drawing.Prepare().Calls);
    }

    /// <summary>
    /// The first three pictures let the buffers grow to their size for 2000 renderers; without them
    /// that growth would be counted. The counter covers this thread alone, and nothing that
    /// allocates may come between the two readings, which is why Take is not used there.
    /// </summary>
    [Fact]
    public void A_warm_picture_leaves_no_garbage()
    {
        var material = new Material();
        for (var i = 0; i < 2000; i++) Show(material, i % 10 - 5, i / 10);
        for (var i = 0; i < 3; i++) Take();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Drawing.StepVisibility();
        Drawing.Prepare();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
