namespace Brinefang;

/// <summary>Collects squares for a mesh that is built once and moved by its shader.</summary>
public sealed class Quads
{
    public static readonly Vector2[] WholePicture = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    readonly List<Vector3> positions = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color> colors = [];
    readonly List<int> triangles = [];

    /// <summary>Four corners in order, with what belongs to each; a single normal holds for all.</summary>
    public void Add(ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector2> places, Color color, params ReadOnlySpan<Vector3> facing)
    {
        var first = positions.Count;
        for (var i = 0; i < 4; i++)
        {
            positions.Add(corners[i]);
            uvs.Add(places[i]);
            colors.Add(color);
            normals.Add(facing.Length == 0 ? default : facing[Math.Min(i, facing.Length - 1)]);
        }
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>Shows a mesh on an object as rays of light, in its own material if it has one.</summary>
    public static MeshRenderer ShowRays(SceneObject on, Mesh rays)
    {
        var shown = on.GetOrAdd<MeshRenderer>();
        shown.SharedMaterial ??= SeaBackdrop.Material("Rays");
        shown.Mesh = rays;
        return shown;
    }

    public Mesh Build(string name, Bounds? reach = null) => new Mesh
    {
        Name = name,
        Positions = [.. positions],
        Normals = [.. normals],
        Uvs = [.. uvs],
        Colors = [.. colors],
        Triangles = [.. triangles],
        Reach = reach,
    }.Finish();
}
