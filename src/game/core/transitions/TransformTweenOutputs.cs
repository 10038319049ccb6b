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

public class PositionTweenOutput : TransformTweenOutput
{
    [NotAuthored] public Vector3 FinalPosition;
    Vector3 m_initialPosition;

    public override void Init(Transition transition)
    {
        base.Init(transition);
        m_initialPosition = Position;
    }

    public override void Output(float normalizedTime) =>
        Position = MathS.Vector3LerpUnclamped(m_initialPosition, FinalPosition, normalizedTime);
}

/// <summary>The shorter way round.</summary>
public class RotationTweenOutput : TransformTweenOutput
{
    [NotAuthored] public Quaternion FinalRotation;
    Quaternion m_initialRotation;

    public override void Init(Transition transition)
    {
        base.Init(transition);
        m_initialRotation = Rotation;
    }

    public override void Output(float normalizedTime) =>
        Rotation = Quaternion.Slerp(m_initialRotation, FinalRotation, Math.Clamp(normalizedTime, 0, 1));
}

/// <summary>Angle by angle, so that 360 degrees are a whole turn.</summary>
public class EulerAnglesTweenOutput : TransformTweenOutput
{
    [NotAuthored] public Vector3 FinalEulerAngles;
    Vector3 m_initialEulerAngles;

    public override void Init(Transition transition)
    {
        base.Init(transition);
        m_initialEulerAngles = EulerAngles;
    }

    public override void Output(float normalizedTime) =>
        EulerAngles = Vector3.Lerp(m_initialEulerAngles, FinalEulerAngles, Math.Clamp(normalizedTime, 0, 1));
}

public class ScaleTweenOutput : TransformTweenOutput
{
    [NotAuthored] public Vector3 FinalScale;
    Vector3 m_initialScale;
    Vector3 m_initialParentsScale = Vector3.One;

    public override void Init(Transition transition)
    {
        base.Init(transition);
        m_initialScale = Transform.LocalScale;
        if (!IsLocal) m_initialParentsScale = Transform.Scale / Transform.LocalScale;
    }

    public override void Output(float normalizedTime) =>
        Transform.LocalScale = MathS.Vector3LerpUnclamped(m_initialScale, FinalScale, normalizedTime) * m_initialParentsScale;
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

    /// <summary>Given as a path of two points or more, kept with one more point before and behind it. Equal ends close it.</summary>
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

    /// <summary>Uniform Catmull-Rom.</summary>
    Vector3 PointAt(float t)
    {
        var sections = controls.Length - 3;
        var section = Math.Clamp((int)MathF.Floor(t * sections), 0, sections - 1);
        var u = t * sections - section;
        var (a, b, c, d) = (controls[section], controls[section + 1], controls[section + 2], controls[section + 3]);
        return 0.5f * ((-a + 3 * b - 3 * c + d) * (u * u * u) + (2 * a - 5 * b + 4 * c - d) * (u * u) + (c - a) * u + 2 * b);
    }
}
