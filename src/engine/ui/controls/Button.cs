namespace Keel;

public class Button : Selectable, IPointerClick, ISubmit
{
    /// <summary>Called on each click, before the listeners of <see cref="Clicked"/>.</summary>
    [Authored] public Handler[] OnClick { get; set; } = [];
    public event Action? Clicked;

    /// <summary>As if it was clicked, whether it answers or not.</summary>
    public void Click()
    {
        foreach (var handler in OnClick) handler.Call();
        Clicked?.Invoke();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left && Answers) Click();
    }

    public virtual void OnSubmit()
    {
        if (!Answers) return;
        Flash();
        Click();
    }
}
