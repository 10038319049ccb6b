/*
 * Runs fishing and sailing boats from their spawner prefabs and checks what becomes of boat and
 * crew. A boat is launched through the base class, which has already stepped three frames when it
 * returns, so the crew can be looked up at once. The tests then bite, kill, ram or empty it, step
 * the game and search the whole scene for what is left. Score, shark and spawner manager are
 * reached through statics, not through the boat.
 */
namespace Brinefang.Tests;

/// <summary>Boats with their crews, as their spawners make them.</summary>
public sealed class BoatTests : CreatureTest
{
    static AIFishingBoat Launch() => Launch<AIFishingBoat>("SP_FishingBoat");

    /// <summary>
    /// A new accumulator for each call, so no kill count carries over from one bite to the next.
    /// </summary>
    static KillAccumulator Kills() => new(Vector3.Zero, 0, isBite: true);

    [Fact]
    public void Its_crew_dies_with_it()
    {
        var boat = Launch();
        Assert.Equal(2, boat.GetAllInChildren<AIFisherman>().Count);
        boat.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, Kills());
        Assert.True(GameLogic.playerScore > 400 + 130 + 150);
        StepSeconds(4);
        Assert.Empty(Scenes.FindAllByType<AIFisherman>());
        Assert.Empty(Scenes.FindAllByType<AutoDeleter>());
    }

    /// <summary>
    /// The spawner is fetched while the boat still exists, because it is needed after the boat is
    /// killed. Setting it to sleeping and activating it by hand makes it spawn again: two men less
    /// the one eaten leaves one.
    /// </summary>
    [Fact]
    public void Who_was_eaten_does_not_come_back_with_his_boat()
    {
        var boat = Launch();
        var place = boat.Get<SpawnedObject>()!.spawner!;
        boat.GetInChildren<AIFisherman>()!.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, Kills());
        Step(2);
        App.ms_spawnerManager.KillObject(boat.Object, onlyCulled: true);
        Step(2);
        Assert.Empty(Scenes.FindAllByType<AIFisherman>());
        place.state = Spawner.State.sleeping;
        place.OnActivated();
        Step(3);
        Assert.Single(Scenes.FindAllByType<AIFisherman>());
    }

    /// <summary>
    /// The limit is overwritten after launch, so the template's own value doesn't matter. The shark
    /// starts 8 below the boat and dashes upwards; it gets above 1 only if the boat breaks and lets
    /// it through.
    /// </summary>
    [Theory]
    [InlineData(SharkType.reef, true)]
    [InlineData(SharkType.megalodon, false)]
    public void Sharks_that_are_large_enough_smash_it_in_passing(SharkType least, bool smashed)
    {
        var boat = Launch().Get<Boat>()!;
        boat.m_minSharkToBreak = least;
        Shark.Transform.Position = new Vector3(100, -8, 0);
        Hold(Key.W, Key.LeftShift);
        StepSeconds(1.5f);
        Assert.Equal(smashed, !boat);
        Assert.Equal(smashed, Shark.position.Y > 1);
    }

    [Fact]
    public void Nobody_is_paid_for_a_crew_that_only_sinks()
    {
        var boat = Launch();
        boat.OnSelfDestruct(Kills());
        Step(2);
        Assert.Equal(0, GameLogic.playerScore);
        Assert.Empty(Scenes.FindAllByType<AI>());
    }

    [Fact]
    public void Who_is_thrown_overboard_swims_and_is_found_swimming()
    {
        var boat = Launch();
        var man = boat.GetInChildren<AIFisherman>()!;
        man.m_canEject = true;
        boat.Get<Boat>()!.EjectPassengers();
        Assert.Equal(AI.State.fall, man.state);
        Assert.False(man.CanBeFrozen());
        StepSeconds(3);
        Assert.Equal(AI.State.wander, man.state);
        Assert.InRange(man.Transform.Position.Y, -3, 1);
    }

    [Fact]
    public void Lovers_thrown_overboard_panic_and_stay_afloat()
    {
        var boat = Launch<Boat>("SP_SailBoat");
        // Taken before the ejection, so the list doesn't depend on where the lovers hang
        // afterwards. The count is checked too, since Assert.All passes on an empty list.
        var lovers = boat.GetAllInChildren<AILovers>();
        boat.EjectPassengers();
        StepSeconds(4);
        Assert.Equal(2, lovers.Count);
        Assert.All(lovers, static one => Assert.Equal(("Panic", AILovers.LoversState.Panic), (one.Get<StateMachine>()!.Current, one.m_loverState)));
        Assert.All(lovers, static one => Assert.InRange(one.Transform.Position.Y, -2, 1));
    }

    /// <summary>Its crew doesn't weigh it down, and a jet ski that runs into it stays on the water.</summary>
    [Fact]
    public void It_stays_afloat_and_jet_skis_beside_it_too()
    {
        var boat = Launch();
        // Offsets count from the shark at (0, -50), so this is (112, 0): at the surface, 12 to the
        // right of the boat.
        var jetSki = Make<AIJetSki>("Craft/PF_JetSki", 112, 50);
        var lowest = 0f;
        // 200 rounds of 6 frames are 20 seconds at 60 frames a second, with the height sampled ten
        // times a second.
        for (var i = 0; i < 200; i++)
        {
            Step(6);
            lowest = MathF.Min(lowest, jetSki.Transform.Position.Y);
        }
        Assert.InRange(boat.Transform.Position.Y, -1.2f, 0.4f);
        Assert.InRange(lowest, -1.5f, 0);
    }
}
