namespace Brinefang;

/// <summary>
/// Looks each frame whether its object still has a place, and hides it for good when it hasn't: nothing brings it back by itself.
/// So it belongs on things that are made anew, such as popups.
/// </summary>
public abstract class HiddenWhere : Component
{
    protected abstract bool MustHide { get; }
    protected virtual void Hide() => Object.SetActive(false);

    protected override void OnCreate() => HideIfNeeded();
    protected override void OnUpdate() => HideIfNeeded();

    void HideIfNeeded()
    {
        if (MustHide) Hide();
    }
}
