namespace Brinefang;

/// <summary>Shapes the progress of tweens. The factory knows it by the name of its object.</summary>
public abstract class TweenEaser : Component
{
    public abstract float Ease(float normalizedTime);
}

public class LinearTweenEaser : TweenEaser
{
    public override float Ease(float normalizedTime) => normalizedTime;
}

/// <summary>May leave 0 to 1, which makes the tween overshoot.</summary>
public class AnimationCurveTweenEaser : TweenEaser
{
    [Authored] public Curve AnimationCurve { get; set; } = 0;

    public override float Ease(float normalizedTime) => AnimationCurve.At(normalizedTime);
}
