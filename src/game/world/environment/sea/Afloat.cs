namespace Brinefang;

/// <summary>Moves its object up and down and tilts it with the waves that `content/shaders/sea.glsl` draws.</summary>
public sealed class Afloat : Component
{
    const float Half = 1.5f;         // of the length that the waves tilt, in units

    Renderer? shown;
    Vector3 at;
    Quaternion turn;

    protected override void OnStart()
    {
        shown = GetInChildren<Renderer>();
        (at, turn) = (Transform.Position, Transform.Rotation);
    }

    protected override void OnUpdate()
    {
        if (shown && !shown.Visible) return;
        float before = WaveHeight(at.X - Half), after = WaveHeight(at.X + Half);
        var tilt = MathF.Atan2(after - before, 2 * Half) * Maths.Degrees;
        Transform.SetPose(at + new Vector3(0, (before + after) / 2, 0), Maths.FromEuler(0, 0, tilt) * turn);
    }

    /// <summary>The place on the drawn surface above or below another one.</summary>
    public static Vector3 OnTheWaves(Vector3 at) => at with { Y = GameLogic.WaterHeight + WaveHeight(at.X) };

    /// <summary>Of the sea's surface at the play plane.</summary>
    public static float WaveHeight(float x)
    {
        var time = Clock.Time;
        return 0.42f * MathF.Sin(x * 0.19f + time * 0.9f) + 0.24f * MathF.Sin(x * 0.43f - time * 1.3f + 1.3f) + 0.09f * MathF.Sin(x * 1.13f + time * 2.1f);
    }
}
