namespace Brinefang;

/// <summary>Something that stands on the ground; the tint is its colour and the daylight there.</summary>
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
    const float RaftsApart = 42, RaftDepth = 30;   // units between them, and of free water below

    readonly SeaNoise noise = new(map.Plan.seed + 5);

    /// <summary>A triangle of the ground.</summary>
    readonly record struct Patch(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal, float Daylight)
    {
        public Vector3 Middle => (A + B + C) / 3;
        public float Area => Vector3.Cross(B - A, C - A).Length() / 2;
        public GrowsOn Side => Normal.Y > 0.5f ? GrowsOn.Floor : Normal.Y < -0.5f ? GrowsOn.Ceiling : GrowsOn.Wall;

        public static Patch Of(Mesh ground, int corner)
        {
            int a = ground.Triangles[corner], b = ground.Triangles[corner + 1], c = ground.Triangles[corner + 2];
            var normal = Maths.Normalized(ground.Normals[a] + ground.Normals[b] + ground.Normals[c]);
            return new Patch(ground.Positions[a], ground.Positions[b], ground.Positions[c], normal, ground.Colors![a].A);
        }
    }

    public List<Planted> Plant(Mesh ground)
    {
        var planted = new List<Planted>();
        for (var corner = 0; corner < ground.Triangles.Length; corner += 3)
        {
            var patch = Patch.Of(ground, corner);
            var middle = patch.Middle;
            var growths = GrowthsAt(middle);
            for (var kind = 0; kind < growths.Count; kind++)
            {
                var growth = growths[kind];
                if (growth.on != patch.Side || middle.Z < growth.front || (growth.dry ? middle.Y < Shore : middle.Y > -Shore)) continue;
                var dice = new Dice(noise, middle, kind);
                if (dice.Next() * growth.each > patch.Area * share * Density(growth, middle, kind)) continue;
                if (Sow(growth, patch, ref dice) is { } one) planted.Add(one);
            }
        }
        return planted;
    }

    /// <summary>Tall plants along the crests of far ground, for its outline.</summary>
    public List<Planted> PlantCrest(Mesh ridge)
    {
        var planted = new List<Planted>();
        for (var i = 0; i < ridge.Positions.Length; i++)
        {
            if (ridge.Colors![i].A < 1) continue;
            var at = ridge.Positions[i];
            var dice = new Dice(noise, at, 0);
            if (at.Y > -Shore || dice.Next() > 0.3f * share) continue;
            var growths = GrowthsAt(at + new Vector3(0, 4, 0)).FindAll(growth => growth is { on: GrowsOn.Floor, dry: false, height.Y: > Tall });
            if (growths.Count == 0) continue;
            var growth = growths[dice.Below(growths.Count)];
            var place = at - new Vector3(0, 0.4f, 0.5f);
            if (Sow(growth, new Patch(place, place, place, Vector3.UnitY, 1), ref dice) is { } one) planted.Add(one);
        }
        return planted;
    }

    /// <summary>Kelp that drifts on open water, a few mats together.</summary>
    public IEnumerable<List<Planted>> PlantRafts()
    {
        if (Content.Load<Mesh>("models/plants/kelpRaft") is not { } raft) yield break;
        for (var x = map.Plan.left; x < map.Plan.right; x += RaftsApart)
        {
            var dice = new Dice(noise, new Vector3(x, 0, 0), 0);
            var middle = x + RaftsApart * 0.6f * dice.Next();
            if (map.Clearance(middle, 0) < RaftDepth) continue;
            var mats = new List<Planted>();
            for (var count = 2 + dice.Below(3); mats.Count < count;)
            {
                var at = new Vector3(middle + mats.Count * 3.4f + dice.Next() * 2, -0.9f, 4 + 9 * dice.Next());
                var world = Matrix4x4.CreateScale(0.7f + 0.7f * dice.Next()) * Matrix4x4.CreateRotationZ(MathF.PI)
                    * Matrix4x4.CreateRotationY(dice.Next() - 0.5f) * Matrix4x4.CreateTranslation(at);
                mats.Add(new Planted(raft, world, Vector4.One, Color.Clear));
            }
            yield return mats;
        }
    }

    List<Growth> GrowthsAt(Vector3 at) => grounds.kinds.TryGetValue(map.PlaceAt(at.X, at.Y).ground, out var look) ? look.growth : [];

    /// <summary>Around 1; in patches much higher, and 0 between them.</summary>
    float Density(Growth growth, Vector3 at, int kind)
    {
        var patch = noise.At(at.X / 13 + kind * 17, at.Y / 13 + at.Z / 13);
        return MathF.Max(0, 1 + growth.patchy * 4 * (patch - 0.1f));
    }

    /// <summary>None where it would stand in the way of those who swim.</summary>
    Planted? Sow(Growth growth, Patch patch, ref Dice dice)
    {
        if (growth.model is not { } model) return null;
        var at = Vector3.Lerp(Vector3.Lerp(patch.A, patch.B, dice.Next()), patch.C, dice.Next());
        var height = Maths.Lerp(growth.height.X, growth.height.Y, dice.Next() * dice.Next());
        if (at.Z < 1.2f) height = MathF.Min(height, Tallest - map.Clearance(at.X, at.Y));
        if (height < growth.height.X * 0.6f) return null;

        var scale = height / model.Bounds.Max.Y;
        var up = growth.on switch
        {
            GrowsOn.Floor => Vector3.UnitY,
            GrowsOn.Wall => Maths.Normalized(patch.Normal + Vector3.UnitY),   // one sees it from the side, not from its tip
            _ => patch.Normal,
        };
        up = Maths.Normalized(Vector3.Lerp(up, patch.Normal, growth.leans));
        var world = Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateRotationY(dice.Next() * MathF.Tau)
            * Matrix4x4.CreateFromQuaternion(Maths.FromTo(Vector3.UnitY, up))
            * Matrix4x4.CreateTranslation(at - up * (0.04f * scale));
        var color = growth.colors[dice.Below(growth.colors.Length)];
        return new Planted(model, world, color.WithAlpha(patch.Daylight).Vector, growth.halo * color);
    }

    /// <summary>Random numbers that depend only on the place and on what they are for.</summary>
    struct Dice(SeaNoise noise, Vector3 at, int kind)
    {
        readonly int place = (int)MathF.Floor(at.X * 16) * 8191 + (int)MathF.Floor(at.Y * 16 + at.Z * 16 * 61);
        int throws;

        public float Next() => noise.Pick(place, kind * 64 + throws++);
        public int Below(int count) => Math.Min((int)(Next() * count), count - 1);
    }
}
