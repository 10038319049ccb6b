/*
 * Checks the powers of sharks, both those fired by a button and those held during a boost: that
 * they harm others, and that they give back all they took from the shark however they end. The
 * theories draw their sharks from the stats records, so a new shark with a power is tested without
 * a change here. Fire brings a shark into the middle of its power, the test then ends, pauses or
 * interrupts it, and AssertFree looks for anything left behind. The remaining tests cover the
 * timing and peculiarities of single powers.
 */
namespace Brinefang.Tests;

public sealed class SharkPowerTests : SharkTest
{
    sealed class Drifter : AI;

    /// <summary>
    /// Read before an instance of this class exists, so it can use static content but not Shark.
    /// Each type except none needs a record with a model and Powers, or building the list fails.
    /// </summary>
    public static TheoryData<SharkType> SharksWithAButton =>
        [.. Enum.GetValues<SharkType>().Where(static shark => shark != SharkType.none && TemplateOf(shark).Get<Powers>()!.m_ultimateAbility)];

    public static TheoryData<SharkType> SharksThatBoostDifferently =>
        [.. Enum.GetValues<SharkType>().Where(static shark => shark != SharkType.none &&
            TemplateOf(shark).Get<Powers>() is { m_ability: HeldPower, m_specialAbility: not Player.SpecialAbility.none })];

    public SharkPowerTests() => App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();

    /// <summary>
    /// Looked up anew at each use, so it belongs to the shark played at that moment.
    /// </summary>
    AbilityControl Power => Shark.Powers.m_ultimateAbility!;

    static SceneObject TemplateOf(SharkType shark) =>
        Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Get<SharkStats>()!.m_records.Find(one => one.sharkType == shark)!.modelPrefab!;

    /// <summary>
    /// Leaves the shark 0.8 seconds into its power. The check at the end matters: a power that
    /// never began would pass the tests of its clean end.
    /// </summary>
    void Fire(SharkType shark)
    {
        Play(shark, template: TemplateOf(shark));
        StepSeconds(0.2f);
        Shark.Powers.OnAcivateUltimateAbility();
        StepSeconds(0.8f);
        Assert.False(Power.CanBeFired, "It isn't at work");
    }

    /// <summary>
    /// A power may hide the shark, protect it, stop its movement or turn its colliders into
    /// triggers. Whatever it changed must be undone here, so a power that takes something new needs
    /// a check for it in this list.
    /// </summary>
    void AssertFree()
    {
        // Passes for sharks without a button and for dead ones, which needn't be ready to fire;
        // the checks below apply to them as well.
        Assert.True(!Power || Power.CanBeFired || Shark.isDead, "It goes on");
        Assert.True(Shark.SharkCanMove);
        Assert.True(Shark.MovementControl.Enabled && Shark.CachedCollider.Enabled);
        Assert.False(Shark.IsGodMode || Shark.Holds.Hidden.IsOn || Shark.Holds.Unattackable.IsOn);
        Assert.False(Shark.Bite.BitesAll.IsOn || Shark.Wounds.NeverFlinches.IsOn);
        Assert.DoesNotContain(Shark.GetAllInChildren<Collider>(), one => one.IsTrigger);
        Assert.DoesNotContain(Shark.GetAllInChildren<SoundSource>(), static one => one.IsPlaying && one.Loops);
    }

    [Theory, MemberData(nameof(SharksWithAButton))]
    public void A_power_that_is_cut_short_gives_the_shark_back(SharkType shark)
    {
        Fire(shark);
        Shark.Holds.ReleaseAll();   // as at a change of area, and at the end of the run
        AssertFree();

        // Fired again straight after the release, so that death meets a power at work and has to
        // undo it without the help of ReleaseAll.
        Shark.Powers.OnAcivateUltimateAbility();
        StepSeconds(0.3f);
        Shark.Death.Die();
        AssertFree();
        Shark.Powers.OnAcivateUltimateAbility();
        Assert.False(Power.IsAbilityActive(), "A dead shark has no powers");

        Shark.Death.ComeBackToLife(false);
        StepSeconds(3);
        AssertFree();
        // Not a repetition of AssertFree, which would accept a shark that is still dead.
        Assert.True(Power.CanBeFired, "It can't be used again");
    }

