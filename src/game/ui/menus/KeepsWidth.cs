namespace Brinefang;

/// <summary>In a window narrower than 4:3 its camera sees no less from side to side: upright ones don't cut off the shark.</summary>
public sealed class KeepsWidth : Component
{
    const float Narrow = 4 / 3f;   // width to height

    Camera view = null!;
    float usual;   // half the height that is seen 1 unit away

    protected override void OnCreate()
    {
        view = Get<Camera>()!;
        usual = MathF.Tan(view.FieldOfView / 2 * Maths.Radians);
    }

    protected override void OnUpdate() => view.FieldOfView = 2 * MathF.Atan(usual * MathF.Max(Narrow / view.Aspect, 1)) / Maths.Radians;
}
