/*
 * Follows the notices a phone has scheduled while the app goes to the background and returns. The
 * test sets AppNotices.Paused, moves the clock and reads the identifiers still to come from the
 * platform's notification engine.
 */
namespace Brinefang.Tests;

public sealed class PhoneNoticesTests : FlowTest
{
    static readonly DateTime Noon = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    static IEnumerable<string> Coming => ((PhoneNotices)LocalNotificationsEngine.platform!).Coming.Select(static one => one.Id);

    [Fact]
    public void A_phone_reminds_of_the_game_while_that_is_away_and_of_new_players_only_once()
    {
        var now = Noon;
        Clock.DeviceUtc = () => now;
        // Must be chosen before Boot, since Coming casts the engine to PhoneNotices.
        Device.Profile = DeviceProfile.Known.Single(static one => one.IsPhone);
        Boot();
        AppNotices.Paused = true;
        Assert.Equal(["Retention_Tomorrow", "1", "Retention_ThreeDays", "Inactivity_Week", "Inactivity_Month"], Coming);

        now = Noon.AddHours(49);
        AppNotices.Paused = false;
        Assert.Equal(["Retention_ThreeDays", "Inactivity_Week", "Inactivity_Month"], Coming);   // the others have been shown
        AppNotices.Paused = true;
        // After 49 hours the notice for tomorrow and "1" had run out. Pausing again schedules the
        // first anew, but "1" doesn't return.
        Assert.Equal(["Retention_Tomorrow", "Retention_ThreeDays", "Inactivity_Week", "Inactivity_Month"], Coming);

        AppNotices.Paused = false;
        PopupManager.Instance.OpenPopup<Popup_Options>(PopupManager.EPopupType.Options)!.OnButton_Notifications();
        AppNotices.Paused = true;
        // The button in the options switched notifications off, so this pause schedules nothing.
        Assert.Empty(Coming);
    }
}
