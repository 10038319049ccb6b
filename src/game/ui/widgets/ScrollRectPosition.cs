namespace Brinefang;

/// <summary>Keeps what keys or a gamepad have selected in the middle of a horizontal list, as far as that can scroll.</summary>
public sealed class ScrollRectPosition : Component
{
    const float Arrived = 1;   // units

    /// <summary>Where the list rests.</summary>
    public float m_itemsBasePositionX;

    /// <summary>Their place is that of their middle, not of their left edge.</summary>
    public bool m_isItemsAnchorCentered;

    /// <summary>From the selected button up to the item that holds it.</summary>
    public int m_buttonToItemsJumps;

    /// <summary>A frame that goes along.</summary>
    public UiRect? m_selectionForJoypad;

    ScrollArea scroll = null!;
    SceneObject? selected, lastSelected;
    Action<SceneObject?>? mOnExitCallback;
    float targetX;

    /// <summary>Once, with the item that was selected last.</summary>
    public void CallWhenJoypadFocusExit(Action<SceneObject?> callback) => mOnExitCallback = callback;

    protected override void OnCreate() => scroll = Get<ScrollArea>()!;

    protected override void OnUpdate()
    {
        if (!UiInput.KeysInUse) return;
        var item = SelectedItem();
        if (m_selectionForJoypad) m_selectionForJoypad.Object.SetActive(item);
        if (!item) Leave();
        else if (item != selected) Enter(item);
        else Follow();
    }

    SceneObject? SelectedItem()
    {
        var item = GUIRoot.Instance.Selected;
        for (var i = 0; i < m_buttonToItemsJumps && item; i++) item = item.Parent;
        return item && item.Parent == scroll.Content!.Object ? item : null;
    }

    void Leave()
    {
        selected = null;
        if (!GUIRoot.Instance.Selected || mOnExitCallback is not { } callback) return;
        mOnExitCallback = null;
        callback(lastSelected);
    }

    void Enter(SceneObject item)
    {
        selected = lastSelected = item;
        var (place, view) = (item.Get<UiRect>()!, scroll.Rect.Width);
        var middle = place.AnchoredPosition.X + (m_isItemsAnchorCentered ? 0 : place.Width / 2);
        targetX = m_itemsBasePositionX + Math.Clamp(view / 2 - middle, Math.Min(view - scroll.Content!.Width, 0), 0);
        if (m_selectionForJoypad) m_selectionForJoypad.AnchoredPosition = m_selectionForJoypad.AnchoredPosition with { X = place.AnchoredPosition.X };
    }

    void Follow()
    {
        var (content, x) = (scroll.Content!, scroll.Content!.AnchoredPosition.X);
        if (x == targetX) return;
        scroll.StopMoving();
        content.AnchoredPosition = content.AnchoredPosition with { X = MathF.Abs(targetX - x) < 2 * Arrived ? targetX : (x + targetX) / 2 };
    }
}
