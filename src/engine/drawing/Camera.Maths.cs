using System.Numerics;
using System.Runtime.Intrinsics;

namespace Keel;

public sealed partial class Camera
{
    /// <summary>Pixels of the window or of the target.</summary>
    public Vector2 PixelSize => target is { } picture ? new Vector2(picture.Width, picture.Height) : Device.ScreenSize;

    /// <summary>Width by height.</summary>
    public float Aspect => PixelSize.X / PixelSize.Y;

    /// <summary>From the world to the camera's space: x right, y up, z the distance ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            var back = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));
            return Matrix4x4.CreateTranslation(-Transform.Position) * back;
        }
    }

    /// <summary>From the camera's space to a cube from -1 to 1 on every axis, for row vectors.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var slope = Slope;
            var depth = Far - Near;
            return Orthographic
                ? new Matrix4x4(1 / slope.X, 0, 0, 0, 0, 1 / slope.Y, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(Far + Near) / depth, 1)
                : new Matrix4x4(1 / slope.X, 0, 0, 0, 0, 1 / slope.Y, 0, 0, 0, 0, (Far + Near) / depth, 1, 0, 0, -2 * Far * Near / depth, 0);
        }
    }

    /// <summary>Half of what it sees across and up: at distance 1, or at any distance when orthographic.</summary>
    public Vector2 Slope
    {
        get
        {
            var up = Orthographic ? HalfHeight : MathF.Tan(FieldOfView / 2 * Maths.Radians);
            return new Vector2(up * Aspect, up);
        }
    }

    public Vector3 WorldToViewport(Vector3 point)
    {
        var near = Vector3.Transform(point, View);
        var half = Slope * (Orthographic ? 1 : near.Z);
        return half.X == 0 ? new Vector3(0.5f, 0.5f, near.Z) : new Vector3(near.X / half.X / 2 + 0.5f, near.Y / half.Y / 2 + 0.5f, near.Z);
    }

    /// <summary>The z of the viewport point says how far ahead.</summary>
    public Vector3 ViewportToWorld(Vector3 point)
    {
        var half = Slope * (Orthographic ? 1 : point.Z);
        var ahead = new Vector3((point.X * 2 - 1) * half.X, (point.Y * 2 - 1) * half.Y, point.Z);
        return Transform.Position + Vector3.Transform(ahead, Transform.Rotation);
    }

    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(PixelSize, 1);
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(point / new Vector3(PixelSize, 1));

    /// <summary>Where the line of sight through a screen point meets the plane of this z. For cameras that don't look along it.</summary>
    public Vector3 ScreenToPlane(Vector2 point, float z = 0)
    {
        var near = ScreenToWorld(new Vector3(point, 1));
        var far = ScreenToWorld(new Vector3(point, 2));
        return near + (far - near) * ((z - near.Z) / (far.Z - near.Z));
    }

    /// <summary>The upright rectangle that it sees of the plane of this z; as thin as the plane.</summary>
    public Bounds VisibleAt(float z = 0)
    {
        var size = PixelSize;
        var bounds = new Bounds(ScreenToPlane(Vector2.Zero, z), ScreenToPlane(Vector2.Zero, z));
        return bounds.With(ScreenToPlane(size, z)).With(ScreenToPlane(size with { X = 0 }, z)).With(ScreenToPlane(size with { Y = 0 }, z));
    }

    /// <summary>The point is ahead and inside the picture.</summary>
    public bool Sees(Vector3 point)
    {
        var at = WorldToViewport(point);
        return at is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } && at.Z >= Near && at.Z <= Far;
    }

    /// <summary>Some of the box may be in the picture.</summary>
    public bool Sees(Bounds box) => new ViewVolume(View * Projection).Touches(box);
}

/// <summary>The six sides of what a camera sees, pointing inwards: each vector holds one number of all of them.</summary>
readonly struct ViewVolume
{
    readonly Vector256<float> x, y, z, w;

    public ViewVolume(in Matrix4x4 m)
    {
        x = Sides(m.M11, m.M12, m.M13, m.M14);
        y = Sides(m.M21, m.M22, m.M23, m.M24);
        z = Sides(m.M31, m.M32, m.M33, m.M34);
        w = Sides(m.M41, m.M42, m.M43, m.M44);

        // The first two stand in for the last two
        static Vector256<float> Sides(float x, float y, float z, float w) => Vector256.Create(w + x, w - x, w + y, w - y, w + z, w - z, w + x, w - x);
    }

    public bool Touches(in Bounds box)
    {
        // Twice the distance of the centre, and twice how far the box reaches inwards
        var inside = x * (box.Min.X + box.Max.X) + y * (box.Min.Y + box.Max.Y) + (z * (box.Min.Z + box.Max.Z) + w * 2);
        var reach = Vector256.Abs(x) * (box.Max.X - box.Min.X) + Vector256.Abs(y) * (box.Max.Y - box.Min.Y) + Vector256.Abs(z) * (box.Max.Z - box.Min.Z);
        return Vector256.GreaterThanOrEqualAll(inside + reach, Vector256<float>.Zero);
    }
}
