/*
 * Checks what takes the shark's health and what follows from it: hunger, attacks, ice, poison,
 * fire and shocks, then death, its cause and the revival. Attacks go in through Wounds, lasting
 * harm through Ailments, and hunger works by itself in each step. Stats and GameTime are therefore
 * set before Play, and a drain rate of 0 or an easy start of 0 takes hunger or its first mild
 * seconds out of the sum. Hits, blocked harm and the shield also show in the materials, which some
 * tests read.
 */
namespace Brinefang.Tests;

public sealed class SharkHealthTests : SharkTest
{
    /// <summary>
    /// The type and species on this component are what a death is later put down to.
    /// </summary>
    static SceneObject Attacker(TypeAttributes.TypeID type, params List<TypeAttributes.Species> species)
    {
        var attacker = new SceneObject("Attacker");
        var kind = attacker.Add<TypeAttributes>();
        (kind.ID, kind.m_species) = (type, species);
        return attacker;
    }

    float LostInASecond()
    {
        var before = Shark.healthPower;
        StepSeconds(1);
        return before - Shark.healthPower;
    }

    /// <summary>
    /// The full rate here is 3 * (1 + 100 * 0.01) = 6. Starving takes three quarters of it, 4.5,
    /// critical health 0.65 of it, 3.9, and the easy start half, 3. At 95 deep the pressure is (95
    /// - 70) / (120 - 70) = 0.5 of the way from 1 to 2, so 6 * 1.5 = 9.
    /// </summary>
    [Theory]
    [InlineData(100, 0, false, 6)]      // 3 a second, doubled after 100 s
    [InlineData(20, 0, false, 4.5f)]    // starving
    [InlineData(9, 0, false, 3.9f)]     // critical
    [InlineData(100, -95, false, 9)]    // half-way down to double pressure: 1.5 times
    [InlineData(100, 0, true, 3)]       // the first seconds are easier
    public void Hunger_grows_with_time_and_depth_and_spares_the_weak(float health, float depth, bool easyStart, float lost)
    {
        Stats.Current.sharkHealthDrainRate = 3;
        Stats.Current.sharkHealthDrainAmpPerSecond = 0.01f;
        var reef = Stats.GetStats(SharkType.reef);
        (reef.healthDrainDepthMin, reef.healthDrainDepthMax, reef.healthDrainMultiplierMax) = (70, 120, 2);
        GameLogic.GameTime = 100;
        // A duration of 0 turns the easy start off, which would otherwise halve the loss in each
        // row.
        Play(at: new(0, depth - 0.01f, 0), before: shark => shark.Get<Hunger>()!.m_easyStartDuration = easyStart ? 30 : 0);
        Shark.healthPower = health;
        // The tolerance also covers the growth of the rate during the measured second.
        Assert.Equal(lost, LostInASecond(), 0.06f);
    }

    [Fact]
    public void Attacks_hurt_half_as_much_in_the_first_half_minute()
    {
        Play();
        Shark.Wounds.OnAttackDamage(20, null, Player.DamageBlood.none, true);
        Assert.Equal(90, Shark.healthPower, 0.1f);
        Assert.Equal(AnimControl.State.hitReact, Clips.state);
        StepSeconds(30.1f);
        // Brings back what hunger took in the 30 seconds, so that exactly 20 are missing after the
        // hit.
        Shark.healthPower = 100;
        Shark.Wounds.OnAttackDamage(20, null, Player.DamageBlood.none, true);
        Assert.Equal(80, Shark.healthPower);
    }

    [Fact]
    public void A_hit_colours_the_shark_for_half_a_second()
    {
        Play();
        Shark.Get<PressureHealthDrainer>()!.Enabled = false;
        var skin = Shark.GetInChildren<Model>()!.Material.Values;
        // Taken before the hit, as the state the skin has to return to.
        var calm = Switches();
        Shark.Wounds.OnAttackDamage(20, null, Player.DamageBlood.none, true);
        StepSeconds(0.3f);
        Assert.True(skin.Keyword("TINT_ON"));
        StepSeconds(0.3f);
        Assert.False(skin.Keyword("TINT_ON"));
        Assert.Equal(calm, Switches());   // nor does the shader see a rest of it

        // Compares the switches the shader gets from the skin, so something left behind by the
        // tint shows even when TINT_ON is off.
        ulong Switches() => ShaderSource.Load("lit").SwitchesOf(skin, new MaterialValues());
    }

