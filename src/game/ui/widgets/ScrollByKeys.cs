namespace Brinefang;

/// <summary>Up and down move a list on which there is nothing to select.</summary>
public sealed class ScrollByKeys : Component
{
    public float m_speed = 1800;   // units a second

    ScrollArea scroll = null!;
    UIPopup? popup;

    protected override void OnCreate() => (scroll, popup) = (Get<ScrollArea>()!, GetInParents<UIPopup>());

    protected override void OnUpdate()
    {
        if (popup && !popup.IsOnTop()) return;
        var way = InputManager.Instance.UINavigationVertical();
        if (way != 0) scroll.Scroll(-m_speed * way * Clock.RealDelta);
    }
}
