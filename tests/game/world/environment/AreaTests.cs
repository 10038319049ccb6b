/*
 * Sends the shark from the main map through a vortex to the wreck and home again, in a loaded run.
 * The constructor replaces the list of transitions by a single one, to Titanic with a limit of 20
 * seconds, so the target and the time are known. Travel builds a vortex beside the shark and
 * begins it; after that the trip goes on only as frames are stepped. Checks therefore stand just
 * before and just after the moment a stage is due.
 */
using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang.Tests;

/// <summary>From area to area through the vortex, and back when the time is up.</summary>
public sealed class AreaTests : RunFixture
{
    static readonly Vector3 Wreck = new(700, -40, 0);

    static AreaTransitionManager Areas => AreaTransitionManager.Instance!;
    static Player Shark => GameLogic.ms_player;

    public AreaTests()
    {
        Load();
        Shark.Object.SetActive(true);
        Step();
        Areas.m_areaTransitions.Clear();
        Areas.m_areaTransitions.Add(new() { area = Area.Titanic, targetPos = Wreck, m_timeRestriction = 20 });
    }

    static void Travel(Area area, bool suckIn = false) =>
        Areas.CreateVortexAreaTransition(Areas.GetAreaTransition(area), suckIn,
            Shark.position + new Vector3(5, 0, 8), new Curve([new(0, 0), new(1, 1)])).Begin();

    [Theory]
    [InlineData(true, 2.0f)]
    [InlineData(false, 1.0f)]
    public void Shark_vanishes_arrives_healthy_and_grows_back(bool suckIn, float secondsToVanish)
    {
        var (home, size) = (Shark.position, Shark.Transform.LocalScale.X);
        Shark.healthPower = 1;
        var heard = new List<Area>();
        Areas.CurrentAreaSubject.Changed += (_, change) => heard.Add(change.NewValue);
        Travel(Area.Titanic, suckIn);
        // Stops 0.1 seconds short of the vanishing, at 1.9 seconds when sucked in and 0.9
        // otherwise, so that the 0.2 seconds below cross that moment.
        StepSeconds(secondsToVanish - 0.1f);
        Assert.Equal((Area.MainMap, false, true), (Areas.currentArea, Shark.SharkCanMove, Shark.IsGodMode));

        App.ms_sharkStats.Current.sharkScale *= 1.5f;   // it turns into a wolf on the way
        StepSeconds(0.2f);
        Assert.Equal(Area.Titanic, Areas.currentArea);
        Assert.InRange(Vector3.Distance(Wreck, Shark.position), 0, 0.5f);
        Assert.Equal(Shark.healthPowerMax, Shark.healthPower, 0.5f);
        StepSeconds(0.6f);
        Assert.Equal((false, true, false), (Areas.IsInTransition, Shark.SharkCanMove, Shark.IsGodMode));
        // The size was changed during the trip, so growing back has to aim at the present scale,
        // not at one remembered when the vortex began.
        Assert.Equal(1.5f * size, Shark.Transform.LocalScale.X, 0.01f);
        Assert.Equal([Area.MainMap, Area.Titanic], heard);
        Assert.True(Areas.TryGoBack());
        StepSeconds(2);
        Assert.Equal(Area.MainMap, Areas.currentArea);
        Assert.InRange(Vector3.Distance(home, Shark.position), 0, 12);   // sucked in it was drawn aside
        Assert.False(Areas.TryGoBack());
    }

    [Fact]
    public void Time_in_the_wreck_ends_and_kills_never_give_more_than_there_was()
    {
        Travel(Area.Titanic);
        StepSeconds(2);
        // Gains are cut off at the limit: 20 seconds at most, however much is added.
        Areas.TimeRestriction += 100;
        Assert.Equal(20, Areas.TimeRestriction, 0.001f);
        App.paused = true;
        StepSeconds(5);
        App.paused = false;
        // The five paused seconds must not count: 20 - 19 leaves one second in the wreck, and the
        // 1.2 seconds after that use it up.
        StepSeconds(19);
        Assert.Equal((Area.Titanic, false), (Areas.currentArea, Areas.IsInTransition));
        StepSeconds(1.2f);
        Assert.True(Areas.IsInTransition);
        // Time gained once the return has begun must not call it off.
        Areas.TimeRestriction += 0.2f;   // its last bite kills on the way
        StepSeconds(2);
        Assert.Equal(Area.MainMap, Areas.currentArea);
    }

    [Fact]
    public void One_vortex_at_a_time()
    {
        Travel(Area.Titanic);
        ExpectError("Cannot CreateVortexAreaTransition to Titanic, another transition (to Titanic) is already in progress!");
        Travel(Area.Titanic);
        // Arctic was cleared from the list by the constructor, so the lookup throws instead of
        // giving null.
        var error = Assert.Throws<InvalidOperationException>(() => Areas.GetAreaTransition(Area.Arctic));
        Assert.Equal("AreaTransition not found for area: Arctic", error.Message);
    }
}
