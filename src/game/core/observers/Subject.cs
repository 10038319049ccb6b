namespace Brinefang;

/// <summary>What handlers of a change get: they may add transitions that show it, without beginning them.</summary>
public class TransitionListEventArgs : EventArgs
{
    public List<Transition> Transitions { get; } = [];

    public Transition CreatePriorityTransition() => TweenFactory.PriorityTransition([.. Transitions]);
}

/// <summary>
/// A value that others observe. A new observer is called at once with the present value. Setting it notifies all, also
/// when nothing changed, and returns the transitions that they contributed: the caller begins them.
/// </summary>
public class Subject<T>(T initialValue) : IModel<Subject<T>>
{
    public class SubjectChangedEventArgs(T oldValue, T newValue, bool initialising) : TransitionListEventArgs
    {
        public T OldValue { get; } = oldValue;
        public T NewValue { get; } = newValue;
        public bool Initialising { get; } = initialising;
    }

    T m_value = initialValue;

    event EventHandler<SubjectChangedEventArgs>? ChangedInternal;

    public event EventHandler<SubjectChangedEventArgs> Changed
    {
        add
        {
            ChangedInternal += value;
            var args = new SubjectChangedEventArgs(m_value, m_value, initialising: true);
            value(this, args);
            args.CreatePriorityTransition().Begin();
        }
        remove => ChangedInternal -= value;
    }

    public bool HasChangedListener => ChangedInternal is not null;
    public MonoView<Subject<T>>? View { get; set; }

    /// <summary>A subject is only ever shown by a view that is there already: it names no template to make one from.</summary>
    public string ViewResourcePath => throw new NotSupportedException("A subject has no template for its view");

    public static implicit operator T(Subject<T> subject) => subject.m_value;
    public T GetValue() => m_value;

    /// <summary>The caller begins the returned transition.</summary>
    public Transition SetValue(T newValue, bool initialising = false)
    {
        var args = new SubjectChangedEventArgs(m_value, newValue, initialising);
        m_value = newValue;
        OnChanged(args);
        return args.CreatePriorityTransition();
    }

    public void OnChanged(SubjectChangedEventArgs args) => ChangedInternal?.Invoke(this, args);
}
