/*
 * Checks water pieces and currents in an otherwise bare scene against numbers that can be worked
 * out by hand. Piece makes a mesh of 3 by 3 vertices, so it is two cells wide, and its place and
 * size follow from the spacing alone. Drifting stands in for whatever a current carries and keeps
 * the last push it was told.
 */
namespace Brinefang.Tests;

public sealed class WaterTests : EngineTest
{
    static Water Piece(int spacing, float x = 0)
    {
        var piece = new SceneObject("Water");
        // Size and spacing have to be set before the piece becomes active and builds its mesh from
        // them.
        piece.SetActive(false);
        piece.Transform.Position = new Vector3(x, 0, 0);
        piece.Add<MeshRenderer>();
        var water = piece.Add<Water>();
        (water.NumVertsPerRow, water.NumVertsPerCol, water.CellSpacing) = (3, 3, spacing);
        piece.SetActive(true);
        Step();
        return water;
    }

    [Fact]
    public void Its_mesh_hangs_down_where_the_sea_is_cut()
    {
        var mesh = Piece(spacing: 4).Get<MeshRenderer>()!.Mesh!;
        // Three by three vertices make 9; two by two cells of two triangles with three corners
        // each make 24 indices.
        Assert.Equal((9, 24), (mesh.Positions.Length, mesh.Triangles.Length));
        Assert.Equal([-4f, 0, 4], mesh.Positions.Select(at => at.X).Distinct());
        Assert.Equal([-3f, 1, 5], mesh.Positions.Select(at => at.Z).Distinct());
        Assert.All(mesh.Colors!, color => Assert.Equal(1, color.G));
        Assert.Contains(Piece(spacing: 3).Get<MeshRenderer>()!.Mesh!.Colors!, color => color.G == 0);
    }

    [Fact]
    public void Pieces_leapfrog_with_the_camera_and_follow_the_tide()
    {
        var camera = new SceneObject("Camera") { Tag = "MainCamera" };
        camera.Add<Camera>();
        var water = Piece(spacing: 10);   // 20 units wide
        camera.Transform.Position = new Vector3(95, 0, -20);
        GameLogic.WaterHeight = -6;
        Step();
        // The piece moves in steps of 40, twice its width, which leaves room for a neighbour to
        // pass. The multiple of 40 nearest to 95 is 80, and the one nearest to -19 is 0.
        Assert.Equal(new Vector3(80, -6, 0), water.Transform.Position);
        camera.Transform.Position = new Vector3(-19, 0, -20);
        Step();
        Assert.Equal(0, water.Transform.Position.X);
    }

    sealed class Drifting : Component, IWaterCurrentReceiver
    {
        [NotAuthored] public Vector3 push;
        public void OnWaterCurrentVelocityDetected(Vector3 velocity) => push = velocity;
    }

    /// <summary>
    /// The box reaches from -10 to 10 and the strength grows evenly from 2 to 6, so its middle
    /// gives 2 + 4 * 0.5 = 4.
    /// </summary>
    [Theory]
    [InlineData(-10, 2)]
    [InlineData(0, 4)]
    [InlineData(10, 6)]
    public void Current_pushes_along_its_box_stronger_towards_its_end(float x, float push)
    {
        var stream = new SceneObject("Current");
        stream.Add<BoxCollider>().Size = new Vector3(20, 10, 10);
        stream.Get<BoxCollider>()!.IsTrigger = true;
        var current = stream.Add<WaterCurrent>();
        (current.m_strengthStart, current.m_strengthEnd) = (2, 6);
        var log = new SceneObject("Log");
        log.Transform.Position = new Vector3(x, 0, 0);
        // Kinematic, so that nothing moves the log from the x at which its push is expected.
        log.Add<Body>().Kinematic = true;
        log.Add<SphereCollider>().Radius = 0.5f;
        var drifting = log.Add<Drifting>();
        Step(3);
        Assert.Equal(push, drifting.push.X, 0.01f);
    }
}
