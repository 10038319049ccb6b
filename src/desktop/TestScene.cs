/*
 * Builds a camera, forty balls, bubbles and a line. The balls share one material and one mesh,
 * which is computed when the class is first used; only place and tint differ.
 */
namespace Brinefang.Desktop;

/// <summary>Something simple to look at where no scene is.</summary>
static class TestScene
{
    public static void Build()
    {
        var eye = new SceneObject("Camera") { Tag = "MainCamera" };
        eye.Transform.Position = new Vector3(0, 0, -15);
        eye.Add<Camera>().Background = new Color(0.1f, 0.45f, 0.7f);
        var material = new Material();
        for (var i = 0; i < 40; i++)
        {
            var ball = new SceneObject("Ball").Add<MeshRenderer>();
            ball.Mesh = Ball;
            ball.SharedMaterial = material;
            // Eight columns and five rows around the middle, by whole-number division: i = 39 is
            // column 7, row 4, at (5.6, 3).
            ball.Transform.Position = new Vector3(i % 8 * 1.6f - 5.6f, i / 8 * 1.5f - 3, 0);
            ball.Transform.LocalScale = new Vector3(1.2f, 0.8f, 0.8f);
            ball.tint = new Vector4(i % 8 / 8f, i / 8 / 5f, 0.5f, 0.8f);
        }
        var bubbles = new SceneObject("Bubbles").Add<ParticleSystem>();
        (bubbles.Loops, bubbles.StartsFull, bubbles.Rate, bubbles.Size) = (true, true, 40, new Vector2(0.2f, 0.5f));
        var line = new SceneObject("Line").Add<LineRenderer>();
        (line.StartWidth, line.EndWidth, line.Glow, line.Points) = (0.6f, 0.1f, 0.5f, [new(-6, -3, -1), new(0, 2, -1), new(6, -2, -1)]);
    }

    static Mesh Ball { get; } = MakeBall(24, 16);

    static Mesh MakeBall(int around, int up)
    {
        var points = new List<Vector3>();
        for (var j = 0; j <= up; j++)
            for (var i = 0; i <= around; i++)
            {
                // a runs around the axis, b from the bottom pole to the top. Both loops include
                // their end, so the seam has its points twice: 25 × 17 of them, the counts that
                // Rows is given.
                var (a, b) = (i * MathF.Tau / around, j * MathF.PI / up);
                points.Add(new Vector3(MathF.Sin(b) * MathF.Cos(a), -MathF.Cos(b), MathF.Sin(b) * MathF.Sin(a)) / 2);
            }
        // The ball is centred on the origin, so a point's direction is also its normal.
        return new Mesh { Positions = [.. points], Normals = [.. points.Select(Vector3.Normalize)], Triangles = Mesh.Rows(around + 1, up + 1) }.Finish();
    }
}
