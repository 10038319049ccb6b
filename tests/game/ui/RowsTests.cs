/*
 * Checks that a list builds its rows from one template row, reuses them as the number of things
 * changes, and keeps a sensible selection.
 */
namespace Brinefang.Tests;

public sealed class RowsTests : FlowTest
{
    static Rows<Button> List()
    {
        var row = new SceneObject("Row");
        row.SetParent(new SceneObject("List"));
        return new Rows<Button>(row.Add<Button>());
    }

    [Fact]
    public void Each_thing_has_a_row_and_rows_are_used_again()
    {
        var list = List();
        // The lengths 3, 1, 0 and 2 make the list shrink, empty and grow again.
        foreach (var names in (string[][])[["a", "b", "c"], ["d"], [], ["e", "f"]])
        {
            list.Show(names, static (row, name) => row.Object.Name = name);
            Assert.Equal(names, list.Shown.Select(static row => row.Object.Name));
        }
        list.Show(["a", "b", "c"], static (_, _) => { });
        // Back at three things, the parent still has just three children, so hidden rows were
        // taken up again and none were added.
        Assert.Equal(3, list.Shown[0].Object.Parent!.Children.Count);
    }

    /// <summary>
    /// Row 1 survives the cut from three to two and keeps the selection; row 2 vanishes, so the
    /// selection moves to row 1, now the last.
    /// </summary>
    [Theory]
    [InlineData(1, 1), InlineData(2, 1)]
    public void Who_stood_on_a_row_stays_there_or_goes_to_the_last_one(int stoodOn, int standsOn)
    {
        Boot();
        var list = List();
        list.Show([1, 2, 3], static (_, _) => { });
        GUIRoot.Instance.Selected = list.Shown[stoodOn].Object;
        list.Show([1, 2], static (_, _) => { });
        Assert.Equal(list.Shown[standsOn].Object, GUIRoot.Instance.Selected);
    }
}
