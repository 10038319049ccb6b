/*
 * Fills the scene with looping particle systems and moving trails, then measures the time and the
 * garbage of an engine step over all of them.
 */
namespace Brinefang.Bench;

/// <summary>2,000 particles of 50 systems, and 20 trails.</summary>
public sealed class Effects : Measure
{
    const int Systems = 50, Each = 40, Trails = 20;

    public override string Name => "effects";

    public override IEnumerable<Reading> Take()
    {
        for (var i = 0; i < Systems; i++) AddBubbles(i);
        for (var i = 0; i < Trails; i++) new SceneObject("Trail").Add<Circling>().Add<TrailRenderer>();
        yield return new("2,000 live particles and 20 trails", InUnits(Engine.Step), 1, "U");
        yield return new("their garbage", Garbage(Engine.Step), 100, "bytes");
    }

    /// <summary>
    /// The number varies the work: odd systems have noise, and stretch goes through 0, 0.02 and
    /// 0.04, so system 5 has both. A rate of 40 with a lifetime of one keeps about 40 particles
    /// alive in each.
    /// </summary>
    static void AddBubbles(int number)
    {
        var bubbles = new SceneObject("Bubbles").Add<ParticleSystem>();
        (bubbles.Loops, bubbles.Rate, bubbles.Lifetime) = (true, Each, Vector2.One);
        (bubbles.Drag, bubbles.Buoyancy, bubbles.Noise, bubbles.Stretch) = (1, 2, number % 2, number % 3 * 0.02f);
        bubbles.SizeOverLife = new Curve([new(0, 0), new(0.2f, 1), new(1, 0)]);
        bubbles.ColorOverLife = [Color.White, Color.White, Color.Clear];
    }

    sealed class Circling : Component
    {
        /// <summary>
        /// Keeps the trail moving, on a circle of radius 8.
        /// </summary>
        protected override void OnUpdate()
        {
            var (sin, cos) = MathF.SinCos(Clock.Time * 2);
            Transform.Position = new Vector3(cos, sin, 0) * 8;
        }
    }
}
