namespace Brinefang;

/// <summary>
/// What a tween writes, as a component of the object that it changes: one for each tween. Tweens of one kind on one object
/// find each other that way, and end with the object.
/// </summary>
public abstract class TweenOutput : Component
{
    public class DestroyedEventArgs : EventArgs;

    bool m_inited;

    public event EventHandler<DestroyedEventArgs>? Destroyed;

    /// <summary>The tween begins: takes the values to start from.</summary>
    public virtual void Init(Transition transition) => m_inited = true;

    /// <summary>Writes the values at an eased time, which may leave 0 to 1.</summary>
    public abstract void Output(float normalizedTime);

    /// <summary>Ends older running tweens of the same kind on this object; those that wait for their turn stay.</summary>
    public void DestroyConflictingTweenOutputs()
    {
        foreach (var other in Object.Components)
            if (other != this && other.GetType() == GetType() && ((TweenOutput)other).m_inited) Destroy(other);
    }

    protected override void OnDestroy() => Destroyed?.Invoke(this, new DestroyedEventArgs());
}

/// <summary>Changes a number of any component that offers one.</summary>
public class FloatTweenOutput : TweenOutput
{
    public interface IFloatTweenOutputHelper : IComponent
    {
        float GetStartValue();
        void Output(float value);
    }

    [NotAuthored] public float EndValue = 1;
    [NotAuthored] public IFloatTweenOutputHelper Helper = null!;
    float m_startValue;

    public override void Init(Transition transition)
    {
        base.Init(transition);
        m_startValue = Helper.GetStartValue();
    }

    public override void Output(float normalizedTime) => Helper.Output(m_startValue + (EndValue - m_startValue) * normalizedTime);
}

/// <summary>Leads a clip by hand: it shows the pose of the tween's time and doesn't run by itself.</summary>
public class AnimationTweenOutput : TweenOutput
{
    [NotAuthored] public Animation Animation = null!;
    [NotAuthored] public string AnimationStateName = "";

    public override void Init(Transition transition)
    {
        base.Init(transition);
        Animation.Play(AnimationStateName);
    }

    public override void Output(float normalizedTime)
    {
        if (Animation[AnimationStateName] is not { } state) return;
        state.NormalisedTime = normalizedTime;
        state.Enabled = true;
        Animation.Sample();
        state.Enabled = false;
    }
}
