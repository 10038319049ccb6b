/*
 * Exercises King and the managers that loading the menu scene creates: their order, the click
 * filter, the frame rate, the handling of absences and the way to customer support. The
 * constructor replaces the device clock with one that reads a field and then loads the menu, so a
 * test moves device time by changing that field and moves frames by stepping. Settings are written
 * straight into the shared Device and GameProgress state before the King method under test is
 * called.
 */
namespace Brinefang.Tests;

public sealed class KingTests : EngineTest
{
    DateTime now = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public KingTests()
    {
        // The lambda reads the field on each call, so a later change of the field moves device
        // time. It is set before the load so that whatever starts with the scene sees the fixed
        // time.
        Clock.DeviceUtc = () => now;
        Scenes.Load("MainMenu");
    }

    [Fact]
    public void Managers_are_made_in_order_and_a_second_root_goes()
    {
        Type[] order = [typeof(ShaderManager), typeof(SoundPlayer), typeof(SharkStats), typeof(MissionAchievementsManager)];
        // Filtering by the same array lets other components stand in between, but a wrong order or
        // a second copy of one of the four breaks the equality.
        Assert.Equal(order, Scenes.FindAllByType<Component>().Select(one => one.GetType()).Where(order.Contains));
        Assert.True(King._Instance._SoundPlayer.IsSoundMuted);

        var first = King._Instance;
        Scenes.Load("MainMenu");
        Step();
        Assert.Same(first, King._Instance);
        Assert.Single(Scenes.FindAllByType<King>());
        Assert.Single(Scenes.FindAllByType<GUIRoot>());
    }

    /// <summary>Seven frames; each ignored click adds one.</summary>
    [Fact]
    public void Only_the_first_of_quick_clicks_counts()
    {
        Assert.False(King.ShouldIgnoreButtonClick());
        Step();
        Assert.True(King.ShouldIgnoreButtonClick());
        // Together with the step before, this makes seven frames. The click ignored after the
        // first frame stretched the wait to eight, so the click is still in process here and over
        // one step later.
        Step(6);
        Assert.True(King.IsButtonClickInProcess());
        Step();
        Assert.False(King.IsButtonClickInProcess());
        Assert.False(King.ShouldIgnoreButtonClick());
    }

    /// <summary>
    /// The pc row gives 60 with the feature off. A phone reaches 60 only when the feature is
    /// enabled, its tier is at least the minimum and the 30 default is off: the last two rows each
    /// break one of these and fall back to 30.
    /// </summary>
    [Theory]
    [InlineData("pc", DeviceTier.Low, false, false, false, 60)]
    [InlineData("phone", DeviceTier.Ultra, false, true, false, 30)]
    [InlineData("phone", DeviceTier.Ultra, true, true, false, 60)]
    [InlineData("phone", DeviceTier.Ultra, true, true, true, 30)]
    [InlineData("phone", DeviceTier.Medium, true, true, false, 30)]
    public void Pictures_a_second_follow_device_and_settings(string profile, DeviceTier tier, bool enabled, bool sixty, bool thirty, int pictures)
    {
        Device.Profile = DeviceProfile.Known.First(one => one.Name == profile);
        Device.Tier = tier;
        GameProgress.BizLogic.m_frameRateEnabled = enabled;
        GameProgress.BizLogic.m_frameRateMinDeviceType = PlatformUtils.DeviceType.high;
        (GameProgress.BizLogic.m_frameRateSet60fpsByDefault, GameProgress.BizLogic.m_frameRateSet30fpsByDefault) = (sixty, thirty);
        King.SetFrameRate();
        Assert.Equal(pictures, Device.TargetPictures);
    }

    [Fact]
    public void A_run_notices_an_absence_of_a_second_and_notifications_one_of_ninety_minutes()
    {
        Step();
        var started = GameProgress.BizLogic.m_AppStartedOrResumedAt;
        Leave(0.5f);
        Assert.False(UIHudManager.AppWasPaused);
        Leave(1);
        Assert.True(UIHudManager.AppWasPaused);
        Assert.Equal(started, GameProgress.BizLogic.m_AppStartedOrResumedAt);
        // 5400 seconds are exactly ninety minutes, just as the one second above is exactly the
        // shorter limit, so both limits are inclusive.
        Leave(5400);
        Assert.Equal(Clock.Now, GameProgress.BizLogic.m_AppStartedOrResumedAt);
    }

    /// <summary>
    /// The time has to change between the two notices, because the length of an absence is what
    /// passes from pause to return.
    /// </summary>
    void Leave(float seconds)
    {
        AppNotices.Paused = true;
        now = now.AddSeconds(seconds);
        AppNotices.Paused = false;
    }

    [Theory]
    [InlineData("9.5.10", false)]
    [InlineData("9.5.9", true)]
    [InlineData("", false)]
    public void Older_versions_are_sent_to_the_support_website(string until, bool dialog)
    {
        var opened = "";
        Device.OpenAddress = address => opened = address;
        GameProgress.BizLogic.m_forceContactUsWebsite = true;
        GameProgress.BizLogic.m_forceContactUsWebsiteUntilVersion = until;
        GameProgress.BizLogic.m_contactUsURL = "https://support.example";
        King.OpenCustomerSupport();
        Assert.Equal(dialog, PopupManager.Instance.IsPopupOpen);
        Assert.Equal(dialog ? "" : "https://support.example", opened);
    }
}
