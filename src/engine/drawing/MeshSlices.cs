/*
 * Cuts one mesh on demand into new meshes that hold the triangles within a range of x, and keeps
 * each cut for later. `Between` looks for a cut with exactly the same bounds and, on a miss, has
 * `Cut` build it. `Cut` calls itself for the coarser and glass versions, so that they cover the
 * same range.
 */
namespace Keel;

/// <summary>Cuts meshes across x, for bodies that bend in more places than one pose can.</summary>
public sealed class MeshSlices(Mesh whole)
{
    readonly Dictionary<(float, float), Mesh> made = [];

    /// <summary>All triangles that touch this range, so that neighbours overlap. It moves with poses as the whole does.</summary>
    public Mesh Between(float low, float high)
    {
        if (made.TryGetValue((low, high), out var known)) return known;
        return made[(low, high)] = Cut(whole, low, high);
    }

    static Mesh Cut(Mesh mesh, float low, float high)
    {
        var triangles = new List<int>();
        // `number` holds each corner's new index plus one, so 0 means not kept yet: the first one
        // kept gets 1 and is written as 0.
        var (kept, number) = (new List<int>(), new int[mesh.Positions.Length]);
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var corners = mesh.Triangles.AsSpan(i, 3);
            float a = mesh.Positions[corners[0]].X, b = mesh.Positions[corners[1]].X, c = mesh.Positions[corners[2]].X;
            // A triangle across a bound is kept whole: one from x 0.8 to 1.2 lands both in 0 to 1
            // and in 1 to 2.
            if (MathF.Max(a, MathF.Max(b, c)) <= low || MathF.Min(a, MathF.Min(b, c)) >= high) continue;
            foreach (var corner in corners)
            {
                if (number[corner] == 0)
                {
                    kept.Add(corner);
                    number[corner] = kept.Count;
                }
                triangles.Add(number[corner] - 1);
            }
        }
        return new Mesh
        {
            Name = mesh.Name,
            Positions = Keep(mesh.Positions)!,
            Normals = Keep(mesh.Normals)!,
            Triangles = [.. triangles],
            Colors = Keep(mesh.Colors),
            Uvs = Keep(mesh.Uvs),
            Rig = Keep(mesh.Rig),
            Skin = mesh.Skin,
            RigInfo = mesh.RigInfo,
            Points = mesh.Points,
            Coarser = Array.ConvertAll(mesh.Coarser, one => Cut(one, low, high)),
            Glass = mesh.Glass is null ? null : Cut(mesh.Glass, low, high),
        }.Finish();

        T[]? Keep<T>(T[]? all) => all is null ? null : [.. kept.Select(one => all[one])];
    }
}
