namespace Brinefang;

/// <summary>An arm that goes round and finds a spot now and then, which fades again.</summary>
public sealed class RixRadar : Component
{
    public Transform up = null!;
    public Image[] dots = [];
    public float speed = -90;        // degrees a second
    public float offsetDegrees = 90; // from the arm's turn to where it points
    public float dotDuration = 1.5f; // seconds

    /// <summary>Where spots appear: along the arm, and beside it.</summary>
    public Vector2 rangeR = new(30, 90), rangeA = new(-10, 10);

    /// <summary>Seconds between them.</summary>
    public Vector2 intervalFindDot = new(0.5f, 1.5f);

    static readonly Color white0 = new(1, 1, 1, 0);

    float timeFindDot;
    float turn;   // degrees

    protected override void OnCreate()
    {
        foreach (var dot in dots) dot.Color = white0;
        timeFindDot = Rng.Range(intervalFindDot.X, intervalFindDot.Y);
    }

    protected override void OnUpdate()
    {
        turn = (turn + speed * Clock.Delta) % 360;
        up.LocalRotation = Maths.AngleAxis(turn, Vector3.UnitZ);
        timeFindDot -= Clock.RealDelta;
        if (timeFindDot >= 0) return;
        timeFindDot = Rng.Range(intervalFindDot.X, intervalFindDot.Y);
        var idle = Array.Find(dots, static dot => dot.Get<RixTween>() is not { Enabled: true });
        if (idle) Light(idle);
    }

    void Light(Image dot)
    {
        var (sine, cosine) = MathF.SinCos((turn + offsetDegrees) / Maths.Degrees);
        var (r, a) = (Rng.Range(rangeR.X, rangeR.Y), Rng.Range(rangeA.X, rangeA.Y));
        dot.Rect.AnchoredPosition = new(r * cosine - a * sine, r * sine + a * cosine);
        RixTween.Begin(dot.Object, Color.White, white0, dotDuration);
    }
}
