namespace Brinefang;

/// <summary>Something that stands on the ground of a tile; the tint is its colour and the daylight there.</summary>
public readonly record struct Planted(Mesh Model, Matrix4x4 World, Vector4 Tint, Color Halo)
{
    /// <summary>Around its upper end, three times as large as the thing itself.</summary>
    public Matrix4x4 HaloWorld
    {
        get
        {
            var top = Vector3.Transform(Model.Bounds.Max with { X = 0, Z = 0 }, World);
            return Matrix4x4.CreateScale(1.5f * Vector3.Distance(top, World.Translation)) * Matrix4x4.CreateTranslation(top - Vector3.UnitZ);
        }
    }
}

/// <summary>Strews plants and stones over the ground, always the same ones at the same places.</summary>
/// <param name="share">Of what the grounds ask for.</param>
public sealed class SeaPlanter(SeaMap map, SeaGrounds grounds, float share)
{
    const float Tallest = 0.5f;      // above the outline, for what stands before the play plane
    const float Shore = 1.2f;        // above and below the water nothing grows
    const float Tall = 4.2f;         // enough to be seen on far ridges

    readonly SeaNoise noise = new(map.Plan.seed + 5);

    public List<Planted> Plant(Mesh ground)
    {
        var planted = new List<Planted>();
        var triangles = ground.Triangles;
        var tile = (int)(ground.Bounds.Min.X * 7 + ground.Bounds.Min.Y * 131);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            Vector3 a = ground.Positions[triangles[i]], b = ground.Positions[triangles[i + 1]], c = ground.Positions[triangles[i + 2]];
            var middle = (a + b + c) / 3;
            var place = map.PlaceAt(middle.X, middle.Y);
            if (!grounds.kinds.TryGetValue(place.ground, out var look) || look.growth.Count == 0) continue;
            var normal = Maths.Normalized(ground.Normals[triangles[i]] + ground.Normals[triangles[i + 1]] + ground.Normals[triangles[i + 2]]);
            var on = normal.Y > 0.5f ? GrowsOn.Floor : normal.Y < -0.5f ? GrowsOn.Ceiling : GrowsOn.Wall;
            var area = Vector3.Cross(b - a, c - a).Length() / 2;
            for (var kind = 0; kind < look.growth.Count; kind++)
            {
                var growth = look.growth[kind];
                if (growth.on != on || middle.Z < growth.front || growth.model is null) continue;
                if (growth.dry ? middle.Y < Shore : middle.Y > -Shore) continue;
                var dice = new Dice(noise, i + tile, kind);
                if (dice.Next() * growth.each > area * share * Density(growth, middle, kind)) continue;
                var at = Vector3.Lerp(Vector3.Lerp(a, b, dice.Next()), c, dice.Next());
                if (Place(growth, at, normal, ref dice) is { } world)
                {
                    var color = growth.colors[(int)(dice.Next() * growth.colors.Length * 0.999f)];
                    planted.Add(new Planted(growth.model, world, new Vector4(color.R, color.G, color.B, ground.Colors![triangles[i]].A), growth.halo * color));
                }
            }
        }
        return planted;
    }

    /// <summary>Larger ones along the crest of a far ridge, for its outline.</summary>
    public List<Planted> PlantCrest(Mesh ridge)
    {
        var planted = new List<Planted>();
        for (var i = 0; i < ridge.Positions.Length && ridge.Colors![i].A == 1; i++)
        {
            var at = ridge.Positions[i];
            if (at.Y > -Shore || !grounds.kinds.TryGetValue(map.PlaceAt(at.X, at.Y + 4).ground, out var look)) continue;
            var growths = look.growth.FindAll(growth => growth is { on: GrowsOn.Floor, dry: false, height.Y: > Tall });
            var dice = new Dice(noise, (int)at.X, (int)at.Z);
            if (growths.Count == 0 || dice.Next() > 0.3f * share || growths[(int)(dice.Next() * growths.Count * 0.999f)] is not { model: { } model } growth) continue;
            var height = Maths.Lerp(growth.height.X, growth.height.Y, dice.Next()) * 1.3f;
            var color = growth.colors[(int)(dice.Next() * growth.colors.Length * 0.999f)];
            var world = Matrix4x4.CreateScale(height / model.Bounds.Max.Y) * Matrix4x4.CreateRotationY(dice.Next() * 6) * Matrix4x4.CreateTranslation(at - new Vector3(0, 0.4f, 0.5f));
            planted.Add(new Planted(model, world, new Vector4(color.R, color.G, color.B, 1), growth.halo * color));
        }
        return planted;
    }

    /// <summary>Around 1; in patches much higher, and 0 between them.</summary>
    float Density(Growth growth, Vector3 at, int kind)
    {
        var patch = noise.At(at.X / 13 + kind * 17, at.Y / 13 + at.Z / 13);
        return MathF.Max(0, 1 + growth.patchy * 4 * (patch - 0.1f));
    }

    Matrix4x4? Place(Growth growth, Vector3 at, Vector3 normal, ref Dice dice)
    {
        var height = Maths.Lerp(growth.height.X, growth.height.Y, dice.Next() * dice.Next());
        if (at.Z < 1.2f) height = MathF.Min(height, Tallest - map.Clearance(at.X, at.Y));
        if (height < growth.height.X * 0.6f) return null;
        var scale = height / growth.model!.Bounds.Max.Y;
        var up = growth.on == GrowsOn.Floor ? Vector3.UnitY : normal;
        up = Maths.Normalized(Vector3.Lerp(up, normal, growth.leans));
        return Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateRotationY(dice.Next() * MathF.Tau)
            * Matrix4x4.CreateFromQuaternion(Maths.FromTo(Vector3.UnitY, up))
            * Matrix4x4.CreateTranslation(at - up * (0.04f * scale));
    }

    /// <summary>Random numbers that depend only on what they are for.</summary>
    struct Dice(SeaNoise noise, int what, int kind)
    {
        int throws;
        public float Next() => noise.Pick(what, kind * 64 + throws++);
    }
}
