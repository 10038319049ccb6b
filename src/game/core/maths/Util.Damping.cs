namespace Brinefang;

/// <summary>
/// Approaches that slow down near their target. None reads the frame time: callers scale `step` by it. Within
/// `dampingRange` of the target the step shrinks with the distance, down to the share `maxDampingScale` of itself.
/// </summary>
public static partial class Util
{
    public static float MoveTowardsWithDamping(float from, float to, float step, float dampingRange, float maxDampingScale)
    {
        var distance = MathF.Abs(to - from);
        if (distance < dampingRange) step *= MathF.Max(maxDampingScale, MathF.Min(distance / dampingRange, 1));
        if (to > from) return MathF.Min(from + step, to);
        return from > to ? MathF.Max(from - step, to) : from;
    }

    /// <summary>The shorter way round; the result is from 0 up to 360.</summary>
    public static float MoveTowardsAngleDegreesWithDamping(float from, float to, float step, float dampingRange,
        float maxDampingScale) =>
        FixAngleDegrees(from + MoveTowardsWithDamping(0, FixAnglePlusMinusDegrees(to - from), step, dampingRange,
            maxDampingScale));

    public static float MoveTowardsAngleRadiansWithDamping(float from, float to, float step, float dampingRange,
        float maxDampingScale) =>
        FixAngleRadians(from + MoveTowardsWithDamping(0, FixAnglePlusMinusRadians(to - from), step, dampingRange,
            maxDampingScale));

    /// <summary>Each component on its own.</summary>
    public static void MoveTowardsVector2WithDamping(ref Vector2 v, Vector2 target, float step, float dampingRange,
        float maxDampingScale)
    {
        v.X = MoveTowardsWithDamping(v.X, target.X, step, dampingRange, maxDampingScale);
        v.Y = MoveTowardsWithDamping(v.Y, target.Y, step, dampingRange, maxDampingScale);
    }

    public static void MoveTowardsVector3XYWithDamping(ref Vector3 v, Vector3 target, float step, float dampingRange,
        float maxDampingScale)
    {
        v.X = MoveTowardsWithDamping(v.X, target.X, step, dampingRange, maxDampingScale);
        v.Y = MoveTowardsWithDamping(v.Y, target.Y, step, dampingRange, maxDampingScale);
    }

    public static void MoveTowardsVector3WithDamping(ref Vector3 v, Vector3 target, float step, float dampingRange,
        float maxDampingScale)
    {
        MoveTowardsVector3XYWithDamping(ref v, target, step, dampingRange, maxDampingScale);
        v.Z = MoveTowardsWithDamping(v.Z, target.Z, step, dampingRange, maxDampingScale);
    }

    public static void MoveTowardsVector3XY(ref Vector3 v, Vector3 target, float step) =>
        MoveTowardsVector3(ref v, target with { Z = v.Z }, step);

    public static void MoveTowardsVector3(ref Vector3 v, Vector3 target, float step)
    {
        v.X = Maths.MoveTowards(v.X, target.X, step);
        v.Y = Maths.MoveTowards(v.Y, target.Y, step);
        v.Z = Maths.MoveTowards(v.Z, target.Z, step);
    }

    /// <summary>Mixes the new value into the old one; both become the result.</summary>
    public static void FilterValue(ref float value, ref float oldValue, float filter) =>
        value = oldValue = value * filter + oldValue * (1 - filter);

    public static void FilterVector3(ref Vector3 vec, ref Vector3 oldVec, float filter) =>
        vec = oldVec = vec * filter + oldVec * (1 - filter);

    /// <summary>Keeps the z of the new value.</summary>
    public static void FilterVector3XY(ref Vector3 vec, ref Vector3 oldVec, float filter) =>
        vec = oldVec = (vec * filter + oldVec * (1 - filter)) with { Z = vec.Z };
}
