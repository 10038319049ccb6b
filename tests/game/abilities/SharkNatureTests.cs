/*
 * Plays special sharks and checks what their nature does to others and to themselves: followers,
 * stuns, sounds in a gold rush, jets, missiles, fire and lures. A test begins with PlayAs, puts
 * prey, hunters or machines at measured distances, then steps the simulation and reads states.
 * Many pair a case that must work with one that must not, so that an effect that strikes
 * everything fails too. Gold rushes are started by a large score or by setting the flag directly.
 */
namespace Brinefang.Tests;

/// <summary>What special sharks do without a button.</summary>
public sealed class SharkNatureTests : SharkTest
{
    /// <summary>
    /// Prey with this mind can be stunned by a landing, which the test of Moby's leap needs.
    /// </summary>
    sealed class Drifter : AI
    {
        public override bool CanBeLandingStunned() => true;
    }

    /// <summary>
    /// The test framework builds a new instance for each test case, so each starts with a spawner
    /// manager of its own.
    /// </summary>
    public SharkNatureTests() => App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();

    /// <summary>
    /// The prefab's name is put together from the enum member, so a renamed SharkType needs its
    /// prefab renamed as well.
    /// </summary>
    void PlayAs(SharkType shark, Vector3 at) => Play(shark, at, template: Content.Load<SceneObject>($"Prefabs/Sharks/PF_PlayerShark{shark}"));

    [Fact]
    public void In_the_abyss_three_of_its_kind_join_the_evolved_abyss_shark_and_hunters_respect_them()
    {
        PlayAs(SharkType.abyssharkEvolved, new(0, -140, 0));
        // Puts prey 12 to the right and 3 apart in height, marks them as abyss sharks, and allows
        // 0.3 seconds for them to join.
        void Meet(int number)
        {
            for (var i = 0; i < number; i++)
                Prey(Shark.position + new Vector3(12, 3 * i, 0)).Get<TypeAttributes>()!.ID = TypeAttributes.TypeID.enemySharkAbysshark;
            StepSeconds(0.3f);
        }
        static int Squad() => Scenes.FindAllByType<BabyShark>().Count;

        Meet(1);
        Assert.Equal(0, Squad());
        // At a depth of 140 nothing joined. At 170 the same meeting has to work, so the border of
        // the abyss lies between the two.
        Shark.Transform.Position = new(0, -170, 0);
        StepSeconds(0.1f);
        // One more than the squad holds: the fourth stays outside and takes the place that is
        // freed below.
        Meet(4);
        Assert.Equal(3, Squad());
        SceneObject.DestroyNow(Scenes.FindAllByType<BabyShark>()[0].Object);
        StepSeconds(0.1f);
        Assert.Equal(3, Squad());   // the one that was left over
        var hunter = Content.Load<SceneObject>("Prefabs/Fish/PF_Barracuda")!.Instantiate(position: Shark.position - new Vector3(20, 0, 0)).Get<AIGenericFish>()!;
        // Asked before the next step, while the hunter still has its own nature; 0.1 seconds near
        // the squad must change the answer.
        Assert.True(hunter.IsEnemyAttacker());
        StepSeconds(0.1f);
        Assert.False(hunter.IsEnemyAttacker());
    }

    [Fact]
    public void In_its_rush_the_evolved_hammerhead_stuns_larger_sharks()
    {
        PlayAs(SharkType.hammerheadEvolved, new(0, -50, 0));
        // Sizes are compared by this type, so megalodon counts as larger and reef as smaller,
        // whichever evolved shark is played.
        Stats.Current.currentGameplaySharkType = SharkType.hammerhead;
        Edible Meet(SharkType least, TypeAttributes.Species species)
        {
            var one = Prey(Shark.position + new Vector3(1.5f, 0, 0), edible => edible.m_minSharkType = least);
            one.Get<TypeAttributes>()!.m_species = [species];
            return one;
        }
        var large = Meet(SharkType.megalodon, TypeAttributes.Species.shark);
        StepSeconds(0.1f);
        // Touching a larger shark outside the rush must not stun it; without this check the result
        // below could come from mere contact.
        Assert.False(large.Status.IsLaserStunned());
        Shark.GetInChildren<HeadShield>()!.StartHeadShield();
        // Each differs from the large shark in one respect: the first in its size, the second in
        // its species.
        var (small, whale) = (Meet(SharkType.reef, TypeAttributes.Species.shark), Meet(SharkType.megalodon, TypeAttributes.Species.fish));
        StepSeconds(0.1f);
        Assert.Equal((true, false, false), (large.Status.IsLaserStunned(), small.Status.IsLaserStunned(), whale.Status.IsLaserStunned()));
    }

