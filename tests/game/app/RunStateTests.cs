/*
 * Checks the state a run owns: its managers, counters, live event session, camera area, tide and
 * ground height. Much of it is static on GameLogic, so it outlives a scene, and the tests look at
 * what loading a new run resets. Whatever has to be known at the start, such as the device tier,
 * the kind of run or a live event, is set before Load or in its callback, which runs between the
 * menu and the run.
 */
namespace Brinefang.Tests;

public sealed class RunStateTests : RunFixture
{
    [Fact]
    public void Managers_of_a_run_are_made_in_order_and_spare_pieces_of_the_world_are_gone_before()
    {
        Device.Tier = DeviceTier.Low;
        var pieces = new List<SceneObject>();
        Load(() =>
        {
            foreach (var low in (bool[])[true, false])
            {
                var piece = new SceneObject("Piece");
                // The pieces are made before the run scene loads, so they must outlast that change
                // for the run to decide about them.
                piece.StayOnLoad();
                (piece.Add<RunTimeWorldSplitter>().low, piece.Get<RunTimeWorldSplitter>()!.ultra) = (low, true);
                pieces.Add(piece);
            }
        });

        Type[] order = [typeof(SpawnerManager), typeof(GameLogic), typeof(KillManager), typeof(ParticleManager)];
        Assert.Equal(order, Scenes.FindAllByType<Component>().Select(one => one.GetType()).Where(order.Contains));
        // A destroyed object converts to false. On this low device the piece marked low stays and
        // the one marked only ultra is gone.
        Assert.Equal([true, false], pieces.Select(piece => (bool)piece));
        Assert.True(App.LowOrMediumDevice);
    }

    [Fact]
    public void A_new_run_starts_at_zero_but_knows_the_records()
    {
        Load();
        GameLogic.playerScore = GameLogic.m_sessionStandardCurrency = GameLogic.numEats = 9;
        GameLogic.distSwamThisTime = GameLogic.distTravelledThisTime = 12.6f;
        GameLogic.mNumSaveMeDone = 2;
        Stats.SetStat(GameStats.StatsType.highestScore, 700);
        // The second load begins a new run over the values left by the first, which is what puts
        // the resets to the test.
        Scenes.Load("EmptyRun");

        Assert.Equal((0, 0, 0, 0), (GameLogic.playerScore, GameLogic.m_sessionStandardCurrency, GameLogic.numEats, GameLogic.mNumSaveMeDone));
        // Only the distance swum goes back to zero; the distance travelled keeps its 12.6 across
        // runs.
        Assert.Equal((0, 12.6f), (GameLogic.distSwamThisTime, GameLogic.distTravelledThisTime));
        Assert.Equal(700, GameLogic.m_sessionStartScore);
        Assert.True(GameLogic.isSessionCurrencyValid);
    }

    /// <summary>
    /// Being eaten and being blown up are both kills, which makes 2, but only the first counts as
    /// eating for the event.
    /// </summary>
    [Theory]
    [InlineData("MetersSwam", 5)]
    [InlineData("NumKills", 2)]
    [InlineData("NumEats", 1)]
    public void A_live_event_counts_whole_units_and_kills(string what, int counted)
    {
        Load(() => LiveEventsManager.Instance.CurrentLiveEvent = new LiveEvent { EventType = LiveEvent.Type.GENERIC_SUM, GenericEventKey = what });
        foreach (var distance in (float[])[0.4f, 0.6f, 3.2f, 0, 2, 4.6f]) GameLogic.distSwamThisTime = distance;
        GameLogic.IncrementNumEats(Edible.DeathCause.Eaten);
        GameLogic.IncrementNumEats(Edible.DeathCause.BlownUp);

        Assert.Equal(counted, Run.m_liveEventSession!.m_currentScoreSubject.GetValue());
        // The statistics are broader than the event: both deaths raise the total and the best
        // number of eats to 2.
        Assert.Equal((2, 2), (Stats.GetStat(GameStats.StatsType.totalEats), Stats.GetStat(GameStats.StatsType.mostEats)));
    }

