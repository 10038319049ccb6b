/*
 * Checks the shark that turns into a wolf at night, on a shortened day. PlayAt fixes the clock,
 * builds the day and then plays the shark, in that order, because the hour decides the form it
 * starts in. The tests wait for nightfall or dawn and compare Form, a tuple of body, size, health,
 * speed and type, before and after a change. Death, growth and a gold rush are set to fall into
 * the change.
 */
using DayState = Brinefang.NightDayEffect.Environment.DayState;

namespace Brinefang.Tests;

public sealed class WeresharkTests : SharkTest
{
    /// <summary>Each period lasts 3 seconds.</summary>
    static void BeginDay(int hour)
    {
        // A fixed zone and time make the hour the same on every machine.
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => new DateTime(2030, 6, 1, hour, 30, 0, DateTimeKind.Utc);
        new SceneObject("Areas").Add<AreaTransitionManager>();
        var place = new SceneObject("Day");
        // Kept inactive until its fields are filled, so the effect doesn't start without its
        // periods.
        place.SetActive(false);
        var day = place.Add<NightDayEffect>();
        day.m_transitionDuration = 0.1f;
        day.m_fogController = new SceneObject("FogController").Add<FogController>();
        day.m_fogController.m_areaFogInfos.Add(new() { m_area = AreaTransitionManager.Area.MainMap });
        day.m_environments = [new()
        {
            m_dayPeriods = [.. Enum.GetValues<DayState>()
                .Select(static state => new NightDayEffect.Environment.DayPeriod { m_dayState = state, m_look = new(), m_duration = 3 })]
        }];
        place.SetActive(true);
        Step();
    }

    void PlayAt(int hour)
    {
        BeginDay(hour);
        Play(SharkType.wereshark, template: Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkWereshark"));
    }

    (string Body, float Size, float Health, float Speed, SharkType As) Form =>
        (Shark.GetInChildren<Model>()!.Mesh!.Name, Shark.Transform.LocalScale.X,
            Shark.healthPowerMax, Shark.Steering.baseSpeed, Stats.Current.currentGameplaySharkType);

    [Fact]
    public void It_is_a_wolf_from_dusk_to_dawn()
    {
        PlayAt(19);
        var shark = Form;
        Assert.False(Shark.IsWolf);
        Shark.healthPower = 50;
        StepWhile(() => !Shark.IsWolf);
        var wolf = Form;
        Assert.True(wolf.Size > shark.Size && wolf.Health > shark.Health && wolf.Speed > shark.Speed && wolf.As > shark.As, $"{wolf} after {shark}");
        // The wolf's larger maximum must not heal: of 50 it keeps between 30 and 50, with some
        // lost to hunger.
        Assert.InRange(Shark.healthPower, 30, 50);

        Shark.Growth.growthFactor = 0.5f;   // a grown wolf doesn't become a shark
        StepSeconds(0.1f);
        Assert.Equal((wolf.Body, wolf.As), (Form.Body, Form.As));
        Assert.True(Form.Size > wolf.Size);
        Shark.Growth.growthFactor = 0;
        StepWhile(() => Shark.IsWolf);
        // Compares the whole tuple, so the change back must restore the exact values and not
        // merely come close.
        Assert.Equal(shark, Form);
    }

    [Fact]
    public void At_night_it_begins_as_a_wolf_and_a_dead_one_stays_what_it_was()
    {
        PlayAt(22);
        Assert.True(Shark.IsWolf);
        Assert.Equal(Shark.healthPowerMax, Shark.healthPower, 1f);
        // Death comes 0.2 seconds before 3 are over, and the second after it goes beyond the end
        // of the period.
        StepSeconds(2.8f);
        Shark.Death.Die();
        StepSeconds(1);
        Assert.True(Shark.IsWolf);
    }

    [Fact]
    public void A_change_that_death_cuts_short_leaves_the_shark_as_it_was()
    {
        PlayAt(19);
        var shark = Form;
        // Fails if the change is completed after death; the comparison of Form alone would miss a
        // change that was undone again.
        Shark.Get<WeresharkController>()!.OnFinishTransformation += static () => Assert.Fail("A dead shark has changed");
        StepWhile(static () => !NightDayEffect.Instance!.IsNight());
        Shark.Death.Die();
        StepSeconds(1);
        Assert.Equal(shark, Form);
        Assert.False(Shark.IsWolf);
    }

    [Fact]
    public void A_gold_rush_that_begins_as_the_wolf_becomes_a_shark_is_a_usual_one()
    {
        PlayAt(22);
        StepWhile(static () => NightDayEffect.Instance!.IsNight());
        GameLogic.playerScore += 10_000_000;
        StepWhile(() => !Shark.GoldRush.IsGoldRush);
        // The rush must have begun before the change back, or the test would miss the overlap it
        // is about.
        Assert.True(Shark.IsWolf);
        StepWhile(() => Shark.IsWolf);
        Assert.False(App.ms_gameLogic.SlowMotion.m_isInSlowMotion);
    }

    [Fact]
    public void A_wolf_that_swallows_the_moon_is_shielded()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        PlayAt(22);
        Content.Load<SceneObject>("Prefabs/Crates/PF_SkyMoon")!.Instantiate(position: Shark.position + new Vector3(7, 0, 0));
        Hold(Key.D);
        StepWhile(() => !Shark.Shield.MoonShieldActive);
    }
}
