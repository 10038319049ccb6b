/*
 * Checks what follows a kill: streak, events, counters, payouts, quips, and the coins, boards and
 * ice that appear. The managers, an idle shark and a camera come from the RunTest constructor, so
 * tests reach them through the shared App and GameLogic statics. A test builds a template or loads
 * a prefab, spawns it directly or through a Spawner, lets it be bitten or touched, and reads the
 * totals. Results that the game works out per frame are read only after a Step.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class KillTests : RunTest
{
    [Fact]
    public void Bite_counts_for_the_streak_and_a_baby_sharks_does_not()
    {
        var streak = App.ms_killManager.TheBonusMultiplierManager;
        // With a single step at one eat, one counted bite is enough to move the multiplier from 1
        // to 2.
        streak.m_bonusMultipliers = [new() { m_targetEatsInARow = 1, m_pointsMultiplier = 2 }];
        var fish = Manager.Spawn(Template(sardine), null, Vector3.Zero, Quaternion.Identity).Get<Edible>()!;
        var kills = Kills();
        kills.UpdateBiteKills(fish, incrementEat: false);
        Step();
        Assert.Equal(1, streak.CurrentPointsMultiplier);
        kills.UpdateBiteKills(fish, incrementEat: true);
        Step();
        Assert.Equal(2, streak.CurrentPointsMultiplier);
        // The first call uses up the pending kills, so the second finds nothing and the same kills
        // are not handled twice.
        Assert.True(kills.ProcessKills(true));
        Assert.False(kills.ProcessKills(true));
    }

    sealed class Listener(List<string> heard) : IEventListener<MissionEventBase>
    {
        public void EventFired(MissionEventBase what)
        {
            // numEats is read while the event is being fired, which makes the order of event and
            // counter visible in the text.
            if (what is KillMissionEvent kill) heard.Add($"{kill.Attrib!.ID} {kill.CauseOfDeath} {GameLogic.numEats}");
        }
    }

    /// <summary>Only what was eaten counts as eaten, and after the missions have heard of it.</summary>
    [Fact]
    public void Each_kill_is_told_once()
    {
        // The first sardine is heard at 0 and the second at 1, so the counter rises after the
        // event. The mine is heard at 2 and leaves it there, because it was blown up and not
        // eaten.
        var heard = new List<string>();
        MissionEventManager.Instance.AddListener(new Listener(heard));
        for (var i = 0; i < 2; i++)
            Manager.Spawn(Template(sardine), null, Vector3.Zero, Quaternion.Identity).Get<Edible>()!.OnBitten(GameLogic.ms_player.eater,
                Edible.KillStyle.instakill, Kills());
        MineExplosion.BlowUp(Manager.Spawn(Template(mine), null, Vector3.Zero, Quaternion.Identity), null, false, false, Edible.DeathCause.BlownUp);
        Assert.Equal(["sardine Eaten 0", "sardine Eaten 1", "mine BlownUp 2"], heard);
        Assert.Equal(2, GameLogic.numEats);
    }

    [Fact]
    public void Sunken_items_are_ticked_off_and_bonus_objects_remembered()
    {
        var item = Template(collectableItem3);
        // Template sets only the ID, so the species has to be given here, before the copy is
        // spawned.
        item.Get<TypeAttributes>()!.m_species = [TypeAttributes.Species.bonus];
        Kills().UpdateBiteKills(Manager.Spawn(item, null, Vector3.Zero, Quaternion.Identity).Get<Edible>()!, true);
        // Flags are counted from zero: collectableItem3 sets the one at index 2, and the filter
        // would show any other flag that was set too.
        Assert.Equal([2], App.ms_killManager.m_isCollectableCollected.Index().Where(one => one.Item).Select(one => one.Index));
        Assert.Equal(1, App.ms_GameStats.GetStat(GameStats.StatsType.mostItems));
        Assert.Equal(1, BonusMultiplier.Instance.AmountCollected);
    }

    /// <summary>
    /// A number after the comma is the chance in percent: 100 shows KEY without its suffix, 0 gives
    /// null. When the suffix is not a number, as in "KEY,often", the whole text is taken as the
    /// key.
    /// </summary>
    [Theory]
    [InlineData("KEY", "KEY")]
    [InlineData("KEY,100", "KEY")]
    [InlineData("KEY,0", null)]
    [InlineData("KEY,often", "KEY,often")]
    public void Quip_may_carry_its_chance(string key, string? shown)
    {
        var strings = new SceneObject().Add<ObjectStrings>();
        strings.m_singleKills = [key];
        Assert.Equal(shown, strings.StrSingleKill(false, false, -1));
        Assert.Equal(shown, strings.StrSingleKill(false, false, onSkateboard: true, 0));
        // There is just one quip, so index 7 lies past the end and gives null instead of throwing.
        Assert.Null(strings.StrSingleKill(false, false, 7));
    }

    [Fact]
    public void Attackers_of_one_kind_repeat_themselves_until_another_kind_attacks()
    {
        static ObjectStrings Attacker(TypeAttributes.TypeID type, params string[] quips)
        {
            var strings = Template(type).Add<ObjectStrings>();
            strings.m_attackedPlayer = quips;
            return strings;
        }
        var (diver, other, crab) = (Attacker(diverKnife, "A"), Attacker(diverKnife, "B"), Attacker(crabNormal, "C"));
        // The calls must run in this order, as the last kind and its quip are remembered across
        // objects. The second diver repeats "A" although its own quip is "B"; the crab changes the
        // kind, so the diver after it says "B".
        Assert.Equal(["A", "A", "C", "B"], new[] { diver, other, crab, other }.Select(one => one.StrAttackedPlayer()));
        Assert.Null(Attacker(mine).StrAttackedPlayer());
        // The mine had no quip and left the memory alone: the last speaker was still a diver with
        // "B", which this diver repeats instead of its own "A".
        Assert.Equal("B", diver.StrAttackedPlayer());
    }

    [Fact]
    public void Only_known_kinds_belong_to_a_family()
    {
        var some = new TypeAttributes { m_species = [TypeAttributes.Species.fish] };
        // Without an ID the answer is false even though the species is listed.
        Assert.False(some.OwnsToSpecie(TypeAttributes.Species.fish));
        some.ID = sardine;
        // One match in the list is enough, and an empty list matches nothing.
        Assert.True(some.OwnsToSpecies([TypeAttributes.Species.human, TypeAttributes.Species.fish]));
        Assert.False(some.OwnsToSpecies([]));
        Assert.Equal([0, 13, 14, 15], new[] { enemySharkDino, enemySharkReef, alienSharkReef, sardine }.Select(TypeAttributes.GetTypeDanger));
    }

    [Fact]
    public void Crate_holds_what_its_spawner_says()
    {
        var crate = Template(TypeAttributes.TypeID.crate);
        // Template adds a plain Edible. It is removed at once, so that CrateEdible takes its place
        // before anything is copied.
        EngineObject.DestroyNow(crate.Get<Edible>());
        crate.Add<CrateEdible>();
        // The targets of the tuple are evaluated from left to right, so Add has made the data by
        // the time Get looks for it.
        Place<Spawner>(crate, 0, one => (one.Add<CrateSpawnerData>().m_coinsFactor, one.Get<CrateSpawnerData>()!.m_points) = (1, 100));
        Step(5);
        var made = Living[0].Get<CrateEdible>()!;
        Assert.Equal((50, 100, false), (made.Reward.cash, made.Reward.pointsForKilling, made.Look.IsGolden));
    }

    [Theory]
    [InlineData("SP_ChristmasBauble"), InlineData("SP_ChristmasPudding")]
    public void Gem_that_was_drawn_is_paid(string place)
    {
        // The factors are set before the instance comes to life. With coins at 0 and gems at 1 the
        // draw can only end in a gem.
        Content.Load<SceneObject>("Prefabs/Seasons/" + place)!.Instantiate(before: static one =>
            (one.Get<ContainerSpawnerData>()!.m_coinsFactor, one.Get<ContainerSpawnerData>()!.m_gemsFactor) = (0, 1));
        Step(5);
        Living[0].Get<Edible>()!.OnBitten(Mouth(), Edible.KillStyle.instakill, Kills());
        Assert.Equal(1, GameLogic.m_sessionPremiumCurrency);
    }

    [Fact]
    public void Gift_that_is_left_behind_opens_by_itself()
    {
        App.ms_particleManager = Drawer().Add<ParticleManager>();
        var gift = Manager.Spawn(Content.Load<SceneObject>("Prefabs/Crates/PF_Gift")!, null, Vector3.Zero, Quaternion.Identity);
        Step(2);
        Assert.True(gift);
        var coins = GameLogic.m_sessionStandardCurrency;
        // The camera jumps far beyond the range in which things live. Nobody bites the gift, so
        // the coins gained must come from its own opening.
        LookAt(500);
        Step(2);
        Assert.False(gift);
        Assert.True(GameLogic.m_sessionStandardCurrency > coins);
    }

    [Fact]
    public void Crate_opens_at_the_sharks_touch_and_bursts_into_boards()
    {
        App.ms_particleManager = Drawer().Add<ParticleManager>();
        App.ms_particleManager.m_crateGibs = [Content.Load<SceneObject>("Prefabs/Crates/PF_CrateBoard")!];
        Place<Spawner>(Content.Load<SceneObject>("Prefabs/Crates/PF_Crate")!, 10, one => one.Add<CrateSpawnerData>().m_coinsFactor = 1);
        Step(5);
        // The shark of RunTest has only a body and a disabled player. Tag, layer and collider are
        // added here so that the crate can feel its touch.
        var shark = GameLogic.ms_player.Object;
        (shark.Tag, shark.Layer) = ("Player", GameLogic.layerIndexPlayer);
        shark.Add<SphereCollider>();
        shark.Transform.Position = Living[0].Transform.Position;
        Step(3);
        Assert.Empty(Living);
        Assert.Equal(50, GameLogic.m_sessionStandardCurrency);
        Step(20);
        // One board template is enough for the whole burst, counted by the AutoDeleter on the
        // boards.
        Assert.Equal(15, Scenes.FindAllByType<AutoDeleter>().Count);
    }

    [Fact]
    public void Coins_come_from_a_ring_and_put_themselves_away()
    {
        static int Flying() => Scenes.FindAllByType<CoinPrize>().Count;

        CoinsDealer.Instance.InstantiateCoins(Vector3.Zero, 50, isTrash: false);
        // Twenty coins take places 0 to 19 of the ring.
        Assert.Equal((20, 19), (Flying(), CoinsDealer.Instance.mLastIndex));
        CoinsDealer.Instance.InstantiateCoins(Vector3.Zero, 8, isTrash: false);
        // The ring runs on from 20 to 24 and starts again at 0 and 1. Those two places still had
        // coins in flight, so 25 are flying and not 27.
        Assert.Equal((25, 1), (Flying(), CoinsDealer.Instance.mLastIndex));
        StepSeconds(1.3f);
        Assert.All(Scenes.FindAllByType<CoinPrize>(), coin => Assert.True(coin.Transform.Position.Y > 0.5f));
        StepSeconds(1.2f);
        // About 2.5 seconds after the start no coin is left, without anyone having collected or
        // removed them.
        Assert.Equal(0, Flying());
    }

    [Fact]
    public void Frozen_thing_wears_ice_that_fits_it()
    {
        var ice = new SceneObject("Ice").Add<MeshRenderer>();
        ice.Mesh = Content.Load<Mesh>("models/fish/sardine");
        var scaler = ice.Add<IceCubeScaler>();
        scaler.m_maxScale = new Vector3(4);
        var fish = new SceneObject("Whale").Add<MeshRenderer>();
        // Both share one mesh, so the size of the ice depends only on the fish's scale of 2: after
        // 0.4 seconds it lies between 1.3 and 1.6, well below the maximum of 4.
        fish.Mesh = ice.Mesh;
        fish.Transform.LocalScale = new Vector3(2);
        scaler.SetEncapsulatedObj(fish.Object);
        StepSeconds(0.4f);
        Assert.InRange(ice.Transform.Scale.X, 2 * 0.65f - 0.01f, 2 * 0.8f + 0.01f);
        Assert.Equal(fish.Object, ice.Object.Parent);
        EngineObject.Destroy(fish.Object);
        // The ice hangs below the fish and goes with it, but Destroy takes effect only with the
        // next step.
        Step();
        Assert.False(ice);
    }
}
