/*
 * Checks how the game judges a device and fits itself to it: quality tier, screen margins and the
 * objects that are shown or removed. Tests set the static Device state first and then read
 * PlatformUtils or boot the game, because what is read depends on that state. The later tests
 * change screen size, age or flow state while the game runs and step it to see the effect.
 */
namespace Brinefang.Tests;

public sealed class DeviceTests : FlowTest
{
    /// <summary>
    /// The expected text is the device type, the reported type and then a word for each flag that
    /// is set. A known model outweighs strength: SM-G930F is ultra with no cores or memory given,
    /// and AFTT stays medium with 8 cores and 3000 MB. Unknown models go by cores and memory, where
    /// 500 MB with 2 cores is medium and 499 is low.
    /// </summary>
    [Theory]
    [InlineData("SAMSUNG", "SM-G930F", 0, 0, "ultra ultra")]
    [InlineData("HTC", "HTC One_M8", 0, 0, "ultra ultra")]
    [InlineData("SAMSUNG", "another", 8, 3000, "high ultra")]
    [InlineData("AMAZON", "AFTT", 8, 3000, "medium medium console")]
    [InlineData("AMAZON", "AFTM9", 1, 100, "medium medium console stick")]
    [InlineData("AMAZON", "AFTX", 1, 100, "high high console")]
    [InlineData("AMAZON", "AEOHY", 3, 4000, "medium medium console")]
    [InlineData("GOOGLE", "Pixel 2", 1, 4000, "low low joystick")]
    [InlineData("", "", 0, 1600, "high ultra")]
    [InlineData("", "", 2, 500, "medium medium")]
    [InlineData("", "", 2, 499, "low low")]
    [InlineData("", "", 4, 1000, "high high")]
    public void Phones_and_boxes_are_known_by_their_model_or_judged_by_their_strength(string maker, string model, int cores, int memory, string expected)
    {
        Device.Profile = new() { IsPc = false, Manufacturer = maker, Model = model, Cores = cores, MemoryMb = memory };
        // The tier is worked out by hand from the new profile, as this test doesn't boot the game.
        Device.Tier = DeviceTiers.Of(Device.Profile);
        var device = PlatformUtils.Instance;
        Assert.Equal(expected, $"{device.m_deviceType} {device.ReportedDeviceType}" +
            (device.IsConsole ? " console" : "") + (device.IsAmazonFireStick ? " stick" : "") + (device.mIgnoreJoystickControl ? " joystick" : ""));
    }

    /// <summary>
    /// Both rows have the same memory, so the cores alone pull the second down to medium.
    /// </summary>
    [Theory]
    [InlineData(4, 4000, DeviceTier.Ultra)]
    [InlineData(2, 4000, DeviceTier.Medium)]
    public void A_strong_PC_shows_everything(int cores, int memory, DeviceTier tier) =>
        Assert.Equal(tier, DeviceTiers.Of(new() { Cores = cores, MemoryMb = memory }));

    /// <summary>
    /// The order is left, right, top, bottom. A cut-out of 70 gives 70 on both sides, which keeps
    /// menus centred, and nothing above or below.
    /// </summary>
    [Theory]
    [InlineData(2340, 1080, 0, 53)]
    [InlineData(1920, 1080, 0, 0)]
    [InlineData(1920, 1080, 70, 70)]
    public void Wide_screens_and_cut_outs_leave_margins(int width, int height, int cutOut, short side)
    {
        Device.ScreenSize = new(width, height);
        if (cutOut > 0) Device.SafeArea = new(cutOut, 0, width - cutOut, height);
        Assert.Equal([side, side, 0, 0], PlatformUtils.GetMarginOffsets_LeftRightTopBottom());
    }

    [Fact]
    public void Menus_follow_the_window_while_the_veil_of_a_popup_covers_all_of_it()
    {
        Boot();
        PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options);
        Device.ScreenSize = new(2560, 1080);
        Step(2);
        var layer = GUIRoot.Instance.m_popupsLayer.Get<UiRect>()!;
        // The margin of 58 moves the left edge in by +58 and the right edge by -58. At 1024 by 768
        // both must return to 0, so old margins may not linger.
        Assert.Equal((58, -58), (layer.OffsetMin.X, layer.OffsetMax.X));
        Device.ScreenSize = new(1024, 768);
        Step(2);
        Assert.Equal((0, 0), (layer.OffsetMin.X, layer.OffsetMax.X));
    }

    [Theory]
    [InlineData("pc", DeviceTier.High, "Copy Tropicals")]
    [InlineData("phone", DeviceTier.Medium, "Copy")]
    [InlineData("console", DeviceTier.Ultra, "Tropicals")]
    public void Things_show_only_on_devices_that_they_are_for(string profile, DeviceTier tier, string expected)
    {
        (Device.Profile, Device.Tier) = (DeviceProfile.Known.Single(one => one.Name == profile), tier);
        // Profile and tier must be in place before the boot and before the popup is opened, as the
        // expected objects depend on both.
        Boot();
        PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Ticket);
        Assert.Equal(expected, string.Join(' ', ((string[])["Copy", "Tropicals"]).Where(static name => Scenes.Find(name) is { Active: true })));
    }

    /// <summary>
    /// The words tell a destroyed object (gone) from one that is merely inactive (hidden). A second
    /// word stands in the expected text just when the state changes after the player becomes a
    /// child and the game leaves the main menu.
    /// </summary>
    [Theory]
    [InlineData(DeactivateForX.DeactivateType.HideForAndroidPC, "hidden")]
    [InlineData(DeactivateForX.DeactivateType.HideForNonAndroidPC, "there")]
    [InlineData(DeactivateForX.DeactivateType.HideIfPlayerIsntGhost, "gone")]
    [InlineData(DeactivateForX.DeactivateType.HideIfGGJActive, "there")]
    [InlineData(DeactivateForX.DeactivateType.HideIfGGJNotActive, "gone")]
    [InlineData(DeactivateForX.DeactivateType.HideIfCloudSaveDontGoViaFacebook, "hidden")]
    [InlineData(DeactivateForX.DeactivateType.HideForChildren, "there, then hidden")]
    [InlineData(DeactivateForX.DeactivateType.HideIsNotMainMenu, "there, then gone")]
    public void What_has_no_place_any_more_hides_or_goes(DeactivateForX.DeactivateType type, string expected)
    {
        Boot();
        var thing = new SceneObject("Thing");
        // Kept inactive while the component is added, so that its type is set before activation
        // lets it act.
        thing.SetActive(false);
        thing.Add<DeactivateForX>().m_deactivateType = type;
        thing.SetActive(true);
        Step();
        var seen = State(thing);
        AgeGateManager.Instance.mUserIsAChild = true;
        Flow.Enter(FlowManager.EState.LoadingGame);
        Step();
        Assert.Equal(expected, State(thing) == seen ? seen : $"{seen}, then {State(thing)}");

        // Destruction is asked first, since a destroyed object has no Active state worth reading.
        static string State(SceneObject thing) => !thing ? "gone" : thing.Active ? "there" : "hidden";
    }
}
