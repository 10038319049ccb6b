namespace Brinefang;

[Pending("it follows nothing yet: everything counts as on screen")]
public partial class GameCamera : Component
{
    static readonly PerSession<Vector3> at = new();

    /// <summary>Where it stands in this frame.</summary>
    public static Vector3 position => at.Value;

    /// <summary>What background fish are drawn with.</summary>
    public static Material? BackgroundFishMaterial => null;

    /// <summary>What the screen shows of the play plane, and the larger part in which things live.</summary>
    public static FastBounds2D screenWorldBoundsFast => new(Vector3.Zero, new Vector3(60, 34, 0));
    public static FastBounds2D keepAliveWorldBoundsFast => new(Vector3.Zero, new Vector3(120, 68, 0));

    public bool IsOnScreen2D(Vector3 point) => true;
    public bool IsOnScreen3D(Vector3 point) => true;
    public void ApplyCameraShake(float amount) { }
    public void CheckBossCam(Transform boss, float sqrStartDistance, float sqrEndDistance) { }
}
