namespace Brinefang;

/// <summary>
/// Says when it is clicked, hovered or pressed, as long as its screen is there. The control wires its events to it.
/// </summary>
public class ScreenTransitionerButton : Component
{
    public class ButtonEventArgs : EventArgs;

    public enum State { Ready, Hovered, Pressed, Disabled }

    public event EventHandler<ButtonEventArgs>? Clicked;
    public event EventHandler<ButtonEventArgs>? Hovered;
    public event EventHandler<ButtonEventArgs>? Pressed;

    [Authored] public State CurrentState { get; private set; }

    /// <summary>Set while its screen is hidden.</summary>
    public bool TemporarilyDisabled { get; set; }
    public object? UserData { get; set; }

    bool Answers => CurrentState != State.Disabled && !TemporarilyDisabled;

    public void Click(bool force)
    {
        if (force || Answers) Clicked?.Invoke(this, new ButtonEventArgs());
    }

    public void OnClick() => Click(false);

    public void OnHover()
    {
        if (Answers) Hovered?.Invoke(this, new ButtonEventArgs());
    }

    public void OnPress()
    {
        if (Answers) Pressed?.Invoke(this, new ButtonEventArgs());
    }
}

/// <summary>Lets the key or button for "back" click a button.</summary>
public class AndroidBackButton : Component
{
    public ScreenTransitionerButton button = null!;

    protected override void OnUpdate()
    {
        if (InputManager.Instance.IsCancelDown()) button.Click(false);
    }
}
