/*
 * Puts swimmers, divers, castaways, craft and their riders into a small world and checks how they
 * move, take fright, suffer and vanish. Most tests lay ground if they need it, make somebody near
 * x = 100 with At, step until they have settled, and then move the shark or apply an effect. Make
 * places things relative to the shark while At takes world coordinates, so a person's place does
 * not depend on where the shark is at that moment.
 */
namespace Brinefang.Tests;

/// <summary>People of shore and surface, over ground that rises to the right.</summary>
public sealed class PeopleTests : CreatureTest
{
    /// <summary>Depth of the water there; negative on dry land.</summary>
    void Ground(float x, float depth)
    {
        var ground = new SceneObject("Ground") { Layer = GameLogic.layerIndexDefault };
        // The box is 2 high and its centre lies 1 below the wanted top: a depth of 0.6 puts the
        // top at -0.6, and -0.2 makes land 0.2 above the water. Being 60 wide, it reaches 30 to
        // either side of x.
        ground.Transform.Position = new Vector3(x, -depth - 1, 0);
        ground.Add<BoxCollider>().Size = new Vector3(60, 2, 10);
    }

    /// <summary>
    /// Make adds the shark's position, so it is taken off here. With the shark at (0, -2), a height
    /// of 0.5 is passed on as 2.5.
    /// </summary>
    T At<T>(string template, float x, float y = 0.5f, Action<T>? setUp = null) where T : Component =>
        Make(template, x - Shark.position.X, y - Shark.position.Y, setUp);

    AISwimmer Person(float x, Action<AISwimmer>? setUp = null) => At("People/PF_BeachMale", x, setUp: setUp);

    void MoveShark(float x, float y)
    {
        Shark.Transform.Position = new Vector3(x, y, 0);
        // Without this the shark would drift on from its new place with the speed it had before.
        Shark.velocity = Vector3.Zero;
    }

    /// <summary>
    /// Over deep water the person floats at height 0; in the other rows the feet rest on the
    /// ground, so the height is the negated depth. Wading gives way to walking somewhere between
    /// 0.6 and 0.2.
    /// </summary>
    [Theory]
    [InlineData(10, AISwimmer.Mode.swim, 0)]
    [InlineData(0.6f, AISwimmer.Mode.wade, -0.6f)]
    [InlineData(0.2f, AISwimmer.Mode.walk, -0.2f)]
    [InlineData(-1, AISwimmer.Mode.walk, 1)]
    public void The_depth_decides_how_they_move(float depth, AISwimmer.Mode mode, float height)
    {
        Ground(100, depth);
        var person = Person(100);
        StepSeconds(2);
        Assert.Equal((mode, height), (person.mode, MathF.Round(person.Transform.Position.Y, 1)));
    }

    [Fact]
    public void Who_stands_on_the_beach_freezes_in_fear_and_then_runs()
    {
        Ground(100, -0.2f);
        var person = Person(100);
        StepSeconds(0.2f);
        MoveShark(97, 0.5f);
        Step(2);
        Assert.Equal(AI.State.idle, person.state);
        // Waits up to 300 frames for the fright to pass, and puts the shark back 3 units to the
        // left after each step so that the threat stays the same.
        for (var i = 0; i < 300 && person.state == AI.State.idle; i++, MoveShark(97, 0.5f)) Step();
        var from = person.Transform.Position.X;
        StepSeconds(0.5f);
        Assert.Equal(AI.State.evade, person.state);
        // The shark is on the left, so flight leads right, by more than 2 units in half a second.
        Assert.True(person.Transform.Position.X > from + 2);
    }