    [Theory]
    [InlineData(SharkType.abysshark)]
    [InlineData(SharkType.kraken)]
    [InlineData(SharkType.luminite)]
    [InlineData(SharkType.viking)]
    public void What_a_shark_does_in_its_rush_is_heard_until_the_end(SharkType shark)
    {
        App.ms_soundPlayer = Content.Load<SceneObject>("GamePrefabs/King/SoundPlayer")!.Instantiate().Get<SoundPlayer>()!;
        PlayAs(shark, new(0, -50, 0));
        // A playing sound that loops counts as the sound of the rush; short ones that play once
        // are ignored.
        bool IsHeard() => Shark.GetAllInChildren<SoundSource>().Exists(static one => one.IsPlaying && one.Loops);
        Assert.False(IsHeard());
        Shark.GoldRush.GoldRushDuration = 4;
        // The points set off a gold rush. With a duration of 4 it is still on after 3 seconds and
        // over after 6.
        GameLogic.playerScore += 10_000_000;
        StepSeconds(3);
        Assert.True(IsHeard());
        StepSeconds(3);
        Assert.False(IsHeard());
    }

    [Fact]
    public void The_second_mouth_of_the_alien_shark_cracks_submarines()
    {
        PlayAs(SharkType.alien, new(0, -50, 0));
        var submarine = Content.Load<SceneObject>("Prefabs/Machines/PF_Submarine")!.Instantiate(position: new(8, -50, 0), before: static one =>
        {
            // Set before the submarine comes to life. At this speed it stays about 8 ahead, so the
            // shark has to swim to it.
            var sub = one.Get<AISub>()!;
            (sub.m_movementSpeed, sub.m_rateOfFire) = (0.01f, 0);
        });
        Hold(Key.D);
        StepSeconds(2);
        Assert.False(submarine);
    }

    [Fact]
    public void Torpedoes_go_dead_in_the_jaws_of_the_robo_shark_and_are_eaten()
    {
        PlayAs(SharkType.robo, new(0, -50, 0));
        var torpedo = Content.Load<SceneObject>("Prefabs/Projectiles/PF_Torpedo")!.Instantiate(position: new(10, -50, 0)).Get<Projectile>()!;
        torpedo.Init(new(-12, 0, 0), 30, spawnedByPlayer: false);
        var hits = 0;
        // Counts hits as they happen, since a look at the health afterwards would mix them with
        // hunger.
        Shark.Wounds.DamageDone += _ => hits++;
        StepSeconds(4);
        Assert.Equal((0, 60), (hits, GameLogic.playerScore));
        Assert.False(torpedo);
    }

    [Theory]
    [InlineData(SharkType.reef, true)]
    [InlineData(SharkType.dino, false)]
    public void Missiles_of_the_robo_shark_break_walls_that_are_no_stronger(SharkType least, bool breaks)
    {
        PlayAs(SharkType.robo, new(0, -50, 0));
        var wall = Content.Load<SceneObject>("Prefabs/Walls/rockWall")!.Instantiate(position: new(14, -50, 0)).Get<BreakWallController>()!;
        // Strength is the order of the shark types: reef comes before robo and gives way, dino
        // comes after it and holds.
        wall.m_minSharkTypeToBreak = least;
        Shark.Missiles!.IncrementRoboMinesProjectilesStored();
        Step(2);
        Hold(Key.Enter);
        StepSeconds(1);
        // The first child is the whole wall; it is switched off when the wall breaks.
        Assert.Equal(!breaks, wall.Object.Children[0].ActiveSelf);
    }

    [Fact]
    public void The_robo_shark_flies_where_it_is_steered_until_its_energy_is_spent()
    {
        PlayAs(SharkType.robo, new(0, -5, 0));
        Shark.Transform.Position = new(0, 2, 0);
        Hold(Key.UpArrow);
        StepSeconds(1.5f);
        // Rising from 2 to above 15 in 1.5 seconds needs nearly 9 a second, more than a drift
        // would give.
        Assert.True(Shark.Jets.isJetPackBoosting && Shark.position.Y > 15);
        Release(Key.UpArrow);
        Hold(Key.RightArrow);
        StepSeconds(1);
        // Steered sideways, the flight must level out: the vertical speed stays within 2 either
        // way, neither climbing on nor falling.
        Assert.InRange(Body.Velocity.Y, -2, 2);
        StepWhile(() => Shark.Jets.isJetPackBoosting);
        Assert.Equal(0, Shark.Boost.boostPower);
    }

    [Fact]
    public void Let_go_in_flight_the_robo_sharks_jets_stay_out()
    {
        PlayAs(SharkType.robo, new(0, -5, 0));
        Hold(Key.UpArrow);
        StepWhile(() => Shark.position.Y < 12);
        Assert.True(Shark.Jets.isJetPackBoosting);
        Release(Key.UpArrow);
        Step(2);
        // Two frames are granted for the release to take effect. Then 60 frames are checked one by
        // one, as a short restart of the jets would escape a single look at the end.
        for (var frame = 0; frame < 60; frame++, Step()) Assert.False(Shark.Jets.isJetPackBoosting);
    }

