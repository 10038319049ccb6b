/*
 * Checks rows, columns and tiles, and the parts that steer them: layout items, labels and content
 * fitting. No test steps a frame: sizes and places are read straight after a change, so the layout
 * has to be brought up to date by the time it is read. Expected places count from the middle of
 * the container, which itself lies in the middle of the canvas.
 */
namespace Keel.Tests;

public class LayoutTests : UiTest
{
    [Fact]
    public void A_row_closes_the_gaps_of_hidden_and_leaving_children_at_once()
    {
        var row = Box(new(1000, 100)).Object.Add<Row>();
        row.Spacing = 10;
        row.Padding = new(20, 0, 0, 0);
        var items = Enumerable.Range(0, 4).Select(_ => Box(new(100, 50), row.Object)).ToArray();
        // The left edge is at -500; 20 of padding and half a width of 50 give -430, and each
        // further child adds 100 + 10.
        Assert.Equal([-430, -320, -210, -100], items.Select(X));

        items[0].Object.SetActive(false);
        // The object is only marked to go, and no frame runs before the next line, yet its room
        // must already be free.
        EngineObject.Destroy(items[1].Object);
        Assert.Equal([-430, -320], items[2..].Select(X));

        items[3].Object.SiblingIndex = 0;
        Assert.Equal([-320, -430], items[2..].Select(X));
    }

    [Fact]
    public void What_a_part_says_about_the_layout_goes_with_it()
    {
        var row = Box(new(1000, 100)).Object.Add<Row>();
        row.SizesWidth = true;
        var label = Box(default, row.Object).Object.Add<Label>();
        label.Text = "鲨鱼";
        var ignored = Box(new(100, 50), row.Object).Object.Add<LayoutItem>();
        ignored.Ignored = true;
        var last = Box(default, row.Object);
        last.Object.Add<LayoutItem>().Width = 100;
        // The label asks for 72 units and the ignored box for none, so the last middle is at -500
        // + 72 + 50 = -378.
        Assert.Equal(-500 + 72 + 50, X(last));
        label.Enabled = false;
        Assert.Equal(-450, X(last));
        label.Enabled = true;
        EngineObject.DestroyNow(label);
        Assert.Equal(-450, X(last));
        row.SizesWidth = false;
        last.Width = 100;
        // With its layout item gone the box is no longer ignored and takes its 100 units again,
        // which moves the last one from -450 to -350.
        EngineObject.DestroyNow(ignored);
        Assert.Equal(-350, X(last));
    }

    static float X(UiRect item) => item.Transform.Position.X;

    [Fact]
    public void Children_share_the_room_by_weight_and_do_so_again_after_a_change()
    {
        var row = Box(new(400, 80)).Object.Add<Row>();
        row.FillsHeight = true;
        var badge = Box(new(100, 50), row.Object);
        var text = Box(new(10, 10), row.Object);
        var more = Box(new(10, 10), row.Object);
        text.Object.Add<LayoutItem>().Stretch = 2;
        more.Object.Add<LayoutItem>().Stretch = 1;
        // The badge has no weight and keeps its 100. The other 300 are shared 2 to 1, whatever
        // width the two had before.
        Assert.Equal([new(100, 80), new(200, 80), new(100, 80)], new[] { badge, text, more }.Select(item => item.Size));

        row.Rect.Width = 250;
        Assert.Equal([100, 100, 50], new[] { badge, text, more }.Select(item => item.Width));
    }

    [Fact]
    public void A_column_grows_with_a_text_that_wraps()
    {
        var column = Box(new(400, 0)).Object.Add<Column>();
        column.SizesHeight = column.FillsWidth = true;
        column.Object.Add<FitContent>().Vertical = true;
        var label = Box(default, column.Object).Object.Add<Label>();
        label.Size = 40;
        var below = Box(default, column.Object);
        below.Object.Add<LayoutItem>().Height = 30;

        label.Text = "鲨鱼";
        Assert.Equal(48 + 30, column.Rect.Height);
        label.Text = "鲨鱼在深海里吃掉一切能吃的";   // 13 letters, 10 in a line
        Assert.Equal(96 + 30, column.Rect.Height);
        // Half the height is 63; going down past 96 of text and half of the 30 gives -48.
        Assert.Equal(column.Rect.Height / 2 - 96 - 15, below.Centre.Y);
    }

    [Fact]
    public void Tiles_fill_their_columns_row_by_row()
    {
        var tiles = Box(new(330, 500)).Object.Add<Tiles>();
        (tiles.Cell, tiles.Spacing) = (new(100, 50), new(10, 5));
        tiles.Object.Add<FitContent>().Vertical = true;
        var items = Enumerable.Range(0, 4).Select(_ => Box(default, tiles.Object)).ToArray();

        // Three cells and two gaps take 320 of the 330 units, so the fourth tile starts a second
        // row: 50 + 5 + 50.
        Assert.Equal(105, tiles.Rect.Height);
        Assert.Equal([new(0, 0), new(110, 0), new(220, 0), new(0, -55)],
            items.Select(item => item.AnchoredPosition - items[0].AnchoredPosition));
    }
}
