/*
 * Checks rich labels from marked text to the vertices drawn: which marks are taken out, how
 * colours nest, where lines break, how text shrinks, and when the letter sheet changes. Most of it
 * goes through a label made by the Text helper and then reads either the plain text or the canvas
 * picture; line breaking is tried on a text block directly. Reading the picture is what brings new
 * letters onto the sheet.
 */
namespace Keel.Tests;

public class TextTests : UiTest
{
    [Theory]
    [InlineData("<color=#FFE400>深</color>海", "深海")]
    [InlineData("[FFE400]深[-]海", "深海")]
    [InlineData("<link=\"terms\"><u>条款</u></link> <b>!</b>", "条款 !")]
    [InlineData("1 < 2, a[0], <LINK x>, [-", "1 < 2, a[0], <LINK x>, [-")]
    public void Marks_are_taken_out_and_everything_else_stays(string text, string shown)
    {
        Assert.Equal(shown, Text(text).PlainText);
    }

    /// <summary>In copies, too, which take over style and size alike.</summary>
    [Fact]
    public void Own_size_and_colour_win_over_those_of_the_style()
    {
        var label = Text("a");
        label.Style = new TextStyle { Size = 40, Color = Color.Black };
        (label.Size, label.Color) = (66, Color.White);
        var copy = label.Instantiate();
        Assert.Equal((66, Color.White), (copy.Size, copy.Color));
    }

    [Fact]
    public void Colours_reach_the_letters_and_end_where_they_began()
    {
        Text("a<color=#FF0000>b<color=lime>c</color>d</color>e");
        // The values hold alpha, blue, green and red from the highest byte down, so #FF0000
        // appears as 0xFF0000FF. After the inner mark ends, the d is red again and not white.
        Assert.Equal([0xFFFFFFFF, 0xFF0000FF, 0xFF00FF00, 0xFF0000FF, 0xFFFFFFFF], Colors());
    }

    [Fact]
    public void Names_from_outside_mark_nothing()
    {
        const string name = "<color=#FF0000>Boss</color>[-]";
        // Only the opening signs are swapped for lookalikes. That is enough, as a mark can't begin
        // without one, and the name can't end the bold around it either.
        Assert.Equal("Hi ‹color=#FF0000>Boss‹/color>［-]!", Text($"Hi <b>{Markup.Plain(name)}</b>!").PlainText);

        var plain = Text("");
        // The other way to show a name: with marks off the text stays as it is, signs included.
        plain.Marked = false;
        plain.Text = name;
        Assert.Equal(name, plain.PlainText);
    }

    [Theory]
    [InlineData("鲨鱼在深海，吃鱼", 5.2f, "鲨鱼在深|海，吃鱼")]          // a comma never begins a line
    [InlineData("他说（快跑）吧", 3.2f, "他说|（快|跑）吧")]              // a bracket never ends one
    [InlineData("eat the tuna", 4, "eat the |tuna")]
    [InlineData("abcdefghijklmnop", 4, "abcdefg|hijklmn|op")]
    [InlineData("一\n二", 9, "一|二")]
    [InlineData("吃掉三只猎物。", 5.2f, "吃掉三只|猎物。")]              // a word is not torn for one letter
    [InlineData("赚到400金币", 5.2f, "赚到400|金币")]
    public void Lines_break_where_a_reader_expects_it(string text, float letters, string lines)
    {
        var block = new TextBlock();
        // The width is counted in letter sizes: a Chinese letter takes one, so five fit into 5.2,
        // while seven Latin ones fit into 4. In the case with 400 the first sign of the last word
        // would still fit, but the word moves down whole.
        block.Break(text, Font.Default, letters);
        // A line is a range of letters from First up to, but without, End, and a letter knows its
        // index in the source. Joining them with a bar shows the breaks; the line feed itself
        // belongs to no line.
        Assert.Equal(lines, string.Join('|', block.lines.Select(line =>
            string.Concat(Enumerable.Range(line.First, line.End - line.First).Select(i => text[block.letters[i].Index])))));
        Assert.All(block.lines, line => Assert.True(line.Width <= letters));
    }

    [Fact]
    public void A_text_shrinks_until_it_fits()
    {
        // Nine letters at size 60 would take 540 units, and without wrapping they have to come
        // down to about 33 to fit into 300.
        var label = Text("购买并升级这条鲨鱼");
        (label.AutoSize, label.Wraps, label.Size) = (true, false, 60);
        label.Rect.Size = new(300, 80);
        var (left, right) = Edges();
        Assert.True(left >= -150 && right <= 150, $"from {left} to {right}");
        // The lower bound keeps a label that shrinks far too much from passing.
        Assert.True(right - left > 280, "and no more than it must");
    }

    [Fact]
    public void A_link_is_found_under_the_pointer()
    {
        var label = Text("去 <link=\"terms\">条款</link>");
        // Fits the box to the text, so the link fills the right part around x 30 and the plain
        // letter lies at -30.
        label.Rect.Size = new(label.PreferredWidth, 60);
        Assert.Equal("terms", label.LinkAt(Pixel(30, 0)));
        Assert.Null(label.LinkAt(Pixel(-30, 0)));
        Assert.Null(label.LinkAt(Pixel(30, 100)));
    }

    [Fact]
    public void An_outline_lies_below_all_letters()
    {
        var label = Text("鱼鱼");
        (label.OutlineColor, label.OutlineWidth) = (Color.Black, 0.1f);
        // Four letters' worth of quads for two letters: both outlines come first, so that no
        // outline covers the letter beside it.
        Assert.Equal([0xFF000000, 0xFF000000, 0xFFFFFFFF, 0xFFFFFFFF], Colors());
    }

    [Fact]
    public void Only_new_letters_are_uploaded()
    {
        Text("鲸");
        var sheet = (LetterSheet)canvas.Picture.Batches[0].Texture!;
        var version = sheet.Version;
        Text("鲸鲸");
        // The second label repeats a known letter, so reading the picture must leave the sheet
        // untouched. The third brings one new letter and may change a few rows, not the whole
        // sheet.
        _ = canvas.Picture;
        Assert.Equal((0, 0), sheet.RowsSince(version));
        Text("鲸鳐");
        _ = canvas.Picture;
        Assert.InRange(sheet.RowsSince(version).Count, 1, 70);
    }

    RichLabel Text(string text)
    {
        // Adds one more label at each call and leaves the earlier ones, so the picture holds the
        // letters of all of them.
        var label = Box(new(800, 100)).Object.Add<RichLabel>();
        label.Text = text;
        return label;
    }

    /// <summary>
    /// A letter is drawn as four vertices of one colour, so the first of each four stands for it.
    /// </summary>
    IEnumerable<uint> Colors() => canvas.Picture.Vertices.ToArray().Where((_, i) => i % 4 == 0).Select(vertex => vertex.color);

    (float, float) Edges()
    {
        var x = canvas.Picture.Vertices.ToArray().Select(vertex => vertex.position.X).ToArray();
        return (x.Min() + 5, x.Max() - 5);   // less the room around each letter
    }
}
