/*
 * Opens the popup for controls or calibration on a chosen device profile and checks what it shows
 * and when it closes. Open boots the game, shows the popup and stores its close action in closed,
 * which stays null until the popup closes. Each test then calls SetupControls or SetupCalibrate
 * itself and feeds input through DeviceEvents.
 */
namespace Brinefang.Tests;

public sealed class ControlsPopupTests : FlowTest
{
    UIPopup.ECloseAction? closed;

    Popup_ShowControlsOrCalibration Open(string profile, bool gamepad = false)
    {
        // The profile is set before Boot so that the game starts as that device; the gamepad is
        // plugged in afterwards, as a player would do.
        Device.Profile = DeviceProfile.Known.First(one => one.Name == profile);
        Boot();
        if (gamepad) DeviceEvents.Plug(new Gamepad("Pad"));
        Step();
        var popup = PopupManager.Instance.GetPopup<Popup_ShowControlsOrCalibration>(PopupManager.EPopupType.ShowControlsOrCalibration)!;
        popup.ShowPopup(action => closed = action);
        return popup;
    }

    [Theory]
    [InlineData("pc", true, SharkType.reef, "FirstSteps")]
    [InlineData("phone", false, SharkType.nessie, "Touch")]
    [InlineData("phone", true, SharkType.reef, "Gamepad")]
    [InlineData("phone", true, SharkType.nessie, "GamepadNessie")]
    public void It_shows_what_is_plugged_in(string profile, bool gamepad, SharkType shark, string layer)
    {
        var popup = Open(profile, gamepad);
        // The shark must be set before SetupControls, which picks the layer by it.
        King._Instance._SharkStats.currentShark = shark;
        popup.SetupControls(fromOptions: false);
        Assert.Equal([layer, "Accept"], popup.Content.Object.Children.Where(static one => one.ActiveSelf).Select(static one => one.Name));
        Assert.Equal(shark == SharkType.nessie, GameProgress.BizLogic.ControlsNessieShown);
    }

    [Fact]
    public void A_new_player_learns_three_things_for_the_device_at_hand()
    {
        var popup = Open("pc");
        // The click makes the mouse the device at hand, so the mouse text is expected first.
        DeviceEvents.Click(new Vector2(1, 1));
        Step();
        popup.SetupControls(fromOptions: false);
        Assert.Equal(3, popup.m_layerFirstSteps.Children.Count);
        Assert.Equal(Localization.Get("FIRST_STEPS_SWIM_MOUSE"), popup.m_howToSwim.Get<Label>()!.Text);

        DeviceEvents.Pad(new Gamepad("Pad"), PadAxis.LeftY, -1);   // taken up while the popup is there
        Step();
        Assert.Equal(Localization.Get("FIRST_STEPS_SWIM_GAMEPAD"), popup.m_howToSwim.Get<Label>()!.Text);
    }

    [Fact]
    public void Before_a_run_it_closes_once_the_device_was_held_still_for_two_seconds()
    {
        var popup = Open("phone");
        DeviceEvents.Plug(new Accelerometer());
        DeviceEvents.Tilt(-Vector3.UnitZ);
        Step();
        InputManager.Instance.TiltEnabled = true;
        popup.SetupCalibrate(fromOptions: false);
        StepSeconds(3);
        Assert.Null(closed);                       // nobody has calibrated yet

        popup.OnCalibrate();
        StepSeconds(1.5f);
        // Two seconds less the 1.5 held still leave 0.5 on the label.
        Assert.Equal("0.5", popup.m_calibrationLabel.Text);
        DeviceEvents.Tilt(new(0.3f, 0, -0.95f));   // the hand moves: from the beginning
        StepSeconds(1);
        Assert.Equal("", popup.m_calibrationLabel.Text);
        DeviceEvents.Tilt(-Vector3.UnitZ);
        // 1.9 s is short of two seconds. Had the 1.5 s from before the movement still counted, 3.4
        // s would have closed the popup already.
        StepSeconds(1.9f);
        Assert.Null(closed);
        StepSeconds(1);
        Assert.Equal(UIPopup.ECloseAction.AcceptButton, closed);
    }
}
