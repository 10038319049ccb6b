/*
 * Checks the bites of hunting fish, against the shark and against other fish. Attacker makes a
 * barracuda that stands still to the left of the shark and steps until its attack has begun if it
 * is near enough. Health lost is measured around a stretch of frames; hunger drains it as well, so
 * the limits leave a little room above the pure damage. Where fish hunt fish, the hunter ignores
 * the shark and is sent after its prey by hand.
 */
namespace Brinefang.Tests;

public sealed class FishAttackTests : CreatureTest
{
    AIGenericFish Attacker(float distance = 1, Action<AIGenericFish>? setUp = null)
    {
        var fish = Fish(distance, one =>
        {
            (one.m_lungeAttack, one.m_playerAttackDamage, one.m_damagePointRadius) = (false, 10, 1);
            // Runs last, so a test can override the values above and the stillness that Fish sets.
            setUp?.Invoke(one);
        });
        Step();
        return fish;
    }

    /// <summary>The attack clip lasts 0.9 s.</summary>
    [Fact]
    public void A_bite_hurts_once_at_the_end_of_its_clip()
    {
        // The clip is already running when this returns. The first 0.8 s stay short of its end,
        // the next 0.3 s pass it, and the last second shows that no second bite follows.
        var fish = Attacker();
        Assert.Equal(AnimControl.State.attack, fish.Get<AnimControl>()!.state);
        Assert.True(Lost(() => StepSeconds(0.8f)) < 3);
        Assert.InRange(Lost(() => StepSeconds(0.3f)), 10, 12);
        Assert.Equal(AI.State.wander, fish.state);
        Assert.True(Lost(() => StepSeconds(1)) < 4);
    }

    [Fact]
    public void A_bite_into_the_water_ends_the_chase()
    {
        var fish = Attacker();
        // Moved out of reach while the clip runs, so its end finds no shark.
        Shark.Transform.Position += new Vector3(0, 12, 0);
        Assert.True(Lost(() => StepSeconds(1)) < 3);
        Assert.Equal(AI.State.wander, fish.state);
    }

    [Fact]
    public void Clips_with_damage_events_hurt_at_each_of_them()
    {
        var fish = Attacker(setUp: one => one.m_damageOnAnimEvents = true);
        var hit = new AnimControl.AnimEventData { animEvent = AnimControl.AnimEvent.damage };
        // The events are handed over directly with no frame between them, so hunger takes no part
        // in this loss.
        Assert.InRange(Lost(() => { fish.OnAnimEvent(hit); fish.OnAnimEvent(hit); }), 10, 20.1f);
        Assert.True(Lost(() => StepSeconds(0.6f)) < 3);
    }

    [Fact]
    public void Who_has_killed_the_shark_leaves_the_picture()
    {
        // Movement is switched on again here, because the fish has to swim away to be removed.
        var fish = Attacker(setUp: one => (one.m_playerAttackDamage, one.m_disableMovement) = (1000, false));
        StepSeconds(1);
        Assert.Equal(AI.State.goOutOftheScreen, fish.state);
        Shark.Enabled = false;   // its run is over
        StepSeconds(2);
        Assert.True(fish == null);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 0.9f)]   // 0.3 s for each point of its power
    public void Prey_is_shaken_as_long_as_it_is_worth(int power, float seconds)
    {
        var hunter = Attacker(20, one => one.m_playerReaction = AIGenericFish.PlayerReaction.ignore);
        // The prey is 1 ahead of the hunter. A power of 3 gives 3 x 0.3 = 0.9 s of shaking, and a
        // power of 0 goes straight back to swimming.
        var prey = Prey(hunter.Transform.Position + Vector3.UnitX, one => one.m_playerShakesMinPower = power);
        Step();
        hunter.SetStateChase(prey.Transform, false);
        StepSeconds(1);
        Assert.True(!prey || prey.isDying);
        Assert.Equal(seconds > 0 ? AnimControl.State.shake : AnimControl.State.swim, hunter.Get<AnimControl>()!.state);
        StepSeconds(seconds + 0.1f);
        Assert.Equal(AnimControl.State.swim, hunter.Get<AnimControl>()!.state);
    }

    [Fact]
    public void What_is_caught_hangs_in_the_mouth_of_its_hunter()
    {
        var hunter = Attacker(20, one => one.m_playerReaction = AIGenericFish.PlayerReaction.ignore);
        var prey = Make<AIGenericFish>("Fish/PF_Cod", -19, 0, one => one.m_disableMovement = true);
        hunter.SetStateChase(prey.Transform, false);
        // Stops at the first frame of dying, while the prey still exists and its root can be
        // compared with the hunter.
        StepWhile(() => prey && !prey.Get<Edible>()!.isDying);
        Assert.Equal((AnimControl.State.shake, hunter.Object), (hunter.Get<AnimControl>()!.state, prey.Object.Root));
        StepSeconds(0.5f);
        Assert.False(prey);
    }

    [Fact]
    public void A_lunging_fish_can_not_be_bitten()
    {
        // At 4 units the shark is within the lunge distance of 6 but far beyond the bite distance
        // of 0.1, so only a lunge can start.
        var fish = Attacker(4, one => (one.m_lungeAttack, one.m_lungeAttackDistance, one.m_attackDistance) = (true, 6, 0.1f));
        Step();
        Assert.False(fish.CanBeBitten());
        fish.SetStateWander();
        Assert.True(fish.CanBeBitten());
    }

    /// <summary>Its middle swims up to the shark, and its mouth lies 2.4 units ahead.</summary>
    [Fact]
    public void The_longest_hunter_reaches_a_small_shark_that_waits()
    {
        Make<AIGenericFish>("EnemySharks/PF_EnemySharkMegalodon", 9);
        var bites = 0;
        for (var frame = 0; frame < 1200; frame++)
        {
            // Refilled before each frame, so the shark outlives all 1200 of them. Hunger takes far
            // less than 2 in one frame, so a larger loss must be a bite.
            Shark.healthPower = 100;
            if (Lost(() => Step()) > 2) bites++;
        }
        Assert.True(bites >= 2, $"{bites} bites in 20 s");
    }
}
