/*
 * Checks how game controllers are recognised, how their key files are read, how tilting is
 * switched and which keys are listed for the platform. The constructor picks a phone, loads the
 * main menu and then takes the mapper from it. Plugged devices show up in the mapper's flags after
 * frames have been stepped, so tests step before they assert.
 */
namespace Brinefang.Tests;

public sealed class ControllerTests : EngineTest
{
    readonly VelkControllerMapper mapper;

    public ControllerTests()
    {
        Device.Profile = DeviceProfile.Known.First(static profile => profile.IsPhone);
        Scenes.Load("MainMenu");
        mapper = VelkControllerMapper.Instance;
    }

    [Theory]
    [InlineData("NVIDIA Controller", true, false)]
    [InlineData("Some pad", false, true)]
    [InlineData("UINPUT-FPC", false, false)]
    public void Controllers_are_known_by_their_names(string name, bool controller, bool remote)
    {
        var pad = new Gamepad(name);
        DeviceEvents.Plug(pad);
        DeviceEvents.Pad(pad, PadButton.Left, true);
        // The flags are compared after 2.1 seconds of frames, and the same time is given again
        // after unplugging.
        StepSeconds(2.1f);
        Assert.Equal((controller, remote), (mapper.ControllerConnected, mapper.RemoteConnected));
        Assert.Equal(controller || remote, VelkControllerMapper.HasJoypadConnected());
        Assert.Equal(controller || remote, VelkControllerMapper.GetDPadLeft());

        // The pad stays plugged in; changing the device profile alone is enough to make the mapper
        // deny it.
        Device.Profile = DeviceProfile.Known[0];
        Assert.False(VelkControllerMapper.HasJoypadConnected());
        Device.Profile = DeviceProfile.Known[1];

        DeviceEvents.Unplug(pad);
        StepSeconds(2.1f);
        Assert.Equal((false, controller), (mapper.ControllerConnected, mapper.RemoteConnected));   // the remote stands in once
        StepSeconds(2.1f);
        Assert.False(VelkControllerMapper.HasJoypadConnected());
    }

    [Fact]
    public void Files_for_controllers_forgive_what_they_can()
    {
        // Blank lines, a missing name, a missing value and a line without an equals sign are
        // skipped. The later A replaces the first, its value is cut at the first equals sign only,
        // and the written \n becomes a line break.
        var names = ControllerInputs.ReadNames("A = 1\r\n\r\n= 2\nB=\nC\nA = x = y\\nz\n");
        Assert.Equal("x = y\nz", Assert.Single(names).Value);
    }

    [Fact]
    public void The_switch_for_tilting_really_switches_it()
    {
        var panel = new SceneObject("Panel").Add<ControlCalibration>();
        Step();
        panel.SwtichTilt();   // nothing here can tell its tilt
        Assert.False(InputManager.Instance.TiltEnabled);
        Assert.Equal(ControlMethod.touch, GameInput.CurrentControlMethod);

        DeviceEvents.Plug(new Accelerometer());
        Step();
        panel.SwtichTilt();
        Assert.True(InputManager.Instance.TiltEnabled);
        // Both the static input and the manager must report the new method, since callers may ask
        // either.
        Assert.Equal(ControlMethod.tilt, GameInput.CurrentControlMethod);
        Assert.Equal(ControlMethod.tilt, InputManager.Instance.CurrentControlMethod);
    }

    [Fact]
    public void Keys_are_listed_for_the_platform()
    {
        var groups = new GooglePlayInputMappingManager().OnProvideInputMap().Groups;
        Assert.Equal([6, 9], groups.Select(static group => group.Actions.Count));
        Assert.DoesNotContain(groups.SelectMany(static group => group.Actions), static action => action.Label.StartsWith("ANDROID"));
    }
}
