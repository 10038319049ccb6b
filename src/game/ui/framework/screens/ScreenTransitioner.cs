using static Brinefang.Transition;

namespace Brinefang;

/// <summary>
/// Shows and hides its object through transitions that others ask it for and begin. It counts as showing from its creation
/// on, and what is asked for twice comes as a transition that does nothing.
/// </summary>
public class ScreenTransitioner : Component
{
    public bool hideOnStart;
    public bool temporarilyDisableChildButtonsWhileHidden;

    bool m_started;
    object? latest;   // what began last: an older change may still come to its end in the same frame

    /// <summary>It shows, or is on its way to it; changes as soon as the transition is asked for.</summary>
    public bool Showing { get; private set; } = true;

    protected override void OnStart()
    {
        if (m_started) return;
        m_started = true;
        if (hideOnStart) Hide();
    }

    public virtual void Show() => GetShowTransition(instant: true).Begin();
    public virtual void Hide() => GetHideTransition(instant: true).Begin();

    public Transition GetShowTransition(bool instant)
    {
        if (Showing) return new NullTransition();
        Showing = true;
        var show = CreateShowTransition(instant);
        show.Began += HandleShowTransitionStarted;
        show.Finished += HandleShowTransitionFinished;
        return show;
    }

    public Transition GetHideTransition(bool instant)
    {
        if (!Showing) return new NullTransition();
        Showing = false;
        var hide = CreateHideTransition(instant);
        hide.Began += HandleHideTransitionStarted;
        hide.Finished += HandleHideTransitionFinished;
        return hide;
    }

    protected virtual Transition CreateShowTransition(bool instant) => new NullTransition();
    protected virtual Transition CreateHideTransition(bool instant) => new NullTransition();

    protected virtual void HandleShowTransitionStarted(object? sender, TransitionEventArgs args)
    {
        m_started = true;
        latest = sender;
        if (this) Object.SetActive(true);
    }

    protected virtual void HandleShowTransitionFinished(object? sender, TransitionEventArgs args)
    {
        if (sender == latest) BlockButtons(false);
    }

    protected virtual void HandleHideTransitionStarted(object? sender, TransitionEventArgs args)
    {
        m_started = true;
        latest = sender;
        if (temporarilyDisableChildButtonsWhileHidden) BlockButtons(true);
    }

    protected virtual void HandleHideTransitionFinished(object? sender, TransitionEventArgs args)
    {
        if (this && sender == latest) Object.SetActive(false);
    }

    void BlockButtons(bool blocked)
    {
        if (!this) return;
        foreach (var button in GetAllInChildren<ScreenTransitionerButton>()) button.TemporarilyDisabled = blocked;
    }

    public static ScreenTransitioner LoadAndInstantiateScreen(string resourcePath, SceneObject parent) =>
        InstantiateScreen(Content.Load<SceneObject>(resourcePath)!.Get<ScreenTransitioner>()!, parent);

    public static ScreenTransitioner InstantiateScreen(ScreenTransitioner template, SceneObject parent) =>
        template.Instantiate(parent);
}

/// <summary>Gives a screen's code access to its transitioner.</summary>
public class ScreenController : Component
{
    public ScreenTransitioner screenTransitioner = null!;

    public ScreenTransitioner ScreenTransitioner => screenTransitioner;

    public static ScreenController LoadAndInstantiateScreen(string resourcePath, SceneObject parent) =>
        InstantiateScreen(Content.Load<SceneObject>(resourcePath)!.Get<ScreenController>()!, parent);

    public static ScreenController InstantiateScreen(ScreenController template, SceneObject parent) =>
        template.Instantiate(parent);
}
