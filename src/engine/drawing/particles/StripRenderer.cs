using System.Numerics;

namespace Keel;

/// <summary>One corner of a strip; corners come in pairs, one on each side of the line.</summary>
public readonly record struct StripCorner(Vector3 Position, Vector2 Uv, Color Color);

/// <summary>A line with a width that always shows its flat side to the camera.</summary>
public abstract class StripRenderer : Renderer
{
    StripCorner[] corners = [];

    /// <summary>Widths at its start and its end.</summary>
    [Authored] public float StartWidth { get; set; } = 1;
    [Authored] public float EndWidth { get; set; } = 1;

    /// <summary>Colours from start to end, at even distances.</summary>
    [Authored] public Color[] Colors { get; set; } = [Color.White];

    /// <summary>0 covers what is behind, 1 only adds light.</summary>
    [Authored] public float Glow { get; set; }

    /// <summary>Laid along the whole line, u from start to end. None: a soft edge on both sides.</summary>
    [Authored] public Texture? Texture { get; set; }

    /// <summary>The number of points that the line has now; it is drawn from 2 on.</summary>
    public abstract int PointCount { get; }

    /// <summary>In the world, counted from its start.</summary>
    public abstract Vector3 PointAt(int index);

    /// <summary>Corners of a triangle strip for a camera that stands at `eye`. Holds until the next call.</summary>
    public ReadOnlySpan<StripCorner> Strip(Vector3 eye)
    {
        var points = PointCount;
        if (points < 2) return [];
        if (corners.Length < points * 2) corners = new StripCorner[Math.Max(points * 2, corners.Length * 2)];

        var side = Vector3.Zero;
        for (var i = 0; side == Vector3.Zero && i < points; i++) side = SideAt(i, eye);
        for (var i = 0; i < points; i++)
        {
            var at = PointAt(i);
            if (SideAt(i, eye) is var turned && turned != Vector3.Zero) side = turned;   // else as before
            var part = PartAt(i);
            var half = side * (float.Lerp(StartWidth, EndWidth, part) * StraightnessAt(i) / 2);
            var color = Color.Along(Colors, part);
            corners[2 * i] = new StripCorner(at + half, new Vector2(part, 0), color);
            corners[2 * i + 1] = new StripCorner(at - half, new Vector2(part, 1), color);
        }
        return corners.AsSpan(0, points * 2);
    }

    /// <summary>So many points to each side tell which way the line goes.</summary>
    private protected virtual int Reach => 1;

    /// <summary>1 where the line may have its full width.</summary>
    private protected virtual float StraightnessAt(int index) => 1;

    /// <summary>Across both the line and the view; zero where neighbours stand in one place.</summary>
    Vector3 SideAt(int index, Vector3 eye)
    {
        var along = PointAt(Math.Min(index + Reach, PointCount - 1)) - PointAt(Math.Max(index - Reach, 0));
        return Maths.Normalized(Vector3.Cross(along, PointAt(index) - eye));
    }

    public override Bounds Bounds
    {
        get
        {
            var points = PointCount;
            var low = points > 0 ? PointAt(0) : Transform.Position;
            var high = low;
            for (var i = 1; i < points; i++)
            {
                var at = PointAt(i);
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
            return new Bounds(low, high).Grown(MathF.Max(StartWidth, EndWidth) / 2);
        }
    }

    internal override void Draw(Picture picture, Camera camera) => EffectQuads.Draw(this, picture, camera);

    /// <summary>How far along the line a point is, from 0 to 1.</summary>
    private protected virtual float PartAt(int index) => index / (PointCount - 1f);
}
