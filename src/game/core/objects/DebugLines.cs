/*
 * Draws shapes as line renderers in the scene. The public methods reduce a shape to points, the
 * curved ones through `Arc` or `Along`, and `DrawPath` makes a new object for each path and
 * schedules its destruction. No line is kept or reused, so a shape that should stay in view has to
 * be drawn again each frame; only `DrawDebugLine` lets the caller choose a longer life.
 */
using static Brinefang.Util;

namespace Brinefang;

/// <summary>Lines that show for one frame, or for some seconds, for tuning cameras and colliders. White unless a colour is given.</summary>
public static class DebugLines
{
    const float LineWidth = 0.04f;

    public static void DrawDebugLine(Vector3 s, Vector3 e, Color? color = null, float seconds = 0) => DrawPath(color, [s, e], seconds);

    public static void DrawDebugPoint(Vector3 p, Color? color = null, float r = 0.5f)
    {
        DrawPath(color, [p - Vector3.UnitX * r, p + Vector3.UnitX * r]);
        DrawPath(color, [p - Vector3.UnitY * r, p + Vector3.UnitY * r]);
    }

    public static void DrawDebugCircle(Vector3 p, float r, Color? color = null, int divisions = 32) =>
        DrawDebugEllipse(p, r, r, color, divisions);

    public static void DrawDebugEllipse(Vector3 p, float rx, float ry, Color? color = null, int divisions = 32) =>
        DrawPath(color, Arc(p, rx, ry, 0, 360, divisions));

    public static void DrawDebugCapsule2D(Vector3 p0, Vector3 p1, float r, Color? color = null, int divisions = 32)
    {
        // The angle of the way from `p1` to `p0`. Each end gets the half circle that faces away
        // from the other: with `p0` to the right of `p1` the angle is 0, so `p0` gets -90 to 90
        // and `p1` gets 90 to 270.
        var away = ToAngleDegreesXY(p0 - p1);
        var around = Arc(p0, r, r, away - 90, away + 90, divisions / 2);
        var back = Arc(p1, r, r, away + 90, away + 270, divisions / 2);
        // The long sides come from joining the two arcs; repeating the first point draws the
        // second side and closes the outline.
        DrawPath(color, [.. around, .. back, around[0]]);
    }

    public static void DrawDebugCapsule2D(Transform transform, CapsuleCollider capsule, Color? color = null)
    {
        var (end, otherEnd) = CapsuleEnds(transform, capsule);
        DrawDebugCapsule2D(end, otherEnd, capsule.Radius, color);
    }

    public static void DrawDebugBounds2D(Bounds b, Color? color = null) =>
        DrawDebugBounds2D(b.Centre, b.Extents.X, b.Extents.Y, color);
    /// <summary>
    /// `w` and `h` are whole sizes, so they are halved here, while the extents above already reach
    /// from the middle.
    /// </summary>
    public static void DrawDebugBounds2D(FastBounds2D b, Color? color = null) =>
        DrawDebugBounds2D(b.GetCentre(), b.w / 2, b.h / 2, color);

    /// <summary>`x` and `y` reach from the middle to the edges.</summary>
    public static void DrawDebugBounds2D(Vector3 origin, float x, float y, Color? color = null)
    {
        Vector3 right = new(x, 0, 0), up = new(0, y, 0), corner = origin - right - up;
        DrawPath(color, [corner, origin + right - up, origin + right + up, origin - right + up, corner]);
    }

    public static void DrawDebugTransform(Transform t, float r)
    {
        DrawDebugLine(t.Position, t.Position + t.Right * r, new Color(1, 0, 0));
        DrawDebugLine(t.Position, t.Position + t.Up * r, new Color(0, 1, 0));
        DrawDebugLine(t.Position, t.Position + t.Forward * r, new Color(0, 0, 1));
    }

    public static void DrawDebug3PointSpline(Vector3 p0, Vector3 p1, Vector3 p2, Color? color = null, int divisions = 32) =>
        DrawPath(color, Along(divisions, t => GetSimpleSplinePoint(p0, p1, p2, t)));

    /// <summary>
    /// A radius or length of zero or less leaves that part out.
    /// </summary>
    public static void DrawDebugContactPoint(ContactPoint p, float pointRadius, float normalLength)
    {
        if (pointRadius > 0) DrawDebugPoint(p.Position, r: pointRadius);
        if (normalLength > 0) DrawDebugLine(p.Position, p.Position + p.Normal * normalLength, new Color(1, 1, 0));
    }

    public static void DrawDebugCollisionContacts(Contact coll, float pointRadius)
    {
        foreach (var point in coll.Points) DrawDebugContactPoint(point, pointRadius, 1);
    }

    /// <summary>
    /// The unit direction is multiplied by the radii axis by axis, so the angles belong to the
    /// circle before it is stretched: radii 2 and 1 at 45 degrees give about (1.41, 0.71). Z stays
    /// that of the centre.
    /// </summary>
    static Vector3[] Arc(Vector3 centre, float rx, float ry, float from, float to, int divisions) =>
        Along(divisions, t => centre + new Vector3(rx, ry, 0) * RotateXYDegrees(Vector3.UnitX, from + (to - from) * t));

    /// <summary>
    /// Both ends are included, so 32 divisions give 33 points and a full circle closes on itself.
    /// `divisions` must be positive, as the share for 0 would be 0/0.
    /// </summary>
    static Vector3[] Along(int divisions, Func<float, Vector3> pointAt) =>
        [.. Enumerable.Range(0, divisions + 1).Select(i => pointAt((float)i / divisions))];

    static void DrawPath(Color? color, Vector3[] points, float seconds = 0)
    {
        var line = new SceneObject("Debug line").Add<LineRenderer>();
        line.Points.AddRange(points);
        line.StartWidth = line.EndWidth = LineWidth;
        line.Colors = [color ?? Color.White];
        line.Delay(seconds, () => EngineObject.Destroy(line.Object), realTime: true);
    }
}
