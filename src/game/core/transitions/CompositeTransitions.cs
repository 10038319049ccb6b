/*
 * Combines transitions into one that runs them in sequence or together. A composite starts its
 * children through BeginChild and hears of their end through events; OnChildFinished then decides
 * whether to start the next, wait or finish. Interruption travels down through InterruptChild, and
 * up from a child when InterruptBehaviour says so.
 */
namespace Brinefang;

/// <summary>Drives other transitions. When one of them is interrupted, the whole tree is.</summary>
public abstract class CompositeTransition : Transition
{
    protected CompositeTransition(Transition[] transitions)
    {
        Transitions = transitions;
        foreach (var child in transitions) child.Parent = this;
    }

    public InterruptBehaviourType InterruptBehaviour { get; set; }
    public Transition[] Transitions { get; }

    protected abstract void OnChildFinished();

    protected void BeginChild(Transition child)
    {
        // Listening comes before Begin, so a child that finishes within Begin is still noticed.
        child.Interrupted += HandleChildInterrupted;
        child.Finished += HandleChildFinished;
        child.Begin();
    }

    protected void InterruptChild(Transition child)
    {
        if (child.IsInterrupted || child.IsFinished) return;
        // Detached first, so that this interruption doesn't come back through
        // HandleChildInterrupted.
        StopListening(child);
        child.Interrupt();
    }

    void HandleChildFinished(object? sender, TransitionEventArgs args)
    {
        StopListening((Transition)sender!);
        OnChildFinished();
    }

    void HandleChildInterrupted(object? sender, TransitionEventArgs args)
    {
        // With another behaviour the handlers stay attached and the composite keeps running.
        if (InterruptBehaviour != InterruptBehaviourType.Interrupt) return;
        StopListening((Transition)sender!);
        Interrupt();
    }

    void StopListening(Transition child)
    {
        child.Interrupted -= HandleChildInterrupted;
        child.Finished -= HandleChildFinished;
    }
}

/// <summary>One after another.</summary>
public class SerialTransition(Transition[] transitions) : CompositeTransition(transitions)
{
    int m_currentTransitionIndex;
    Transition? m_currentTransition;

    protected override void OnBegan()
    {
        base.OnBegan();
        m_currentTransitionIndex = 0;
        BeginNext();
    }

    protected override void OnChildFinished()
    {
        m_currentTransition = null;
        BeginNext();
    }

    void BeginNext()
    {
        // The index is already one past the running child: with two children it is 2 while the
        // second runs, so that one's end finishes the whole. An empty array finishes at once.
        if (m_currentTransitionIndex == Transitions.Length)
        {
            Finish();
            return;
        }
        m_currentTransition = Transitions[m_currentTransitionIndex++];
        BeginChild(m_currentTransition);
    }

    protected override void OnInterrupted()
    {
        base.OnInterrupted();
        if (m_currentTransition is not null) InterruptChild(m_currentTransition);
    }
}

/// <summary>All at once; it finishes with the last of them.</summary>
public class ParallelTransition(Transition[] transitions) : CompositeTransition(transitions)
{
    int m_transitionsRemaining;

    protected override void OnBegan()
    {
        base.OnBegan();
        // The full count is set before any child begins. Otherwise a first child that ends within
        // Begin could bring it to 0 too early.
        m_transitionsRemaining = Transitions.Length;
        if (m_transitionsRemaining == 0) Finish();
        foreach (var child in Transitions) BeginChild(child);
    }

    protected override void OnChildFinished()
    {
        if (--m_transitionsRemaining == 0) Finish();
    }

    protected override void OnInterrupted()
    {
        base.OnInterrupted();
        // Children that have already finished or been interrupted are passed over by
        // InterruptChild.
        foreach (var child in Transitions) InterruptChild(child);
    }
}
