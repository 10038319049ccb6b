namespace Brinefang;

/// <summary>
/// An upright rectangle of the play plane for quick tests every frame. Its owner keeps one and updates it in place, with
/// `x0` ≤ `x1` and `y0` ≤ `y1`. Edges belong to it.
/// </summary>
public class FastBounds2D
{
    public float x0, y0, x1, y1;

    public FastBounds2D() { }
    public FastBounds2D(Bounds box) => Set(box);
    public FastBounds2D(Vector3 centre, Vector3 size) => Set(centre, size);
    public FastBounds2D(float centreX, float centreY, float sizeX, float sizeY) => Set(centreX, centreY, sizeX, sizeY);

    public float w => x1 - x0;
    public float h => y1 - y0;

    public void Set(FastBounds2D b) => SetMinMax(b.x0, b.y0, b.x1, b.y1);
    public void Set(Bounds box) => SetMinMax(box.Min, box.Max);
    public void Set(Vector3 centre, Vector3 size) => Set(centre.X, centre.Y, size.X, size.Y);

    public void Set(float centreX, float centreY, float sizeX, float sizeY)
    {
        x0 = centreX - sizeX * 0.5f;
        y0 = centreY - sizeY * 0.5f;
        x1 = x0 + sizeX;
        y1 = y0 + sizeY;
    }

    public void SetMinMax(Vector3 vmin, Vector3 vmax) => SetMinMax(vmin.X, vmin.Y, vmax.X, vmax.Y);
    public void SetMinMax(float vx0, float vy0, float vx1, float vy1) => (x0, y0, x1, y1) = (vx0, vy0, vx1, vy1);

    public Vector3 GetCentre() => new((x0 + x1) * 0.5f, (y0 + y1) * 0.5f, 0);
    public void GetCentre(out Vector3 centre) => centre = GetCentre();

    /// <summary>Moves it and keeps its size.</summary>
    public void UpdateCentre(Vector3 c) => UpdateCentre(c.X, c.Y);
    public void UpdateCentre(float cx, float cy) => Set(cx, cy, w, h);

    /// <summary>Grows or shrinks it about its centre.</summary>
    public void UpdateSize(Vector3 s) => UpdateSize(s.X, s.Y);
    public void UpdateSize(float sx, float sy) => Set((x0 + x1) * 0.5f, (y0 + y1) * 0.5f, sx, sy);
    public void ApplyScale(float s) => UpdateSize(w * s, h * s);

    public bool Intersects(FastBounds2D b) => !(x1 < b.x0 || y1 < b.y0 || x0 > b.x1 || y0 > b.y1);
    public bool Contains(Vector3 p) => Contains(p.X, p.Y);
    public bool Contains(float x, float y) => x >= x0 && x <= x1 && y >= y0 && y <= y1;
    public bool Contains(FastBounds2D b) => b.x0 >= x0 && b.x1 <= x1 && b.y0 >= y0 && b.y1 <= y1;

    public void Encapsulate(Vector3 p) => Encapsulate(p.X, p.Y);
    public void Encapsulate(float x, float y) =>
        SetMinMax(MathF.Min(x0, x), MathF.Min(y0, y), MathF.Max(x1, x), MathF.Max(y1, y));

    public void Encapsulate(FastBounds2D b)
    {
        Encapsulate(b.x0, b.y0);
        Encapsulate(b.x1, b.y1);
    }

    /// <summary>Slides over `b` without growing; over a larger one it ends at its right and top edge.</summary>
    public void EncapsulateFixedSize(FastBounds2D b)
    {
        Slide(ref x0, ref x1, b.x0, b.x1);
        Slide(ref y0, ref y1, b.y0, b.y1);

        static void Slide(ref float low, ref float high, float toLow, float toHigh)
        {
            if (toLow < low) (low, high) = (toLow, high - (low - toLow));
            if (toHigh > high) (low, high) = (toHigh - high + low, toHigh);
        }
    }

    public void ClipTo(FastBounds2D b) =>
        SetMinMax(Between(x0, b.x0, b.x1), Between(y0, b.y0, b.y1), Between(x1, b.x0, b.x1), Between(y1, b.y0, b.y1));

    /// <summary>Keeps each edge between those of a smaller and a larger box.</summary>
    public void ClampTo(FastBounds2D inner, FastBounds2D outer) => SetMinMax(
        Between(x0, outer.x0, inner.x0), Between(y0, outer.y0, inner.y0),
        Between(x1, inner.x1, outer.x1), Between(y1, inner.y1, outer.y1));

    static float Between(float v, float low, float high) => v < low ? low : v > high ? high : v;

    /// <summary>Pushes out one side for each axis: the left or lower one by a negative amount, else the other.</summary>
    public void ExpandBy(Vector3 delta) => ExpandBy(delta.X, delta.Y);

    public void ExpandBy(float dx, float dy)
    {
        if (dx < 0) x0 += dx;
        else x1 += dx;
        if (dy < 0) y0 += dy;
        else y1 += dy;
    }

    /// <summary>Where a way from its centre ends, `margin` beyond its edge.</summary>
    public Vector2 EdgeAlong(Vector2 way, float margin)
    {
        var half = new Vector2(w, h) / 2 + new Vector2(margin);
        return GetCentre().AsVector2() + way * MathF.Min(half.X / MathF.Max(MathF.Abs(way.X), 0.01f), half.Y / MathF.Max(MathF.Abs(way.Y), 0.01f));
    }

    /// <summary>0 inside.</summary>
    public float GetSqDistanceToPoint(Vector2 v) =>
        Vector2.DistanceSquared(v, new Vector2(Between(v.X, x0, x1), Between(v.Y, y0, y1)));

    /// <summary>A box of depth 1 around the play plane.</summary>
    public Bounds ToBounds() => Bounds.FromCentre(GetCentre(), new Vector3(w, h, 1));
    public void CopyToBounds(out Bounds b) => b = ToBounds();
}
