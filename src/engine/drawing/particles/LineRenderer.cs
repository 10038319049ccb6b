using System.Numerics;

namespace Keel;

/// <summary>A line through given points: ropes, beams, outlines.</summary>
public sealed class LineRenderer : StripRenderer
{
    [Authored] public List<Vector3> Points { get; set; } = [];

    /// <summary>The points move and turn with the object.</summary>
    [Authored] public bool Local { get; set; }

    /// <summary>The last point is joined to the first one.</summary>
    [Authored] public bool Closed { get; set; }

    public override int PointCount => Closed && Points.Count > 2 ? Points.Count + 1 : Points.Count;

    public override Vector3 PointAt(int index)
    {
        var point = Points[index % Points.Count];
        return Local ? Transform.PointToWorld(point) : point;
    }

    /// <summary>Moves a point; the list grows to hold it.</summary>
    public void Set(int index, Vector3 point)
    {
        while (Points.Count <= index) Points.Add(point);
        Points[index] = point;
    }
}
