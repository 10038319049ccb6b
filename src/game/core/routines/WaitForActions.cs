namespace Brinefang;

/// <summary>Runs a fixed number of actions that answer some time later, and delivers all answers together, in order.</summary>
public class WaitForActions<T>(int totalActions)
{
    readonly List<Action<int, Action<T>>> actions = [];
    readonly T[] results = new T[totalActions];
    int inProgress;

    public event Action<T[]>? ActionsFinished;

    public int TotalActions => totalActions;

    /// <summary>`Run` was called.</summary>
    public bool Locked { get; private set; }

    /// <summary>Returns the place of its result. An action gets that, and whom to give the result.</summary>
    public int WaitFor(Action<int, Action<T>> action)
    {
        if (action is null) throw new ArgumentException("Action must not be null.");
        if (Locked) throw new InvalidOperationException("Run() has been called. Cannot add more.");
        if (actions.Count == totalActions)
            throw new InvalidOperationException($"Trying to add too many actions. You set NumActions to: {totalActions}");
        actions.Add(action);
        return actions.Count - 1;
    }

    public void Run()
    {
        if (Locked) throw new InvalidOperationException("Run() has already been called.");
        if (actions.Count != totalActions)
            throw new InvalidOperationException($"WaitForActions initialized with size {totalActions}, but has {actions.Count}");
        Locked = true;
        inProgress = totalActions;
        if (totalActions == 0) ActionsFinished?.Invoke(results);
        for (var i = 0; i < actions.Count; i++)
        {
            var index = i;
            actions[i](index, result => Finish(index, result));
        }
    }

    void Finish(int index, T result)
    {
        results[index] = result;
        if (--inProgress == 0) ActionsFinished?.Invoke(results);
    }
}
