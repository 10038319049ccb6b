/*
 * Turns the clearance grid into closed lines in three steps. Links notes, for each grid edge with
 * ground at one end and water at the other, which edge the line crosses next; Trace follows these
 * links until a loop closes; Point and Simplify make places of the edges and thin them out. SeaMap
 * keeps the result, and SeaGround builds colliders from it, so the direction of the lines matters
 * beyond this class.
 */
namespace Brinefang;

/// <summary>The closed lines between ground and water, with the ground to the right of their direction.</summary>
public static class SeaOutline
{
    /// <param name="tolerance">How far the line may leave the true edge, in units.</param>
    /// <param name="longest">No straight part is longer.</param>
    public static List<Vector2[]> Trace(ClearanceGrid ground, float tolerance = 0.08f, float longest = 12)
    {
        var lines = new List<Vector2[]>();
        var next = Links(ground);
        var loop = new List<Vector2>();
        while (next.Count > 0)
        {
            loop.Clear();
            var at = next.Keys.First();
            // Removing each link while following it ends the walk back at the first edge, whose
            // link is gone by then. What remains belongs to other loops, so any key can start the
            // next one.
            while (next.Remove(at, out var following))
            {
                loop.Add(Point(ground, at));
                at = following;
            }
            lines.Add(Simplify(loop, tolerance, longest));
        }
        return lines;
    }

    /// <summary>
    /// For each grid edge that the line crosses the edge where it leaves the cell (marching squares). An edge is twice
    /// the number of its lower left point, plus 1 when it goes up.
    /// </summary>
    static Dictionary<int, int> Links(ClearanceGrid ground)
    {
        int columns = ground.Columns, rows = ground.Rows;
        var solid = new bool[columns * rows];
        Parallel.For(1, rows - 1, row =>   // the border counts as water, which closes all lines
        {
            for (var column = 1; column < columns - 1; column++) solid[row * columns + column] = ground.At(ground.X(column), ground.Y(row)) < 0;
        });

        var next = new Dictionary<int, int>();
        for (var row = 0; row < rows - 1; row++)
            for (var column = 0; column < columns - 1; column++)
            {
                var corner = row * columns + column;
                var cell = (solid[corner] ? 1 : 0) | (solid[corner + 1] ? 2 : 0) | (solid[corner + columns + 1] ? 4 : 0) | (solid[corner + columns] ? 8 : 0);
                if (cell is 0 or 15) continue;
                // Neighbouring cells must give a shared edge the same number, or the links would
                // not join. With 10 columns, corner 23 has below 46, left 47, right 49 and above
                // 66; 49 is also the left edge of corner 24.
                int below = corner * 2, left = corner * 2 + 1, right = (corner + 1) * 2 + 1, above = (corner + columns) * 2;
                switch (cell)
                {
                    case 1: next[left] = below; break;
                    case 2: next[below] = right; break;
                    case 3: next[left] = right; break;
                    case 4: next[right] = above; break;
                    // Two solid corners that only touch diagonally stay apart, here and in case
                    // 10, and the water runs through between them.
                    case 5: next[left] = below; next[right] = above; break;
                    case 6: next[below] = above; break;
                    case 7: next[left] = above; break;
                    case 8: next[above] = left; break;
                    case 9: next[above] = below; break;
                    case 10: next[below] = right; next[above] = left; break;
                    case 11: next[above] = right; break;
                    case 12: next[right] = left; break;
                    case 13: next[right] = below; break;
                    case 14: next[below] = left; break;
                }
            }
        return next;
    }

    static Vector2 Point(ClearanceGrid ground, int edge)
    {
        int column = edge / 2 % ground.Columns, row = edge / 2 / ground.Columns;
        Vector2 a = new(ground.X(column), ground.Y(row));
        var b = a + ((edge & 1) == 0 ? new Vector2(ClearanceGrid.Cell, 0) : new Vector2(0, ClearanceGrid.Cell));
        float from = ground.At(a.X, a.Y), to = ground.At(b.X, b.Y);
        // Both ends can have the same sign where Links took a solid border point for water. No
        // zero lies between them then, and equal values would divide by zero, so the middle
        // serves. Otherwise clearances of -1 and 3 put the point a quarter of the way along, and
        // one step by the clearance left there brings it closer to the true edge.
        var onBorder = from < 0 == to < 0;
        var point = onBorder ? (a + b) / 2 : Vector2.Lerp(a, b, from / (from - to));
        return onBorder ? point : point - ground.Outward(point.X, point.Y) * ground.At(point.X, point.Y);
    }

    /// <summary>Leaves out points that the line hardly needs (Douglas and Peucker).</summary>
    static Vector2[] Simplify(List<Vector2> loop, float tolerance, float longest)
    {
        // The extra last entry stands for the first point again, which closes the loop without
        // repeating it in the result. Two halves are needed to begin with, since a span from a
        // point to itself has no direction to measure from.
        var kept = new bool[loop.Count + 1];
        kept[0] = kept[loop.Count] = true;
        var spans = new Stack<(int From, int To)>();
        spans.Push((0, loop.Count / 2));
        spans.Push((loop.Count / 2, loop.Count));
        kept[loop.Count / 2] = true;
        while (spans.TryPop(out var span))
        {
            if (span.To - span.From < 2) continue;
            Vector2 from = loop[span.From], to = loop[span.To % loop.Count];
            var way = Maths.Normalized(to - from);
            // The middle is split off when no point strays beyond the tolerance but the span is
            // too long. A straight run of 30 units with even points becomes 15 and 15, then four
            // parts of 7.5, which are below the limit of 12.
            var (farthest, off) = ((span.From + span.To) / 2, tolerance);
            for (var i = span.From + 1; i < span.To; i++)
            {
                var distance = MathF.Abs((loop[i].X - from.X) * way.Y - (loop[i].Y - from.Y) * way.X);
                if (distance > off) (farthest, off) = (i, distance);
            }
            if (off <= tolerance && Vector2.Distance(from, to) <= longest) continue;
            kept[farthest] = true;
            spans.Push((span.From, farthest));
            spans.Push((farthest, span.To));
        }
        return loop.Where((_, i) => kept[i]).ToArray();
    }
}
