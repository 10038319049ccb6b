namespace Brinefang;

/// <summary>Screens on top of each other. Each change comes as a transition; the stack itself changes at once.</summary>
public class ScreenTransitionerStack : CompositeScreenTransitioner
{
    public bool showOnlyTopScreen = true;

    readonly Stack<ScreenTransitioner> screenStack = new();

    /// <summary>Null when there is none.</summary>
    [Living]
    public ScreenTransitioner? Peek() => screenStack.TryPeek(out var top) && top ? top : null;

    public Transition PushScreen(ScreenTransitioner screen)
    {
        var changes = new List<Transition>();
        if (Showing)
        {
            if (showOnlyTopScreen && Peek() is { } top) changes.Add(top.GetHideTransition(false));
            changes.Add(screen.GetShowTransition(false));
        }
        screenStack.Push(screen);
        return Compose([.. changes]);
    }

    /// <summary>Fails when the stack is empty.</summary>
    public Transition PopScreen()
    {
        var changes = new List<Transition>();
        var popped = screenStack.Pop();
        if (Showing)
        {
            changes.Add(popped.GetHideTransition(false));
            if (Peek() is { } top) changes.Add(top.GetShowTransition(false));
        }
        return Compose([.. changes]);
    }

    public Transition ClearStack()
    {
        var top = Peek();
        screenStack.Clear();
        return top ? top.GetHideTransition(false) : new NullTransition();
    }

    protected override Transition CreateShowTransition(bool instant) =>
        Peek() is { } top ? top.GetShowTransition(instant) : new NullTransition();

    protected override Transition CreateHideTransition(bool instant) =>
        Peek() is { } top ? top.GetHideTransition(instant) : new NullTransition();
}

/// <summary>A button that opens a screen, or without one goes back.</summary>
public class StackButton : Component
{
    public ScreenTransitionerButton button = null!;
    public ScreenTransitionerStack screenStack = null!;
    public ScreenTransitioner? screenToPush;

    protected override void OnCreate() => button.Clicked += (_, _) =>
        (screenToPush ? screenStack.PushScreen(screenToPush) : screenStack.PopScreen()).Begin();
}
