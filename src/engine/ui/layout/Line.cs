/*
 * Measures and places children along one axis, which Across picks: x for a row, y for a column.
 * Both passes take their sizes from the same helpers, so what was measured matches what is placed.
 * Share takes the gaps and the children of fixed size off the length and leaves the rest to those
 * with a weight. Widths are settled before heights, since a child's height may depend on the width
 * that it gets.
 */
using System.Numerics;

namespace Keel;

/// <summary>Children side by side, from left to right.</summary>
public sealed class Row : Line
{
    protected override bool Across => true;
}

/// <summary>Children below each other, from the top.</summary>
public sealed class Column : Line
{
    protected override bool Across => false;
}

/// <summary>What rows and columns have in common.</summary>
public abstract class Line : LayoutGroup
{
    [Authored] public float Spacing { get; set { field = value; ContentChanged(); } }

    /// <summary>Children get the size that their content needs; else they keep their own.</summary>
    [Authored] public bool SizesWidth { get; set { field = value; ContentChanged(); } }
    [Authored] public bool SizesHeight { get; set { field = value; ContentChanged(); } }

    /// <summary>Children share all the room there is, in equal parts unless a <see cref="LayoutItem"/> says otherwise.</summary>
    [Authored] public bool FillsWidth { get; set { field = value; ContentChanged(); } }
    [Authored] public bool FillsHeight { get; set { field = value; ContentChanged(); } }

    protected abstract bool Across { get; }

    protected override float MeasureWidth(List<UiRect> children)
    {
        var (sum, most) = (0f, 0f);
        foreach (var child in children)
        {
            var width = Width(child);
            sum += width;
            most = Math.Max(most, width);
        }
        return Across ? sum + Gaps(children) : most;
    }

    protected override float MeasureHeight(List<UiRect> children, float width)
    {
        var (sum, most) = (0f, 0f);
        // A row needs its shares before it can ask for heights, because a stretched child is
        // measured at the width that it will get. A column's widths don't depend on shares.
        var shares = Across ? Share(children, width, 0) : default;
        foreach (var child in children)
        {
            var height = Height(child, WidthIn(child, width, shares));
            sum += height;
            most = Math.Max(most, height);
        }
        return Across ? most : sum + Gaps(children);
    }

    protected override void Place(List<UiRect> children, Vector2 room)
    {
        var shares = Share(children, Across ? room.X : room.Y, room.X);
        var align = Align.Share();
        // Stretching children use up the room, so the first one starts at 0. Otherwise the
        // alignment splits what is left: 60 units at 0.5 start at 30.
        var at = shares.Weight > 0 ? 0 : shares.Room * (Across ? align.X : align.Y);
        foreach (var child in children)
        {
            var width = WidthIn(child, room.X, shares);
            var height = Across && FillsHeight ? room.Y : !Across && Weight(child) > 0 ? shares.For(Weight(child)) : Height(child, width);
            var size = new Vector2(width, height);
            var free = (room - size) * align;
            child.Arrange(Inset + (Across ? new Vector2(at, free.Y) : new Vector2(free.X, at)), size);
            at += (Across ? width : height) + Spacing;
        }
    }

    /// <summary>The room along the line that children of a fixed size leave to those who share it.</summary>
    readonly record struct Shares(float Room, float Weight)
    {
        /// <summary>
        /// Called for weights above 0, so the sum below the line is above 0 too. The lower bound
        /// gives 0 where fixed children alone overflow the room.
        /// </summary>
        public float For(float weight) => Math.Max(Room * weight / Weight, 0);
    }

    /// <summary>
    /// Example for a row: length 320, spacing 10, one fixed child of 60 and two with weights 1 and
    /// 2. The room is 320 - 20 - 60 = 240, the sum 3, and they get 80 and 160.
    /// </summary>
    Shares Share(List<UiRect> children, float length, float width)
    {
        var (room, sum) = (length - Gaps(children), 0f);
        foreach (var child in children)
        {
            var weight = Weight(child);
            sum += weight;
            if (weight == 0) room -= Across ? Width(child) : Height(child, WidthIn(child, width, default));
        }
        return new(room, sum);
    }

    /// <summary>0: its size is fixed.</summary>
    float Weight(UiRect child) =>
        child.Object.Get<LayoutItem>() is { } item && item.Stretch > 0 ? item.Stretch : (Across ? FillsWidth : FillsHeight) ? 1 : 0;

    float WidthIn(UiRect child, float room, Shares shares)
    {
        if (!Across) return FillsWidth ? room : Width(child);
        return Weight(child) is > 0 and var weight ? shares.For(weight) : Width(child);
    }

    float Width(UiRect child) => SizesWidth ? child.PreferredWidth : child.OwnWidth;
    float Height(UiRect child, float width) => SizesHeight ? child.PreferredHeight(width) : child.OwnHeight(width);
    float Gaps(List<UiRect> children) => Math.Max(children.Count - 1, 0) * Spacing;
}
