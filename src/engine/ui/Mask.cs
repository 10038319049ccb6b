using System.Numerics;

namespace Keel;

/// <summary>Nothing below it is seen or clicked outside of its rectangle.</summary>
public sealed class Mask : UiPart
{
    /// <summary>How far from the edges things fade, across and up.</summary>
    [Authored] public Vector2 Softness { get; set { field = value; TellCanvas(); } }

    /// <summary>The next mask above, as the canvas found it.</summary>
    internal Mask? outer;

    internal UiClip Clip
    {
        get
        {
            var (size, corner) = (Rect.Size, Rect.Corner);
            Vector3 a = Transform.PointToWorld(new(corner, 0)), b = Transform.PointToWorld(new(corner + size, 0));
            var edges = new Vector4(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
            if (!outer) return new(edges, Softness);
            var around = outer.Clip;
            return new(new(Math.Max(edges.X, around.Edges.X), Math.Max(edges.Y, around.Edges.Y),
                Math.Min(edges.Z, around.Edges.Z), Math.Min(edges.W, around.Edges.W)), Vector2.Max(Softness, around.Softness));
        }
    }

    internal bool Shows(Vector3 point)
    {
        var edges = Clip.Edges;
        return point.X >= edges.X && point.Y >= edges.Y && point.X <= edges.Z && point.Y <= edges.W;
    }

    internal override void OnSwitched(bool on) => TellTree();
}
