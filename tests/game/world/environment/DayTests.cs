/*
 * Runs a day of 10-second periods from a fixed clock and reads it off the water. Begin gives each
 * look its own red value, so one number from LightOf tells which period, or which blend of two, an
 * area is showing. The phases announced go into heard in their order, to be compared with what
 * DayPhase says at the same time. Tests then step time, switch darkness or enter another area, and
 * check both the colour and the phases.
 */
using Area = Brinefang.AreaTransitionManager.Area;
using DayState = Brinefang.NightDayEffect.Environment.DayState;

namespace Brinefang.Tests;

/// <summary>The times of the day over the main sea, and what they do to its water.</summary>
public sealed class DayTests : EngineTest
{
    readonly FogController fog = new SceneObject("FogController").Add<FogController>();
    readonly List<DayState> heard = [];
    NightDayEffect day = null!;

    static SeaLook Look(float light) => new() { m_waterLevelFogColor = new Color(light, 0, 0) };

    float Light => LightOf(Area.MainMap);

    float LightOf(Area area) => fog.GetAreaFogInfos(area)!.m_waterLevelFogColor.R;

    /// <summary>Sunrise 0.1, morning 0.2, evening 0.3, night 0.4, darkness 0; each period lasts 10 seconds. In the Arctic it is always 0.9.</summary>
    void Begin(int hour, int periods = 4)
    {
        // With UTC as the zone and a device time that stands still, the starting hour is the same
        // on every machine; from then on only stepped frames move the day. Hour 5 means half past
        // five.
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => new DateTime(2030, 6, 1, hour, 30, 0, DateTimeKind.Utc);
        new SceneObject("Areas").Add<AreaTransitionManager>();
        fog.m_areaFogInfos.AddRange([new() { m_area = Area.MainMap }, new() { m_area = Area.Arctic }]);
        var place = new SceneObject("Day");
        // The object stays inactive until its fog, environments and listener are in place.
        // Activating it earlier would let the effect start without them, and its first phase would
        // not be heard.
        place.SetActive(false);
        day = place.Add<NightDayEffect>();
        day.m_fogController = fog;
        day.m_environments =
        [
            new()
            {
                // The number i serves as the DayState as well as the brightness: Sunrise is 0 and
                // gets 0.1, Night is 3 and gets 0.4. Day_begins_with_the_clock works its expected
                // light out in the same way.
                m_dayPeriods = [.. Enumerable.Range(0, periods)
                    .Select(i => new NightDayEffect.Environment.DayPeriod { m_dayState = (DayState)i, m_look = Look(0.1f * (i + 1)), m_duration = 10 })],
            },
            new() { m_area = Area.Arctic, m_dayPeriods = [new() { m_dayState = DayState.Morning, m_look = Look(0.9f), m_duration = 600 }] },
        ];
        day.m_darknessEnvironment = new() { m_dayPeriods = [new() { m_look = Look(0), m_dayState = DayState.Night }] };
        day.OnPhaseDayChanged += heard.Add;
        place.SetActive(true);
        Step();
    }

    [Theory]
    [InlineData(5, DayState.Night)]
    [InlineData(6, DayState.Sunrise)]
    [InlineData(8, DayState.Morning)]
    [InlineData(17, DayState.Morning)]
    [InlineData(19, DayState.Evening)]
    [InlineData(20, DayState.Night)]
    public void Day_begins_with_the_clock(int hour, DayState state)
    {
        Begin(hour);
        Assert.Equal(state, day.DayPhase());
        Assert.Equal([state], heard);
        Assert.Equal(0.1f * ((int)state + 1), Light, 0.001f);
    }

    [Fact]
    public void Each_period_turns_into_the_next_within_five_seconds()
    {
        Begin(hour: 5);
        // Ten seconds of night and 2.5 of the five-second change give (0.4 + 0.1) / 2 = 0.25. The
        // phase is still Night here, because it moves on when the change is complete, not when it
        // starts.
        StepSeconds(12.5f);
        Assert.Equal(DayState.Night, day.DayPhase());
        Assert.Equal(0.25f, Light, 0.01f);   // half way from night to sunrise
        StepSeconds(3);
        Assert.Equal([DayState.Night, DayState.Sunrise], heard);
    }

