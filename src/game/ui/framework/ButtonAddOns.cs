/*
 * Adds a click sound, feedback to input and switchable looks to a Button. OnCreate finds the
 * button and, with a gamepad or on a PC, has PrepareFeedback record the colour or contrast to
 * start from. Pointer and selection events then reach Highlight by way of Feedback, which does
 * nothing until PrepareFeedback has run; RenderAs_Normal and RenderAs_Highlighted call Highlight
 * directly. The RenderAs methods first pass Enter, which stops a repeated look, and Caption keeps
 * the colours that RenderAs_Normal brings back.
 */
namespace Brinefang;

/// <summary>
/// Stands beside a button: gives it the sound of a click, shows it as available or not, and answers to hovering and
/// selection where there is a mouse or a gamepad.
/// </summary>
public class ButtonAddOns : Component, ISelect, IDeselect, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    public enum ButtonAnim { None, PingPong, HighlightInImage, HighlightInRampColor }
    public enum ERenderedAs { None, Normal, Disabled, Highlighted }

    static readonly TextLook GreyCaption = new(Color.White, new(118 / 255f, 176 / 255f, 191 / 255f), new(0.378f, 0.37f, 0.443f));
    static readonly Color GreyText = new(0.5f, 0.5f, 0.5f);

    /// <summary>The image shows a button of a gamepad, and goes without one.</summary>
    public bool m_hasImageRequiredForJoypads;
    public ButtonAnim m_useButtonAnim;
    public bool m_playSound = true;
    public Image? m_buttonImage;

    Button? m_button;
    UIColorFX? m_colorFx;
    /// <summary>
    /// Highlight adds to this and not to the present contrast, so hovering again and again doesn't
    /// pile up.
    /// </summary>
    float m_colorFxBaseContrast;
    Color mColorBase = Color.White;
    /// <summary>
    /// Stays false without a gamepad or PC, and for ButtonAnim.None.
    /// </summary>
    bool m_buttonStatesAllowed;
    (Color Text, TextLook Look)? m_originalColors;

    public ERenderedAs RenderedAs { get; private set; }
    public Button? GetButton() => m_button;

    protected override void OnCreate()
    {
        var gamepad = VelkControllerMapper.HasJoypadConnected();
        var pc = PlatformUtils.Instance.IsAndroidPC;
        if (m_hasImageRequiredForJoypads && !gamepad) HideGamepadHint();

        m_button = Get<Button>();
        // An object may be a mere gamepad hint without a button; the hint has been dealt with by
        // now.
        if (!m_button) return;
        if (!gamepad && !pc) m_button.Navigation = Navigation.None;
        // Has to come before PrepareFeedback, which reads the base colour from the target.
        if (m_buttonImage) m_button.Target = m_buttonImage;
        if (m_useButtonAnim != ButtonAnim.None && (gamepad || pc)) PrepareFeedback(m_button);
        // The flag is read only here, so changing it later neither adds nor removes the sound.
        if (m_playSound) m_button.Clicked += PlayButtonSound;
    }

    void HideGamepadHint()
    {
        if (Get<Image>() is { } hint) hint.Enabled = false;
        else VelkLogger.LogError($"ButtonAddOns: <Image> component not found at: {Name}");
    }

    /// <summary>The pulse of a selected button is the engine's own; the other styles replace its looks.</summary>
    void PrepareFeedback(Button button)
    {
        m_buttonStatesAllowed = true;
        if (m_useButtonAnim == ButtonAnim.PingPong)
        {
            button.Transition = Keel.Transition.Tween;
            return;
        }
        button.Transition = Keel.Transition.None;
        if (!button.Target) button.Target = Get<Graphic>();   // else it finds its picture later, when it is switched on
        if (m_useButtonAnim == ButtonAnim.HighlightInImage && button.Target) mColorBase = button.Target.Color;
        if (m_useButtonAnim != ButtonAnim.HighlightInRampColor) return;
        m_colorFx = GetInChildren<UIColorFX>();
        if (m_colorFx) m_colorFxBaseContrast = m_colorFx.contrast;
    }

    public void PlayButtonSound() => UIJoystickLayer.Click();

    public void SetImageColor(Color color)
    {
        if (Get<Image>() is { } image) image.Color = color;
    }

    public void ApplyHighlight_MouseOver() => Feedback(0.25f, 0.45f);
    public void ApplyHighlight_Selected() => Feedback(0.4f, 0.6f);
    public void ApplyHighlight_Pressed() => Feedback(-0.4f, -0.2f);
    public void ApplyHighlight_Nornal() => Feedback(0, 0);

    /// <summary>
    /// HighlightInImage uses the value and HighlightInRampColor the contrast, so each state passes
    /// both. Negative numbers darken, as for a pressed button.
    /// </summary>
    void Feedback(float value, float contrast)
    {
        if (m_buttonStatesAllowed) Highlight(value, contrast);
    }

    void Highlight(float value, float contrast)
    {
        if (m_useButtonAnim == ButtonAnim.HighlightInRampColor && m_colorFx) m_colorFx.contrast = m_colorFxBaseContrast + contrast;
        if (m_useButtonAnim == ButtonAnim.HighlightInImage && m_button && m_button.Target) m_button.Target.Color = Brighter(mColorBase, value);
    }

    /// <summary>Adds to the value of a colour and keeps its hue and saturation.</summary>
    internal static Color Brighter(Color color, float amount)
    {
        // The value is the largest channel, and all three are scaled alike: (0.5, 0.25, 0) with
        // 0.25 added goes from 0.5 to 0.75 and becomes (0.75, 0.375, 0). White can't get brighter
        // because of the clamp. Black has no hue to keep and can't be divided by, so it becomes a
        // grey. The alpha is put back as it was.
        var value = Math.Max(color.R, Math.Max(color.G, color.B));
        var next = Math.Clamp(value + amount, 0, 1);
        return value > 0 ? (color * (next / value)) with { A = color.A } : new Color(next, next, next, color.A);
    }

    public void OnSelect() => ApplyHighlight_Selected();
    public void OnDeselect() => ApplyHighlight_Nornal();

    public void OnPointerEnter(PointerEvent e) { if (PlatformUtils.Instance.IsAndroidPC) ApplyHighlight_MouseOver(); }
    public void OnPointerDown(PointerEvent e) { if (PlatformUtils.Instance.IsAndroidPC) ApplyHighlight_Pressed(); }
    public void OnPointerExit(PointerEvent e) => Rest();
    public void OnPointerUp(PointerEvent e) => Rest();

    void Rest()
    {
        if (!PlatformUtils.Instance.IsAndroidPC) return;
        // A selected button goes back to its selected look when the pointer leaves or lets go, or
        // the selection would no longer be visible.
        if (m_button && m_button.IsSelected) ApplyHighlight_Selected();
        else ApplyHighlight_Nornal();
    }

    /// <summary>Grey, and it can still be clicked.</summary>
    public void RenderAs_Disabled()
    {
        // RenderedAs starts as None, so the first look asked for is applied, even the normal one.
        if (!Enter(ERenderedAs.Disabled)) return;
        if (Get<UIColorFX>() is { } effect) effect.saturation = -1;
        // Has to be asked for before any colour changes, since the first call stores the colours
        // to restore.
        var caption = Caption();
        if (!caption) return;
        if (caption is RichLabel rich) GreyCaption.Apply(rich);
        // A RichLabel takes its grey from GreyCaption and is itself set to white; a plain Label
        // has only this one colour to change.
        caption.Color = caption is RichLabel ? Color.White : GreyText;
    }

    public void RenderAs_Normal()
    {
        if (!Enter(ERenderedAs.Normal)) return;
        if (Get<UIColorFX>() is { } effect) effect.saturation = 0;
        // When no look was set before, Caption stores the colours now and they are put back
        // unchanged. Without a caption only this block is skipped.
        if (Caption() is var caption && caption && m_originalColors is { } original)
        {
            if (caption is RichLabel rich) original.Look.Apply(rich);
            caption.Color = original.Text;
        }
        // Zero returns to the recorded colour or contrast; together with the scale this takes back
        // RenderAs_Highlighted.
        Highlight(0, 0);
        Transform.LocalScale = Vector3.One;
    }

    public void RenderAs_Highlighted()
    {
        if (!Enter(ERenderedAs.Highlighted)) return;
        // Uses the numbers of a selected button, but doesn't go through Feedback, so this look
        // doesn't depend on m_buttonStatesAllowed.
        Highlight(0.4f, 0.6f);
        Transform.LocalScale = new Vector3(1.2f);
    }

    bool Enter(ERenderedAs look)
    {
        // Returning early also means that a look isn't applied again if something else has changed
        // the colours meanwhile.
        if (RenderedAs == look) return false;
        RenderedAs = look;
        return true;
    }

    /// <summary>Its authored colours are kept when it is first asked for.</summary>
    Label? Caption()
    {
        var caption = GetInChildren<Label>(inactiveToo: true);
        // Only the first reading is kept: one taken after RenderAs_Disabled would store the grey
        // as the authored colour.
        if (caption) m_originalColors ??= (caption.Color, caption is RichLabel rich ? TextLook.Of(rich) : default);
        return caption;
    }
}
