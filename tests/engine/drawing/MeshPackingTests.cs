namespace Keel.Tests;

public sealed class MeshPackingTests
{
    [Fact]
    public async Task A_packed_mesh_still_has_all_its_points()
    {
        var mesh = new Mesh { Positions = [new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9)], Normals = new Vector3[3], Triangles = [2, 0, 1], Colors = [Color.White, new(400, 0, 0), new(0.1f, 0.2f, 0.3f)] }.Finish();
        await mesh.Pack();
        Assert.Equal([new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9)], mesh.Positions);
        Assert.Equal([2, 0, 1], mesh.Triangles);
        Assert.Equal([Color.White, new(400, 0, 0), new(0.1f, 0.2f, 0.3f)], mesh.Colors!);
        Assert.Null(mesh.Uvs);
    }
}