    [Fact]
    public void Who_cannot_swim_flees_no_farther_than_the_shore()
    {
        Ground(100, -0.2f);
        var shore = new SceneObject("Shore") { Tag = "Shore" };
        // The trigger is 1.5 wide and covers x from 105.25 to 106.75, in the path of somebody
        // driven right from 100.
        shore.Transform.Position = new Vector3(106, 0, 0);
        (shore.Add<BoxCollider>().Size, shore.Get<BoxCollider>()!.IsTrigger) = (new Vector3(1.5f, 8, 6), true);
        var islander = At<AISwimmer>("People/PF_TukkaMale", 100);
        StepSeconds(0.2f);
        // The shark follows 3 units behind the islander, so the flight ends because of the shore
        // and not because the danger fell back. The limit of 240 frames is 4 seconds.
        for (var i = 0; i < 240 && islander.mode != AISwimmer.Mode.dance; i++, MoveShark(islander.Transform.Position.X - 3, -0.6f)) Step();
        Assert.Equal(AISwimmer.Mode.dance, islander.mode);
        Assert.InRange(islander.Transform.Position.X, 104, 108);
    }

    [Theory]
    [InlineData("People/PF_TukkaMale", AI.State.evade)]
    [InlineData("People/PF_BeachMale", AI.State.wander)]
    public void Only_islanders_mind_a_shark_that_swims_deep_below(string template, AI.State expected)
    {
        Ground(100, -0.2f);
        var person = At<AISwimmer>(template, 100);
        StepSeconds(0.2f);
        // The shark is 2 to the side but 12 down, so depth is what the two templates judge
        // differently.
        MoveShark(person.Transform.Position.X - 2, -12);
        Step(2);
        Assert.Equal(expected, person.state);
    }

    public static TheoryData<string> Kinds => new("People/PF_SwimmerMale", "People/PF_TubeMan",
        "People/PF_ShipwreckedFemale", "Craft/PF_JetSki", "People/PF_DiverKnife", "People/PF_CageDiver",
        "People/PF_CageDiverSpearGun", "People/PF_Fisherman", "People/PF_SharkFinner");

    [Theory, MemberData(nameof(Kinds))]
    public void All_can_be_stunned_frozen_burnt_and_eaten(string template)
    {
        var edible = At<Edible>(template, 100);
        StepSeconds(0.5f);
        edible.Status.OnLaserStun(0.5f, false);
        // A laser stun bars freezing, so the stun of 0.5 seconds must run out before the next
        // effect is tried. Each wait of 0.7 leaves 0.2 to spare.
        Assert.False(edible.Status.CanBeFrozen());
        StepSeconds(0.7f);
        Assert.False(edible.Status.IsLaserStunned());
        edible.Status.OnFreeze(0.5f, noSound: true, killOnFreeze: false);
        StepSeconds(0.7f);
        Assert.False(edible.Status.IsFrozen());
        edible.Status.OnIgnite(0.5f, null);
        StepSeconds(0.7f);
        Assert.False(edible);
        // The fire has destroyed the first one, so the bite needs a fresh one. It is bitten before
        // a single step has run, and must already accept that.
        edible = At<Edible>(template, 100);
        Assert.True(edible.OnBitten(Shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(edible.position, 0, true)));
    }

    [Theory]
    [InlineData(-6)]
    [InlineData(6)]
    public void Castaways_face_the_viewer_and_see_sharks_on_both_sides(float x)
    {
        var castaway = At<AIShipwrecked>("People/PF_ShipwreckedMale", 100, 0);
        StepSeconds(3);
        Assert.Equal(AI.State.idle, castaway.state);
        MoveShark(100 + x, 0);
        Step(2);
        Assert.Equal(AI.State.evade, castaway.state);
    }

    [Fact]
    public void A_bitten_diver_loses_its_tank()
    {
        // Switched off so that the kind of shark in the test does not decide whether the bite
        // succeeds.
        var diver = Make<Edible>("People/PF_DiverKnife", 5, setUp: static one => one.m_useMinSharkType = false);
        Step(2);
        diver.OnBitten(Shark.eater, Edible.KillStyle.normal, new KillAccumulator(diver.position, 0, true));
        StepSeconds(1);
        Assert.False(diver);
        Assert.Single(Scenes.FindAllByType<ScubaTank>());
    }