    /// <summary>
    /// The shark is hurt just when both flags are equal.
    /// </summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]   // a gold rush protects
    [InlineData(false, true, false)]   // a ghost can't be hurt
    [InlineData(true, true, true)]     // but in its own rush it can
    public void Who_can_be_hurt(bool goldRush, bool ghost, bool hurt)
    {
        Play(before: shark => shark.Get<GoldRush>()!.m_isInvencibleGhost = ghost);
        Shark.GoldRush.IsGoldRush = goldRush;
        Shark.Wounds.OnAttackDamage(20, null, Player.DamageBlood.none, true);
        // The hit takes 10 in the first half minute, so a limit of 99 tells it from a little
        // hunger.
        Assert.Equal(hurt, Shark.healthPower < 99);
    }

    /// <summary>
    /// The total decides: 3 * 4 = 12 beats 5 * 2 = 10, although the second freeze is stronger per
    /// second. It still returns true, but the first one goes on.
    /// </summary>
    [Fact]
    public void Of_two_freezes_the_worse_one_holds()
    {
        Play(before: shark => shark.Get<Hunger>()!.m_easyStartDuration = 0);
        Stats.Current.sharkHealthDrainRate = 0;
        Assert.True(Shark.Ailments.OnIceTouch(3, 4, Color.White, null, false, "mine"));
        Assert.True(Shark.Ailments.OnIceTouch(5, 2, Color.White, null, false, "mine"));   // 10 in all instead of 12
        var health = Shark.healthPower;
        StepSeconds(1);
        // The ice takes 3, and 1 a second is lost beside it even with a drain rate of 0.
        Assert.Equal(3 + 1, health - Shark.healthPower, 0.1f);

        Hold(Key.RightArrow);
        StepSeconds(0.3f);
        // Ice halves the speed of 10. More than four seconds after the first touch it has thawed.
        Assert.Equal(5, Body.Velocity.X, 0.1f);
        StepSeconds(4);
        Assert.Equal(10, Body.Velocity.X, 0.1f);
    }

    [Fact]
    public void Poison_goes_on_until_it_has_run_out()
    {
        Play(before: shark => shark.Get<Hunger>()!.m_easyStartDuration = 0);
        Assert.True(Shark.Ailments.OnPoisonTouch(10, 2, Color.White, null));
        StepSeconds(3);
        // The poison took 10 a second for two seconds, 20 in all, and then stopped; the 3 are the
        // ordinary loss of three seconds.
        Assert.Equal(100 - 20 - 3, Shark.healthPower, 0.3f);
        Shark.Ailments.StopPoisoning(invincible: true);
        Assert.False(Shark.Ailments.OnPoisonTouch(10, 2, Color.White, null));
        // The immunity given by StopPoisoning has worn off after five seconds.
        StepSeconds(5.1f);
        Assert.True(Shark.Ailments.OnPoisonTouch(10, 2, Color.White, null));
    }

    [Fact]
    public void Fires_add_up_and_end_one_by_one()
    {
        Play();
        var damage = new SceneObject("Burning").Add<TimedStackingDamage>();
        damage.AddAttack("a", 2, 3);
        damage.AddAttack("b", 5, 4);
        damage.AddAttack("a", 4, 3);   // the same one again
        // The second "a" replaces the first: 4 + 5 = 9, not 2 + 5 + 4 = 11. It ends after three
        // seconds and "b" after four.
        Assert.Equal(9, damage.DamagePerSecond);
        StepSeconds(3.1f);
        Assert.Equal(5, damage.DamagePerSecond);
        StepSeconds(1);
        Assert.False(damage.IsUnderAttack);
        Assert.Equal(0, damage.DamagePerSecond);
    }

    [Theory]
    [InlineData(SharkType.reef, true)]
    [InlineData(SharkType.megalodon, false)]
    [InlineData(SharkType.xeno, false)]
    public void Shocks_hurt_only_the_small(SharkType kind, bool hurt)
    {
        // With hunger this low, falling below 99 within half a second can only come from the
        // shock.
        Stats.Current.sharkHealthDrainRate = 0;
        Play(kind);
        Shark.Ailments.TryShockForSeconds("eel", 10, 1);
        StepSeconds(0.5f);
        Assert.Equal(hurt, Shark.healthPower < 99);
    }

    [Fact]
    public void Blocked_fire_flashes_like_fire_and_a_blocked_shock_like_the_moon()
    {
        Play();
        GameLogic.m_accessoryEffects.m_fireImmunity = GameLogic.m_accessoryEffects.m_electricityImmunity = true;
        Shark.Ailments.TryIgniteForSeconds("volcano", 10, 1);
        var fire = Flash();
        Shark.Ailments.TryShockForSeconds("horror", 10, 1);
        var moon = Flash();
        Assert.True(fire.R > 2 * fire.B && moon.B > 1.5f * moon.R, $"{fire.Vector} {moon.Vector}");

        Color Flash()
        {
            // Reads the colour while the flash is on the screen, then waits for it to fade, so
            // that the next one isn't mixed with it.
            StepSeconds(0.2f);
            var seen = Shark.GetInChildren<TintScreenTransitioner>()!.Get<MeshRenderer>()!.Material.Values.Color("_Color");
            StepSeconds(1);
            return seen;
        }
    }

