/*
 * Writes the corners of effect quads straight into space that the picture hands out. Both Draw
 * methods leave early when there is nothing to show, reserve their quads under a material from
 * MaterialOf, then fill four corners for each quad. The materials are kept between calls, one for
 * each texture, until Drawing.Reset empties them through Reset.
 */
using System.Numerics;

namespace Keel;

/// <summary>Turns particles, trails and lines into quads of a picture.</summary>
static class EffectQuads
{
    /// <summary>Shared by all effects with one texture, so that they are drawn in one batch.</summary>
    static readonly Dictionary<Texture, Material> materials = [];
    static readonly Material soft = NewMaterial();

    public static void Draw(ParticleSystem system, Picture picture, Camera camera)
    {
        var live = system.Live;
        if (live.Length == 0) return;
        var corners = picture.AddQuads(live.Length, MaterialOf(system.Texture ?? ParticleAtlas.Texture), system.Bounds.Centre, system.SortOrder);
        var (right, up) = (camera.Transform.Right, camera.Transform.Up);
        var effect = new Vector4(system.Glow, 0, 0, 0);
        for (var i = 0; i < live.Length; i++)
        {
            ref readonly var one = ref live[i];
            var (sin, cos) = MathF.SinCos(one.Rotation);
            // Half the width and half the height, turned within the camera's plane so that the
            // quad faces the viewer. Without rotation they are right and up; after a quarter turn
            // x points up and y points left. The corners then run clockwise from the upper left.
            var x = (right * cos + up * sin) * (one.Size.X / 2);
            var y = (up * cos - right * sin) * (one.Size.Y / 2);
            var uv = system.Texture is null ? ParticleAtlas.Uv(one.Look) : new Vector4(0, 0, 1, 1);
            corners[4 * i] = new Corner(one.Position - x + y, new Vector2(uv.X, uv.Y), one.Color, effect);
            corners[4 * i + 1] = new Corner(one.Position + x + y, new Vector2(uv.Z, uv.Y), one.Color, effect);
            corners[4 * i + 2] = new Corner(one.Position + x - y, new Vector2(uv.Z, uv.W), one.Color, effect);
            corners[4 * i + 3] = new Corner(one.Position - x - y, new Vector2(uv.X, uv.W), one.Color, effect);
        }
    }

    public static void Draw(StripRenderer line, Picture picture, Camera camera)
    {
        var strip = line.Strip(camera.Transform.Position);
        if (strip.Length == 0) return;
        // The strip holds points in pairs, and each quad spans two neighbouring pairs: 6 points
        // make 2 quads.
        var corners = picture.AddQuads(strip.Length / 2 - 1, MaterialOf(line.Texture), line.Bounds.Centre, line.SortOrder);
        // Lines without a texture are marked by a 1 in the second number. Particles keep 0 there,
        // since they fall back on the atlas.
        var effect = new Vector4(line.Glow, line.Texture is null ? 1 : 0, 0, 0);
        for (var i = 0; i < corners.Length; i++)
        {
            // Walks round the quad instead of zigzagging: the first takes points 0, 2, 3, 1 and
            // the next 2, 4, 5, 3, sharing the pair between them.
            var from = strip[i / 4 * 2 + (i % 4) switch { 0 => 0, 1 => 2, 2 => 3, _ => 1 }];
            corners[i] = new Corner(from.Position, from.Uv, from.Color, effect);
        }
    }

    static Material MaterialOf(Texture? texture)
    {
        // A dictionary takes no null key, so things without a texture share one fixed material,
        // which Reset leaves in place.
        if (texture is null) return soft;
        if (materials.TryGetValue(texture, out var known)) return known;
        var made = NewMaterial();
        made.Values.Set("_MainTex", texture);
        return materials[texture] = made;
    }

    static Material NewMaterial() => new() { Name = "Effect", Shader = "effect", Blend = Blend.Premultiplied, TwoSided = true };

    public static void Reset() => materials.Clear();
}
