namespace Brinefang;

/// <summary>Scales, floors and ceilings, random draws, curves and aiming.</summary>
public static partial class Util
{
    /// <summary>From one range to another, never beyond its ends. Ranges may run backwards.</summary>
    public static float Remap(float value, float in0, float in1, float out0, float out1) =>
        out0 + (out1 - out0) * Share(value, in0, in1);

    public static Vector3 RemapToVector3(float value, float in0, float in1, Vector3 out0, Vector3 out1) =>
        out0 + (out1 - out0) * Share(value, in0, in1);

    /// <summary>Keeps the z of `out0`.</summary>
    public static Vector3 RemapToVector3XY(float value, float in0, float in1, Vector3 out0, Vector3 out1) =>
        RemapToVector3(value, in0, in1, out0, out1 with { Z = out0.Z });

    static float Share(float value, float in0, float in1)
    {
        if (in0 == in1) return value > in0 ? 1 : 0;
        return Math.Clamp((value - in0) / (in1 - in0), 0, 1);
    }

    /// <summary>A bonus in percent as a factor: 25 gives 1.25.</summary>
    public static float ScaleFromPerc(float f) => 1 + f * 0.01f;

    /// <summary>The same from 0 to 2.</summary>
    public static float ScaleFromPercClamped(float f) => 1 + Math.Clamp(f * 0.01f, -1, 1);

    /// <summary>True when the floor was reached.</summary>
    public static bool SubClamp(ref float f, float subVal, float clampVal)
    {
        f -= subVal;
        if (f > clampVal) return false;
        f = clampVal;
        return true;
    }

    /// <summary>True when the ceiling was reached.</summary>
    public static bool AddClamp(ref float f, float addVal, float clampVal)
    {
        f += addVal;
        if (f < clampVal) return false;
        f = clampVal;
        return true;
    }

    /// <summary>Both ends included.</summary>
    public static int RandRange(int rmin, int rmax) => rmin == rmax ? rmin : Rng.Range(rmin, rmax + 1);
    public static float RandRange(float rmin, float rmax) => rmin == rmax ? rmin : Rng.Range(rmin, rmax);
    public static float Rand01() => Rng.Value;
    public static float RandMinus1To1() => Rng.Range(-1f, 1f);
    public static float RandAngleDegrees() => Rng.Range(0f, 360f) % 360;
    public static float RandAngleRadians() => Rng.Range(0f, TurnRadians) % TurnRadians;
    public static bool RandBool() => Rng.Chance(0.5f);
    public static Vector3 RandInsideUnitCircle() => new(Rng.InsideUnitCircle, 0);
    public static Vector3 RandOnUnitCircle() => new(Rng.OnUnitCircle, 0);

    /// <summary>A point of the curve through `p0` at 0, `p1` at 0.5 and `p2` at 1.</summary>
    public static Vector3 GetSimpleSplinePoint(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var control = 2 * p1 - (p0 + p2) / 2;
        return Vector3.Lerp(Vector3.Lerp(p0, control, t), Vector3.Lerp(control, p2, t), t);
    }

    /// <summary>Where to aim a shot of this speed so that it meets a moving target.</summary>
    public static Vector3 GetInterceptPositionXY(Vector3 from, float speed, Vector3 destPos, Vector3 destVel) =>
        (destPos + destVel * SecondsToMeet((destPos - from) with { Z = 0 }, destVel with { Z = 0 }, speed)) with { Z = 0 };

    /// <summary>The unit direction of that shot.</summary>
    public static Vector3 GetInterceptDirectionXY(Vector3 from, float speed, Vector3 destPos, Vector3 destVel) =>
        NormalizedXY(GetInterceptPositionXY(from, speed, destPos, destVel) - from);

    /// <summary>
    /// Solves |way + velocity × t| = speed × t; a target that is too fast gets the lead of a resting one's flight time.
    /// </summary>
    static float SecondsToMeet(Vector3 way, Vector3 velocity, float speed)
    {
        if (speed <= 0) return 0;
        float a = velocity.LengthSquared() - speed * speed, b = 2 * Vector3.Dot(way, velocity), c = way.LengthSquared();
        var under = b * b - 4 * a * c;
        var bottom = under < 0 ? 0 : MathF.Sqrt(under) - b;
        return bottom > 0 ? 2 * c / bottom : MathF.Sqrt(c) / speed;
    }
}
