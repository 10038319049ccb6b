/*
 * Tests when ForceAppUpdate demands a newer version and what the player then sees. The first tests
 * set its values and ask IsAppUpdateRequired directly, and the others start the game to see
 * whether it gets past the check.
 */
namespace Brinefang.Tests;

/// <summary>This is version 9.5.10.</summary>
public sealed class ForceAppUpdateTests : FlowTest
{
    /// <summary>
    /// Parts are compared as numbers: 9.10.0 is above 9.5.10, though as text it would come first.
    /// The empty entry between two commas does no harm.
    /// </summary>
    [Theory]
    [InlineData("", "", false)]
    [InlineData("", "9.5.9,,9.5.10", true)]
    [InlineData("9.5.10", "9.5.10", false)]   // the list only counts without a lowest version
    [InlineData("9.10.0", "", true)]
    public void Versions_that_must_be_updated(string lowest, string listed, bool required)
    {
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs(
            [new() { ["ForceAppUpdate.MinAppVersionAllowed"] = lowest, ["ForceAppUpdate.UpdateAppVersions"] = listed }]);
        ForceAppUpdate.LoadRemoteConfiguration(RemoteConfigManager.Instance);
        Assert.Equal(required, ForceAppUpdate.IsAppUpdateRequired());
    }

    [Fact]
    public void A_device_that_cannot_take_the_update_goes_on()
    {
        Device.Profile = Device.Profile with { Model = "Raft 3" };
        ForceAppUpdate.mMinAppVersionAllowed = "10.0.0";
        ForceAppUpdate.mExcludedDeviceModels = ["Raft 3"];
        Assert.False(ForceAppUpdate.IsAppUpdateRequired());
    }

    [Fact]
    public void An_unreadable_version_keeps_nobody_out()
    {
        ExpectError("'soon'");
        ForceAppUpdate.mMinAppVersionAllowed = "soon";
        // Boot itself is the check, since it fails if the menu is not reached.
        Boot();
    }

    [Fact]
    public void Nothing_starts_behind_the_message_and_its_button_ends_the_game()
    {
        var ended = false;
        // Replaced so that the button only sets a flag.
        Device.Quit = () => ended = true;
        ForceAppUpdate.mMinAppVersionAllowed = "10.0.0";
        // Loads the scene without Boot, which waits for the menu and would fail here.
        Scenes.Load("Splash");
        StepUntil(() => Scenes.FindByType<Popup_Message>());
        Step(100);
        Assert.Equal(FlowManager.EState.LoadingFrontEnd, Flow.State);

        Scenes.FindByType<Popup_Message>()!.OnAcceptClicked();
        Step(2);
        Assert.True(ended);
    }
}
