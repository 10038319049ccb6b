namespace Brinefang;

/// <summary>
/// Turns the model of a swimming body so that its flank stays in sight however steeply it swims, and leads half turns
/// nose first past the viewer. Only the model turns: the body keeps its own rotation.
/// </summary>
public class FacesViewer : Component
{
    const float Aside = 0.15f, Steep = 0.8f;   // of the way ahead: out of the play plane, and up or down
    const float Overhead = 28;        // degrees beyond the vertical, until it rolls over
    const float GripSeconds = 0.25f;  // to take hold of the model, and to let it go

    /// <summary>Degrees that the face looks out of the play plane, and that the back leans to the viewer.</summary>
    public float m_turned = 10, m_leaning;

    /// <summary>Of a half turn, in seconds.</summary>
    public float m_turnTime = 0.36f;

    Animation clips = null!;
    Renderer model = null!;
    MovementControl steering = null!;
    float yaw, slope, grip;   // yaw in degrees: 0 looks to the right, 90 at the viewer, 180 to the left
    bool left, hidden;

    /// <summary>How fast the model turns, in its own space: radians a second.</summary>
    public Vector3 TurnRate { get; private set; }

    protected override void OnStart()
    {
        clips = GetInChildren<Animation>()!;
        model = clips.GetInChildren<Renderer>()!;
        steering = Get<MovementControl>()!;
        (yaw, slope) = Wanted();
        grip = 1;
        Show();
    }

    protected override void OnUpdate()
    {
        if (App.paused || Clock.Delta == 0) return;
        if (clips.Hidden)
        {
            (hidden, TurnRate) = (true, Vector3.Zero);
            return;
        }
        grip = Maths.MoveTowards(grip, steering.LooksAhead ? 1 : 0, Clock.Delta / GripSeconds);
        var (wantedYaw, wantedSlope) = Wanted();
        if (hidden || !model.Visible) (yaw, slope) = (wantedYaw, wantedSlope);
        hidden = false;
        var (oldYaw, oldSlope) = (yaw, slope);
        yaw = Follow(yaw, wantedYaw);
        slope = Follow(slope, wantedSlope);
        Show();

        var (sin, cos) = MathF.SinCos(slope * Maths.Radians);
        TurnRate = new Vector3(sin * (yaw - oldYaw), cos * (yaw - oldYaw), slope - oldSlope) * (grip * Maths.Radians / Clock.Delta);
    }

    /// <summary>Where the body looks; in a half turn that a clip shows, where it will look.</summary>
    (float Yaw, float Slope) Wanted()
    {
        var ahead = Transform.Right;
        if (steering.HalfTurnNow is { } half) ahead = Vector3.Transform(Vector3.Transform(Vector3.UnitX, half), Transform.Rotation);
        if (MathF.Abs(ahead.Z) > Aside && MathF.Abs(ahead.Y) < Steep)   // the body is turning
        {
            left = ahead.X < 0;
            return (MathF.Atan2(MathF.Abs(ahead.Z), ahead.X) * Maths.Degrees, MathF.Asin(ahead.Y) * Maths.Degrees);
        }
        if (MathF.Abs(Slope()) > 90 + Overhead) left = !left;
        return (left ? 180 : 0, Slope());

        float Slope() => MathF.Atan2(ahead.Y, left ? -ahead.X : ahead.X) * Maths.Degrees;
    }

    /// <summary>Fast through the middle of a half turn, soft at its end.</summary>
    float Follow(float from, float to) =>
        Util.MoveTowardsWithDamping(from, to, 230 / m_turnTime * Clock.Delta, 50, 0.1f);

    void Show()
    {
        var inwards = MathF.Cos(yaw * Maths.Radians);   // 1 while it looks to the right, -1 to the left
        var shown = Maths.AngleAxis(yaw, Vector3.UnitY) * Maths.AngleAxis(slope, Vector3.UnitZ)
            * Maths.AngleAxis(m_turned * inwards, Vector3.UnitY) * Maths.AngleAxis(-m_leaning * inwards, Vector3.UnitX);
        clips.Turned = Quaternion.Slerp(Quaternion.Identity, Quaternion.Inverse(Transform.Rotation) * shown, grip);
    }
}
