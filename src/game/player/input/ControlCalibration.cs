/*
 * Switches steering by tilt on and off and shows the present tilt as a puck in a frame.
 * InputManager holds the real state; m_tiltEnabled is a copy, read at creation and after each
 * switch, and the widgets and the puck go by it. A switch asks InputManager, reads back what came
 * of it, redraws the widgets and saves a little later. While tilt is on, each update fetches the
 * direction and places the puck.
 */
namespace Brinefang;

/// <summary>The settings for tilting: a switch, a slider, a button that makes the present position neutral, and a puck that shows the tilt.</summary>
public class ControlCalibration : Component
{
    public const float TOLERANCE_GREEN = 0.35f, TOLERANCE_YELLOW = 0.7f;
    public const float COUNTDOWN_DURATION = 2;   // seconds
    const float SaveDelay = 0.2f;
    const float DimmedAlpha = 0.6f;
    static readonly Color OnTarget = new(0, 1, 0);

    public UiRect m_range = null!;
    public UiRect? m_puck;
    public Slider? m_slider;
    public Sprite? m_normalPuck, m_tiltPuck, m_warningPuck;
    public SceneObject? m_switchOn, m_switchOff;

    /// <summary>Dimmed while tilting is off.</summary>
    public UiGroup? m_touchGroup;
    public ButtonAddOns? m_calibrateButtonAddOns;

    static readonly PerSession<bool> m_tiltEnabled = new();

    Image? m_puckImage;

    /// <summary>From the middle; 1 is the edge of the frame.</summary>
    public float PuckDistance { get; private set; }

    static InputManager Controls => InputManager.Instance;

    public void OnCalibrateClicked() => Controls.Calibrate();
    public void OnSliderChanged(float value) => Controls.TiltSensitivity = value;

    public void SwtichTilt()
    {
        Controls.TiltEnabled = !m_tiltEnabled.Value;
        m_tiltEnabled.Value = Controls.TiltEnabled;   // stays off where the device can't tell its tilt
        // InputManager and GameInput each keep a control method of their own, and the TiltEnabled
        // setter reaches only the former.
        GameInput.CurrentControlMethod = m_tiltEnabled.Value ? ControlMethod.tilt : ControlMethod.touch;
        CheckTiltState();
        Delay(SaveDelay, static () => King.SaveGame(false));
    }

    protected override void OnCreate()
    {
        if (m_slider) m_slider.Value = Controls.TiltSensitivity;
        if (m_puck) m_puckImage = m_puck.Get<Image>();
        m_tiltEnabled.Value = Controls.TiltEnabled;
    }

    protected override void OnStart() => CheckTiltState();

    protected override void OnUpdate()
    {
        if (!m_tiltEnabled.Value || !m_puck || !m_puckImage) return;
        var tilt = Controls.GetMoveDirection();
        // Half the size, since tilt counts from the middle: a tilt of 0.5 in a frame 200 wide
        // gives an offset of 50.
        m_puck.AnchoredPosition = tilt * m_range.Size * 0.5f;
        PuckDistance = tilt.Length();
        m_puckImage.Color = PuckDistance < TOLERANCE_GREEN ? OnTarget : Color.White;
        // Colour and sprite change at different distances: at 0.5 the puck is already white but
        // keeps m_tiltPuck, and only from 0.7 outward can the warning show.
        m_puckImage.Sprite = PuckDistance < TOLERANCE_YELLOW ? m_tiltPuck : Controls.m_isDodgyCalibratePosition ? m_warningPuck : m_normalPuck;
    }

    void CheckTiltState()
    {
        var on = m_tiltEnabled.Value;
        if (m_switchOn) m_switchOn.SetActive(on);
        if (m_switchOff) m_switchOff.SetActive(!on);
        if (m_slider) m_slider.Interactable = on;
        if (m_calibrateButtonAddOns) OfferCalibration(m_calibrateButtonAddOns, on);
        if (m_touchGroup) m_touchGroup.Alpha = on ? 1 : DimmedAlpha;
    }

    static void OfferCalibration(ButtonAddOns looks, bool on)
    {
        if (looks.GetButton() is var button && button) button.Interactable = on;
        if (on) looks.RenderAs_Normal();
        else looks.RenderAs_Disabled();
    }
}