    [Fact]
    public void Darkness_ends_a_running_change_holds_the_clock_and_gives_the_day_back()
    {
        Begin(hour: 7);
        // At half past seven it is sunrise, so after 11 seconds the change to morning has been
        // running for one second. Darkness completes it at once, which is why the phase reads
        // Morning below.
        StepSeconds(11);
        day.ChangeToDarkness(true);
        Assert.Equal(DayState.Morning, day.DayPhase());
        // Sixty seconds would be six periods if the day went on in the dark; it must still be
        // morning when the light returns.
        StepSeconds(60);
        Assert.Equal(0, Light, 0.001f);
        day.ChangeToDarkness(false);
        StepSeconds(1);
        Assert.Equal((0.2f, DayState.Morning), (MathF.Round(Light, 3), day.DayPhase()));
    }

    [Fact]
    public void Darkness_comes_along_to_another_area_and_leaves_none_behind()
    {
        Begin(hour: 12);
        day.ChangeToDarkness(true);
        StepSeconds(1);
        AreaTransitionManager.Instance!.EnterArea(Area.Arctic);
        StepSeconds(1);
        // The main map has its morning colour back although it was dark when it was left, while
        // the Arctic has taken the darkness over.
        Assert.Equal((0.2f, 0), (MathF.Round(Light, 3), MathF.Round(LightOf(Area.Arctic), 3)));
        day.ChangeToDarkness(false);
        StepSeconds(1);
        Assert.Equal(0.9f, LightOf(Area.Arctic), 0.001f);
    }

    [Fact]
    public void Some_areas_have_a_time_of_their_own()
    {
        Begin(hour: 12);
        AreaTransitionManager.Instance!.EnterArea(Area.Titanic);
        // Listeners are told Night in the wreck while DayPhase keeps the real time of day, so the
        // two may differ.
        Assert.Equal((DayState.Night, DayState.Morning), (heard[^1], day.DayPhase()));
        AreaTransitionManager.Instance.EnterArea(Area.VolcanoIsland);
        Assert.Equal(DayState.Morning, heard[^1]);
    }

    [Fact]
    public void A_new_area_has_its_own_colours_even_if_the_old_one_was_changing()
    {
        Begin(hour: 5);
        // Two seconds into the change from night to sunrise. Six more would complete it, yet
        // Sunrise must not be heard, nor may its colour reach the Arctic.
        StepSeconds(12);
        AreaTransitionManager.Instance!.EnterArea(Area.Arctic);
        StepSeconds(6);
        Assert.Equal(0.9f, LightOf(Area.Arctic), 0.001f);
        Assert.Equal([DayState.Night, DayState.Morning], heard);
    }

    /// <summary>
    /// Between the fixed depths the colours are blended: -75 lies half way between -50 with 0.2 and
    /// -100 with 0.4, which gives 0.3. Above the surface the water level colour holds.
    /// </summary>
    [Theory]
    [InlineData(5, 0.1f)]
    [InlineData(-50, 0.2f)]
    [InlineData(-75, 0.3f)]
    [InlineData(-100, 0.4f)]
    [InlineData(-300, 0.8f)]
    public void Water_has_four_colours_by_depth(float y, float light)
    {
        var info = new FogController.AreaFogInfo
        {
            m_useMediumFogColor = true,
            m_waterLevelFogColor = new(0.1f, 0, 0),
            m_waterMediumFogColor = new(0.2f, 0, 0),
            m_waterDeeperFogColor = new(0.4f, 0, 0),
            m_deepSeaFogColor = new(0.8f, 0, 0),
        };
        Assert.Equal(light, info.At(y).R, 0.001f);
    }
}
