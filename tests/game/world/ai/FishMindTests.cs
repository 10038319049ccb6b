/*
 * Checks when fish notice the shark or each other and which state they choose. Fish stand still at
 * a set distance to the left of the shark and face right, towards it, so distance and direction
 * alone decide what they see. Ranks in the food chain settle who hunts whom once the shark is
 * ignored. Other tests cover the rest after a flight, the bounds of wandering and the return to
 * saved values after a taunt.
 */
using Rank = Brinefang.AIGenericFish.FoodChainPosition;
using Reaction = Brinefang.AIGenericFish.PlayerReaction;

namespace Brinefang.Tests;

/// <summary>What fish notice, and how long they care.</summary>
public sealed class FishMindTests : CreatureTest
{
    /// <summary>
    /// Sight reaches 5 for an attacker and 9 for a victim, so the rows lie just inside and just
    /// outside: 4.8 and 5.3 for a fish that avoids the shark, 8.7 and 9.4 for one that attacks. A
    /// distance of -5 puts the fish on the right, still facing right and so away from the shark.
    /// </summary>
    [Theory]
    [InlineData(Reaction.avoid, 4.8f, AI.State.evade)]
    [InlineData(Reaction.avoid, 5.3f, AI.State.wander)]
    [InlineData(Reaction.attack, 8.7f, AI.State.chase)]
    [InlineData(Reaction.attack, 9.4f, AI.State.wander)]
    [InlineData(Reaction.attack, -5, AI.State.wander)]      // it looks the other way
    [InlineData(Reaction.attackFromBehind, 3, AI.State.wander)]
    [InlineData(Reaction.ignore, 1, AI.State.wander)]
    public void A_shark_is_noticed_from_near(Reaction reaction, float distance, AI.State then)
    {
        var fish = Fish(distance, one => (one.m_playerReaction, one.m_seeAttackerDistance, one.m_seeVictimDistance) = (reaction, 5, 9));
        StepSeconds(0.1f);   // no camera sees it, so it looks around only now and then
        Assert.Equal(then, fish.state);
    }

    [Fact]
    public void After_a_flight_it_rests_before_the_next()
    {
        // It flees for 1 s and is then locked for 2 s. The checks fall at 0.9, 1.1, 2.9 and 3.1 s,
        // on both sides of each change.
        var fish = Fish(3, one => (one.m_playerReaction, one.m_evadeTimeout, one.m_evadeLockTime) = (Reaction.avoid, 1, 2));
        StepSeconds(0.9f);
        Assert.Equal(AI.State.evade, fish.state);
        StepSeconds(0.2f);
        Assert.Equal(AI.State.wander, fish.state);
        StepSeconds(1.8f);
        Assert.Equal(AI.State.wander, fish.state);
        StepSeconds(0.2f);
        Assert.Equal(AI.State.evade, fish.state);
    }

    /// <summary>
    /// A fish hunts one of lower rank, which flees from it. Equal ranks leave each other alone, and
    /// so does a high one when the other has the rank ignore.
    /// </summary>
    [Theory]
    [InlineData(Rank.high, Rank.medium, AI.State.chase, AI.State.evade)]
    [InlineData(Rank.medium, Rank.medium, AI.State.wander, AI.State.wander)]
    [InlineData(Rank.high, Rank.ignore, AI.State.wander, AI.State.wander)]
    public void Large_fish_hunt_small_ones(Rank first, Rank second, AI.State firstDoes, AI.State secondDoes)
    {
        // The long evade time keeps a flight from ending before the states are compared.
        void SetUp(AIGenericFish fish, Rank rank) => (fish.m_playerReaction, fish.m_foodChainPosition, fish.m_evadeTimeout) = (Reaction.ignore, rank, 100);
        var hunter = Fish(3, one => SetUp(one, first));
        var prey = Fish(1, one => SetUp(one, second));
        hunter.Get<MovementControl>()!.Enabled = false;
        hunter.Get<Body>()!.Velocity = 0.01f * Vector3.UnitX;   // towards it
        Step(2);
        Assert.Equal((firstDoes, secondDoes), (hunter.state, prey.state));
    }

    [Fact]
    public void Fish_flee_rather_than_hunt()
    {
        // The middle fish has a stronger one 1 unit to its right and a weaker one 1 unit to its
        // left. It is set moving towards the weaker, so it has a victim ahead and still must flee.
        AIGenericFish Ranked(float distance, Rank rank) => Fish(distance, one => (one.m_playerReaction, one.m_foodChainPosition) = (Reaction.ignore, rank));
        Ranked(2, Rank.high);
        Ranked(4, Rank.low);
        var between = Ranked(3, Rank.medium);
        between.Get<Body>()!.Velocity = -Vector3.UnitX;
        Step();
        Assert.Equal(AI.State.evade, between.state);
    }

    [Fact]
    public void A_wandering_fish_stays_around_its_home_and_under_water()
    {
        // Home is at -2, just under the surface. The range of 5 would reach up to 3, so the upper
        // limit of -1 shows that the water bounds it; the other limits are the range plus 1.
        var fish = Make<AIGenericFish>("Fish/PF_Sardine", 30, 48, one => (one.m_wanderRangeX, one.m_wanderRangeY) = (6, 5));
        var home = fish.Transform.Position;
        for (var second = 0; second < 20; second++)
        {
            StepSeconds(1);
            Assert.InRange(fish.Transform.Position.X, home.X - 7, home.X + 7);
            Assert.InRange(fish.Transform.Position.Y, home.Y - 6, -1);
        }
    }

    [Fact]
    public void A_taunt_is_forgotten()
    {
        var fish = Fish(20, one => one.m_playerReaction = Reaction.avoid);
        // Must come before the changes below, since it stores the values that the reset brings
        // back: avoid, and the sight distance of 9 the fish was made with.
        fish.Senses.SaveEnemyData();
        (fish.m_playerReaction, fish.m_seeVictimDistance) = (Reaction.attack, 100);
        fish.Senses.ResetEnemyData();
        Assert.False(fish.IsEnemyAttacker());
        Assert.Equal(9, fish.m_seeVictimDistance);
    }
}
