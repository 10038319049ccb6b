namespace Brinefang;

/// <summary>How things fall, swim up and slow down when nobody steers them. The surface is at height 0.</summary>
public static class SeaPhysics
{
    /// <summary>
    /// Units a second squared; `buoyancy` is for each unit of depth down to `buoyancyDepth`, the drags for the square of the speed.
    /// </summary>
    public static Vector3 Acceleration(float height, Vector3 velocity, float buoyancy, float buoyancyDepth,
        float gravityScale = 1, float drag = 1, float dragInAir = 0)
    {
        var pull = Physics.Gravity * gravityScale;
        if (height >= 0) return pull - dragInAir * velocity.Length() * velocity;
        return pull + new Vector3(0, buoyancy * MathF.Min(-height, buoyancyDepth), 0) - drag * velocity.Length() * velocity;
    }
}
