/*
 * Checks what happens to an edible thing from the bite to the reward. Make spawns one from a
 * template that the test has adjusted; the test then bites it or gives it a status such as ice,
 * fire or poison. Results are read from the score, the reward, the look and the notes of Patient,
 * an AI that records what it is told. Timed effects are checked on both sides of their end, so a
 * changed duration makes a test fail.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class EdibleTests : RunTest
{
    /// <summary>
    /// Changes are made to the template, so the spawned copy has them from its start. It appears at
    /// x = 3 and has had one step when it is returned. The name counts too, since content documents
    /// find their template by it.
    /// </summary>
    static Edible Make(TypeAttributes.TypeID type = sardine, Action<Edible>? setUp = null, Type? ai = null, string name = "PF_Thing")
    {
        var template = Template(type, name, add: one =>
        {
            one.Layer = GameLogic.layerIndexFish;
            if (ai is not null) one.Add(ai);
            setUp?.Invoke(one.Get<Edible>()!);
        });
        var edible = Manager.Spawn(template, null, new Vector3(3, 0, 0), Quaternion.Identity).Get<Edible>()!;
        Step();
        return edible;
    }

    /// <summary>Notes what it is told, and is never of another mind.</summary>
    sealed class Patient : AI
    {
        /// <summary>
        /// Notes are kept in order, so comparing the whole list also proves that nothing else was
        /// reported.
        /// </summary>
        [NotAuthored] public readonly List<string> heard = [];

        public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud) => heard.Add($"too big {showNeedBiggerSharkHud}");
        public override void OnFreeze(float freezeTime) => heard.Add($"ice {freezeTime}");
        /// <summary>
        /// This handler also changes the state, while the others just take notes.
        /// </summary>
        public override void OnIgnite(float igniteTime, KillAccumulator? killAccumulator)
        {
            heard.Add($"fire {igniteTime}");
            m_state = State.ignited;
        }

        public override void OnMedusaStun(float stunTime) => heard.Add($"stone {stunTime}");
        public override void OnLaserStun(float stunTime) => heard.Add($"laser {stunTime}");
    }

    [Theory]
    [InlineData(SharkType.megalodon, Edible.KillStyle.normal, false, false)]
    [InlineData(SharkType.megalodon, Edible.KillStyle.instagibs, false, true)]
    [InlineData(SharkType.megalodon, Edible.KillStyle.normal, true, true)]
    [InlineData(SharkType.reef, Edible.KillStyle.normal, false, true)]
    public void Small_shark_is_refused_unless_it_has_a_gold_rush_or_a_bomb(SharkType tier, Edible.KillStyle style, bool goldRush, bool dies)
    {
        var fish = Make(setUp: one => one.m_minSharkType = tier, ai: typeof(Patient));
        GameLogic.ms_player.GoldRush.IsGoldRush = goldRush;
        // A reef shark is too small for the megalodon tier. Killing style instagibs or a gold rush
        // gets past that, and a tier of reef needs neither.
        Assert.Equal(dies, fish.OnBitten(Mouth(), style, Kills()));
        Assert.Equal(dies, fish.isDying);
        // A refused bite tells the AI, with the hint for the player; an accepted one leaves the
        // notes empty.
        Assert.Equal(dies ? [] : ["too big True"], fish.Get<Patient>()!.heard);
    }

    [Fact]
    public void Fish_that_eat_fish_ignore_the_sharks_size_and_earn_nothing()
    {
        var fish = Make(setUp: one => one.m_minSharkType = SharkType.megalodon);
        var kills = Kills();
        Assert.True(fish.OnBitten(Mouth(isPlayer: false), Edible.KillStyle.normal, kills));
        // The bite succeeded, but as the mouth is not the player's, the accumulator has no kill to
        // process.
        Assert.False(kills.ProcessKills(true));
    }

    [Fact]
    public void Bite_pays_once_and_double_for_the_helpless()
    {
        var fish = Make(setUp: one => (one.m_pointsForKilling, one.m_coinsForKilling, one.m_chanceOfCoinsFactor) = (40, 2, 1));
        // Ice makes the fish helpless, which doubles its 40 points to 80. The two coins are not
        // doubled.
        fish.Status.OnFreeze(5, noSound: true, killOnFreeze: false);
        Assert.True(fish.OnBitten(Mouth(), Edible.KillStyle.instakill, Kills()));
        // A second bite on the dying fish still reports success but must not pay again.
        Assert.True(fish.OnBitten(Mouth(), Edible.KillStyle.instagibs, Kills()));
        Assert.Equal((80, 2), (GameLogic.playerScore, GameLogic.m_sessionStandardCurrency));
    }

    [Fact]
    public void One_that_burns_pays_when_it_leaves_but_not_when_it_was_killed()
    {
        // The rewards differ so that the sum tells who paid: 40 is the one that left, and 47 would
        // mean that both did.
        var (left, killed) = (Make(setUp: one => one.m_pointsForKilling = 40, ai: typeof(Patient)),
            Make(setUp: one => one.m_pointsForKilling = 7, ai: typeof(Patient)));
        // Nine seconds are far longer than the test runs, so neither fire ends by itself.
        left.Status.OnIgnite(9, null);
        killed.Status.OnIgnite(9, null);
        killed.OnBitten(Mouth(isPlayer: false), Edible.KillStyle.instagibs, Kills());
        Manager.KillObject(left.Object, onlyCulled: true);
        Step();
        Assert.Equal(40, GameLogic.playerScore);
    }

    [Fact]
    public void Body_is_drawn_to_the_mouth_and_gone_when_nobody_shakes_it()
    {
        var fish = Make();
        var mouth = Mouth();
        var told = 0;
        fish.OnEdibleKilled += _ => told++;
        fish.OnBitten(mouth, Edible.KillStyle.normal, Kills());
        // The event and the change of parent happen within the bite, before any step.
        Assert.Equal((1, mouth.Object), (told, fish.Object.Parent));
        Step(10);
        // Starting at 3, the body is still on its way after ten steps: it slides to the mouth
        // instead of jumping there.
        Assert.InRange(fish.position.X, 0.5f, 2.9f);
        Assert.False(fish.isBeingSwallowed);
        StepSeconds(1);
        Assert.False(fish);
    }

    [Fact]
    public void Body_with_the_wrong_end_first_is_turned_before_it_is_swallowed()
    {
        var fish = Make(setUp: one => one.m_rotateToAttackerMouth = Edible.RotateToMouthType.swallowHead);
        // So close to the mouth the way hardly takes time, and the turn decides when swallowing
        // begins.
        fish.Transform.Position = new Vector3(0.1f, 0, 0);
        fish.m_swallowSpeedScale = 0.25f;   // 200 degrees a second
        var mouth = Mouth();
        mouth.forcedShaking = true;
        fish.OnBitten(mouth, Edible.KillStyle.normal, Kills());
        // Half a turn at 200 degrees a second takes 0.9 seconds, which lies between the two looks
        // at 0.85 and 0.95.
        StepSeconds(0.85f);
        Assert.False(fish.isBeingSwallowed);
        StepSeconds(0.1f);
        Assert.True(fish.isBeingSwallowed);
        // Shaking has held the body back; once it ends, two steps are enough to finish it.
        mouth.forcedShaking = false;
        Step(2);
        Assert.False(fish);
    }

    [Fact]
    public void Coins_depend_on_the_draw_but_a_gold_rush_always_pays()
    {
        var fish = Make(setUp: one => (one.m_coinsForKilling, one.m_gemsForKilling) = (7, 1));
        // No chance factor is set, so the seven coins are not drawn and the fish does not look
        // golden.
        Assert.Equal((0, false), (fish.Reward.cash, fish.Look.IsGolden));
        GameLogic.ms_player.GoldRush.IsGoldRush = true;
        Step();
        Assert.Equal((7, true), (fish.Reward.cash, fish.Look.IsGolden));
        GameLogic.ms_player.GoldRush.IsGoldRush = false;
        Step();
        // The gold rush must not leave its mark: the reward and the look return to what the draw
        // gave.
        Assert.Equal((0, false), (fish.Reward.cash, fish.Look.IsGolden));
        Assert.False(Make(setUp: one => (one.m_coinsForKilling, one.m_chanceOfCoinsFactor,
            one.m_gemsForKilling, one.m_chanceOfGemsFactor) = (7, 1, 1, 1)).Look.IsGolden);
    }

    [Fact]
    public void Fire_shows_on_when_a_gold_rush_ends()
    {
        App.ms_shaderManager = Content.Load<SceneObject>("GamePrefabs/King/ShaderManager")!.Instantiate().Get<ShaderManager>()!;
        var fish = Make(ai: typeof(Patient), setUp: one => one.Add<MeshRenderer>());
        GameLogic.ms_player.GoldRush.IsGoldRush = true;
        Step();
        // Fire starts under the gold. When the gold goes, the renderer must show the burning
        // material, not the one the fish had before.
        fish.Status.OnIgnite(9, null);
        GameLogic.ms_player.GoldRush.IsGoldRush = false;
        Step();
        Assert.Equal(ShaderManager.igniteMaterial, fish.ModelRenderers[0].SharedMaterial);
    }

    [Fact]
    public void Content_document_replaces_all_rewards_of_a_template()
    {
        EdibleContent.ApplyContentChanges(new NestedDictionary(new()
        {
            ["Enemies"] = new Dictionary<string, object?> { ["Sardine"] = new Dictionary<string, object?> { ["PointsForKilling"] = 55 } }
        }));
        // The key "Sardine" matches the name PF_Sardine.
        var changed = Make(name: "PF_Sardine", setUp: one => (one.m_pointsForKilling, one.m_healthForKilling) = (10, 3));
        // Health was 3 in the template but is missing from the document, so it becomes 0: an entry
        // replaces the rewards as a set and does not merge with them.
        Assert.Equal((55, 0, 0), (changed.m_pointsForKilling, changed.m_healthForKilling, changed.m_playerShakesMinPower));
        // A template without an entry keeps its own values.
        Assert.Equal(10, Make(name: "PF_Tuna", setUp: one => one.m_pointsForKilling = 10).m_pointsForKilling);
    }

    [Fact]
    public void Helpless_victims_are_worth_double_and_the_hunter_of_the_deep_has_his_own_factor()
    {
        var fish = Make(setUp: one => one.m_pointsForKilling = 150, ai: typeof(Patient));
        Assert.Equal(150, fish.Reward.pointsForKilling);
        fish.Status.OnFreeze(5, noSound: true, killOnFreeze: false);
        Assert.Equal(300, fish.Reward.pointsForKilling);
        (GameLogic.ms_player.Bite.m_nocturnHunterDepth, GameLogic.ms_player.Bite.m_nocturnHunterMultiplier) = (1, 10);
        // The hunter's factor takes the place of the doubling: 150 times 10 is 1500, not 3000,
        // although the fish is still frozen.
        Assert.Equal(1500, fish.Reward.pointsForKilling);
    }

    [Fact]
    public void Ice_and_fire_end_each_other()
    {
        var fish = Make(ai: typeof(Patient));
        fish.Status.OnFreeze(5, noSound: true, killOnFreeze: false);
        Assert.False(fish.Status.CanBeFrozen());
        fish.Status.OnIgnite(1, null);
        Assert.False(fish.Status.IsFrozen());
        // The ice is gone, but a burning fish cannot be frozen either.
        Assert.False(fish.Status.CanBeFrozen());
        Assert.Equal(["ice 5", "fire 1"], fish.Get<Patient>()!.heard);
        StepSeconds(0.9f);
        Assert.True(fish);
        // The fire was to last one second; at 0.9 the fish lived, and at 1.1 it is gone.
        StepSeconds(0.2f);
        Assert.False(fish);
    }

    [Fact]
    public void Fire_kills_whom_the_ice_was_to_kill_once()
    {
        var fish = Make(ai: typeof(Patient));
        fish.Status.OnFreeze(5, noSound: true, killOnFreeze: true);
        fish.Status.OnIgnite(1, null);
        Assert.True(fish.isDying);
        // The fish dies at once from the pending kill, so its AI never hears of the fire.
        Assert.Equal(["ice 5"], fish.Get<Patient>()!.heard);
    }

    [Fact]
    public void Stars_are_followed_by_a_rest()
    {
        var fish = Make(ai: typeof(Patient));
        fish.Status.OnStunHitStars(0.5f);
        Assert.True(fish.Status.IsHitStunned());
        StepSeconds(0.6f);
        Assert.False(fish.Status.IsHitStunned());
        // The stun is over after half a second, but a new one is refused during a rest that ends
        // within the next two seconds.
        Assert.False(fish.Status.CanBeHitStunned(true));
        StepSeconds(2);
        Assert.True(fish.Status.CanBeHitStunned(true));
    }

    [Fact]
    public void Poison_kills_after_two_seconds_what_the_shark_can_eat_and_only_wears_off_the_rest()
    {
        var (small, large) = (Make(ai: typeof(Patient)), Make(ai: typeof(Patient), setUp: one => one.m_minSharkType = SharkType.tiger));
        Assert.True(small.Poison.OnPoisonEnemy());
        Assert.True(large.Poison.OnPoisonEnemy());
        // A fish that is already poisoned refuses a second dose.
        Assert.False(large.Poison.OnPoisonEnemy());
        StepSeconds(1.9f);
        Assert.True(small);
        StepSeconds(1);
        Assert.False(small);
        // The tiger tier is beyond the shark, so the poison stuns this fish for two seconds and
        // then ends as a failed bite.
        Assert.Equal(["laser 2", "too big True"], large.Get<Patient>()!.heard);
    }

    [Fact]
    public void Stone_that_was_to_kill_an_eater_too_large_turns_back()
    {
        var fish = Make(ai: typeof(Patient));
        fish.Status.OnMedusaStun(3, killOnMedusaStun: true);
        Assert.False(fish.Status.CanBeMedusaStunned());
        // The timeout is called by hand instead of waiting three seconds. The kill asked for above
        // is then carried out, and the fish is gone a step later.
        fish.Status.OnMedusaStunTimeOut();
        Step();
        Assert.False(fish);
    }

    [Theory]
    [InlineData(SharkType.reef, SharkType.none, SharkType.none, Edible.BabySharkReaction.none)]
    [InlineData(SharkType.reef, SharkType.reef, SharkType.none, Edible.BabySharkReaction.eat)]
    [InlineData(SharkType.reef, SharkType.mako, SharkType.reef, Edible.BabySharkReaction.stun)]
    public void Baby_sharks_know_what_they_can_do(SharkType tier, SharkType kill, SharkType stun, Edible.BabySharkReaction reaction)
    {
        App.ms_sharkStats.Current.currentGameplaySharkType = tier;
        // Killing is tried before stunning: a reef shark that would need mako to kill but reef to
        // stun gets the stun, and where both are none it does nothing.
        Assert.Equal(reaction, Make(setUp: one => (one.m_minBabySharkKill, one.m_minBabySharkStun) = (kill, stun)).GetBabySharkReaction());
    }

    [Fact]
    public void Forced_gold_pays_whoever_is_quick()
    {
        var fish = Make(setUp: one => (one.m_coinsForKilling, one.m_minSharkType) = (9, SharkType.none));
        Assert.True(fish.Reward.CanBeConvertedIntoGold());
        fish.Reward.ConvertToGoldForced();
        // Forced gold pays the nine coins without a chance factor, and it cannot be forced twice.
        Assert.Equal((9, true, false), (fish.Reward.cash, fish.Look.IsGolden, fish.Reward.CanBeConvertedIntoGold()));
        StepSeconds(2.1f);
        // Nobody has bitten it, yet it is gone: the gold is there for about two seconds.
        Assert.False(fish);
    }
}
