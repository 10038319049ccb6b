/*
 * Tests planes, a helicopter and their bullets against a shark that the constructor puts just
 * below the origin, with the camera looking on. The tests make a craft or a bullet, let time pass,
 * and measure the way flown, the health lost or what is left in the scene. An object that was
 * destroyed converts to false, which is how the checks see that a craft or bullet is gone.
 */
namespace Brinefang.Tests;

public sealed class AircraftTests : CreatureTest
{
    public AircraftTests()
    {
        Shark.Transform.Position = new Vector3(0, -2, 0);
        LookFrom(new Vector3(0, 0, -40));
    }

    /// <summary>
    /// The damage adds up: 2 in the first row, which the fighter survives with hits of 0 in
    /// between, and 4 in the other two with the last hit below. Its end brings 1500 points and
    /// leaves a wreck.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 2, 0, 0)]
    [InlineData(false, 2, 1)]
    [InlineData(false, 3)]
    public void Its_fires_are_lit_one_by_one_until_it_bursts(bool survives, params int[] hits)
    {
        var fighter = Make<DogfightAI>("Machines/PF_Biplane", 20, 12);
        foreach (var damage in hits) fighter.DealDamage(damage, Shark.eater);
        fighter.DealDamage(survives ? 0 : 1, Shark.eater);
        Step();
        Assert.Equal(survives, fighter);
        Assert.Equal(survives ? 0 : 1500, GameLogic.playerScore);
        Assert.Equal(!survives, Scenes.Find("BiplaneWreck") is not null);
    }

    [Fact]
    public void A_round_flight_turns_before_a_wall_and_comes_back_on_its_line()
    {
        // The walls are 1 thick, so their inner faces lie at 24.5; staying within 24 means that
        // the plane turned before it touched them.
        foreach (var x in new[] { -25, 25 })
        {
            var wall = new SceneObject("Wall") { Tag = "WorldCollider" };
            wall.Transform.Position = new Vector3(x, 10, 0);
            wall.Add<BoxCollider>().Size = new Vector3(1, 20, 20);
        }
        var flight = Make<AIDiscoveryPlane>("Machines/PF_DiscoveryPlane", 0, 12);
        var turns = 0;
        for (var (frame, right) = (0, flight.m_flyingRight); frame < 60 * 30; frame++)
        {
            Step();
            Assert.InRange(flight.Transform.Position.X, -24, 24);
            // Height and depth are checked just in the frame where the direction changes; in
            // between, the turn may leave the line.
            if (flight.m_flyingRight == right) continue;
            (right, turns) = (flight.m_flyingRight, turns + 1);
            Assert.Equal(10, flight.Transform.Position.Y, 0.01f);
            Assert.Equal(0, flight.Transform.Position.Z);
        }
        Assert.InRange(turns, 2, 6);

        // Waits until the plane is back at depth 0 before the shark is put beside it, as contact
        // ends the flight.
        for (var frame = 0; frame < 900 && flight.Transform.Position.Z != 0; frame++) Step();
        Shark.Transform.Position = flight.Transform.Position + new Vector3(0, 0.5f, 0);
        Step(3);
        Assert.False(flight);
    }

    /// <summary>
    /// Twelve seconds of hunger cost about 12, so a loss above 20 must come from bullets. A shark
    /// held as unattackable has to stay below that.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fighter_shoots_the_shark_that_it_sees(bool hidden)
    {
        if (hidden) Shark.Holds.Unattackable.Take(this);
        Make<DogfightAI>("Machines/PF_Biplane", 9, 10);
        Assert.Equal(!hidden, Lost(() => StepSeconds(12)) > 20);   // hunger alone takes 12
    }

    [Theory]
    [InlineData("PF_Biplane")]
    [InlineData("PF_DiscoveryPlane")]
    [InlineData("PF_Helicopter")]
    public void It_flies_on_under_a_laser_stops_in_ice_and_stone_and_ends_in_fire(string template)
    {
        var craft = Make<Edible>("Machines/" + template, 30, 12, static one => one.m_minSharkType = SharkType.reef);
        var status = craft.Status;
        Assert.False(status.CanBeLured());
        Assert.True(status.CanBeLaserStunned(false));
        Assert.InRange(Flown(() => status.OnLaserStun(1, electricShark: false)), 0.5f, 30);
        Assert.True(status.CanBeFrozen());
        Assert.InRange(Flown(() => status.OnFreeze(1, noSound: true, killOnFreeze: false)), 0, 0.1f);
        Assert.True(status.CanBeMedusaStunned());
        Assert.InRange(Flown(() => status.OnMedusaStun(1, killOnMedusaStun: false)), 0, 0.1f);
        // With no effect at all the craft must fly again, which shows that the ice and stone
        // before it have let go.
        Assert.InRange(Flown(static () => { }), 0.5f, 30);
        Assert.False(status.IsHelpless || status.IsStone());
        status.OnIgnite(1, new KillAccumulator(Vector3.Zero, 0, isBite: false));
        StepSeconds(2);
        Assert.False(Scenes.Find(template));

        // Gives the way flown under an effect of one second. It measures for 0.9 seconds, so the
        // effect still holds, and then waits 0.2 more, so it is over before the next call.
        float Flown(Action effect)
        {
            effect();
            Step(2);
            var from = craft.position;
            StepSeconds(0.9f);
            var way = Vector3.Distance(craft.position, from);
            StepSeconds(0.2f);
            return way;
        }
    }

    [Fact]
    public void A_rock_keeps_bullets_from_the_shark()
    {
        var rock = new SceneObject("Rock");
        // The rock lies between the shark and the bullet, which starts 7 above. At 11 units a
        // second it would cover 8.8 in the time given, enough to reach the shark if nothing
        // stopped it.
        rock.Transform.Position = Shark.position + new Vector3(0, 4, 0);
        rock.Add<BoxCollider>().Size = new Vector3(8, 1, 8);
        var bullet = Content.Load<SceneObject>("Prefabs/Projectiles/PF_Bullet")!.Instantiate(position: Shark.position + new Vector3(0, 7, 0));
        bullet.Get<Body>()!.Velocity = new Vector3(0, -11, 0);
        Assert.InRange(Lost(static () => StepSeconds(0.8f)), 0, 2);   // of hunger
        Assert.False(bullet);
    }

    [Fact]
    public void A_bullet_leaves_its_trail_above_the_water_and_nothing_behind()
    {
        // Counted before the bullet exists, so the final count shows whether trail or particles
        // stay behind.
        var before = Scenes.All().Count();
        var bullet = Content.Load<SceneObject>("Prefabs/Projectiles/PF_Bullet")!.Instantiate(position: new Vector3(20, 1, 0));
        bullet.Get<Body>()!.Velocity = new Vector3(0, -4, 0);
        var trail = bullet.GetInChildren<TrailRenderer>()!;
        Step(2);
        Assert.True(trail.Object.Parent);
        StepSeconds(0.4f);
        Assert.True(bullet.GetInChildren<ParticleSystem>());
        // True to its name, the trail may either be gone or live on by itself; it just must not
        // hang on the bullet under water.
        Assert.False(trail && trail.Object.Parent);
        StepSeconds(5);
        Assert.Equal(before, Scenes.All().Count());
    }
}
