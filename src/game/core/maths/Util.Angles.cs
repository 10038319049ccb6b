namespace Brinefang;

/// <summary>Small helpers that every moving thing shares. Angles are in degrees unless a name says Radians.</summary>
public static partial class Util
{
    public const float TurnRadians = 6.2831855f;

    /// <summary>From 0 up to 360.</summary>
    public static float FixAngleDegrees(float ang) => FixAngle(ang, 360);

    /// <summary>From 0 up to a full turn.</summary>
    public static float FixAngleRadians(float ang) => FixAngle(ang, TurnRadians);

    /// <summary>From -180 up to 180.</summary>
    public static float FixAnglePlusMinusDegrees(float ang) => FixAnglePlusMinus(ang, 360);

    /// <summary>From minus half a turn up to half a turn.</summary>
    public static float FixAnglePlusMinusRadians(float ang) => FixAnglePlusMinus(ang, TurnRadians);

    static float FixAngle(float ang, float turn)
    {
        var wrapped = VelkUtilities.Mod(ang, turn);
        return wrapped < turn ? wrapped : 0;   // a tiny negative angle rounds up to the whole turn
    }

    static float FixAnglePlusMinus(float ang, float turn)
    {
        ang %= turn;
        if (ang >= turn / 2) return ang - turn;
        return ang < -turn / 2 ? ang + turn : ang;
    }

    /// <summary>From above -180 to 180, counter-clockwise from the x axis.</summary>
    public static float ToAngleDegrees(Vector2 v) => ToAngleRadians(v) * Maths.Degrees;
    public static float ToAngleDegreesXY(Vector3 v) => ToAngleRadiansXY(v) * Maths.Degrees;
    public static float ToAngleRadians(Vector2 v) => MathF.Atan2(v.Y, v.X);
    public static float ToAngleRadiansXY(Vector3 v) => MathF.Atan2(v.Y, v.X);

    /// <summary>Turns counter-clockwise.</summary>
    public static Vector2 RotateRadians(Vector2 v, float ang)
    {
        var (sin, cos) = MathF.SinCos(ang);
        return new Vector2(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    public static Vector2 RotateDegrees(Vector2 v, float ang) => RotateRadians(v, ang * Maths.Radians);

    /// <summary>Turns x and y counter-clockwise; the result lies in the play plane.</summary>
    public static Vector3 RotateXYRadians(Vector3 v, float ang) => new(RotateRadians(new Vector2(v.X, v.Y), ang), 0);
    public static Vector3 RotateXYDegrees(Vector3 v, float ang) => RotateXYRadians(v, ang * Maths.Radians);

    /// <summary>Unit length in the play plane; zero stays zero.</summary>
    public static Vector3 NormalizedXY(Vector3 v) => Maths.Normalized(v with { Z = 0 });

    /// <summary>1 when something at `objectPos` heads straight for the target, -1 when straight away from it.</summary>
    public static float DotFacingPoint(Vector3 objectPos, Vector3 objectVel, Vector3 targetPos) =>
        Vector3.Dot(Maths.Normalized(targetPos - objectPos), Maths.Normalized(objectVel));

    /// <summary>
    /// The angular velocity (axis times radians per second) that turns `from` towards `to`; within `dampingRange` degrees
    /// of the end it gets slower in proportion.
    /// </summary>
    public static Vector3 GetAngularVelocityForRotationBlend(Quaternion from, Quaternion to, float rotSpeed, float dampingRange)
    {
        var delta = to * Quaternion.Inverse(from);
        var axis = Maths.Normalized(new Vector3(delta.X, delta.Y, delta.Z));
        var angle = FixAnglePlusMinusDegrees(2 * MathF.Acos(Math.Clamp(delta.W, -1, 1)) * Maths.Degrees);
        if (angle == 0) return Vector3.Zero;

        if (dampingRange > 0 && MathF.Abs(angle) < dampingRange) rotSpeed *= MathF.Abs(angle) / dampingRange;
        return axis * (MathF.Sign(angle) * rotSpeed * Maths.Radians);
    }
}
