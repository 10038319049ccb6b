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
        if (popup && !PopupManager.Instance.IsOnTop(popup)) return;
        var way = Input.Held(Key.DownArrow) ? 1 : Input.Held(Key.UpArrow) ? -1 : 0f;
        if (Input.Gamepad is { } pad && way == 0) way = -Math.Clamp(pad.Cross.Y + pad.LeftStick.Y + pad.RightStick.Y, -1, 1);
        if (way != 0) scroll.Scroll(m_speed * way * Clock.RealDelta);
    }
}
