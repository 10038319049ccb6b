using System.Numerics;

namespace Keel;

/// <summary>A small picture of a model with a dark outline, so that coins, fish and sharks look the same on buttons as in the sea.</summary>
public sealed class ModelIcon : IRecipe<Sprite>
{
    const int Fine = 3;   // samples across each pixel
    static readonly Vector3 Light = Vector3.Normalize(new(-0.4f, 0.75f, -0.65f));

    [Authored] public Mesh? Model { get; set; }

    /// <summary>Degrees; without a turn one sees it from the side, as in the sea.</summary>
    public Vector3 Turn { get; set; }

    /// <summary>Of the longer side of the picture.</summary>
    public int Pixels { get; set; } = 160;
    public float Outline { get; set; } = 5;
    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>Share of the length, from the nose on, that is seen: less than 1 makes a portrait.</summary>
    public float Front { get; set; } = 1;

    /// <summary>Over all of its colours; black makes a silhouette.</summary>
    public Color Tint { get; set; } = Color.White;

    int[] triangles = [];

    public Sprite Build()
    {
        var points = Turned(out var from, out var to);
        var room = Pixels - 2 * (Outline + 1);
        var scale = room / Math.Max(Math.Max(to.X - from.X, to.Y - from.Y), 1e-3f);
        var size = (to - from) * scale + new Vector2(2 * (Outline + 1));
        var (width, height) = ((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        return new Sprite
        {
            Texture = new Texture
            {
                Name = "Icon",
                Width = width,
                Height = height,
                Shrinks = true,
                MayComeLate = true,
                Painter = () => Paint(points, from, scale, width, height)
            },
        };
    }

    Vector3[] Turned(out Vector2 from, out Vector2 to)
    {
        (from, to) = (new(float.MaxValue), new(float.MinValue));
        if (Model is not { } model) return [];
        var turn = Maths.FromEuler(Turn);
        var end = Front < 1 ? model.Bounds.Max.X - Front * model.Bounds.Size.X : float.MinValue;
        triangles = [.. model.Triangles.Chunk(3).Where(corners => Array.Exists(corners, corner => model.Positions[corner].X > end))
            .SelectMany(static corners => corners)];
        var points = Array.ConvertAll(model.Positions, point => Vector3.Transform(point with { X = Math.Max(point.X, end) }, turn));
        foreach (var corner in triangles) (from, to) = (Vector2.Min(from, points[corner].AsVector2()), Vector2.Max(to, points[corner].AsVector2()));
        model.Pack();
        return points;
    }

    /// <summary>In bands: all samples of a portrait at once would take 30 megabytes.</summary>
    byte[] Paint(Vector3[] points, Vector2 from, float scale, int width, int height)
    {
        for (var i = 0; i < points.Length; i++)   // to samples, y down
        {
            var place = ((points[i].AsVector2() - from) * scale + new Vector2(Outline + 1)) * Fine;
            points[i] = new Vector3(place.X, height * Fine - place.Y, points[i].Z);
        }
        var turn = Maths.FromEuler(Turn);
        var pixels = new byte[width * height * 4];
        var (band, margin) = (Math.Max(1, Canvas.Usual / (width * Fine * Fine)), (int)(Outline * Fine));
        for (var row = 0; row < height; row += band)
        {
            var end = Math.Min(row + band, height);
            var first = Math.Max(0, row * Fine - margin);
            var canvas = Canvas.Take(width * Fine, first, Math.Min(end * Fine + margin, height * Fine) - first);
            for (var i = 0; i < triangles.Length; i += 3)
                canvas.Fill(points, triangles.AsSpan(i, 3), (corners, weights) => Shade(corners, weights, turn));
            canvas.Shrink(Outline * Fine, OutlineColor, pixels, row * width, end * width);
            canvas.Return();
        }
        Model?.Skin?.Pack();
        Model?.Pack();
        return pixels;
    }

    delegate Color Shader(ReadOnlySpan<int> corners, Vector3 weights);

    Color Shade(ReadOnlySpan<int> corners, Vector3 weights, Quaternion turn)
    {
        var (color, normal, uv) = (Vector4.Zero, Vector3.Zero, Vector2.Zero);
        for (var i = 0; i < 3; i++)
        {
            color += (Model!.Colors?[corners[i]] ?? Color.White).Vector * weights[i];
            normal += Model.Normals[corners[i]] * weights[i];
            if (Model.Uvs is { } uvs) uv += uvs[corners[i]] * weights[i];
        }
        var light = Vector3.Dot(Vector3.Normalize(Vector3.Transform(normal, turn)), Light);
        var skin = Model!.Skin is { } texture ? Look(texture, uv) : Color.White;
        return new Color(color.X, color.Y, color.Z) * skin * Tint * (0.72f + 0.42f * Math.Clamp(light * 1.6f, -0.6f, 1));
    }

    static Color Look(Texture texture, Vector2 uv)
    {
        var x = Math.Clamp((int)(uv.X * texture.Width), 0, texture.Width - 1);
        var y = Math.Clamp((int)(uv.Y * texture.Height), 0, texture.Height - 1);
        var at = (y * texture.Width + x) * 4;
        return new Color(texture.Pixels[at] / 255f, texture.Pixels[at + 1] / 255f, texture.Pixels[at + 2] / 255f);
    }

    /// <summary>The samples: colour and depth of the nearest surface. They take megabytes, so one icon after the other uses them.</summary>
    sealed class Canvas
    {
        /// <summary>Samples: a common icon fits in.</summary>
        public const int Usual = 1 << 18;

        /// <summary>Until the memory is needed.</summary>
        static readonly WeakReference<Canvas?> spare = new(null);

        int width, first, height;   // it may be a band, from the first row on
        byte[] colors = [];   // 4 for each sample; the last one is 0 where the model isn't
        float[] depths = [];
        byte[] along = [];
        bool[] near = [];

        public static Canvas Take(int width, int first, int height)
        {
            Canvas? canvas;
            lock (spare)
            {
                spare.TryGetTarget(out canvas);
                spare.SetTarget(null);
            }
            canvas ??= new();
            (canvas.width, canvas.first, canvas.height) = (width, first, height);
            if (canvas.near.Length < width * height) canvas.Grow(width * height);
            Array.Clear(canvas.colors);
            Array.Clear(canvas.near);
            return canvas;
        }

        public void Return()
        {
            lock (spare) spare.SetTarget(this);
        }

        void Grow(int samples) => (colors, depths, along, near) = (new byte[samples * 4], new float[samples], new byte[samples], new bool[samples]);

        bool IsCovered(int sample) => colors[sample * 4 + 3] > 0;

        public void Fill(Vector3[] points, ReadOnlySpan<int> corners, Shader shade)
        {
            var (a, b, c) = (points[corners[0]], points[corners[1]], points[corners[2]]);
            var area = Cross(a, b, c.AsVector2());
            if (MathF.Abs(area) < 1e-4f) return;
            var low = Vector3.Min(a, Vector3.Min(b, c));
            var high = Vector3.Max(a, Vector3.Max(b, c));
            for (var y = Math.Max((int)low.Y, first); y <= Math.Min((int)high.Y, first + height - 1); y++)
                for (var x = Math.Max((int)low.X, 0); x <= Math.Min((int)high.X, width - 1); x++)
                {
                    var at = new Vector2(x + 0.5f, y + 0.5f);
                    var weights = new Vector3(Cross(b, c, at), Cross(c, a, at), Cross(a, b, at)) / area;
                    if (weights.X < 0 || weights.Y < 0 || weights.Z < 0) continue;
                    var (depth, i) = (Vector3.Dot(weights, new(a.Z, b.Z, c.Z)), (y - first) * width + x);
                    if (IsCovered(i) && depths[i] <= depth) continue;
                    depths[i] = depth;
                    shade(corners, weights).WriteTo(colors.AsSpan(i * 4));
                }
        }

        static float Cross(Vector3 from, Vector3 to, Vector2 at) => (to.X - from.X) * (at.Y - from.Y) - (to.Y - from.Y) * (at.X - from.X);

        /// <summary>One pixel for each block of samples, for some of the whole picture; those near the model but not on it belong to the outline.</summary>
        public void Shrink(float outline, Color outlineColor, byte[] pixels, int from, int to)
        {
            FindNear(outline);
            for (var i = from; i < to; i++)
            {
                var (left, top) = (i % (width / Fine) * Fine, i / (width / Fine) * Fine - first);
                var (sum, count) = (Vector3.Zero, 0);
                for (var k = 0; k < Fine * Fine; k++)
                {
                    var at = (top + k / Fine) * width + left + k % Fine;
                    if (!near[at]) continue;
                    sum += IsCovered(at) ? new Vector3(colors[at * 4], colors[at * 4 + 1], colors[at * 4 + 2]) / 255 : outlineColor.Vector.AsVector3();
                    count++;
                }
                if (count == 0) continue;
                for (var k = 0; k < 3; k++) pixels[i * 4 + k] = (byte)(Math.Clamp(sum[k] / count, 0, 1) * 255 + 0.5f);
                pixels[i * 4 + 3] = (byte)(count * 255 / (Fine * Fine));
            }
        }

        /// <summary>Which samples lie at most so far from the model: the way along each row first, then across the rows.</summary>
        void FindNear(float reach)
        {
            for (var y = 0; y < height; y++)
            {
                var way = byte.MaxValue;
                for (var x = 0; x < width; x++) along[y * width + x] = way = Next(way, y * width + x);
                way = byte.MaxValue;
                for (var x = width - 1; x >= 0; x--) along[y * width + x] = Math.Min(along[y * width + x], way = Next(way, y * width + x));
            }
            var (rows, samples) = ((int)reach, width * height);
            for (var i = 0; i < samples; i++)
                for (var row = -rows; row <= rows && !near[i]; row++)
                {
                    var other = i + row * width;
                    near[i] = other >= 0 && other < samples && along[other] * along[other] + row * row <= reach * reach;
                }
        }

        byte Next(byte way, int sample) => IsCovered(sample) ? (byte)0 : (byte)Math.Min(way + 1, byte.MaxValue);
    }
}
