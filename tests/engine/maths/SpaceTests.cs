/*
 * Checks turns, the poses of nested transforms and the random numbers. Turns are judged by where
 * they carry a vector, and poses by building a small tree of scene objects and reading and writing
 * world values through it. Near allows for rounding in the vector comparisons.
 */
namespace Keel.Tests;

public class SpaceTests : EngineTest
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, found {actual}");

    [Fact]
    public void Turns_compose_as_roll_then_pitch_then_yaw()
    {
        var turn = Maths.FromEuler(90, 90, 90);
        Near(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, Maths.FromEuler(0, 0, 90)));
        Near(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Maths.FromEuler(0, 0, 90)));    // roll lifts the head
        Near(-Vector3.UnitX, Vector3.Transform(Vector3.UnitX, Maths.FromEuler(0, 180, 0)));  // yaw 180 faces left
        // Order matters here: roll first takes X to Y, which pitch and yaw then carry on. Pitch
        // first would leave X alone on its own axis, and the result would end on Y.
        var steps = Vector3.Transform(Vector3.Transform(Vector3.Transform(Vector3.UnitX, Maths.FromEuler(0, 0, 90)), Maths.FromEuler(90, 0, 0)),
            Maths.FromEuler(0, 90, 0));
        Near(steps, Vector3.Transform(Vector3.UnitX, turn));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 40, 50)]
    [InlineData(300, 200, 100)]
    [InlineData(90, 20, 0)]
    [InlineData(270, 20, 0)]
    public void Angles_come_back_from_a_turn(float x, float y, float z)
    {
        var turn = Maths.FromEuler(x, y, z);
        // Compares the turns and not the angles, since several sets of angles give the same turn.
        // At a pitch of 90 or 270, yaw and roll turn about the same axis and can't be told apart.
        Assert.Equal(0, Maths.Angle(turn, Maths.FromEuler(Maths.ToEuler(turn))), 0.1f);
    }

    [Fact]
    public void World_pose_follows_all_parents_and_both_ways_agree()
    {
        var root = new SceneObject("Root").Transform;
        var child = new SceneObject("Child", new SceneObject("Middle", root.Object)).Transform;
        root.Position = new(10, 0, 0);
        root.Euler = new(0, 0, 90);
        root.LocalScale = new(2, 2, 2);
        child.Parent!.LocalPosition = new(1, 0, 0);
        child.LocalPosition = new(0, 1, 0);
        // Middle's (1, 0, 0) is doubled and rolled to (0, 2, 0), giving (10, 2, 0); the child's
        // (0, 1, 0) becomes (-2, 0, 0), giving (8, 2, 0).
        Near(new(8, 2, 0), child.Position);
        Near(Vector3.UnitY, child.Right);
        Assert.Equal(new Vector3(2, 2, 2), child.Scale);
        Near(child.Position, child.PointToWorld(Vector3.Zero));
        Near(new(1, 2, 3), child.PointToLocal(child.PointToWorld(new(1, 2, 3))));

        var version = child.Version;
        child.Position = new(-5, 7, 1);
        // Turning must leave the position just set where it is.
        child.Right = -Vector3.UnitX;
        Near(new(-5, 7, 1), child.Position);
        Near(-Vector3.UnitX, child.Right);
        Assert.NotEqual(version, child.Version);
        root.Position += Vector3.UnitX;
        Near(new(-4, 7, 1), child.Position);
    }

    [Fact]
    public void Random_ranges_keep_their_ends_and_a_seed_repeats_itself()
    {
        // Three numbers are drawn; the fourth slot would catch a 3, which whole ranges leave out.
        var whole = new int[4];
        Rng.Seed(5);
        var first = Rng.Range(0f, 1f);
        for (var i = 0; i < 20000; i++)
        {
            whole[Rng.Range(0, 3)]++;
            Assert.InRange(Rng.Range(-2f, 3f), -2, 3);
            Assert.InRange(Rng.InsideUnitSphere.Length(), 0, 1.0001f);
            Assert.Equal(1, Rng.OnUnitCircle.Length(), 4);
        }
        Assert.Equal(0, whole[3]);
        // 20000 draws over three numbers are about 6667 each.
        Assert.All(whole[..3], count => Assert.InRange(count, 6000, 7400));
        // An empty range gives back its start.
        Assert.Equal(7, Rng.Range(7, 7));
        Rng.Seed(5);
        Assert.Equal(first, Rng.Range(0f, 1f));
    }
}
