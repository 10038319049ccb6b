/*
 * Checks rays, overlaps, sweeps and sight lines against scenes whose answers can be worked out,
 * and against each other in a random scene. Many tests query without stepping first, so colliders
 * must be found where they stand as soon as they are made, moved, resized or disabled. The lists
 * found and hits are reused from one query to the next, and each query must replace what the last
 * one left.
 */
namespace Keel.Tests;

public class QueryTests : PhysicsTest
{
    readonly List<Collider> found = [];
    readonly List<RayHit> hits = [];

    [Fact]
    public void ARayFindsTheGroundBelow()
    {
        Floor(-30);
        Assert.True(Physics.Ray(new(3, 10, 0), -Vector3.UnitY, out var hit));
        Assert.Equal(40, hit.Distance, 0.001f);
        Assert.Equal(-30, hit.Point.Y, 0.001f);
        Assert.Equal(Vector3.UnitY, hit.Normal);
        Assert.False(Physics.Ray(new(3, 10, 0), Vector3.UnitY, out _));
        // The ground is 40 away, just beyond this limit of 39.
        Assert.False(Physics.Ray(new(3, 10, 0), -Vector3.UnitY, out _, 39));
        Assert.False(Physics.Ray(new(3, -30.5f, 0), -Vector3.UnitY, out _, 10));   // from inside
    }

