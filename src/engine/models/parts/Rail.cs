using System.Numerics;

namespace Keel;

/// <summary>A railing or fence along a line of points: posts that stand on it, and bars between them.</summary>
public sealed class Rail : CoatedPart
{
    public Vector3[] path = [default, Vector3.UnitX];
    public float height = 0.4f, radius = 0.02f;

    /// <summary>Posts stand about so far apart.</summary>
    public float spacing = 0.5f;

    /// <summary>Bars at even heights; the highest one joins the posts' heads.</summary>
    public int bars = 2;
    public int sides = 4;

    protected override void Shape(MeshMaker make)
    {
        for (var i = 1; i < path.Length; i++)
        {
            Vector3 from = path[i - 1], to = path[i], up = Vector3.UnitY * height;
            var gaps = Math.Max(1, (int)MathF.Round(Vector3.Distance(from, to) / spacing * MathF.Min(1, 2 * make.Detail)));
            for (var post = i == 1 ? 0 : 1; post <= gaps; post++)
            {
                var foot = Vector3.Lerp(from, to, post / (float)gaps);
                Rod(make, foot, foot + up, radius, radius, sides);
            }
            for (var bar = 1; bar <= bars; bar++) Rod(make, from + up * bar / bars, to + up * bar / bars, radius, radius, sides);
        }
    }
}
