namespace Brinefang;

/// <summary>How things fall, swim up and slow down when nobody steers them. The surface is at height 0.</summary>
public static class SeaPhysics
{
    /// <summary>Units a second squared; `buoyancy` is for each unit of depth down to `buoyancyDepth`. Only water slows.</summary>
    public static Vector3 Acceleration(float height, Vector3 velocity, float buoyancy, float buoyancyDepth)
    {
        if (height >= 0) return Physics.Gravity;
        var lift = new Vector3(0, buoyancy * MathF.Min(-height, buoyancyDepth), 0);
        return Physics.Gravity + lift - velocity * velocity.Length();
    }
}
