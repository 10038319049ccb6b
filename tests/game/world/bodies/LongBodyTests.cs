/*
 * Checks a long body that is drawn in slices: they must make up the whole mesh in both skins
 * tried, and the tail must lag behind a turn. The constructor disables the eel's own movement, so
 * that the test decides how the body turns.
 */
namespace Brinefang.Tests;

public sealed class LongBodyTests : CreatureTest
{
    readonly SceneObject eel;
    readonly Model body;

    public LongBodyTests()
    {
        eel = Make<AIGenericFish>("Fish/PF_ElectricEel", 12, setUp: static one => one.m_disableMovement = true).Object;
        body = eel.GetInChildren<Model>()!;
    }

    /// <summary>
    /// The search also finds the model's own renderer, which is left out here; Check adds its slice
    /// separately.
    /// </summary>
    MeshRenderer[] Slices => [.. body.GetAllInChildren<MeshRenderer>().Where(one => one != body)];
    Vector3 Tail => Slices[^1].Transform.PointToWorld(new(body.Mesh!.Bounds.Min.X, 0, 0));

    [Fact]
    public void It_is_whole_in_every_skin()
    {
        Check();
        body.Mesh = Content.Load<Mesh>("models/fish/barracuda");
        Step();
        Check();

        void Check()
        {
            var drawn = Slices.Select(static one => one.Mesh!).Append(body.Slice!).SelectMany(Triangles).ToHashSet();
            // Triangles are compared as sets of corner positions, so neither their order nor one
            // drawn twice matters.
            Assert.Superset(Triangles(body.Mesh!).ToHashSet(), drawn);
            Assert.All(Slices, slice => Assert.Same(body.DrawnMaterial, slice.DrawnMaterial));
        }

        static IEnumerable<(Vector3, Vector3, Vector3)> Triangles(Mesh mesh) =>
            mesh.Triangles.Chunk(3).Select(corner => (mesh.Positions[corner[0]], mesh.Positions[corner[1]], mesh.Positions[corner[2]]));
    }

    [Fact]
    public void Its_tail_comes_after_it()
    {
        StepSeconds(1);
        var before = Tail;
        body.GetInParents<Body>()!.Transform.Rotation *= Maths.AngleAxis(60, Vector3.UnitZ);
        Step();
        Assert.True(Vector3.Distance(before, Tail) < 0.7f);
        StepSeconds(2);
        Assert.True(Vector3.Distance(before, Tail) > 0.8f);
    }
}
