/*
 * Follows a shark cage from the first ram to its end, and checks what becomes of the divers, boat,
 * rope, score and stored damage. The constructor launches the boat from its spawner, and Cage
 * looks the cage up anew at each use, so it turns false once the cage is destroyed. Ram needs a
 * living cage; RamAgain first takes the shark away and waits, then rams. The other tests end the
 * cage by bite, weapon or culling.
 */
namespace Brinefang.Tests;

/// <summary>Cages with their divers, hung from boats as their spawners make them.</summary>
public sealed class SharkCageTests : CreatureTest
{
    readonly AISharkCageBoat boat;

    public SharkCageTests() => boat = Launch<AISharkCageBoat>("SP_CageBoat");

    static SharkCage Cage => Scenes.FindByType<SharkCage>()!;

    void Ram()
    {
        // From 4 units to the left, holding D drives the shark right into the cage. The key is
        // released so that the next ram starts afresh.
        Shark.Transform.Position = Cage.Transform.Position - new Vector3(4, 0, 0);
        Hold(Key.D);
        StepSeconds(0.6f);
        Release(Key.D);
    }

    void RamAgain()
    {
        Shark.Transform.Position = Middle;
        StepSeconds(1.6f);
        Ram();
    }

    [Fact]
    public void Rams_break_it_and_set_its_divers_free()
    {
        // The list is taken while the divers are still inside, so the same ones can be followed
        // after the cage is gone.
        var divers = Scenes.FindAllByType<AICageDiver>();
        Assert.Equal(2, divers.Count);
        Assert.All(divers, static one => Assert.False(one.CanBeBitten()));
        Ram();
        Assert.All(divers, static one => Assert.Equal(AI.State.evade, one.state));
        RamAgain();
        Assert.False(Cage.Object.Find("Whole")!.Active);
        // Cage is tested before each ram because Ram reads its position. With the two before, that
        // makes eight rams at most.
        for (var rams = 0; Cage && rams < 6; rams++) RamAgain();
        Assert.False(Cage);
        Assert.True(GameLogic.playerScore >= 300);
        // Freed divers cannot be bitten at first, or the ram that breaks the cage could be
        // followed by a bite at once; a second later they can.
        Assert.All(divers, static one => Assert.True(one.isInvincible && !one.CanBeBitten()));
        StepSeconds(1);
        Assert.All(divers, static one => Assert.True(one.CanBeBitten()));
        Assert.True(boat.Get<SpawnedObject>()!.requestKill);
        Assert.False(Scenes.FindByType<GenericRope>());
        StepSeconds(6);
        Assert.All(divers, static one => Assert.InRange(one.Transform.Position.Y, -0.5f, 0.5f));
    }

    [Fact]
    public void Out_of_view_nothing_of_it_stays_and_it_comes_back_as_it_was()
    {
        // The spawner is fetched before the boat is killed, since it is what outlives the boat and
        // keeps the cage's hit points.
        var spawner = boat.Get<SpawnedObject>()!.spawner!;
        Ram();
        RamAgain();
        Shark.Transform.Position = Middle;
        var kept = spawner.Get<SharkCageSpawnerData>()!;
        App.ms_spawnerManager.KillObject(boat.Object, onlyCulled: true);
        Step(3);
        Assert.InRange(kept.hitPoints, 1, 3.6f);
        Assert.False(Cage);
        Assert.Empty(Scenes.FindAllByType<AI>());
        Assert.Empty(Scenes.FindAllByType<GenericRope>());

        var (left, kind) = (kept.hitPoints, kept.spawnType);
        // Putting the spawner back to sleep by hand and activating it stands for the shark's
        // return. The new cage must take over the old damage, so its "Whole" part is already off.
        spawner.state = Spawner.State.sleeping;
        spawner.OnActivated();
        Step(3);
        Assert.Equal((left, kind), (kept.hitPoints, kept.spawnType));
        Assert.False(Cage.Object.Find("Whole")!.Active);
    }

    [Fact]
    public void An_eaten_one_lets_its_divers_out_and_pays_once()
    {
        Cage.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(Vector3.Zero, 0, isBite: true));
        // The score is read straight after the bite; the cage's end in the next frames must not
        // add to it.
        var score = GameLogic.playerScore;
        Step(3);
        Assert.False(Cage);
        Assert.Equal(score, GameLogic.playerScore);
        Assert.All(Scenes.FindAllByType<AICageDiver>(), static one => Assert.Equal((AI.State.evade, true), (one.state, one.Get<TriggerBossCam>()!.Enabled)));
    }

    [Fact]
    public void One_that_a_weapon_blows_up_pays_once()
    {
        var kills = new KillAccumulator(Vector3.Zero, 0, isBite: false);
        Shark.Bite.RemoteKillGameObject(Cage.Object, kills, doublePoints: false, Edible.DeathCause.BlownUp);
        var score = GameLogic.playerScore;
        Step(3);
        Assert.False(Cage);
        // Without this, a kill that paid nothing would pass as one that paid once.
        Assert.True(score > 0);
        Assert.Equal(score, GameLogic.playerScore);
    }

    [Theory]
    [InlineData("eaten")]
    [InlineData("blown up")]
    [InlineData("culled")]
    public void It_leaves_nothing_behind(string end)
    {
        // The boat of the constructor goes first, as it and its divers would spoil the empty
        // counts at the end.
        App.ms_spawnerManager.KillObject(boat.Object, onlyCulled: false);
        Step(2);
        for (var i = 0; i < 20; i++)
        {
            var one = Make<AISharkCageBoat>("Boats/PF_CageBoat", 200, 50);
            Step(3);
            var kills = new KillAccumulator(Vector3.Zero, 0, isBite: false);
            if (end == "eaten") one.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, kills);
            else if (end == "blown up") one.OnSelfDestruct(kills);
            else App.ms_spawnerManager.KillObject(one.Object, onlyCulled: true);
            Step(2);
        }
        StepSeconds(4);
        Assert.Empty(Scenes.FindAllByType<AI>());
        // The boats are made 200 to the right of the shark, so what is drawn beyond 50 would be
        // left over from them.
        Assert.Empty(Scenes.FindAllByType<MeshRenderer>().FindAll(static one => one.Transform.Position.X > 50));
    }
}