    [Theory, MemberData(nameof(SharksWithAButton))]
    public void A_power_works_on_land_too(SharkType shark)
    {
        // The top of the pier is at 2.5, above the water, and it is 200 long so that a shark
        // moving with its power doesn't fall off.
        var pier = new SceneObject("Pier") { Layer = GameLogic.layerIndexDefault };
        pier.Transform.Position = new(0, 2, 0);
        pier.Add<BoxCollider>().Size = new(200, 1, 4);
        Play(shark, new(0, 4, 0), template: TemplateOf(shark));
        StepSeconds(4);
        Assert.True(Shark.Shore.isBeached);
        Hold(Key.D);
        StepSeconds(0.5f);
        Shark.Powers.OnAcivateUltimateAbility();
        StepSeconds(0.5f);
        Assert.False(Power.CanBeFired, "It isn't at work");
        Release(Key.D);
        // Time for the power to run out. The shark must still be beached then, or the end would
        // have been tested in the water.
        StepSeconds(12);
        Assert.True(Shark.Shore.isBeached);
        AssertFree();
    }

    [Theory, MemberData(nameof(SharksWithAButton))]
    public void A_pause_holds_a_power_and_lets_it_go_on(SharkType shark)
    {
        Fire(shark);
        App.paused = true;
        // The pause is long, so a power whose timers ran on would be over and ready again.
        StepSeconds(8);
        Assert.False(Power.CanBeFired);
        App.paused = false;
        // Powers differ in length, so it looks once a second and gives up when 12 seconds haven't
        // been enough.
        for (var seconds = 0; !Power.CanBeFired; seconds++)
        {
            Assert.True(seconds < 12, "It never ends");
            StepSeconds(1);
        }
        AssertFree();
    }

    [Theory, MemberData(nameof(SharksWithAButton))]
    public void One_use_kills_or_stops_what_is_near(SharkType shark)
    {
        Play(shark, template: TemplateOf(shark));
        var ahead = Shark.position + Shark.Transform.Right * 5.5f;
        // Three in a column, 1 apart, at heights -1, 0 and 1 around the point 5.5 ahead.
        var prey = Enumerable.Range(0, 3).Select(i => Prey(ahead + Up(i - 1), static one => one.Add<Drifter>())).ToList();
        Shark.Powers.OnAcivateUltimateAbility();
        // Harm can pass, as a stun does, so it is gathered frame by frame. The set counts each
        // prey once, however long it is harmed.
        var harmed = new HashSet<Edible>();
        for (var frame = 0; frame < 60 * 6; frame++)
        {
            Step();
            foreach (var one in prey)
                if (IsHarmed(one)) harmed.Add(one);
        }
        Assert.Equal(3, harmed.Count);
    }

    /// <summary>
    /// The test for a destroyed prey stands first, so that the others aren't asked of an object
    /// that is gone.
    /// </summary>
    static bool IsHarmed(Edible prey) => !prey || prey.isDying || prey.Status.IsHelpless || prey.Status.IsStone() || prey.Status.IsVortexStunned();

    [Theory, MemberData(nameof(SharksThatBoostDifferently))]
    public void A_boost_harms_what_is_on_its_way_and_can_be_cut_short(SharkType shark)
    {
        Play(shark, template: TemplateOf(shark));
        var power = (HeldPower)Shark.Powers.m_ability!;
        Hold(Key.D);
        // The shark must be moving before the boost: a dash, for one, refuses to start from rest.
        StepSeconds(0.3f);
        var prey = Prey(Shark.position + Shark.Transform.Right * 6, static one => one.Add<Drifter>());
        Hold(Key.LeftShift);
        StepSeconds(0.1f);
        Assert.True(power.IsOn);
        StepWhile(() => !IsHarmed(prey));

        // The key is still held. The power has to go off at once, without a step, and leave
        // nothing behind.
        Shark.Holds.ReleaseAll();
        Assert.False(power.IsOn);
        AssertFree();
        // The key has to come up before it can be pressed anew, and the 3 seconds let the power
        // recover.
        Release(Key.LeftShift);
        StepSeconds(3);
        Hold(Key.LeftShift);
        StepSeconds(0.2f);
        Assert.True(power.IsOn);
        Release(Key.LeftShift);
        StepSeconds(0.1f);
        Assert.False(power.IsOn);
        AssertFree();
    }

