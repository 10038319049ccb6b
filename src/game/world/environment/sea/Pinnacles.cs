namespace Brinefang;

/// <summary>Towers of rock behind the play plane where the sea is deep, so that open water has something large in every view.</summary>
public static class Pinnacles
{
    const float Apart = 39;                 // units from one group to the next
    const float LeastDepth = 54;            // where the ground is higher, ridges fill the view
    const float Highest = -5;               // they stay below the surface
    const int Sides = 13;                   // only the half that one sees is built
    const float Rise = 3.2f, Coarser = 0.035f;   // height of the uppermost ring, and by which share each one is higher
    const float Step = 13;                  // from one ledge to the next
    const float Finer = 1.9f;               // their rock than that of ridges, which are farther away

    /// <param name="floor">Height of the ground at x, smoothed over a width.</param>
    public static IEnumerable<Mesh> Build(SeaPlan plan, Func<float, float, float> floor)
    {
        var noise = new SeaNoise(plan.seed * 10 + 7);
        var number = 0;
        for (var x = plan.left; x < plan.right; x += Apart, number++)
        {
            var at = x + Apart * 0.5f * noise.Pick(number, 0);
            var depth = -floor(at, 20);
            if (depth < LeastDepth) continue;

            // Near and far ones take turns, and every fourth one ends in the deep. A smaller one leans on each.
            var z = (number % 2 == 0 ? 27 : 46) + 9 * noise.Pick(number, 1);
            var top = number % 4 == 3 ? -depth * (0.35f + 0.3f * noise.Pick(number, 2)) : Highest - 16 * noise.Pick(number, 2);
            var radius = 4 + 3.2f * noise.Pick(number, 3);
            var aside = noise.Pick(number, 4) < 0.5f ? -1 : 1;
            yield return Build(new Vector3(at, top, z), depth, radius, noise, number * 2);
            yield return Build(new Vector3(at + aside * radius * 1.9f, top - 9 - 16 * noise.Pick(number, 5), z - 3),
                depth, radius * 0.7f, noise, number * 2 + 1);
        }
    }

    /// <summary>Some end in a peak, others in a table.</summary>
    static float Breadth(float below, bool peaked) => peaked ? MathF.Min(1.15f, 0.28f + below / 42) : 1;

    static float BelowTop(int ring) => ring == 0 ? 0 : (ring - 1) * Rise * (1 + (ring - 1) * Coarser);

    static Mesh Build(Vector3 top, float depth, float radius, SeaNoise noise, int number)
    {
        var rings = 3;
        while (BelowTop(rings - 1) < top.Y + depth + 12) rings++;
        var positions = new Vector3[rings * Sides];
        var colors = new Color[positions.Length];
        var peaked = noise.Pick(number, 6) < 0.45f;
        for (var ring = 0; ring < rings; ring++)
        {
            var below = BelowTop(ring);
            var lean = noise.At(below / 34, number + 0.5f) * MathF.Min(below * 0.2f, 6);
            for (var side = 0; side < Sides; side++)
            {
                var angle = MathF.PI * (1.06f - 1.12f * side / (Sides - 1));

                // Each ledge juts out and falls back below, at a height of its own on each side.
                var within = (below / Step + 0.9f * noise.Layers(side * 0.21f + number * 9, 3.5f, 2) + noise.Pick(number, 9)) % 1;
                var ledge = within < 0.25f ? 1 - within * 2.4f : 0.4f * within;
                var edge = 0.75f * noise.Layers(side * 0.8f + number * 20, below / 6, 3);
                var reach = radius * Breadth(below, peaked) * (ring == 0 ? 0.3f : 0.72f + 0.5f * ledge + edge + below * 0.008f);
                var (sin, cos) = MathF.SinCos(angle);
                positions[ring * Sides + side] = new Vector3(
                    top.X + lean + reach * cos, top.Y - below - (ring == 0 ? -0.6f : 1.6f * edge + 0.8f), top.Z - reach * sin * 0.8f);
                colors[ring * Sides + side] = new Color(below * 0.4f, 0, 0, ring < 2 || (within < 0.12f && side is > 0 and < Sides - 1) ? 1 : 0.5f * ledge);
            }
        }
        return new Mesh
        {
            Name = $"pinnacle {top.X:0}",
            Positions = positions,
            Normals = FarGround.Normals(positions, Sides),
            Colors = colors,
            Uvs = Array.ConvertAll(positions, static p => new Vector2(p.X, p.Y) * Finer),
            Triangles = Mesh.Rows(Sides, rings),
        }.Finish();
    }
}
