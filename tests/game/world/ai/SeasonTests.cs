/*
 * Tries out the seasonal creatures near the shark: their attacks, their deaths and what must
 * vanish with them. The constructor runs before each test and settles a shark without movement
 * control for a second, and Make then places the guest relative to it. Some tests pin down speed,
 * body or bite radius so that the outcome hangs on distance alone.
 */
namespace Brinefang.Tests;

/// <summary>Guests of the seasons, above a shark that swims just below the surface.</summary>
public sealed class SeasonTests : CreatureTest
{
    public SeasonTests()
    {
        Shark.MovementControl.Enabled = false;
        Shark.Transform.Position = new Vector3(0, -1, 0);
        StepSeconds(1);
    }

    [Fact]
    public void Santa_bombs_the_shark_below_him_and_loses_his_rocket_with_his_life()
    {
        var santa = Make<AIRocketSanta>("Seasons/PF_RocketSanta", 1, 8);
        StepSeconds(3);
        Assert.NotNull(Scenes.FindByType<AIRocketSanta_Bomb>());
        Assert.InRange(santa.Transform.Position.Y, 2, 9);

        santa.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(default, 0, isBite: true));
        // The rocket is looked up as a component of its own, so it must be seen to go with its
        // rider. Two frames are allowed for that.
        Step(2);
        Assert.Null(Scenes.FindByType<AIRocketSanta_Rocket>());
        Assert.True(GameLogic.playerScore >= 1000);
    }

    [Fact]
    public void Nothing_of_a_santa_stays_who_is_left_behind()
    {
        var santa = Make<AIRocketSanta>("Seasons/PF_RocketSanta", 1, 8);
        Step(2);
        // Culling is another way out than being eaten, and must clear the rocket as well.
        App.ms_spawnerManager.KillObject(santa.Object, onlyCulled: true);
        Step(2);
        Assert.Null(Scenes.FindByType<AIRocketSanta_Rocket>());
    }

    [Theory]
    [InlineData(2.8f, true), InlineData(9, false)]
    public void The_king_bites_what_its_mouth_reaches(float distance, bool bites)
    {
        var king = Make<AIKingOfSummer>("Seasons/PF_KingOfSummer", -distance, 1);
        // A king that stands still keeps the distance of the row, so its reach decides between a
        // loss above 10 and a smaller one.
        king.m_movementSpeed = 0;
        Assert.Equal(bites, Lost(() => StepSeconds(2.5f)) > 10);
    }

    /// <summary>The ring that it sits in surrounds it.</summary>
    [Fact]
    public void A_small_shark_eats_the_king()
    {
        var king = Make<AIKingOfSummer>("Seasons/PF_KingOfSummer", 0, 0);
        Step();   // to the surface
        // Makes the smallest kind of shark enough for this prey.
        king.Get<Edible>()!.m_minSharkType = SharkType.reef;
        // Held still, the king stays where the next line puts it in relation to the mouth.
        king.Get<Body>()!.Kinematic = true;
        king.Transform.Position = Shark.mouthPoint!.Position + new Vector3(-0.6f, -2, 0);   // bitten from above
        Step();
        Shark.Bite.biteRadius = 1;
        Shark.Bite.BiteKill();
        // Passes when the Edible is gone and also when it is still there but dying.
        Assert.True(king.Get<Edible>() is not { isDying: false });
    }

    [Fact]
    public void A_snowman_throws_at_the_shark_that_it_has_spotted()
    {
        // The ground has its top at 0 and must exist before the snowman, who is made above it and
        // stands on it before a frame has run.
        new SceneObject("Shore").Add<GroundCollider>().AddBlock(new(4, -6, -5), new(20, 0, 5));
        var snowman = Make<AISnowman>("Seasons/PF_Snowman", 8, 6);
        Assert.Equal(0, snowman.Transform.Position.Y, 0.05f);
        StepSeconds(2.5f);
        Assert.NotNull(Scenes.FindByType<Projectile>());
    }

    [Fact]
    public void An_egg_bursts_at_once_and_holds_the_coins_of_its_place()
    {
        var place = Content.Load<SceneObject>("Prefabs/Seasons/SP_EasterEgg")!.Instantiate(position: new(3, -4, 0)).Get<Spawner>()!;
        // Spawned with the place as its spawner instead of through Make, so that the egg has a
        // place to take its 15 coins from.
        var egg = App.ms_spawnerManager.Spawn(place.m_spawnObject!, place, new(3, -4, 0), Quaternion.Identity).Get<EasterEggEdible>()!;
        Step(2);
        Assert.Equal(15, egg.m_coinsForKilling);
    }

    [Fact]
    public void A_thief_darts_about_its_home_and_comes_to_itself_after_a_stun()
    {
        var thief = Make<AIThiefElf>("Seasons/PF_Leprechaun", 8, -10, static one => one.m_maxDistanceFromSpawn = 6);
        var home = thief.Transform.Position;
        for (var i = 0; i < 20; i++)
        {
            StepSeconds(0.5f);
            // Two units of slack over the allowed 6, looked at every half second for ten seconds.
            Assert.True(Vector3.Distance(home, thief.Transform.Position) < 8);
        }
        thief.OnStunByHit(1);
        // A lure that ends in the middle of a stun must not end the stun: it still holds after 0.5
        // seconds and is over after 1.5.
        thief.OnLured(null, false);   // nobody had called it
        StepSeconds(0.5f);
        Assert.Equal(AI.State.hitStunned, thief.state);
        StepSeconds(1);
        Assert.Equal(AI.State.wander, thief.state);
    }
}
