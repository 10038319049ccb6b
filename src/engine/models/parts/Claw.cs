using System.Numerics;

namespace Keel;

/// <summary>
/// A claw that points along +x: a round hand with a fixed lower finger, and a thumb above it on a hinge like a mouth's,
/// which the pose opens. Put it at the end of a limb with `follows`.
/// </summary>
public sealed class Claw : CoatedPart
{
    /// <summary>From hinge to tip; height of the closed fingers and half the width as shares of that.</summary>
    public float length = 0.3f, deep = 0.5f, wide = 0.22f;

    /// <summary>How far the tips are bent to each other, and the height of the bumps that they bite with.</summary>
    public float hook = 0.25f, bumps = 0.06f;

    /// <summary>Degrees that the thumb opens.</summary>
    public float opens = 42;
    public int rings = 5, sides = 3;

    protected override bool Halved => true;

    protected override void Shape(MeshMaker make)
    {
        Finger(make, -1);
        Hand(make);
        make.NewSurface();
        Hinge(make, name + ".thumb", new PartJoint { open = opens }, default);
        Finger(make, 1);
    }

    /// <summary>One half of the closed claw: round outside, with bumps where it meets the other.</summary>
    void Finger(MeshMaker make, int up)
    {
        make.NewSurface();
        int steps = make.Segments(rings, 3), around = make.Segments(sides, 2);
        var first = make.Count;
        for (var ring = 0; ring <= steps; ring++)
        {
            var t = 1 - ring / (float)steps;   // from the tip to the hinge
            var thick = MathF.Pow(1 - t * t, 0.7f);
            var bite = bumps * (ring % 2) - hook * 0.5f * deep * up * t * t * (up > 0 ? 1 : -0.4f);
            for (var i = 0; i <= around + 1; i++)
            {
                var turn = up > 0 ? i : around + 1 - i;   // from top to bottom
                var angle = Math.Min(turn, around) * MathF.PI / 2 / around;
                var high = turn > around ? 0 : MathF.Cos(angle);
                var side = turn > around ? 0 : MathF.Sin(angle);
                var y = up * high * thick * deep * (up > 0 ? 0.5f : 0.62f) + bite;
                Point(make, new Vector3(t, y, side * thick * wide) * length, turn / (around + 1f), t, turn > around ? 0.7f : 1);
            }
        }
        make.Sheet(first, steps + 1, around + 2);
    }

    void Hand(MeshMaker make)
    {
        make.NewSurface();
        int steps = make.Segments(4, 3), around = make.Segments(sides + 1, 3);
        var first = make.Count;
        for (var ring = 0; ring <= steps; ring++)
        {
            var (out_, ahead) = MathF.SinCos(ring * MathF.PI / steps);
            for (var i = 0; i <= around; i++)
            {
                var (side, high) = MathF.SinCos(i * MathF.PI / around);
                Point(make, new Vector3(ahead * 0.42f - 0.12f, high * out_ * deep * 0.62f, side * out_ * wide * 1.15f) * length, i / (float)around, 0);
            }
        }
        make.Sheet(first, steps + 1, around + 1);
    }
}
