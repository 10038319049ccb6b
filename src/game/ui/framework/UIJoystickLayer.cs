namespace Brinefang;

/// <summary>
/// Base of menus, popups and whatever else lies over the game and wants keys (<see cref="ScreenLayers"/>). Each remembers the button
/// that keys and gamepads were on, and gives it back when it is on top again. Whoever plays by mouse or finger sees no selected
/// button until the first arrow key.
/// </summary>
public class UIJoystickLayer : Component
{
    static readonly Key[] MovingKeys = [Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow, Key.Space, Key.Enter];

    readonly List<Selectable> controls = [];
    SceneObject? mButtonFocusForJoystick;
    bool mUsingKeyboardInAndroidPC;

    static bool GamepadConnected => VelkControllerMapper.HasJoypadConnected();
    bool UsesKeys => GamepadConnected || mUsingKeyboardInAndroidPC;

    static SceneObject? Selection
    {
        get => GUIRoot.Instance ? GUIRoot.Instance.Selected : null;
        set { if (GUIRoot.Instance) GUIRoot.Instance.Selected = value; }
    }

    public SceneObject? ButtonSelectedByDefault { get => Selection; set => Selection = value; }

    /// <summary>The button to come back to.</summary>
    public SceneObject? ButtonFocusForJoystick
    {
        get
        {
            NoticeKeyboard();   // perhaps only what lay over it was left by keys
            return UsesKeys ? mButtonFocusForJoystick : null;
        }
        set
        {
            NoticeKeyboard();
            if (UsesKeys || PlatformUtils.Instance.IsAndroidPC) mButtonFocusForJoystick = value;
        }
    }

    /// <summary>Setting it selects for those who play by keys or gamepad; the others meet it at their first arrow key.</summary>
    public SceneObject? ButtonSelectedForJoystick
    {
        get => Selection;
        set
        {
            NoticeKeyboard();
            if (UsesKeys) Selection = value;
            else if (PlatformUtils.Instance.IsAndroidPC) mButtonFocusForJoystick = value;
        }
    }

    /// <summary>Nothing in sight is selected, nor is the button to come back to.</summary>
    protected bool HasNothingToSelect => !IsInSight(mButtonFocusForJoystick) && !IsInSight(Selection);
    static bool IsInSight(SceneObject? button) => button && button.Active;

    /// <summary>Nobody named a button to begin with, or it has gone: any is better than none.</summary>
    protected void SelectFirst()
    {
        controls.Clear();
        Object.GetAllInChildren(controls);
        if (controls.Find(static one => one.Answers && one.Navigation != Navigation.None) is var first && first) ButtonSelectedForJoystick = first.Object;
    }

    /// <summary>A key or a gamepad asks for the selection to move.</summary>
    public static bool AnyKeyDown()
    {
        foreach (var key in MovingKeys)
            if (Input.Pressed(key)) return true;
        return Input.Gamepad is { } pad && (pad.Cross != Vector2.Zero || pad.LeftStick.Length() > 0.5f || pad.Pressed(PadButton.South));
    }

    /// <summary>Also lets one click through only, then blocks for some frames: ask it once for each click.</summary>
    public static bool IsTouchBlocked() =>
        King._FlowManager.State is not (FlowManager.EState.InFrontEnd or FlowManager.EState.InGame or FlowManager.EState.ResultsScreen) ||
        King.ShouldIgnoreButtonClick();

    protected override void OnUpdate()
    {
        if (!PlatformUtils.Instance.IsAndroidPC || !IsOnTop()) return;
        if (mUsingKeyboardInAndroidPC) FollowSelection();
        else if (mButtonFocusForJoystick && !Selection && AnyKeyDown())
        {
            Selection = mButtonFocusForJoystick;
            mUsingKeyboardInAndroidPC = true;
            if (UiInput.SubmitPressed && UiInput.Current is { HasSubmitted: false } input) input.Submit();   // the first Enter acts, too
        }
    }

    /// <summary>Nothing lies over it, so that keys are meant for it.</summary>
    public bool IsOnTop() => PopupManager.Instance.Layers.Top == this;

    /// <summary>Escape, or a gamepad's B, while this is on top.</summary>
    public virtual void OnBack() { }

    /// <summary>The sound of a button, and of a key that does the same.</summary>
    internal static void Click() => King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_button, Vector3.Zero);

    void FollowSelection()
    {
        if (Selection is var selected && selected) mButtonFocusForJoystick = selected;
        else mUsingKeyboardInAndroidPC = false;
    }

    /// <summary>Whoever has chosen by keys so far finds a button selected on the next screen, too.</summary>
    void NoticeKeyboard() => mUsingKeyboardInAndroidPC |= AnyKeyDown() || (PlatformUtils.Instance.IsAndroidPC && UiInput.KeysInUse);
}
