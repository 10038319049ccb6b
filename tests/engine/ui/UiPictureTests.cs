/*
 * Checks the picture a canvas hands to the renderer: how graphics are gathered into batches, when
 * the picture is rebuilt, and which canvas comes first. Tests change parts of the screen and read
 * the picture at once, as reading it takes in the changes made since. Its version tells whether it
 * was built anew.
 */
namespace Keel.Tests;

public class UiPictureTests : UiTest
{
    /// <summary>
    /// Four bytes for each of 16 pixels. One texture is shared by all sprites here, because a batch
    /// can hold only graphics of the same texture.
    /// </summary>
    static readonly Texture Paint = new() { Name = "Paint", Width = 4, Height = 4, Pixels = new byte[64] };

    [Fact]
    public void Many_buttons_make_few_batches_and_what_covers_stays_on_top()
    {
        for (var i = 0; i < 20; i++)
        {
            var button = Control<Button>(new(0, 500 - i * 50), new(300, 40));
            button.Get<Image>()!.Sprite = new Sprite { Texture = Paint };
            Box(new(300, 40), button.Object).Object.Add<Label>().Text = "开始";
        }
        // The tree alternates image and text twenty times. The buttons are 40 high and 50 apart,
        // so none overlap, and all images can be drawn before all texts.
        Assert.Equal(2, canvas.Picture.Batches.Count);

        var cover = Control<Image>(default, new(1000, 1000));
        cover.Sprite = new Sprite { Texture = Paint };
        // The cover has the same texture as the first batch but lies over the texts. Joining that
        // batch would put it beneath them, so it needs a third.
        Assert.Equal([Paint, canvas.Picture.Batches[1].Texture, Paint], canvas.Picture.Batches.Select(batch => batch.Texture));
    }

    [Fact]
    public void An_unchanged_screen_keeps_its_picture_and_makes_no_garbage()
    {
        for (var i = 0; i < 100; i++) Control<Button>(new(i * 10, 0)).Object.Add<RichLabel>().Text = "鲨鱼";
        // Lets buffers grow and first-time work finish, so the measured frames show only what an
        // unchanged screen costs, which must be no byte at all.
        for (var i = 0; i < 30; i++) { Step(); _ = canvas.Picture; }
        var version = canvas.Picture.Version;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) { Step(); _ = canvas.Picture; }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(version, canvas.Picture.Version);
    }

    /// <summary>
    /// Each entry is one kind of change with a name that is shown when the picture fails to notice
    /// it.
    /// </summary>
    public static readonly TheoryData<string, Action<Button>> Changes = new()
    {
        { "moved", button => button.Transform.LocalPosition += new Vector3(5, 0, 0) },
        { "turned", button => button.Transform.LocalEuler = new(0, 0, 90) },
        { "parent scaled", button => button.Object.Parent!.Transform.LocalScale = new(2) },
        { "coloured", button => button.Get<Image>()!.Color = Color.Black },
        { "faded", button => button.Object.Add<UiGroup>().Alpha = 0.5f },
        { "hidden", button => button.Object.SetActive(false) },
        { "destroyed", button => EngineObject.DestroyNow(button.Object) },
        { "switched off", button => button.Get<Image>()!.Enabled = false },
        { "copied", button => button.Instantiate(button.Object.Parent) },
    };

    [Theory, MemberData(nameof(Changes))]
    public void Every_change_is_seen(string what, Action<Button> change)
    {
        // Has a parent box of its own, so that scaling the parent and copying below it work
        // without touching the canvas.
        var button = Control<Button>(default, parent: Box(new(500, 500)).Object);
        Step();
        // A copy of the vertices, to be compared with the picture after the change. No frame runs
        // in between, so the reading itself must notice.
        var before = canvas.Picture.Vertices.ToArray();
        change(button);
        Assert.False(before.AsSpan().SequenceEqual(canvas.Picture.Vertices), what);
    }

    [Fact]
    public void Equally_greyed_graphics_share_a_batch_until_one_gets_its_colours_back()
    {
        var images = Enumerable.Range(0, 5).Select(i => Control<Button>(new(0, i * 150)).Get<Image>()!).ToArray();
        foreach (var image in images)
        {
            // Each image gets its own material object; they share a batch because the contents are
            // equal, not because the object is the same.
            image.Material = new Material { Shader = "ui", Blend = Blend.Alpha };
            image.Material.Values.Set("_SaturationAmount", -1);
        }
        Assert.Single(canvas.Picture.Batches);
        images[2].Material!.Values.Set("_SaturationAmount", 0);
        // Two and not three, though the odd one stands in the middle: the images are 150 apart and
        // 100 high, so the grey ones can be drawn together without changing what is seen.
        Assert.Equal(2, canvas.Picture.Batches.Count);
    }

    [Fact]
    public void Canvases_are_drawn_by_camera_then_by_order()
    {
        var above = new SceneObject("Above").Add<UiCanvas>();
        above.Order = 1;
        above.Camera = canvas.Camera;
        var under = new SceneObject("Under").Add<UiCanvas>();
        // Made last and with the lowest order of its own, yet it must come first, as the order of
        // the camera counts before that of the canvas.
        under.Camera!.Order = -1;
        Assert.Equal([under, canvas, above], UiCanvas.All);
    }

    [Theory]
    [InlineData(FillFrom.Left, 0.25f, -50, -25)]
    [InlineData(FillFrom.Right, 0.25f, 25, 50)]
    [InlineData(FillFrom.Clockwise, 0.5f, 0, 50)]
    [InlineData(FillFrom.Anticlockwise, 0.25f, -50, 0)]
    public void A_filled_image_shows_its_part(FillFrom from, float amount, float left, float right)
    {
        var image = Box(new(100, 100)).Object.Add<Image>();
        (image.Kind, image.FillFrom, image.FillAmount) = (ImageKind.Filled, from, amount);
        var x = canvas.Picture.Vertices.ToArray().Select(vertex => vertex.position.X).ToArray();
        // The image spans x -50 to 50. A quarter from the left ends at -25; half a turn clockwise
        // from the top covers the right half, 0 to 50. The two edges together may be off by less
        // than 0.01.
        Assert.Equal((left, right), (x.Min(), x.Max()), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.01f);
    }
}
