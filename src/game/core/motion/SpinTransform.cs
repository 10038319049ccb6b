namespace Brinefang;

/// <summary>Spins its object about its own axes.</summary>
public class SpinTransform : Component
{
    /// <summary>Degrees a second.</summary>
    public Vector3 spinAmount;

    public Vector3 SpinAmount { get => spinAmount; set => spinAmount = value; }

    protected override void OnUpdate() => Transform.LocalRotation *= Maths.FromEuler(spinAmount * Clock.Delta);
}
