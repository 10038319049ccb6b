/*
 * Components that follow a `Subject`, and a loader for views. Setting `Model` subscribes the
 * handler, which the subject calls at once with `Initialising` set, so the present value shows
 * without a change. Later, `ActivateBoolObserver` switches its object directly, whereas
 * `FloatView` only contributes a transition that the caller of `SetValue` has to begin.
 */
namespace Brinefang;

/// <summary>Shows its object while a value is true.</summary>
public class ActivateBoolObserver : MonoObserver<Subject<bool>>
{
    /// <summary>
    /// Enabling the object from elsewhere doesn't last while the value is false or there is no
    /// model.
    /// </summary>
    protected override void OnEnable() => Object.SetActive(Model is not null && Model);

    protected override void StartObserving(Subject<bool> subject) => subject.Changed += HandleChanged;
    protected override void StopObserving(Subject<bool> subject) => subject.Changed -= HandleChanged;

    void HandleChanged(object? sender, Subject<bool>.SubjectChangedEventArgs args)
    {
        if (this) Object.SetActive(args.NewValue);
    }
}

/// <summary>Shows a number that runs to its new value.</summary>
public class FloatView : MonoView<Subject<float>>, FloatTweenOutput.IFloatTweenOutputHelper
{
    public bool instantWhenDecreasing;

    /// <summary>Seconds.</summary>
    public float tweenDuration;
    public string easeType = "Linear";

    /// <summary>What is shown now.</summary>
    protected float m_currentValue;

    protected override void StartObserving(Subject<float> subject) => subject.Changed += HandleChanged;
    protected override void StopObserving(Subject<float> subject) => subject.Changed -= HandleChanged;

    void HandleChanged(object? sender, Subject<float>.SubjectChangedEventArgs args)
    {
        // A subject also notifies when its value stays the same; that adds no transition.
        if (args.Initialising) HandleFloatUpdate(args.NewValue);
        else if (args.NewValue != args.OldValue) args.Transitions.Add(CreateUpdateTransition(m_currentValue, args.NewValue));
    }

    /// <summary>
    /// `oldValue` is the number shown, not the subject's former one, and only decides the duration.
    /// If 4 is shown on the way to 10 and 6 is set, that counts as an increase and takes the full
    /// `tweenDuration`.
    /// </summary>
    protected virtual Transition CreateUpdateTransition(float oldValue, float newValue) =>
        TweenFactory.ValueTo(Object, newValue, this,
        duration: instantWhenDecreasing && oldValue > newValue ? 0 : tweenDuration, easer: TweenFactory.GetEaserByName(easeType));

    public virtual float GetStartValue() => m_currentValue;
    public virtual void Output(float value) => HandleFloatUpdate(value);

    /// <summary>Views that show the value call this base, too.</summary>
    protected virtual void HandleFloatUpdate(float x) => m_currentValue = x;
}

public static class MonoMVC
{
    /// <summary>Loads the view that a model names, and puts it below the model.</summary>
    public static V InstantiateView<V, T>(T model) where V : MonoView<T> where T : MonoModel<T>
    {
        var template = Content.Load<SceneObject>(model.ViewResourcePath);
        if (!template || template.Get<V>() is not { } wanted)
            throw new ArgumentException($"The provided path does not reference correct Observer type: {model.ViewResourcePath}");
        var view = wanted.Instantiate(model.Object);
        // Set on the copy, not the template: this records the view in the model and starts
        // observing.
        view.Model = model;
        return view;
    }
}
