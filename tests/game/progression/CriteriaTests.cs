/*
 * Checks which players a document or setting applies to. The constructor fixes the clock, the
 * counters, the first game and the owned sharks, and the rows of the theories are chosen to lie
 * just inside or outside these values. Criteria that are met or ignored give true, while those
 * that cannot be understood and are reported as errors give false. The last test covers settings
 * that are read from the configuration.
 */
namespace Brinefang.Tests;

public sealed class CriteriaTests : EngineTest
{
    public CriteriaTests()
    {
        // Two minutes before midnight, so an EndDate of this day still has to count as valid and a
        // StartDate of the next day as too early.
        Clock.DeviceUtc = () => new DateTime(2030, 5, 31, 23, 58, 0, DateTimeKind.Utc);
        Clock.Zone = TimeZoneInfo.Utc;
        Scenes.Load("MainMenu");
        // Both counters are 3, yet a minimum of 3 is met for game runs and refused for sessions,
        // where 2 is accepted.
        Counters.m_GameLoopDone = Counters.m_SessionNum = 3;
        // Exactly two days ago, so "2d" as a minimum and "48h" as a maximum hold at once: both
        // limits are inclusive.
        GameProgress.BizLogic.Past.m_firstGame = Clock.Now.AddDays(-2);
        King._Instance._SharkStats.SetDefaultProgress();   // owns the reef shark, at level 1
    }

    /// <summary>
    /// Limits include their own value, as the rows with equal minimum and maximum show. A number
    /// that cannot be read, such as "many", is passed over, and so is an unknown shark beside one
    /// that is owned. Names of sharks match in any case of letters.
    /// </summary>
    [Theory]
    [InlineData("""{}""", true)]
    [InlineData("""{"JSONVersion":7}""", true)]
    [InlineData("""{"JSONVersion":8}""", false)]
    [InlineData("""{"MinAppVersion":"9.5.10","MaxAppVersion":"9.5.10"}""", true)]
    [InlineData("""{"MinAppVersion":"9.6.0"}""", false)]
    [InlineData("""{"MinGameRuns":3,"MaxGameRuns":3}""", true)]
    [InlineData("""{"MinGameRuns":"4"}""", false)]
    [InlineData("""{"MinGameRuns":"many"}""", true)]
    [InlineData("""{"MinAppSessions":3}""", false)]
    [InlineData("""{"MinAppSessions":2,"MaxAppSessions":4}""", true)]
    [InlineData("""{"MinDeviceType":"HIGH"}""", true)]
    [InlineData("""{"MaxDeviceType":"medium"}""", false)]
    [InlineData("""{"EndDate":"2030-05-31"}""", true)]
    [InlineData("""{"EndDate":"2030-05-30"}""", false)]
    [InlineData("""{"StartDate":"2030-06-01"}""", false)]
    [InlineData("""{"MinInstalledTime":"2d","MaxInstalledTime":"48h"}""", true)]
    [InlineData("""{"MinInstalledTime":"3d"}""", false)]
    [InlineData("""{"CountriesAllowed":"CN,KR"}""", false)]
    [InlineData("""{"HiddenFor":"Children, Adults_MarketingOUT, Nobody"}""", true)]
    [InlineData("""{"HiddenFor":"Adults_MarketingIN"}""", false)]
    [InlineData("""{"PayingUser":false}""", true)]
    [InlineData("""{"SharksOwned":"REEF, unicorn"}""", true)]
    [InlineData("""{"SharksOwned":["reef","mako"]}""", false)]
    [InlineData("""{"MinSharkOwned":"reef","MinSharkOwnedLevel":2}""", false)]
    [InlineData("""{"ItemsOwned":["Moon Map"]}""", true)]
    [InlineData("""{"DiscardAndroidPC":true}""", false)]
    [InlineData("""{"DiscardAndroidTV":true}""", true)]
    public void Documents_say_whom_they_are_for(string criteria, bool met) =>
        Assert.Equal(met, ContentCriteria.MeetsCriteria((Dictionary<string, object?>)RixJson.Deserialize(criteria)!, "Test:"));

    /// <summary>
    /// Unlike an unreadable number of runs, a bad date, truth value, device type or duration
    /// rejects the document and is reported.
    /// </summary>
    [Theory]
    [InlineData("""{"StartDate":"soon"}""", "Test: StartDate: 'soon' is not correctly formated [yyyy-MM-dd]")]
    [InlineData("""{"PayingUser":"perhaps"}""", "Test: PayingUser: 'perhaps' is not correctly formated [true/false]")]
    [InlineData("""{"MinDeviceType":"huge"}""", "Test: PARSING Criteria values FAILED")]
    [InlineData("""{"MinPlayedTime":"xm"}""", "Test: PARSING Criteria values FAILED")]
    public void What_nobody_understands_is_for_nobody(string criteria, string error)
    {
        ExpectError(error);
        Assert.False(ContentCriteria.MeetsCriteria((Dictionary<string, object?>)RixJson.Deserialize(criteria)!, "Test:"));
    }

    [Fact]
    public void The_configuration_changes_only_the_settings_that_it_names()
    {
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs([new(SaveJson.TryRead(
            """{"Biz":{"SaveMe":{"GemsSlotsCost":{"Slot1":3,"Slot2":0,"Slot4":5}},"GameMapFlow":"availableForFree","FrameRateOption":{"MinDeviceType":"gigantic"}}}""")!)]);
        // The override has to be in place before this call reads it.
        GameProgress.LoadRemoteConfiguration(RemoteConfigManager.Instance);
        // The slot that costs 0 is left out and the rest close up, so the fourth slot's 5 becomes
        // the second entry.
        Assert.Equal([3, 5], GameProgress.BizLogic.mSaveMe_GemsSlotsCost);
        // The number of saves is not named and stays at 8; the unknown device type leaves the old
        // one standing.
        Assert.Equal((GameProgress.BizLogic.EGameMapFlow.AvailableForFree, 8, PlatformUtils.DeviceType.ultra),
            (GameProgress.BizLogic.mGameMapFlow, GameProgress.BizLogic.mSaveMe_MaxTotalSaves, GameProgress.BizLogic.m_frameRateMinDeviceType));
    }
}
