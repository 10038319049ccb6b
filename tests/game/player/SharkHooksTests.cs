/*
 * Checks the points where other parts hook into the shark: holds, factors, events and guards.
 * Holds and factors are kept per owner, so one owner's release never undoes another's. Boost and
 * Bite report through events, which the tests collect in lists to compare order and number. Wounds
 * asks its guards about an attack before any health is lost.
 */
namespace Brinefang.Tests;

/// <summary>What powers and worn things hang on.</summary>
public sealed class SharkHooksTests : SharkTest
{
    /// <summary>
    /// Two owners that differ only as objects, which is enough to tell them apart.
    /// </summary>
    static readonly object power = new(), gadget = new();

    [Fact]
    public void What_two_hold_is_free_when_both_have_let_go()
    {
        Play();
        Shark.Holds.Still.Take(power);
        Shark.Holds.Still.Take(gadget);
        // Taking twice counts once, since a single release by gadget is enough below.
        Shark.Holds.Still.Take(gadget);
        Shark.Holds.Still.Release(power);
        Assert.False(Shark.SharkCanMove);
        Shark.Holds.Still.Release(gadget);
        Assert.True(Shark.SharkCanMove);
    }

    /// <summary>
    /// Holds taken before the death are cleared by the death, and holds taken while dead by the
    /// revival. Both ways the shark must be steered, solid and visible at the end.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Death_and_revival_give_the_shark_back(bool byDeath)
    {
        Play();
        if (byDeath) HoldAll();
        // When the shark was held, this leaves four of the six holds for death to clear. Otherwise
        // it releases what was never taken, which must do no harm.
        Shark.Holds.Invulnerable.Release(power);
        Shark.Holds.Still.Release(power);
        Shark.healthPower = 0;
        Step();
        if (!byDeath) HoldAll();
        else Assert.Equal((true, true, true), Freedom());
        Shark.Death.ComeBackToLife(false);
        Assert.Equal((true, true, true), Freedom());

        void HoldAll()
        {
            var holds = Shark.Holds;
            foreach (var hold in new[] { holds.Still, holds.Carried, holds.OutOfPhysics, holds.Invulnerable, holds.Unattackable, holds.Hidden })
                hold.Take(power);
            Assert.Equal((false, false, false), Freedom());
        }

        (bool Steered, bool Solid, bool Seen) Freedom() => (
            Shark.MovementControl.Enabled && Shark.SharkCanMove,
            Shark.CachedCollider.Enabled && !Shark.IsGodMode && Shark.Wounds.IsAttackable(),
            Shark.GetInChildren<Model>()!.Enabled);
    }

    /// <summary>
    /// The second value of an owner replaces the first: 10 * 2 * 0.5 = 10, where keeping the 3
    /// would give 15 or 30. Without power's factor 5 is left, without both the plain 10.
    /// </summary>
    [Fact]
    public void Factors_multiply_until_their_owner_takes_them_back()
    {
        Play();
        Shark.Factors.Speed.Set(power, 3);
        Shark.Factors.Speed.Set(gadget, 0.5f);
        Shark.Factors.Speed.Set(power, 2);
        Assert.Equal(10, Shark.Steering.GetSpeed());
        Shark.Factors.Speed.TakeBack(power);
        Assert.Equal(5, Shark.Steering.GetSpeed());
        Shark.Factors.Speed.TakeBack(gadget);
        Assert.Equal(10, Shark.Steering.GetSpeed());
    }

    [Fact]
    public void A_boost_begins_and_ends_once_while_the_key_stays_down()
    {
        Play();
        var heard = new List<string>();
        Shark.Boost.Began += () => heard.Add("began");
        Shark.Boost.Ended += () => heard.Add("ended");
        Hold(Key.LeftShift);
        // The energy runs out after about 3.3 seconds. The rest of the time shows that a key still
        // down doesn't begin a new boost.
        StepSeconds(4);
        Assert.Equal(["began", "ended"], heard);
    }

    [Fact]
    public void Each_kill_tells_victim_cause_and_mouth()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        Play();
        var heard = new List<Kill>();
        Shark.Bite.Killed += heard.Add;
        // This cause holds for bites; the remote kill below brings its own, yet names the same
        // mouth.
        Shark.Bite.Cause.Set(power, Edible.DeathCause.Saw);
        var (bitten, shot) = (Prey(Shark.mouthPoint!.Position), Prey(new(20, -50, 0)));
        Shark.Bite.BiteKill();
        Shark.Bite.RemoteKillGameObject(shot.Object, new KillAccumulator(shot.position, 0, false), false, Edible.DeathCause.Axes);
        Assert.Equal([(bitten, Edible.DeathCause.Saw, Shark.eater), (shot, Edible.DeathCause.Axes, Shark.eater)],
            heard.Select(static kill => (kill.Victim, kill.Cause, kill.Mouth)));
    }

    [Fact]
    public void Guards_take_attacks_in_order_and_only_what_gets_through_is_told()
    {
        // Without the easy start the attack of 20 lands whole instead of halved.
        Play(before: static shark => shark.Get<Hunger>()!.m_easyStartDuration = 0);
        var asked = new List<string>();
        var hurt = 0f;
        Shark.Wounds.DamageDone += attack => hurt += attack.Damage;
        Shark.Wounds.Absorbers.Add((in attack) => Ask("shield", attack.Damage < 10));
        Shark.Wounds.Absorbers.Add((in _) => Ask("ring", false));
        Shark.Wounds.Repellers.Add((in attack) => Ask("spikes", attack.Damage < 5));
        foreach (var damage in new[] { 3, 8, 20 }) Shark.Wounds.OnAttackDamage(damage, null, Player.DamageBlood.none, true);
        // Repellers come before absorbers, although they were added last, and the first guard that
        // takes an attack ends the round. So 3 stops at the spikes, 8 at the shield, and 20 passes
        // all three and is the only one DamageDone hears of.
        Assert.Equal(["spikes", "spikes", "shield", "spikes", "shield", "ring"], asked);
        Assert.Equal(20, hurt);
        Assert.Equal(80, Shark.healthPower, 0.1f);

        bool Ask(string guard, bool takes)
        {
            asked.Add(guard);
            return takes;
        }
    }
}
