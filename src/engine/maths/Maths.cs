using System.Numerics;

namespace Keel;

/// <summary>Formulas that `System.Numerics` lacks. Angles in degrees unless a name says otherwise.</summary>
public static class Maths
{
    public const float Radians = MathF.PI / 180f;
    public const float Degrees = 180f / MathF.PI;

    /// <summary>Roll (z) first, then pitch (x), then yaw (y).</summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Radians, degrees.X * Radians, degrees.Z * Radians);

    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new Vector3(x, y, z));

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1f, 1f);
        float pitch, yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)   // straight up or down: only the sum of yaw and roll is known
        {
            pitch = MathF.CopySign(MathF.PI / 2, sinPitch);
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            pitch = MathF.Asin(sinPitch);
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Wrap(pitch * Degrees), Wrap(yaw * Degrees), Wrap(roll * Degrees));

        static float Wrap(float angle) => angle < -0.0001f ? angle + 360 : MathF.Abs(angle) < 0.0001f ? 0 : angle;
    }

    /// <summary>Takes away what rounding has added over many turns; nothing at all becomes no turn.</summary>
    public static Quaternion Unit(Quaternion q)
    {
        var length = q.LengthSquared();
        if (MathF.Abs(length - 1) < 1e-5f) return q;
        return length > 0 ? Quaternion.Normalize(q) : Quaternion.Identity;
    }

    public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Radians);

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Normalized(from);
        to = Normalized(to);
        var dot = Vector3.Dot(from, to);
        if (dot < -0.99999f)
        {
            var axis = Vector3.Cross(Vector3.UnitX, from);
            if (axis.LengthSquared() < 0.0001f) axis = Vector3.Cross(Vector3.UnitY, from);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.PI);
        }
        var cross = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(cross, 1 + dot));
    }

    /// <summary>The turn that points +z along `forward` with +y as near to `up` as can be.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = Normalized(forward);
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-8f) return FromTo(Vector3.UnitZ, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(Matrix4x4.Identity with { X = x.AsVector4(), Y = y.AsVector4(), Z = z.AsVector4() });
    }

    /// <summary>Zero stays zero.</summary>
    public static Vector3 Normalized(Vector3 v)
    {
        var length = v.Length();
        return length > 1e-6f ? v / length : Vector3.Zero;
    }

    public static Vector2 Normalized(Vector2 v)
    {
        var length = v.Length();
        return length > 1e-6f ? v / length : Vector2.Zero;
    }

    public static float Lerp(float from, float to, float t) => from + (to - from) * Math.Clamp(t, 0, 1);
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);

    /// <summary>From 0 to 1 as `t` does, but slow at both ends.</summary>
    public static float Eased(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>A place on the smooth line through four points, between the two in the middle (Catmull and Rom).</summary>
    public static Vector3 Spline(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) => 0.5f * (2 * from + (to - before) * t
        + (2 * before - 5 * from + 4 * to - after) * (t * t) + (3 * from - before - 3 * to + after) * (t * t * t));

    /// <summary>The angle between two turns.</summary>
    public static float Angle(Quaternion a, Quaternion b) =>
        MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(a, b)), 1f)) * 2 * Degrees;

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegrees)
    {
        var angle = Angle(from, to);
        return angle <= maxDegrees || angle < 0.0001f ? to : Quaternion.Slerp(from, to, maxDegrees / angle);
    }

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float maxDistance)
    {
        var way = to - from;
        var length = way.Length();
        return length <= maxDistance || length == 0 ? to : from + way / length * maxDistance;
    }

    public static float MoveTowards(float from, float to, float maxStep) =>
        MathF.Abs(to - from) <= maxStep ? to : from + MathF.Sign(to - from) * maxStep;
}
