/*
 * Checks that Mesh.Pack loses nothing: the arrays read back the same, and a VertexBuffer takes the
 * same vertices from a packed mesh as from an unpacked one. Finish is called before Pack, and Pack
 * is awaited before anything is compared.
 */
namespace Keel.Tests;

public sealed class MeshPackingTests
{
    [Fact]
    public async Task A_packed_mesh_still_has_all_its_points()
    {
        // A colour of 400 and fractions such as 0.1 must return exactly, so colours cannot be
        // squeezed into bytes. The mesh has no Uvs, and packing must leave them null.
        var mesh = new Mesh
        {
            Positions = [new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9)],
            Normals = new Vector3[3],
            Triangles = [2, 0, 1],
            Colors = [Color.White, new(400, 0, 0), new(0.1f, 0.2f, 0.3f)]
        }.Finish();
        await mesh.Pack();
        Assert.Equal([new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9)], mesh.Positions);
        Assert.Equal([2, 0, 1], mesh.Triangles);
        Assert.Equal([Color.White, new(400, 0, 0), new(0.1f, 0.2f, 0.3f)], mesh.Colors!);
        Assert.Null(mesh.Uvs);
    }

    [Fact]
    public async Task The_graphics_card_reads_the_same_from_a_packed_mesh()
    {
        var mesh = new Mesh
        {
            Positions = [new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9)],
            Normals = [new(0, 1, 0), new(1, 0, 0), new(0, 0, 1)],
            Triangles = [2, 0, 1],
            Rig = [new(1, 2, 3, 4), new(0.5f), new(6)]
        }.Finish();
        VertexBuffer whole = new(), packed = new();
        // This buffer has to be filled before Pack, or both sides would come from the packed form.
        whole.Take(mesh);
        await mesh.Pack();
        // A larger one was there before
        packed.Take(new Mesh { Positions = new Vector3[5], Normals = new Vector3[5], Triangles = [4, 4, 4, 4, 4, 4], Colors = new Color[5] }.Finish());
        // The buffer is used again after a mesh with 5 points and 6 corners, so both lengths must
        // shrink to 3. The mesh gives no colours and must come out white, not with the empty
        // colours left from the larger one.
        packed.Take(mesh);
        Assert.Equal(whole.Points.ToArray(), packed.Points.ToArray());
        Assert.Equal((new Vector3(-7, 8, 9), new Vector3(0, 0, 1), Color.White, new Vector4(6)),
            (packed.Points[2].position, packed.Points[2].normal, packed.Points[2].color, packed.Points[2].rig));
        Assert.Equal([2, 0, 1], packed.Corners.ToArray());
    }
}
