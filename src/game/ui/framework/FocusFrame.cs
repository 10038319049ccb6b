namespace Brinefang;

/// <summary>The bright frame around the control that keys and gamepads act on, on every screen.</summary>
public sealed class FocusFrame : Component
{
    /// <summary>Units between the control and the frame.</summary>
    public float m_room = 4;

    Image m_frame = null!;

    protected override void OnCreate() => m_frame = Get<Image>()!;

    protected override void OnLateUpdate()
    {
        var selected = UiInput.KeysInUse ? GUIRoot.Instance.Selected : null;
        m_frame.Enabled = selected && selected.Active && selected.Get<Selectable>() is not null;
        if (m_frame.Enabled) Surround(selected!.Get<UiRect>()!);
    }

    void Surround(UiRect control)
    {
        m_frame.Rect.Size = control.Size + new Vector2(2 * m_room);
        m_frame.Transform.Position = control.Centre;
        m_frame.Transform.LocalScale = control.Transform.Scale;
    }
}
