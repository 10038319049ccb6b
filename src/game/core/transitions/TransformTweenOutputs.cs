namespace Brinefang;

/// <summary>Moves its object, relative to the parent or in the world.</summary>
public abstract class TransformTweenOutput : TweenOutput
{
    [NotAuthored] public bool IsLocal;

    protected Vector3 Position
    {
        get => IsLocal ? Transform.LocalPosition : Transform.Position;
        set
        {
            if (IsLocal) Transform.LocalPosition = value;
            else Transform.Position = value;
        }
    }

    protected Quaternion Rotation
    {
        get => IsLocal ? Transform.LocalRotation : Transform.Rotation;
        set
        {
            if (IsLocal) Transform.LocalRotation = value;
            else Transform.Rotation = value;
        }
    }

    protected Vector3 EulerAngles
    {
        get => IsLocal ? Transform.LocalEuler : Transform.Euler;
        set => Rotation = Maths.FromEuler(value);
    }
}

/// <summary>Leads one value of the object from where it is at the start to a final one.</summary>
public abstract class ValueTweenOutput<T> : TransformTweenOutput
{
    [NotAuthored] public T FinalValue = default!;
    T m_initialValue = default!;

    protected abstract T Value { get; set; }
    protected abstract T Between(T from, T to, float time);

    public override void Init(Transition transition)
    {
        base.Init(transition);
        m_initialValue = Value;
    }

    public override void Output(float normalizedTime) => Value = Between(m_initialValue, FinalValue, normalizedTime);
}

public class PositionTweenOutput : ValueTweenOutput<Vector3>
{
    protected override Vector3 Value { get => Position; set => Position = value; }
    protected override Vector3 Between(Vector3 from, Vector3 to, float time) => MathS.Vector3LerpUnclamped(from, to, time);
}

/// <summary>The shorter way round.</summary>
public class RotationTweenOutput : ValueTweenOutput<Quaternion>
{
    protected override Quaternion Value { get => Rotation; set => Rotation = value; }
    protected override Quaternion Between(Quaternion from, Quaternion to, float time) =>
        Quaternion.Slerp(from, to, Math.Clamp(time, 0, 1));
}

/// <summary>Angle by angle, so that 360 degrees are a whole turn.</summary>
public class EulerAnglesTweenOutput : ValueTweenOutput<Vector3>
{
    protected override Vector3 Value { get => EulerAngles; set => EulerAngles = value; }
    protected override Vector3 Between(Vector3 from, Vector3 to, float time) => Vector3.Lerp(from, to, Math.Clamp(time, 0, 1));
}

public class ScaleTweenOutput : ValueTweenOutput<Vector3>
{
    Vector3 m_initialParentsScale = Vector3.One;

    protected override Vector3 Value { get => Transform.LocalScale; set => Transform.LocalScale = value * m_initialParentsScale; }
    protected override Vector3 Between(Vector3 from, Vector3 to, float time) => MathS.Vector3LerpUnclamped(from, to, time);

    public override void Init(Transition transition)
    {
        base.Init(transition);
        if (!IsLocal && Transform.Parent is { } parent) m_initialParentsScale = parent.Scale;
    }
}

/// <summary>Closes in on something that may move itself, and is there at the end.</summary>
public class FollowTransformTweenOutput : TransformTweenOutput
{
    [NotAuthored] public Transform FollowTransform = null!;
    [NotAuthored] public Vector3 Offset;

    public override void Output(float normalizedTime) =>
        Position = Vector3.Lerp(Transform.Position, FollowTransform.Position + Offset, Math.Clamp(normalizedTime, 0, 1));
}

/// <summary>Along a smooth line through all points of a path.</summary>
public class SplineTweenOutput : TransformTweenOutput
{
    Vector3[] controls = [];

    /// <summary>
    /// Given as a path of two points or more, kept with one more point before and behind it. Equal ends close it.
    /// </summary>
    public Vector3[] Points
    {
        get => controls;
        set
        {
            var closed = value[0] == value[^1];
            var before = closed ? value[^2] : 2 * value[0] - value[1];
            var behind = closed ? value[1] : 2 * value[^1] - value[^2];
            controls = [before, .. value, behind];
        }
    }

    public override void Output(float normalizedTime) => Position = PointAt(normalizedTime);

    Vector3 PointAt(float t)
    {
        var sections = controls.Length - 3;
        var section = Math.Clamp((int)MathF.Floor(t * sections), 0, sections - 1);
        return Maths.Spline(controls[section], controls[section + 1], controls[section + 2], controls[section + 3], t * sections - section);
    }
}
