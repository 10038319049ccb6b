/*
 * Checks NestedDictionary, a tree of dictionaries addressed by dotted paths. The tests cover how
 * writes build missing levels, what happens when a plain value blocks the path, and how stored
 * values convert to the type asked for. xUnit makes a new instance for each case, so each starts
 * with an empty tree.
 */
namespace Brinefang.Tests;

public class NestedDictionaryTests
{
    readonly NestedDictionary data = new();

    [Fact]
    public void Writes_make_the_way_and_views_share_the_tree()
    {
        data["A.B.C"] = 1;
        data["A.B.D"] = 2;
        var view = data.GetNestedDictionary("A.B", null)!;
        Assert.Equal(["C", "D"], view.Data.Keys);
        view["E"] = 3;
        Assert.Equal(3, data.GetInt("A.B.E", 0));
        Assert.Null(data["X.Y"]);
        Assert.Equal(7, data.GetInt("X.Y", 7));
    }

    [Fact]
    public void Something_else_on_the_way_fails_and_stays()
    {
        data["A"] = 5L;
        // Lookups with a default treat a blocked path as absent, but the indexer throws for
        // reading and writing alike, and leaves the 5 in place.
        Assert.False(data.ContainsKey("A.B"));
        Assert.Equal(7, data.GetInt("A.B", 7));
        Assert.Contains("Object at key A is not a dictionary", Assert.Throws<FormatException>(() => data["A.B"]).Message);
        Assert.Throws<FormatException>(() => data["A.B.C"] = 1);
        Assert.Equal(5L, data["A"]);
    }

    [Fact]
    public void Present_null_is_not_the_default()
    {
        data["A.B"] = null;
        // The default stands in only for a missing key. A stored null becomes the empty value of
        // the type instead.
        Assert.Equal((0, "", false), (data.GetInt("A.B", 7), data.GetString("A.B", "x"), data.GetBool("A.B", true)));
        Assert.Null(data.GetObject("A.B", 7));
    }

    /// <summary>
    /// Halves round to the even neighbour: 2.5 gives 2, 3.5 gives 4.
    /// </summary>
    [Theory]
    [InlineData(2.5, 2, true)]
    [InlineData(3.5, 4, true)]
    [InlineData(12L, 12, true)]
    [InlineData(0L, 0, false)]
    [InlineData(true, 1, true)]
    public void Numbers_convert(object stored, int whole, bool truth)
    {
        data["A"] = stored;
        // The default is the opposite of the expected truth, so falling back to it can't pass.
        Assert.Equal((whole, truth), (data.GetInt("A", -1), data.GetBool("A", !truth)));
    }

    [Fact]
    public void Texts_convert_or_fail()
    {
        data["A"] = " 12 ";
        data["B"] = "TRUE";
        data["C"] = "1.5";
        Assert.Equal((12, true, 1.5f), (data.GetInt("A", 0), data.GetBool("B", false), data.GetFloat("C", 0)));
        // A fraction in a text isn't cut to a whole number, though GetFloat accepts it.
        Assert.Throws<FormatException>(() => data.GetInt("C", 0));
        data["D"] = new List<object?>();
        Assert.Throws<InvalidCastException>(() => data.GetInt("D", 0));
    }
}