    /// <summary>
    /// Points grow evenly between the two heights: 5.5 is halfway from 3 to 8, which gives 20 + 0.5
    /// * 80 = 60. Above the top the value stays at 100.
    /// </summary>
    [Theory]
    [InlineData(3, 20)]
    [InlineData(5.5f, 60)]
    [InlineData(9, 100)]
    public void A_paraglider_is_worth_more_the_higher_it_flies(float height, int points)
    {
        var person = new SceneObject("Paraglider").Add<ParagliderEdible>();
        (person.m_pointsForKilling, person.m_pointsForKillingAtTop) = (20, 100);
        person.SetTopAndBottomHeights(3, 8);
        person.Transform.Position = new Vector3(0, height, 0);
        Assert.Equal(points, person.GetPointsForKillingInCurrentState());
    }

    [Fact]
    public void Jet_skis_are_bitten_from_above()
    {
        var ski = At<JetSkiEdible>("Craft/PF_JetSki", 100);
        Step(5);
        MoveShark(100, -3);
        // The answer is asked for after a step, so that the ski has had a frame with the shark in
        // its new place.
        Step();
        Assert.False(ski.CanBeBitten());
        MoveShark(100, 4);
        Step();
        Assert.True(ski.CanBeBitten());
    }

    [Fact]
    public void A_frozen_jet_ski_drives_no_faster()
    {
        var ski = At<JetSkiEdible>("Craft/PF_JetSki", 100);
        Step(10);   // it sets off
        ski.Status.OnFreeze(5, noSound: true, killOnFreeze: false);
        // The speed is read right after the freeze of 5 seconds begins, and compared 4 seconds
        // later while it still lasts. Slowing down is allowed; gaining more than 0.2 is not.
        var speed = MathF.Abs(ski.Get<Body>()!.Velocity.X);
        StepSeconds(4);
        Assert.InRange(MathF.Abs(ski.Get<Body>()!.Velocity.X), 0, speed + 0.2f);
    }

    [Fact]
    public void A_vortex_carries_off_who_floats_in_one_place()
    {
        var man = At<AITubeMan>("People/PF_TubeMan", 100);
        Step();
        man.Get<Edible>()!.Status.OnVortexStun(false);
        // At 10 a second, 30 frames would carry him 5 units. Coming at least 2 units away shows
        // that he is not held to his place while the vortex has him.
        man.Get<Body>()!.Velocity = new(10, 0, 0);
        Step(30);
        Assert.InRange(man.Transform.Position.X, 102, 110);
    }

    [Fact]
    public void The_boat_of_a_paraglider_stays_on_the_water()
    {
        var boat = At<AIParagliderBoat>("Craft/PF_ParagliderBoat", 100);
        var highest = 0f;
        for (var frame = 0; frame < 60 * 60; frame++)
        {
            Step();
            // The peak of a whole minute is kept, because a look at the end alone would miss a hop
            // on the way.
            highest = MathF.Max(highest, boat.Transform.Position.Y);
        }
        Assert.InRange(highest, 0, 0.6f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_paraglider_leaves_nothing_behind(bool eaten)
    {
        // Twenty rounds let a leftover of any single one show in the counts at the end.
        for (var i = 0; i < 20; i++)
        {
            var person = At<AIParaglider>("Craft/PF_Paraglider", 100, 5);
            person.Add<SpawnedObject>().Enabled = false;
            Step(20);
            if (eaten) person.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(Vector3.Zero, 0, false));
            else App.ms_spawnerManager.KillObject(person.Object, onlyCulled: true);
            // One that is eaten gets 4 seconds for its remains to run out; a culled one must be
            // cleared away almost at once.
            StepSeconds(eaten ? 4 : 0.1f);
        }
        Assert.Empty(Scenes.FindAllByType<AIParagliderBoat>());
        Assert.Empty(Scenes.FindAllByType<GenericRope>());
        Assert.Empty(Scenes.FindAllByType<AutoDeleter>());
    }

    [Fact]
    public void A_spear_flies_at_the_shark()
    {
        Make<AIDiverSpearGun>("People/PF_DiverSpearGun", -8);
        // Lost runs the steps and returns what they cost the shark.
        Assert.True(Lost(() => StepSeconds(6)) > 8);
    }
}