    /// <summary>
    /// The shield goes up with no flash before it, or 0.1 or 0.4 seconds after one began. The end
    /// of that flash, or of the two set off later, must not switch the shield off with it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    public void The_moons_shield_stays_up_after_a_flash_and_through_fire_and_shocks(float flashed)
    {
        Play();
        GameLogic.m_accessoryEffects.m_fireImmunity = GameLogic.m_accessoryEffects.m_electricityImmunity = true;
        if (flashed > 0) Shark.Ailments.TryIgniteForSeconds("volcano", 10, 1);
        StepSeconds(flashed);
        Shark.Shield.ActivateMoonShield();
        Shark.Ailments.TryIgniteForSeconds("volcano", 10, 1);
        Shark.Ailments.TryShockForSeconds("horror", 10, 1);
        StepSeconds(1);
        Assert.True(ShieldIsUp());
        StepSeconds(10);
        Assert.False(ShieldIsUp());

        // The shield's object is inactive when down, and a search without inactive ones would
        // return null here.
        bool ShieldIsUp() => Shark.GetInChildren<TintScreenTransitioner>(inactiveToo: true)!.Object.Active;
    }

    /// <summary>
    /// Five seconds lie within the limit of seven, eight beyond it, where the death counts as
    /// hunger. Debris is a hazard by species but counts as a mine.
    /// </summary>
    [Theory]
    [InlineData(5, TypeAttributes.TypeID.lionfish, TypeAttributes.Species.fish, GameStats.StatsType.deathByFish, "lionfish")]
    [InlineData(5, TypeAttributes.TypeID.mineDebris, TypeAttributes.Species.hazard, GameStats.StatsType.deathByMine, "mineDebris")]
    [InlineData(5, TypeAttributes.TypeID.jellyfish2, TypeAttributes.Species.jellyfish, GameStats.StatsType.deathByJelly, "jellyfish2")]
    [InlineData(8, TypeAttributes.TypeID.lionfish, TypeAttributes.Species.fish, GameStats.StatsType.deathByHunger, "Hunger")]
    public void A_death_belongs_to_whoever_attacked_in_the_last_seven_seconds(float secondsBefore, TypeAttributes.TypeID type,
        TypeAttributes.Species species, GameStats.StatsType stat, string killer)
    {
        Play();
        // One point of damage only leaves the attacker's trace; hunger does the killing below.
        Shark.Wounds.OnAttackDamage(1, Attacker(type, species), Player.DamageBlood.none, true);
        StepSeconds(secondsBefore);
        Shark.healthPower = 0.001f;
        Step();
        Assert.True(Shark.isDead);
        Assert.Equal((1, killer), (App.ms_GameStats.GetStat(stat), GameLogic.m_KilledBy));
    }

    [Fact]
    public void A_dead_shark_sinks_takes_no_rewards_and_comes_back_blinking()
    {
        Play();
        Shark.Ailments.OnIceTouch(1, 50, Color.White, null, false, "mine");
        Shark.healthPower = 0.001f;
        Hold(Key.RightArrow, Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(Player.DeathState.animating, Shark.deathState);
        // The held keys have no effect on a dead shark: it only sinks.
        Assert.Equal(-1.5f, Body.Velocity.Y, 0.05f);   // it is frozen, too
        Shark.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(100, 100, 0, 5, 0, 0);
        Assert.Equal((0, 0f), (GameLogic.playerScore, Shark.healthPower));

        Release(Key.RightArrow, Key.LeftShift);
        Shark.Death.ComeBackToLife(false);
        Assert.Equal((100, false), (Shark.healthPower, Shark.isDead));
        Shark.Wounds.OnAttackDamage(50, null, Player.DamageBlood.none, true);
        Assert.Equal(100, Shark.healthPower);   // it blinks
        StepSeconds(2.1f);
        Hold(Key.RightArrow);
        StepSeconds(0.3f);
        // The full 10 shows that the revival also ended the ice, which had 50 seconds to run and
        // would leave 5.
        Assert.Equal(10, Body.Velocity.X, 0.1f);
        // Blinking switches the models off and on, so it must end with them on.
        Assert.All(Shark.GetAllInChildren<Model>(), model => Assert.True(model.Enabled));
    }
}
