namespace Brinefang;

/// <summary>Interpolation that may leave its ends.</summary>
public static class MathS
{
    public static float LerpUnclamped(float from, float to, float value) => (1 - value) * from + value * to;
    public static Vector3 Vector3LerpUnclamped(Vector3 v1, Vector3 v2, float value) => v1 + (v2 - v1) * value;

    /// <summary>The direction (zero for zero) and the length in one go.</summary>
    public static Vector3 GetMagnitudeAndNormalize(Vector3 v1, out float magnitude)
    {
        magnitude = v1.Length();
        return magnitude > 0 ? v1 / magnitude : Vector3.Zero;
    }
}

/// <summary>Where colliders touch, in the play plane.</summary>
public static class MathUtils
{
    public static Vector2 GetClosestPointOnLineSegment(Vector2 a, Vector2 b, Vector2 point)
    {
        var way = b - a;
        if (way == Vector2.Zero) return a;
        return a + way * Math.Clamp(Vector2.Dot(point - a, way) / way.LengthSquared(), 0, 1);
    }

    /// <summary>
    /// The radius and the two centres of the round ends of a capsule. Its own centre is added unturned and unscaled.
    /// </summary>
    public static float GetCapsuleColliderInfo2D(CapsuleCollider collider, out Transform colliderT,
        out Vector2 pointA2D, out Vector2 pointB2D)
    {
        colliderT = collider.Transform;
        var (axis, scale) = collider.Axis switch
        {
            0 => (colliderT.Right, colliderT.LocalScale.X),
            1 => (colliderT.Up, colliderT.LocalScale.Y),
            _ => (colliderT.Forward, colliderT.LocalScale.Z),
        };
        var radius = scale * collider.Radius;
        var half = axis * (scale * collider.Height / 2 - radius);
        var centre = colliderT.Position + collider.Centre;
        pointA2D = Flat(centre + half);
        pointB2D = Flat(centre - half);
        return radius;

        static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
    }

    public static Vector3 GetMeanContactPoint(Contact collision)
    {
        var sum = Vector3.Zero;
        foreach (var point in collision.Points) sum += point.Position;
        return sum / collision.Points.Count;
    }
}
