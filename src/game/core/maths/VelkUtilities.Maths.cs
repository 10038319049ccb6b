namespace Brinefang;

/// <summary>More shared helpers: remainders, facing, random elements, and the corners of flat boxes.</summary>
public static partial class VelkUtilities
{
    /// <summary>The remainder that is never negative, for a positive `mod`.</summary>
    public static float Mod(float val, float mod)
    {
        var rest = val % mod;
        return rest < 0 ? rest + mod : rest;
    }

    /// <summary>A `mod` of 0 leaves the value as it is.</summary>
    public static int Mod(int val, int mod)
    {
        var rest = mod == 0 ? val : val % mod;
        return rest < 0 ? rest + mod : rest;
    }

    /// <summary>Whether `from` looks at `to`; `angle` is a cosine: 0 is the half-plane ahead, 0.7 about 45 degrees.</summary>
    public static bool isFacing(Transform from, Transform to, float angle) =>
        isFacing(from.Position, to.Position, from.Right, angle);

    public static bool isFacing(Vector3 from, Vector3 to, Vector3 direction, float angle) =>
        Vector3.Dot(Maths.Normalized(to - from), direction) >= angle;

    public static T Rand<T>(T[] arr) => arr[Rng.Range(0, arr.Length)];

    public static Vector2 BottomLeft(this FastBounds2D b) => new(b.x0, b.y0);
    public static Vector2 BottomRight(this FastBounds2D b) => new(b.x1, b.y0);
    public static Vector2 TopLeft(this FastBounds2D b) => new(b.x0, b.y1);
    public static Vector2 TopRight(this FastBounds2D b) => new(b.x1, b.y1);

    /// <summary>Takes the rectangle's x and y for its centre.</summary>
    public static FastBounds2D ToFastBounds2D(this System.Drawing.RectangleF rect) =>
        new(rect.X, rect.Y, rect.Width, rect.Height);
    public static void DrawGizmoBox(FastBounds2D bounds) => DebugLines.DrawDebugBounds2D(bounds);
}
