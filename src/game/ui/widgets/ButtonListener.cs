namespace Brinefang;

/// <summary>Tells when keys or a gamepad come to the button beside it, and when they leave.</summary>
public sealed class ButtonListener : Component, ISelect, IDeselect
{
    Action? mOnSelectCallback, mOnDeselectCallback;

    public Button GetButton() => Get<Button>()!;

    /// <summary>The last one counts.</summary>
    public void OnSelectCallback(Action callback) => mOnSelectCallback = callback;
    public void OnDeselectCallback(Action callback) => mOnDeselectCallback = callback;

    public void OnSelect() => mOnSelectCallback?.Invoke();
    public void OnDeselect() => mOnDeselectCallback?.Invoke();
}