    [Fact]
    public void ShapesFollowScaleTurnAndSize()
    {
        var capsule = new SceneObject("Capsule").Add<CapsuleCollider>();   // 2 long, 1 thick, along x
        capsule.Transform.LocalScale = new(3, 2, 2);
        capsule.Transform.Rotation = Maths.AngleAxis(90, Vector3.UnitZ);
        capsule.Transform.Position = new(10, 0, 0);
        // Length 2 * 3 and thickness 1 * 2, with the long side turned from x to y.
        Assert.Equal(new(2, 6, 2), Rounded(capsule.Bounds.Size));
        capsule.Height = 4;
        capsule.Centre = new(1, 0, 0);
        Assert.Equal(new(2, 12, 2), Rounded(capsule.Bounds.Size));
        // The centre is offset in the capsule's own space: 1 * 3 along its x axis, which now
        // points up.
        Assert.Equal(new(10, 3, 0), Rounded(capsule.Bounds.Centre));

        var box = new SceneObject("Box").Add<BoxCollider>();
        box.Size = new(2, 4, 1);
        box.Transform.Rotation = Maths.AngleAxis(90, Vector3.UnitZ);
        Assert.Equal(new(4, 2, 1), Rounded(box.Bounds.Size));
        // The sphere reaches down to x = 1.9. The turned box ends at 2 and is found, while
        // unturned it would end at 1.
        Physics.OverlapSphere(new(2.4f, 0, 0), 0.5f, found);
        Assert.Equal([box], found);
        box.Transform.Position = new(0, 50, 0);
        Physics.OverlapSphere(new(2.4f, 0, 0), 0.5f, found);
        Assert.Empty(found);
        Physics.OverlapSphere(new(2.4f, 50, 0), 0.5f, found);
        Assert.Equal([box], found);

        // Rounding removes the small errors of the turn, so whole vectors can be compared for
        // equality.
        static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));
    }

    [Fact]
    public void QueriesTakeLayersTriggersAndEveryKindOfBodyOnce()
    {
        var ground = Floor();
        var still = Ball(new(0, 0, 0), layer: 9, kinematic: true).Get<Collider>()!;
        var zone = Ball(new(0, 0, 0), layer: 11).Get<Collider>()!;
        zone.IsTrigger = true;

        Physics.OverlapBox(new(0, 0, 0), new(30, 1, 1), found);
        // The ground counts once though several of its blocks are in reach. Sorting by layer keeps
        // the test from relying on the order of an overlap's results.
        Assert.Equal([ground, still, zone], found.OrderBy(c => c.Object.Layer));
        Physics.OverlapCapsule(new(-20, 0, 0), new(20, 0, 0), 0.5f, found, Physics.Mask(9, 11));
        Assert.Equal([still, zone], found.OrderBy(c => c.Object.Layer));
        Physics.OverlapSphere(new(0, 0, 0), 1, found, Physics.Mask(9, 11), triggers: false);
        Assert.Equal([still], found);
        // The line passes through both balls. A trigger doesn't block sight even when the mask
        // names its layer, but a solid collider does.
        Assert.True(Physics.Sees(new(-5, 0.4f, 0), new(5, 0.4f, 0), Physics.Mask(11)));
        Assert.False(Physics.Sees(new(-5, 0.4f, 0), new(5, 0.4f, 0), Physics.Mask(9)));
        still.Enabled = false;
        Physics.OverlapSphere(new(0, 0, 0), 1, found, Physics.Mask(9));
        Assert.Empty(found);
    }

    [Fact]
    public void SweepsAndRaysSortTheirHits()
    {
        Ball(new(20, 0, 0)).Object.Name = "far";
        Ball(new(5, 0, 0)).Object.Name = "near";
        Ball(new(0.8f, 0, 0)).Object.Name = "touching";
        // The capsule touches a ball when its segment passes within 1 of the centre. The segment
        // ends at y = 0.5 and -0.5, so 1.4 is 0.9 away and gets hit, while -1.6 is 1.1 away and
        // doesn't.
        Ball(new(12, 1.4f, 0)).Object.Name = "grazed";
        Ball(new(12, -1.6f, 0)).Object.Name = "missed";
        // Contact would come after 30.6 units, just past the sweep's 30.
        Ball(new(31.6f, 0, 0)).Object.Name = "beyond";

        Physics.SweepCapsule(new(0, -0.5f, 0), new(0, 0.5f, 0), 0.5f, Vector3.UnitX, 30, hits);
        Assert.Equal(["touching", "near", "grazed", "far"], hits.Select(hit => hit.Object.Name));
        // A shape already overlapping at the start is reported at distance zero.
        Assert.Equal(0, hits[0].Distance);
        Assert.Equal(4, hits[1].Distance, 0.01f);
        Assert.Equal(4.5f, hits[1].Point.X, 0.01f);

        // The direction is 7 long, but the limit of 25 still counts in units. Otherwise the ball
        // called beyond would be hit too.
        Physics.RayAll(new(0, 0, 0), Vector3.UnitX * 7, hits, 25);
        Assert.Equal(["touching", "near", "far"], hits.Select(hit => hit.Object.Name));
    }

    [Fact]
    public void BoundlessQueriesEndAndFlatGroundIsReported()
    {
        // Blocks count from zero, so this is the second one, which has no width along x.
        ExpectError("Block 1 of the ground Ground is flat");
        var ground = new SceneObject("Ground").Add<GroundCollider>();
        ground.AddBlock(new(0, 0, 0), new(1, 1, 1));
        ground.AddBlock(new(0, 0, 0), new(0, 1, 1));
        var lost = Ball(new(float.NaN, 0, 0), new(0, float.PositiveInfinity, 0));
        Step(2);
        // The square of this radius overflows a float, and one ball has no valid place. The query
        // still has to end and find the ground.
        Physics.OverlapSphere(Vector3.Zero, float.MaxValue / 4, found);
        Assert.Contains(ground, found);
        Assert.True(Physics.Ray(new(0.5f, 1e6f, 0.5f), -Vector3.UnitY, out _));
        EngineObject.DestroyNow(lost.Object);
    }

    [Fact]
    public void TheOutermostThingIsFoundAfterASmallMove()
    {
        var ball = Ball(new(101, 101, 0));
        Assert.True(Physics.Ray(new(101, 0, 0), Vector3.UnitY, out _));
        ball.Transform.Position = new(102.8f, 101, 0);   // the same cells of the grid
        // This ray misses everything that the ball covered before its move, which ended at x =
        // 101.5. It hits only if the outer limits of the search follow moves too small to change
        // cells.
        Assert.True(Physics.Ray(new(103.2f, 0, 0), Vector3.UnitY, out var hit));
        Assert.Equal(ball.Object, hit.Object);
    }

    [Fact]
    public void QueriesMakeNoGarbage()
    {
        Floor();
        for (var i = 0; i < 50; i++) Ball(new(i, 1, 0), new(0, -1, 0));
        // The first round lets the lists grow to the size they need. Only the second is measured,
        // and it must allocate nothing.
        Ask();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Ask();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Ask()
        {
            for (var i = 0; i < 50; i++)
            {
                var at = new Vector3(i, 1, 0);
                Physics.OverlapSphere(at, 5, found);
                Physics.OverlapBox(at, new(5), found);
                Physics.OverlapCapsule(at, at + Vector3.UnitX, 5, found);
                Physics.SweepCapsule(at, at + Vector3.UnitY, 0.5f, Vector3.UnitX, 5, hits);
                Physics.RayAll(at, new(1, -1, 0), hits);
                Physics.Ray(at, new(1, -0.1f, 0), out _);
            }
        }
    }

    /// <summary>Rays, overlaps and sweeps work things out in their own ways; where a ray hits, all must agree.</summary>
    [Fact]
    public void AllQueriesAgreeAboutSurfaces()
    {
        // A fixed seed gives the same scene and the same rays in each run.
        Rng.Seed(7);
        var ground = new SceneObject("Ground").Add<GroundCollider>();
        for (var i = 0; i < 200; i++)
        {
            var one = new SceneObject("Thing");
            // For every fourth thing no collider is added. Its position only serves as the middle
            // of a ground block with eight random corners 10 units away.
            one.Transform.Position = new(Rng.Range(-900f, 900f), Rng.Range(-250f, 250f), Rng.Range(-1f, 1f));
            one.Transform.Rotation = Rng.Rotation;
            one.Transform.LocalScale = new(Rng.Range(0.5f, 20f));
            if (i % 4 == 0) one.Add<SphereCollider>();
            else if (i % 4 == 1) one.Add<CapsuleCollider>().Axis = i % 3;
            else if (i % 4 == 2) one.Add<BoxCollider>().Size = new(1, 2, 3);
            else ground.AddBlock(Enumerable.Range(0, 8).Select(_ => one.Transform.Position + Rng.OnUnitSphere * 10).ToArray());
        }

        var count = 0;
        for (var i = 0; i < 3000; i++)
        {
            var from = new Vector3(Rng.Range(-900f, 900f), Rng.Range(-250f, 250f), 0);
            var way = Vector3.Normalize(new Vector3(Rng.OnUnitCircle, Rng.Range(-0.01f, 0.01f)));
            if (!Physics.Ray(from, way, out var hit)) continue;
            count++;
            Assert.Equal(1, hit.Normal.Length(), 0.001f);
            Assert.True(Vector3.Dot(hit.Normal, way) < 0);

            // This point lies 0.1 off the surface, so a sphere of 0.05 must miss the collider and
            // one of 0.15 must reach it.
            var outside = hit.Point + hit.Normal * 0.1f;
            Physics.OverlapSphere(outside, 0.05f, found);
            Assert.DoesNotContain(hit.Collider, found);
            Physics.OverlapSphere(outside, 0.15f, found);
            Assert.Contains(hit.Collider, found);
            // A capsule with both ends in one place is a sphere. With a radius of 0.01 it should
            // meet the surface about where the ray does.
            Physics.SweepCapsule(from, from, 0.01f, way, hit.Distance + 0.1f, hits);
            Assert.Contains(hits, swept => swept.Collider == hit.Collider && swept.Distance <= hit.Distance + 0.01f);
            Physics.RayAll(from, way, hits, hit.Distance + 50);
            Assert.Equal(hit, hits[0]);
        }
        // Rays that hit nothing are skipped, so this makes sure that enough of them were compared.
        Assert.InRange(count, 500, 3000);
    }
}