    [Fact]
    public void Who_may_not_take_part_has_no_session()
    {
        // The event demands a shark other than the one in play, so the run gets no session at all
        // instead of an empty one.
        Load(() => LiveEventsManager.Instance.CurrentLiveEvent = new LiveEvent { RequiredShark = SharkType.moby });
        Assert.Null(Run.m_liveEventSession);
    }

    [Fact]
    public void Areas_hold_the_camera_and_count_their_time_from_the_second_frame()
    {
        Load();
        Run.CameraArea.m_arcticCameraClampBounds = new Bounds(Vector3.Zero, Vector3.One);
        Step();
        Assert.False(Run.CameraArea.CurrentClampBoundsClampsFloor);

        AreaTransitionManager.Instance!.EnterArea(AreaTransitionManager.Area.Arctic);
        Assert.Equal((Run.CameraArea.m_arcticCameraClampBounds, true),
            (Run.CameraArea.CurrentClampBounds!.Value, Run.CameraArea.CurrentClampBoundsClampsFloor));
        Step(3);
        // Three frames have passed since the area was entered, but the first is not counted, which
        // leaves two steps of time.
        Assert.Equal(2 * Clock.Step, GameLogic.m_areaGameTimes[AreaTransitionManager.Area.Arctic], 1e-5f);

        // This cave has no bounds of its own, so the value is null, yet the floor is still
        // clamped.
        AreaTransitionManager.Instance.EnterArea(AreaTransitionManager.Area.CrabCave);
        Assert.Null(Run.CameraArea.CurrentClampBounds);
        Assert.True(Run.CameraArea.CurrentClampBoundsClampsFloor);
    }

    [Fact]
    public void The_tide_of_the_clean_up_event_rests_in_caves()
    {
        // The kind of run is read while the run starts, so it has to be set before Load.
        RunKind.Now = new CleanUpRun();
        Load();
        Run.Tide.m_waterCurve = new Curve([new(0, 0), new(1, 1)]);
        Run.Tide.m_frequency = 2;
        Step(60);
        // The curve is a straight line, so sixty frames bring the tide halfway, to zero, and sixty
        // more bring it to its full amplitude.
        Assert.Equal(0, GameLogic.WaterHeight, 0.01f);
        Assert.True(Run.Tide.WaterUp);

        Run.Tide.OnEnterSunkenCave(-40);
        Step(10);
        Assert.Equal(-40, GameLogic.WaterHeight);
        Run.Tide.OnExitWaterHeight();
        // The height is back at zero after ten frames in the cave, so the tide did not move on
        // meanwhile.
        Assert.Equal(0, GameLogic.WaterHeight, 0.01f);
        Step(60);
        Assert.Equal(Tide.WaterAmplitude, GameLogic.WaterHeight, 0.01f);
        Step(2);   // the next tide begins at its lowest
        Assert.False(Run.Tide.WaterUp);

        // The water height is static, so leaving the run has to put it back to zero for whatever
        // comes next.
        Scenes.Load("Empty");
        Assert.Equal(0, GameLogic.WaterHeight);
    }

    [Fact]
    public void Ground_is_found_straight_below()
    {
        // The box is 2 high and centred on the origin, so its top lies at 1. From a height of 20
        // the way down is 19: a reach of 30 finds it and 10 does not. At X 20 the point is past
        // the edge at 5.
        new SceneObject("Ground").Add<BoxCollider>().Size = new Vector3(10, 2, 10);
        Assert.Equal(1, GameLogic.GetGroundHeight(new Vector3(0, 20, 0), 30), 0.01f);
        Assert.Equal(GameLogic.InvalidGroundHeight, GameLogic.GetGroundHeight(new Vector3(0, 20, 0), 10));
        Assert.Equal(GameLogic.InvalidGroundHeight, GameLogic.GetGroundHeight(new Vector3(20, 20, 0), 100));
    }
}
