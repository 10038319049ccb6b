namespace Brinefang;

/// <summary>
/// Something that takes time and tells others when it starts and ends: a tween, a wait, a screen that opens. It is used
/// once: whoever gets it begins it, or hands it to a composite that does.
/// </summary>
public abstract class Transition
{
    public class TransitionEventArgs : EventArgs;

    /// <summary>What a composite does when one of its children is interrupted.</summary>
    public enum InterruptBehaviourType { Interrupt }

    protected bool m_cleanedUp;

    public event EventHandler<TransitionEventArgs>? Began;
    public event EventHandler<TransitionEventArgs>? Interrupted;
    public event EventHandler<TransitionEventArgs>? Finished;

    public object? UserData { get; set; }

    /// <summary>Lower ones run first where transitions are grouped.</summary>
    public int Priority { get; set; }

    /// <summary>The composite that holds it.</summary>
    public Transition? Parent { get; set; }

    public bool IsBegan { get; set; }
    public bool IsInterrupted { get; set; }
    public bool IsFinished { get; set; }

    public void Begin()
    {
        IsBegan = true;
        OnBegan();
    }

    public void Interrupt()
    {
        IsInterrupted = true;
        OnInterrupted();
    }

    public void Finish()
    {
        IsFinished = true;
        OnFinished();
    }

    public void CleanUp()
    {
        m_cleanedUp = true;
        OnCleanedUp();
    }

    protected virtual void OnBegan() => Raise(Began);

    protected virtual void OnInterrupted()
    {
        CleanUp();
        Raise(Interrupted);
    }

    protected virtual void OnFinished()
    {
        CleanUp();
        Raise(Finished);
    }

    protected virtual void OnCleanedUp() { }

    void Raise(EventHandler<TransitionEventArgs>? handlers) => handlers?.Invoke(this, new TransitionEventArgs());
}

/// <summary>Finishes as soon as it begins.</summary>
public class NullTransition : Transition
{
    protected override void OnBegan()
    {
        base.OnBegan();
        Finish();
    }
}

/// <summary>Begins another one and doesn't wait for it.</summary>
public class InstantCompleteTransition : Transition
{
    readonly Transition m_transition;

    public InstantCompleteTransition(Transition transition)
    {
        m_transition = transition;
        transition.Parent = this;
    }

    protected override void OnBegan()
    {
        base.OnBegan();
        m_transition.Begin();
        Finish();
    }
}