    sealed class Leap : DashAbility
    {
        /// <summary>
        /// The effects are replaced by words in the order of their calls, so a test can compare the
        /// whole course of a dash with one list.
        /// </summary>
        public readonly List<string> Seen = [];

        protected override void ProcessMaterial(bool isOn) => Seen.Add(isOn ? "glow" : "dark");
        protected override void PlayDashVFX(bool play) => Seen.Add(play ? "dash" : "end");
        protected override void PlayOnStartDashVFX() => Seen.Add("burst");
    }

    [Fact]
    public void A_dash_is_a_burst_of_speed_that_calms_down()
    {
        Play(SharkType.luminite, template: TemplateOf(SharkType.luminite));
        var power = (HeldPower)Shark.Powers.m_ability!;
        Assert.False(power.SetAbility(true), "It stands still");
        Hold(Key.D);
        StepSeconds(0.3f);
        Assert.True(power.SetAbility(true));
        // The waits add up: the speed is 1.75 times the usual after 0.5 seconds, back to 1 after 1
        // second and still 1 after 2.
        foreach (var (after, factor) in ((float, float)[])[(0.5f, 1.75f), (0.5f, 1), (1, 1)])
        {
            StepSeconds(after);
            Assert.Equal(factor, Shark.Factors.Speed.Value, 0.03f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_luminite_glows_until_both_its_dash_and_its_gold_rush_are_over(bool dashEndsFirst)
    {
        Play(SharkType.luminite, template: TemplateOf(SharkType.luminite));
        Hold(Key.D);
        StepSeconds(0.3f);
        Hold(Key.LeftShift);
        StepSeconds(0.3f);
        // A rush of 5 seconds outlasts the dash, which ends with the key. A rush of 1 second ends
        // while the key is held. Either way one of the two is still on when the glow is read.
        Shark.GoldRush.GoldRushDuration = dashEndsFirst ? 5 : 1;
        GameLogic.playerScore += 10_000_000;
        StepSeconds(0.5f);
        if (dashEndsFirst) Release(Key.LeftShift);
        else StepWhile(() => Shark.GoldRush.IsGoldRush);
        StepSeconds(0.2f);
        Assert.Equal(1.5f, Shark.GetInChildren<Model>()!.Material.Values.Float("_EmissionIntensity"));
    }

    [Fact]
    public void Short_touches_of_the_ground_dont_end_a_power_over_land()
    {
        // A staircase of 60 blocks, each 1 wide and 0.3 lower than the last, from 30 down to 12.3.
        // The shark, boosting to the right, hops down it and touches ground again and again.
        for (var step = 0; step < 60; step++)
        {
            var beach = new SceneObject("Beach") { Layer = GameLogic.layerIndexDefault };
            beach.Transform.Position = new(step, 30 - step * 0.3f, 0);
            beach.Add<BoxCollider>().Size = new(1, 1, 4);
        }
        Play(SharkType.horror, new(3, 32, 0), template: TemplateOf(SharkType.horror));
        Hold(Key.D, Key.LeftShift);
        var (begins, touches, wasOn, wasBeached) = (0, 0, false, false);
        for (var frame = 0; frame < 150; frame++)
        {
            Step();
            var isOn = ((HeldPower)Shark.Powers.m_ability!).IsOn;
            // Counts the changes from off to on, not the frames, and the same for the touches
            // below.
            if (isOn && !wasOn) begins++;
            if (Shark.Shore.isBeached && !wasBeached) touches++;
            (wasOn, wasBeached) = (isOn, Shark.Shore.isBeached);
        }
        // Without many touches the next check would prove nothing. If a touch ended the power, it
        // would begin about as often as the shark lands, far more than 4 times.
        Assert.True(touches > 12, "It doesn't hop");
        Assert.InRange(begins, 1, 4);
    }

    [Fact]
    public void Others_gather_themselves_before_a_dash()
    {
        Play(SharkType.sharkjira, template: TemplateOf(SharkType.sharkjira));   // it has a clip to get up
        Shark.Boost.m_hasFastSwim = false;
        var leap = Shark.Object.Add<Leap>();
        Hold(Key.D);
        StepSeconds(0.3f);
        leap.SetAbility(true);
        StepSeconds(0.25f);
        // While it gathers itself the factor is 0, so the shark is held in place; the speed of 2.5
        // comes with the next state.
        Assert.Equal((DashAbility.EState.StartDash, 0), (leap.m_state, Shark.Factors.Speed.Value));
        StepWhile(() => leap.m_state == DashAbility.EState.StartDash);
        Step(2);
        Assert.Equal(2.5f, Shark.Factors.Speed.Value, 0.1f);
        leap.SetAbility(false);
        // No step in between: switching off must restore the speed at once.
        Assert.Equal(1, Shark.Factors.Speed.Value);
        Assert.Equal(["glow", "burst", "dash", "dark", "end"], leap.Seen);
    }

    [Fact]
    public void A_horn_skewers_what_is_ahead_and_flies_off_when_a_full_boost_begins()
    {
        Play(SharkType.narwhal, template: TemplateOf(SharkType.narwhal));
        var mission = new EventSumMission
        {
            requiredEventQuantity = 9,
            m_eventCriteria = new MustKillWithCauseOfDeath { m_requiredCauses = [Edible.DeathCause.Skewered] }
        };
        mission.SetActive();
        // The horn flies off only at a full boost, so the power is filled up before the key is
        // pressed.
        Shark.Boost.boostPower = Boost.m_boostPowerMax;
        Hold(Key.D);
        StepSeconds(0.3f);
        var near = Prey(Shark.position + Shark.Transform.Right * 6, static one => one.Add<Drifter>());
        StepWhile(() => near.CauseOfDeath != Edible.DeathCause.Skewered);
        Assert.Equal(1, mission.currentEventQuantity);

        var far = Prey(Shark.position + Shark.Transform.Right * 12, static one => one.Add<Drifter>());
        Step();
        Hold(Key.LeftShift);
        StepSeconds(0.1f);
        // The shot uses up the boost, so after 0.1 seconds little of it is left.
        Assert.True(Shark.Boost.boostPower < 10, "It wasn't fired");
        StepWhile(() => far && far.CauseOfDeath != Edible.DeathCause.Skewered);
        // The distance tells the flying horn from the one on the shark's head, which would have
        // brought the shark close.
        Assert.True(Vector3.Distance(Shark.position, far.position) > 4, "The shark itself was there");
    }

    [Fact]
    public void Horns_that_meet_fly_on()
    {
        // The horns start 6 apart, the right one turned by 180 degrees to face the other. At 20 a
        // second they meet after 0.15 seconds, which leaves 0.35 to see that neither is lost.
        Play();
        var horns = new[] { -3, 3 }.Select(x => Content.Load<SceneObject>("Prefabs/Powers/Horn")!.Instantiate(
            position: new Vector3(x, 40, 0), rotation: Maths.AngleAxis(x < 0 ? 0 : 180, Vector3.UnitY)).Get<Impaler>()!).ToArray();
        foreach (var horn in horns) horn.Fire(20, Vector3.Zero);
        StepSeconds(0.5f);
        Assert.DoesNotContain(horns, static one => one.IsLost);
    }

    [Theory]
    [InlineData("Horror")]
    [InlineData("Pyro")]
    [InlineData("Ice")]
    public void Enemies_hurt_the_shark_with_the_same_powers(string enemy)
    {
        Play();
        var attacker = Content.Load<SceneObject>($"Prefabs/EnemySharks/PF_EnemyShark{enemy}")!.Instantiate(
            position: Shark.position - Shark.Transform.Right * 2.8f);
        // Without its mind the enemy stays where it is, 2.8 behind the shark, and the power is
        // switched on by the test alone.
        attacker.Get<AI>()!.Enabled = false;
        var power = attacker.GetInChildren<HeldPower>()!;
        Step();
        Assert.True(power.SetAbility(true));
        // Any of the three ailments ends the wait, since the enemies' powers cause different ones.
        StepWhile(() => !Shark.Ailments.ShockStackingDamage.IsUnderAttack && !Shark.Ailments.IsBurning && !Shark.Ailments.IsFrozen);
    }

    [Theory]
    [InlineData(SharkType.luminite)]
    [InlineData(SharkType.abysshark)]
    [InlineData(SharkType.abyssharkEvolved)]
    [InlineData(SharkType.tigerEvolved)]
    [InlineData(SharkType.sharkjiraEvolved)]
    [InlineData(SharkType.xenoEvolved)]
    [InlineData(SharkType.behemoth)]
    [InlineData(SharkType.viking)]
    public void A_gold_rush_gives_back_what_its_power_took(SharkType shark)
    {
        Play(shark, template: TemplateOf(shark));
        Shark.GoldRush.GoldRushDuration = 2;
        // Gives the power of the rush something to act on.
        Prey(Shark.position + Shark.Transform.Right * 5, static one => one.Add<Drifter>());
        GameLogic.playerScore += 10_000_000;
        StepSeconds(1);
        Assert.True(Shark.GoldRush.IsGoldRush);
        StepSeconds(2);
        Assert.False(Shark.GoldRush.IsGoldRush);
        AssertFree();
    }

    [Fact]
    public void The_ghost_boosts_through_a_wall_and_is_safe_behind_it()
    {
        Play(SharkType.ghost, template: TemplateOf(SharkType.ghost));
        Hold(Key.D);
        StepSeconds(0.3f);
        var rock = new SceneObject("Rock");
        rock.Transform.Position = Shark.position + new Vector3(8, 0, 0);
        // It is 6 wide and centred 8 ahead, so it fills the way from 5 to 11; the wait below ends
        // when the shark is past its far side.
        rock.Add<BoxCollider>().Size = new(6, 30, 10);
        Hold(Key.LeftShift);
        StepWhile(() => Shark.position.X < rock.Transform.Position.X + 3);
        StepWhile(() => Shark.Holds.Carried.IsOn);
        // The protection must outlast the passage for a while, and be gone 2.5 seconds after the
        // key is released, as AssertFree demands. The shark must also be back at a depth of 0,
        // where the game is played.
        Assert.True(Shark.IsGodMode);
        Assert.Equal(0, Shark.position.Z, 0.01f);
        Release(Key.LeftShift);
        StepSeconds(2.5f);
        AssertFree();
    }

    [Theory]
    [InlineData("Boats/PF_BossBoat")]
    [InlineData("Crabs/PF_GiantCrab")]
    public void The_portal_of_the_behemoth_leaves_bosses_where_they_are(string boss)
    {
        Play(SharkType.behemoth, new(0, -6, 0), template: TemplateOf(SharkType.behemoth));
        var stays = Content.Load<SceneObject>($"Prefabs/{boss}")!.Instantiate(position: new(14, 0, 0));
        var prey = Prey(new(0, -16, 0));
        Shark.Powers.OnAcivateUltimateAbility();
        // The prey, 10 below the shark, proves that the portal draws things in; else a boss that
        // stays would show nothing.
        StepWhile(() => prey);
        Assert.InRange(stays.Transform.Position.X, 12, 16);
    }

    [Theory]
    [InlineData(TypeAttributes.TypeID.enemySharkHorror, Player.SpecialAbility.shock)]
    [InlineData(TypeAttributes.TypeID.enemySharkPyro, Player.SpecialAbility.flamethrowerMouth)]
    [InlineData(TypeAttributes.TypeID.enemySharkIce, Player.SpecialAbility.freeze)]
    public void The_sharkeleon_has_the_power_of_the_shark_it_ate_for_five_seconds(TypeAttributes.TypeID eaten, Player.SpecialAbility power)
    {
        Play(SharkType.sharkeleon, template: TemplateOf(SharkType.sharkeleon));
        Shark.Get<ChangeAbility>()!.OnEnemyBitten(eaten);
        Assert.Equal(power, Shark.Powers.m_specialAbility);
        Hold(Key.D, Key.LeftShift);
        StepSeconds(0.2f);
        Assert.True(((HeldPower)Shark.Powers.m_ability!).IsOn);
        // With the 0.2 seconds before, 5.2 have passed since the bite. The keys are still held, so
        // the borrowed power has to end by itself.
        StepSeconds(5);
        Assert.Equal(Player.SpecialAbility.none, Shark.Powers.m_specialAbility);
        AssertFree();
    }
}
