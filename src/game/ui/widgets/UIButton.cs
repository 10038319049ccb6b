namespace Brinefang;

/// <summary>A button that tells how it looks now; true is without an animation.</summary>
public sealed class UIButton : Button
{
    public event Action<bool>? OnNormal, OnHighlighted, OnPressed, OnDisabled;

    protected override void OnStateChanged(ControlState state, bool instant) => (state switch
    {
        ControlState.Normal => OnNormal,
        ControlState.Highlighted => OnHighlighted,
        ControlState.Pressed => OnPressed,
        ControlState.Disabled => OnDisabled,
        _ => null,
    })?.Invoke(instant);
}

/// <summary>Gives a picture of its own to each state of the button beside it.</summary>
public sealed class UIImageSwap : Component
{
    public Image image = null!;
    public Sprite? highlightedSprite, pressedSprite, disabledSprite;

    Sprite? normal;

    protected override void OnCreate()
    {
        normal = image.Sprite;
        var btn = Get<UIButton>()!;
        btn.OnNormal += _ => Show(normal);
        btn.OnHighlighted += _ => Show(highlightedSprite);
        btn.OnPressed += _ => Show(pressedSprite);
        btn.OnDisabled += _ => Show(disabledSprite);
    }

    void Show(Sprite? sprite)
    {
        if (Enabled) image.Sprite = sprite;
    }
}