    [Theory]
    [InlineData(SharkType.megalodon, true)]
    [InlineData(SharkType.sharkjira, false)]
    public void Hits_do_not_stop_a_walking_giant(SharkType shark, bool flinches)
    {
        PlayAs(shark, new(0, -50, 0));
        Shark.Wounds.OnAttackDamage(1, null, Player.DamageBlood.none, true);
        // Read without a step in between, so the reaction has to begin within OnAttackDamage
        // itself.
        Assert.Equal(flinches, Clips.state == AnimControl.State.hitReact);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(6, true)]
    public void Moby_stuns_all_around_when_it_comes_down_from_a_high_leap(float height, bool stuns)
    {
        PlayAs(SharkType.moby, new(0, -5, 0));
        // The shark is lifted to the height and dropped. A fall from 3 must not stun and one from
        // 6 must, so the limit lies between them.
        Shark.Transform.Position = new(0, height, 0);
        var prey = Prey(new(3, -2, 0), static one => one.Add<Drifter>());
        StepWhile(() => Shark.position.Y > -1);
        Assert.Equal(stuns, prey.Status.IsHelpless);
    }

    [Fact]
    public void Attackers_come_to_the_evolved_tiger_as_long_as_its_rush_lasts_and_flee_then()
    {
        PlayAs(SharkType.tigerEvolved, new(0, -50, 0));
        AIGenericFish Meet(float y) => Content.Load<SceneObject>("Prefabs/Fish/PF_Barracuda")!.Instantiate(position: new(18, y, 0), before: static one =>
        {
            // With a sight of 1 the hunters, 18 or more away, can't notice the shark by
            // themselves, so a chase must come from the rush. The same values are compared
            // afterwards to show that the rush has put them back.
            var fish = one.Get<AIGenericFish>()!;
            (fish.m_playerReaction, fish.m_seeVictimDistance, fish.m_evadeTimeout) = (AIGenericFish.PlayerReaction.attackFromBehind, 1, 0.5f);
        }).Get<AIGenericFish>()!;
        var (attacker, stunned) = (Meet(-45), Meet(-60));
        Step();
        // A stun of 20 seconds outlasts the rush of 5, so this fish must still be stunned at the
        // end: the call mustn't wake it, nor the end of the rush send it fleeing.
        stunned.Get<Edible>()!.Status.OnLaserStun(20, electricShark: false);
        Shark.GoldRush.GoldRushDuration = 5;
        Shark.GoldRush.IsGoldRush = true;
        StepSeconds(2);
        var chases = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            Step();
            if (attacker.state == AI.State.chase) chases++;
        }
        // At least 51 of the 60 frames must be spent in the chase, which leaves room for short
        // breaks.
        Assert.True(chases > 50, "It gave up");
        StepWhile(() => Shark.GoldRush.IsGoldRush);
        Step();
        Assert.Equal((AI.State.evade, AIGenericFish.PlayerReaction.attackFromBehind, 1f),
            (attacker.state, attacker.m_playerReaction, attacker.m_seeVictimDistance));
        Assert.Equal(AI.State.laserStunned, stunned.state);
    }

    [Fact]
    public void The_fire_of_the_evolved_sharkjira_spreads_through_a_crowd()
    {
        PlayAs(SharkType.sharkjiraEvolved, new(0, -50, 0));
        // A square of 7 by 7 around the shark: x runs from -3 to 3 and y from -53 to -47, so 0
        // gives (-3, -53) and 48 gives (3, -47).
        var crowd = Enumerable.Range(0, 49).Select(static i => Prey(new(i % 7 - 3, i / 7 - 53, 0))).ToList();
        GameLogic.playerScore += 10_000_000;
        var (living, most) = (crowd.Count, 0);
        for (var frame = 0; frame < 40; frame++)
        {
            Step();
            // The right side of the assignment below is worked out first, so living there is still
            // the count of the frame before, and most keeps the largest loss in one frame. At most
            // 12 shows that the fire spreads instead of killing all 49 at once.
            var left = crowd.Count(static one => one && !one.isDying);
            (living, most) = (left, Math.Max(most, living - left));
        }
        Assert.Equal(0, living);
        Assert.InRange(most, 1, 12);
    }

    [Theory]
    [InlineData(SharkType.abysshark, AI.State.hitStunned, false)]
    [InlineData(SharkType.abyssharkEvolved, AI.State.lure, true)]
    public void Minds_are_free_again_out_of_reach_unless_they_were_called(SharkType shark, AI.State taken, bool follows)
    {
        PlayAs(shark, new(0, -50, 0));
        var fish = Content.Load<SceneObject>("Prefabs/Fish/PF_Tuna")!.Instantiate(position: Shark.position + new Vector3(6, 0, 0)).Get<AIGenericFish>()!;
        Step(2);
        Shark.Get<MindControl>()!.ActivateLure(true);
        Step(2);
        Assert.Equal(taken, fish.state);
        // The leap of 60 takes the fish out of reach. A fish that was merely stunned must lose
        // that state, while a lured one keeps it.
        Shark.Transform.Position += new Vector3(-60, 0, 0);
        Step(5);
        Assert.Equal(follows, fish.state == taken);
    }
}
