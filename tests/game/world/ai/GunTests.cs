/*
 * Checks when guns of enemies fire, where they aim and what their bolts do to the shark. Gun()
 * makes a whole machine and hands back the shooter inside it, and Bolts counts the laser bolts now
 * in the scene, so a test sets up a gun, lets time pass and reads the count. The constructor puts
 * the view in front of the shark before any gun is made.
 */
namespace Brinefang.Tests;

public sealed class GunTests : CreatureTest
{
    public GunTests() => LookFrom(Shark.position - new Vector3(0, 0, 60));

    static int Bolts => Scenes.FindAllByType<EnemyLaserBolt>().Count;

    /// <summary>
    /// The shooter sits on a child, so the machine is made by its Body and the shooter looked up
    /// below it, once for setUp and once for the result.
    /// </summary>
    T Gun<T>(string template, float x, float y, Action<T>? setUp = null) where T : LaserShooter =>
        Make<Body>(template, x, y, made => setUp?.Invoke(made.GetInChildren<T>()!)).GetInChildren<T>()!;

    [Theory]
    [InlineData(-8, false, true)]    // below the shark, with a free view
    [InlineData(8, false, false)]    // above it: not its half of the sea
    [InlineData(-8, true, false)]
    public void A_tower_fires_upwards_past_no_wall(float y, bool wall, bool fires)
    {
        if (wall) Block(new Vector3(0, -4, 0));
        Gun<RotatingLaserShooter>("Machines/PF_SentryTower", 0, y - 3);
        StepSeconds(2.5f);
        Assert.Equal(fires, Bolts > 0);
    }

    /// <summary>
    /// The wall is 8 wide and 1 high. Four units below the shark, it crosses the line from a tower
    /// 11 below.
    /// </summary>
    void Block(Vector3 way)
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = Shark.position + way;
        wall.Add<BoxCollider>().Size = new Vector3(8, 1, 4);
    }

    [Fact]
    public void A_bolt_hurts_the_shark_as_much_as_its_size_asks_for()
    {
        // One bolt per burst and 60 seconds between bursts leave a single bolt in the four seconds
        // measured, so the loss is one hit of 30. The lone shot point keeps the burst from coming
        // out of several barrels.
        Gun<RotatingLaserShooter>("Machines/PF_SentryTower", 0, -10, gun =>
            (gun.m_shotStatsReef, gun.m_shotPoints) =
                (new LaserShooter.ShotStats { m_damage = 30, m_burstSize = 1, m_burstDelay = 60, m_boltBaseSpeed = 10 }, [gun.m_toRatate]));
        Assert.InRange(Lost(() => StepSeconds(4)), 30, 36);   // and some hunger
        Assert.Equal(0, Bolts);
    }

    [Theory]
    [InlineData(10, 6)]
    [InlineData(-10, 6)]
    [InlineData(8, -7)]
    [InlineData(-8, -7)]
    public void A_cannon_turns_its_barrel_to_the_shark(float x, float y)
    {
        // The warning outlasts the two seconds of the test, so only the aim is under test.
        var gun = Gun<TwoAxisRotatingLaserShooter>("Machines/PF_AlienCannon", x, y, one => one.m_warningTime = 60);
        StepSeconds(2);
        // Directions have length 1, so a distance of 0.1 allows an error of nearly 6 degrees.
        Assert.Equal(Maths.Normalized(Shark.position - gun.m_transBarrel.Position), gun.m_transBarrel.Forward, (a, b) => Vector3.Distance(a, b) < 0.1f);
    }

    [Fact]
    public void A_gun_without_a_fire_rate_is_silent()
    {
        Gun<RotatingLaserShooter>("Machines/PF_SentryTower", 0, -10, gun => gun.m_shotStatsReef = new LaserShooter.ShotStats { m_burstRateOfFire = 0 });
        StepSeconds(3);
        Assert.Equal(0, Bolts);
    }

    [Fact]
    public void An_alien_submarine_fires_bolts_and_bursts_at_a_touch()
    {
        var submarine = Make<AIAlienSub>("Machines/PF_AlienSubmarine", -7, 0, sub => sub.m_movementSpeed = 0.01f);
        StepSeconds(1);
        Assert.Equal(0, Bolts);   // first it sounds its alarm
        StepSeconds(0.4f);
        Assert.NotEqual(0, Bolts);
        // One unit from the shark counts as a touch, and the submarine must be gone within three
        // steps.
        submarine.Transform.Position = Shark.position - new Vector3(1, 0, 0);
        Step(3);
        Assert.False(submarine);
    }
}
