using System.Globalization;

namespace Brinefang;

/// <summary>How to steer the shark with what is plugged in; for those who steer by tilting, how they hold the device.</summary>
public class Popup_ShowControlsOrCalibration : UIPopup
{
    public SceneObject m_layerMobile = null!, m_layerKeyboard = null!, m_layerConsole = null!, m_layerConsoleNessie = null!, m_layerCalibration = null!;

    /// <summary>By touch, in clean-up runs.</summary>
    public SceneObject m_layerGreenGameJam = null!;

    /// <summary>All that a player at a desk needs to begin, with the device that was used last.</summary>
    public SceneObject m_layerFirstSteps = null!;
    public UILocalizePro m_howToSwim = null!, m_howToBoost = null!;

    public ControlCalibration m_calibration = null!;
    public Label m_calibrationLabel = null!;
    public SceneObject m_calibrateButton = null!, m_touchSwitch = null!, m_acceptButton = null!;

    bool m_isCalibrating, m_startCounter, m_calibrateFromOptions;
    DeviceKind? m_explained;
    float m_calibrateTime;   // seconds that are left

    /// <summary>From the options it can be looked at and closed, before a run it is accepted.</summary>
    public void SetupControls(bool fromOptions)
    {
        ShowClosePopupButton = fromOptions;
        m_acceptButton.SetActive(!fromOptions);
        var controller = ControllerLayer();
        if (PlatformUtils.Instance.IsAndroidPC && !fromOptions) ShowFirstSteps();
        else if (PlatformUtils.Instance.IsAndroidPC) m_layerKeyboard.SetActive(true);
        else if (!InputManager.Instance.mHasGamePadConnected) (RunKind.Now.HasOwnControls ? m_layerGreenGameJam : m_layerMobile).SetActive(true);
        else
        {
            if (controller) controller.SetActive(true);
            ButtonSelectedForJoystick = m_acceptButton;
        }
    }

    void ShowFirstSteps()
    {
        ExplainDevice();
        m_layerFirstSteps.SetActive(true);
        ButtonSelectedForJoystick = m_acceptButton;
    }

    /// <summary>Whoever takes up another one meanwhile reads about that.</summary>
    void ExplainDevice()
    {
        var device = Input.LastUsed is DeviceKind.Mouse or DeviceKind.Gamepad ? Input.LastUsed : DeviceKind.Keyboard;
        if (device == m_explained) return;
        m_explained = device;
        m_howToSwim.SetKey($"FIRST_STEPS_SWIM_{device}".ToUpperInvariant());
        m_howToBoost.SetKey($"FIRST_STEPS_BOOST_{device}".ToUpperInvariant());
    }

    /// <summary>Before a run it closes by itself, once the device has been held still for a while.</summary>
    public void SetupCalibrate(bool fromOptions)
    {
        ShowClosePopupButton = m_calibrateFromOptions = fromOptions;
        m_touchSwitch.SetActive(fromOptions);
        m_acceptButton.SetActive(false);
        m_layerCalibration.SetActive(true);
        m_calibrationLabel.Object.SetActive(false);
        m_isCalibrating = true;
        m_calibrateTime = ControlCalibration.COUNTDOWN_DURATION;
        ButtonSelectedForJoystick = m_showDefaultButtonForConsole = m_calibrateButton;
    }

    /// <summary>Before a run Escape is another way to say "let's go".</summary>
    public override void OnBack()
    {
        if (m_acceptButton.ActiveSelf) OnAcceptClicked();
        else base.OnBack();
    }

    public void OnAcceptClicked() => Close(ECloseAction.AcceptButton);

    public void OnCalibrate()
    {
        InputManager.Instance.Calibrate();
        m_startCounter = true;
    }

    protected override void OnUpdate()
    {
        if (m_layerFirstSteps.ActiveSelf) ExplainDevice();
        base.OnUpdate();
        if (m_isCalibrating && m_startCounter && !m_calibrateFromOptions && !IsPopupOver()) CountDown();
    }

    /// <summary>Nessie's powers have buttons of their own, which are shown once. The first clean-up run shows none.</summary>
    SceneObject? ControllerLayer()
    {
        if (King._Instance._SharkStats.currentShark == SharkType.nessie && !GameProgress.BizLogic.ControlsNessieShown)
        {
            GameProgress.BizLogic.ControlsNessieShown = true;
            return m_layerConsoleNessie;
        }
        var past = GameProgress.BizLogic.Past;
        if (past.ControlsGGJShown || !RunKind.Now.HasOwnControls) return m_layerConsole;
        past.ControlsGGJShown = true;
        return null;
    }

    void CountDown()
    {
        m_calibrationLabel.Object.SetActive(true);
        if (m_calibration.PuckDistance >= ControlCalibration.TOLERANCE_GREEN)
        {
            m_calibrateTime = ControlCalibration.COUNTDOWN_DURATION;
            SetTitleId("FE_POPUP_CALIBRATION_TITLE");
            m_calibrationLabel.Text = "";
            return;
        }
        SetTitleId("FE_POPUP_CALIBRATION_CAPTION_RIGHT");
        m_calibrateTime -= Clock.RealDelta;
        m_calibrationLabel.Text = MathF.Max(m_calibrateTime, 0).ToString("0.0", CultureInfo.InvariantCulture);
        if (m_calibrateTime < 0) Close(ECloseAction.AcceptButton);
    }
}
