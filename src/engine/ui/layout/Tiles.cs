/*
 * Lays children out in a grid of equal cells: ColumnsIn settles the columns from the width, Rows
 * follows from them, and Length turns either count into units. Measuring and placing share these
 * three, so they agree.
 */
using System.Numerics;

namespace Keel;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Tiles : LayoutGroup
{
    [Authored] public Vector2 Cell { get; set { field = value; ContentChanged(); } } = new(100);
    [Authored] public Vector2 Spacing { get; set { field = value; ContentChanged(); } }

    /// <summary>0: as many as fit into the width.</summary>
    [Authored] public int Columns { get; set { field = value; ContentChanged(); } }

    protected override float MeasureWidth(List<UiRect> children) => Length(Columns > 0 ? Math.Min(Columns, children.Count) : children.Count, Cell.X, Spacing.X);
    protected override float MeasureHeight(List<UiRect> children, float width) => Length(Rows(children.Count, ColumnsIn(width)), Cell.Y, Spacing.Y);

    protected override void Place(List<UiRect> children, Vector2 room)
    {
        var columns = ColumnsIn(room.X);
        // Just the cells in use are aligned, as one block: two children in five columns count as
        // two wide. A last row that isn't full starts at the block's left edge.
        var used = new Vector2(Length(Math.Min(columns, children.Count), Cell.X, Spacing.X), Length(Rows(children.Count, columns), Cell.Y, Spacing.Y));
        var corner = Inset + (room - used) * Align.Share();
        for (var i = 0; i < children.Count; i++)
            children[i].Arrange(corner + new Vector2(i % columns, i / columns) * (Cell + Spacing), Cell);
    }

    /// <summary>
    /// The 0.01 absorbs rounding: three cells of 100 with gaps of 10 need 320, and 330.01 / 110
    /// still gives 3. At least one column keeps Rows and Place from dividing by zero.
    /// </summary>
    int ColumnsIn(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));
    static int Rows(int count, int columns) => (count + columns - 1) / columns;
    static float Length(int count, float size, float gap) => count == 0 ? 0 : count * (size + gap) - gap;
}
