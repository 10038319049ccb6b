namespace Brinefang;

[Pending("only the way into it is there")]
public class Vortex : Component
{
    /// <summary>Things are sucked in from 10 units ahead of it.</summary>
    public Transform? m_suckPoint;
    [NotAuthored] public bool m_controlPressed;
    public bool suctionEnabled { get; private set; }

    public void RequestEnable() { }
    public virtual void RequestDisable() { }
    public void OnPlayerDead() { }
    public void OnPlayerCameBackToLife() { }

    /// <summary>Where on its spiral a thing is after a time; with a `radiusScale` of 0 the way is straight.</summary>
    public Vector3 GetSuctionPos(float time, float randomizer, float radiusScale, float timeScale)
    {
        var distance = Util.Remap(time, 0, timeScale, 10, 0);
        var (sin, cos) = MathF.SinCos((time * 400 + randomizer * 360) % 360 * Maths.Radians);
        var offset = new Vector3(distance, radiusScale / 2 * distance * sin, radiusScale / 2 * distance * cos);
        return (m_suckPoint ? m_suckPoint : Transform).PointToWorld(offset);
    }

    public void MoveObjectToSuctionPos(Body rb, float moveSpeed, float time, float randomizer, float radiusScale, float timeScale)
    {
        var way = GetSuctionPos(time, randomizer, radiusScale, timeScale) - rb.Transform.Position;
        rb.Velocity = Maths.Normalized(way) * moveSpeed * MathF.Min(way.Length(), 1);
        rb.AngularVelocity = Vector3.Zero;
    }
}
