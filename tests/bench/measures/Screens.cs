/*
 * Builds a canvas in code and measures it in two states: with the page resized before each frame,
 * and with nothing changed. Build makes the tree through Part and Tile and leaves the canvas and
 * the page in fields that Change and Show use, so it has to run first. Change ends in Show, so
 * both states do the same step and the same reading of the picture, and differ only by the new
 * size.
 */
namespace Brinefang.Bench;

/// <summary>A screen of 300 elements: a title, and tiles with frame, picture, texts and buttons in a grid.</summary>
public sealed class Screens : Measure
{
    const int Tiles = 42, Elements = 300;

    public override string Name => "screens";

    UiCanvas canvas = null!;
    UiRect page = null!;
    bool wide;

    public override IEnumerable<Reading> Take()
    {
        Build();
        // Each of the 42 tiles has seven rectangles (tile, row, icon, column and three texts),
        // which makes 294. Page, title, grid, Close and Back bring it to 299, and the canvas's own
        // object has to give the last one. Who changes Build or Tile must keep the sum, or the
        // measure stops here.
        if (canvas.GetAllInChildren<UiRect>().Count != Elements) throw new InvalidOperationException("this is no screen of 300 elements");

        yield return new("laying out a screen of 300 elements", InUnits(Change), 1, "U");
        yield return new("the same screen, unchanged", InUnits(Show), 0.05, "U");
        yield return new("its garbage, laid out anew", Garbage(Change), 0, "bytes");
        yield return new("its garbage, unchanged", Garbage(Show), 0, "bytes");
        yield return new("its draw calls", canvas.Picture.Batches.Count, 10, "");
    }

    /// <summary>Every rectangle gets another size or place.</summary>
    void Change()
    {
        // Two sizes in turn, as setting the same one again would leave nothing to lay out.
        wide = !wide;
        page.Size = wide ? new(1800, 1000) : new(1700, 900);
        Show();
    }

    void Show()
    {
        Engine.Step();
        // The value is dropped; it is read so that the work of getting it is measured too.
        _ = canvas.Picture;
    }

    void Build()
    {
        var root = new SceneObject("Canvas");
        root.Add<UiInput>();
        canvas = root.Add<UiCanvas>();
        page = Part("Page", root).Add<Column>().Rect;
        page.Get<Column>()!.FillsWidth = true;
        var title = Part("Title", page.Object).Add<RichLabel>();
        (title.Text, title.Size, title.OutlineColor, title.OutlineWidth) = ("鲨鱼商店", 60, Color.Black, 0.08f);
        var grid = Part("Grid", page.Object).Add<Tiles>();
        (grid.Cell, grid.Spacing) = (new(240, 140), new(10));
        grid.Object.Add<LayoutItem>().Stretch = 1;
        for (var i = 0; i < Tiles; i++) Tile(i, grid.Object);
        Part("Close", root).Add<Image>().Object.Add<Button>();
        Part("Back", root).Add<Image>().Object.Add<Button>();
    }

    static void Tile(int number, SceneObject grid)
    {
        var tile = Part($"Tile {number}", grid);
        tile.Add<Image>().Color = Color.Parse("#16466B");
        tile.Add<Button>();
        var row = Part("Row", tile).Add<Row>();
        (row.FillsWidth, row.FillsHeight) = (true, true);
        row.Rect.Anchor = UiAnchor.Fill;
        Part("Icon", row.Object).Add<Image>().Color = Color.Parse("#FF8A1F");
        var texts = Part("Texts", row.Object).Add<Column>();
        (texts.FillsWidth, texts.SizesHeight) = (true, true);
        foreach (var text in (string[])["大白鲨", "等级 12", "1,250 金币"])
        {
            var label = Part("Text", texts.Object).Add<Label>();
            (label.Text, label.Size) = (text, 24);
        }
    }

    static SceneObject Part(string name, SceneObject parent)
    {
        var part = new SceneObject(name, parent);
        part.Add<UiRect>();
        return part;
    }
}
