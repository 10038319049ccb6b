/*
 * Checks when spawned things are culled, kept, killed or swapped, and what their spawner then
 * counts. Tests place spawners along X and move either the thing or the view, then step so that
 * the culling can run. A culled thing goes over to its spawner's numSleeping, while a killed one
 * leaves numActive without being added there. The last test follows a school, whose size and paths
 * depend on its living members.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class CullingTests : RunTest
{
    /// <summary>
    /// Spawns on behalf of the spawner without waiting for it, so that a test can add components
    /// and holds the link at once.
    /// </summary>
    static SpawnedObject Spawn(Spawner spawner, Action<SceneObject>? add = null) =>
        Manager.Spawn(Template(sardine, add: add), spawner, spawner.Transform.Position, Quaternion.Identity).Get<SpawnedObject>()!;

    [Fact]
    public void Thing_out_of_view_waits_for_its_spawner_to_sleep()
    {
        var spawner = Place<Spawner>(Template(sardine), 0, one => one.m_neverDespawn = true);
        Step(5);
        var link = Living[0];
        link.Transform.Position = new Vector3(300, 0, 0);
        Step(5);
        Assert.True(link);
        Assert.False(link.isOnScreen);
        // Being out of view was not enough, as the spawner never despawns by itself. Once it is
        // set to sleep, the thing goes and is counted as sleeping.
        spawner.state = Spawner.State.sleeping;
        Step(2);
        Assert.False(link);
        Assert.Equal(1, spawner.numSleeping);
    }

    [Fact]
    public void Carried_thing_and_one_that_may_stay_are_never_culled()
    {
        var spawner = Place<Spawner>(Template(sardine), 500);
        var (carried, free) = (Spawn(spawner), Spawn(spawner));
        // Both things lie at 500, out of view; the parent keeps this one alive, and the cleared
        // flag the other.
        carried.Object.SetParent(new SceneObject("Boat"));
        free.offScreenCull = false;
        Step(5);
        Assert.True(carried && free);
    }

    [Fact]
    public void Cull_of_one_that_was_to_die_is_a_kill()
    {
        var spawner = Place<Spawner>(Template(sardine), 0);
        Step(5);
        Living[0].requestKill = true;
        LookAt(500);
        Step(5);
        // Nothing sleeps, so the fish is not kept for a return, and the spawner waits as it does
        // after a kill.
        Assert.Equal((0, 0, Spawner.State.waiting), (spawner.numActive, spawner.numSleeping, spawner.state));
    }

    [Fact]
    public void Physics_rests_out_of_view()
    {
        var link = Spawn(Place<Spawner>(Template(sardine), 0), add: one => { one.Add<Body>(); one.Add<SphereCollider>(); });
        (link.physicsCull, link.offScreenCull) = (true, false);
        // Culling is off for this thing, otherwise it would be gone before its resting physics
        // could be read.
        LookAt(500);
        Step(2);
        Assert.Equal((true, false), (link.Get<Body>()!.Kinematic, link.Get<Collider>()!.Enabled));
        LookAt(0);
        Step(2);
        Assert.Equal((false, true), (link.Get<Body>()!.Kinematic, link.Get<Collider>()!.Enabled));
    }

    [Fact]
    public void Another_area_leaves_nothing_of_the_last_one()
    {
        var areas = new SceneObject("Areas").Add<AreaTransitionManager>();
        var (here, there) = (Place<Spawner>(Template(sardine), 0), Place<Spawner>(Template(sardine), 2, one => one.m_area = AreaTransitionManager.Area.Arctic));
        Step(5);
        Assert.Equal((1, 1), (here.numActive, there.numActive));
        areas.EnterArea(AreaTransitionManager.Area.Arctic);
        // Both spawners are in view, so it is the area that decides. No step lies between, so
        // EnterArea must cull at once.
        Assert.Equal((0, 1, 1), (here.numActive, here.numSleeping, there.numActive));
    }

    [Fact]
    public void Sinking_thing_becomes_another_and_the_count_stays()
    {
        var spawner = Place<Spawner>(Template(crate, add: one => one.Add<SpawnedObjectSwapper>().m_swapObject = Template(bottle)), 0);
        // Above the water and without random spread, the crate starts dry and does not swap before
        // it is moved down.
        spawner.Transform.Position = new Vector3(0, 5, 0);
        spawner.m_randomSpawnRadius = 0;
        Step(5);
        Living[0].Transform.Position = new Vector3(0, -1, 0);
        Step(2);
        Assert.Equal((bottle, 1, 0), (Assert.Single(Living).Get<TypeAttributes>()!.ID, spawner.numActive, spawner.numSleeping));
        // Killing the bottle empties the crate's spawner, which shows that the replacement took
        // over the link to it.
        Manager.KillObject(Living[0].Object, onlyCulled: false);
        Assert.Equal((0, Spawner.State.waiting), (spawner.numActive, spawner.state));
    }

    [Fact]
    public void Growth_of_the_culling_box_asked_for_early_counts_once()
    {
        var link = Spawn(Place<Spawner>(Template(sardine), 490));
        link.offScreenCull = false;
        link.IncreaseCullingSize(1000, 0);
        // The later size replaces the earlier one: half of 900 reaches 450 to each side. At 510
        // the box ends at 60, beyond 47; had 1000 counted, it would end at 10 and the thing would
        // still be on screen.
        link.IncreaseCullingSize(900, 0);
        Step(2);
        Assert.True(link.isOnScreen);   // it reaches from 490 to 40, and things live up to 47
        link.Transform.Position = new Vector3(510, 0, 0);
        Step(2);
        Assert.False(link.isOnScreen);
    }

    [Fact]
    public void School_follows_its_size_and_swirls_around_a_threat()
    {
        // Equal limits fix the school at ten fish, so the loss of five gives a scale of exactly
        // 0.5.
        var school = Place<ShoalSpawner>(Template(sardine), 0, one => (one.m_minSpawn, one.m_maxSpawn, one.m_shoal) = (10, 10, one.Add<Shoal>()));
        var shoal = school.m_shoal!;
        (shoal.m_centreMoveRangeX, shoal.m_centreMoveRangeY) = (0, 0);
        Step(20);
        Assert.Equal((1f, school.Transform.Position), (shoal.shoalScale, shoal.centrePos));
        foreach (var link in Living.Take(5)) Manager.KillObject(link.Object, onlyCulled: false);
        Step(2);
        Assert.Equal(0.5f, shoal.shoalScale);
        var member = Living[0].Get<ShoalObject>()!;
        for (var i = 0; i < 100; i++)
        {
            Step(7);
            // At half scale a member stays in an ellipse with half axes of 6 and 4.5; the extra
            // 0.001 allows for rounding.
            Assert.True(MathF.Pow(member.shoalPos.X / 6, 2) + MathF.Pow(member.shoalPos.Y / 4.5f, 2) <= 1.001f);
        }
        var threat = new SceneObject("Shark").Transform;
        threat.Position = new Vector3(30, 10, 0);
        member.avoidObject = threat;
        for (var i = 0; i < 100; i++)
        {
            Step(7);
            var way = member.shoalPos - threat.Position;
            // The paths now run around the threat, in a ring between 0.6 and 1 times an ellipse
            // with half axes of 20 and 9.
            Assert.InRange(MathF.Sqrt(MathF.Pow(way.X / 20, 2) + MathF.Pow(way.Y / 9, 2)), 0.599f, 1.001f);
        }
        foreach (var link in Living) Manager.KillObject(link.Object, onlyCulled: false);
        // The shoal is switched off with the death of its last member, before another step.
        Assert.False(shoal.Enabled);
    }
}
