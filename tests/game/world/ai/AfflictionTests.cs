/*
 * Checks the shared handling of afflictions with a bare creature whose answers can be set, and
 * then with real templates. The creature returns an Affliction from Bears, which says how an
 * effect is borne, or null for one it ignores. Tick then runs the effects, and OnRecovered is
 * called when one ends, where the creature notes it and goes back to wandering.
 */
namespace Brinefang.Tests;

/// <summary>What all behaviours share of stuns, ice, stone, fire and vortices.</summary>
public sealed class AfflictionTests : CreatureTest
{
    /// <summary>Bears everything in one way, and counts its own frames.</summary>
    sealed class Hardy : AI
    {
        public Affliction manner;
        public int frames;
        public readonly List<State> recovered = [];

        protected internal override Affliction? Bears(State effect) => effect == State.ignited ? null : manner;
        protected internal override void OnRecovered(State effect)
        {
            recovered.Add(effect);
            Enter(State.wander);
        }

        protected override void OnUpdate()
        {
            // Counts just the frames which no affliction has taken for itself.
            if (!Afflictions.Tick()) frames++;
        }
    }

    /// <summary>
    /// Steps once before the counter is cleared, so the first frame doesn't count in the tests.
    /// </summary>
    Hardy Make(Affliction manner)
    {
        var creature = new SceneObject("Creature").Add<Hardy>();
        creature.manner = manner;
        creature.Enter(AI.State.wander);
        Step();
        creature.frames = 0;
        return creature;
    }

    [Theory]
    [InlineData(false, false, 31)]
    [InlineData(false, true, 30)]
    [InlineData(true, true, 30)]
    public void It_lasts_its_time(bool movesOn, bool endsAtTime, int frames)
    {
        var creature = Make(new Affliction(MovesOn: movesOn, EndsAtTime: endsAtTime));
        // A hair beside 30 frames, so that rounding can't decide. 0.5001 seconds are not yet over
        // after 30 frames and end in the 31st; 0.4999 are over in the 30th.
        creature.OnLaserStun(30 / 60f - 0.0001f * (endsAtTime ? 1 : -1));
        Step(frames - 1);
        Assert.True(creature.Afflictions.Has(AI.State.laserStunned));
        Assert.Equal((movesOn ? AI.State.wander : AI.State.laserStunned, movesOn ? frames - 1 : 0), (creature.state, creature.frames));
        Step();
        Assert.False(creature.Afflictions.Has(AI.State.laserStunned));
        Assert.Equal([AI.State.laserStunned], creature.recovered);
    }

    /// <summary>
    /// The laser's 0.2 seconds run out under the ice without a recovery of their own, because the
    /// freeze has replaced it. Fire is ignored, as Bears gives null for it.
    /// </summary>
    [Fact]
    public void The_latest_holds_it_and_what_it_does_not_mind_is_nothing()
    {
        var creature = Make(new Affliction());
        creature.OnLaserStun(0.2f);
        creature.OnFreeze(1);
        creature.OnIgnite(1, null);
        StepSeconds(0.5f);
        Assert.Equal(AI.State.frozen, creature.state);
        StepSeconds(1);
        Assert.Equal([AI.State.frozen], creature.recovered);
    }

    [Theory]
    [InlineData("People/PF_LoverMan")]
    [InlineData("People/PF_TubeMan")]
    [InlineData("People/PF_ShipwreckedMale")]
    [InlineData("Birds/PF_AlienPelican")]
    [InlineData("Seasons/PF_RocketSanta")]
    public void Lasers_ice_and_stone_let_go_of_everyone(string template)
    {
        var status = Make<Edible>(template, 15, 52).Status;
        status.OnLaserStun(0.5f, electricShark: false);
        // Twice the length of the effect, so each one is gone before the next begins.
        StepSeconds(1);
        status.OnFreeze(0.5f, noSound: true, killOnFreeze: false);
        StepSeconds(1);
        status.OnMedusaStun(0.5f, killOnMedusaStun: false);
        Assert.True(status.IsStone());
        StepSeconds(1);
        Assert.False(status.IsLaserStunned() || status.IsFrozen() || status.IsStone());
    }

    /// <summary>
    /// With MovesOn the second effect doesn't replace the first: both run, and end after 0.2 and
    /// 0.4 seconds in that order.
    /// </summary>
    [Fact]
    public void Two_beside_each_other_end_on_their_own()
    {
        var creature = Make(new Affliction(MovesOn: true));
        creature.OnLaserStun(0.2f);
        creature.OnMedusaStun(0.4f);
        StepSeconds(1);
        Assert.Equal([AI.State.laserStunned, AI.State.medusaStunned], creature.recovered);
    }
}
