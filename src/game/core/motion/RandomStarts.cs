using System.Collections;

namespace Brinefang;

/// <summary>Sets its body spinning each time it is enabled.</summary>
public class SetRandomAngularVelocity : Component
{
    public float PowerMin = 0.01f, PowerMax = 0.1f;

    protected override void OnEnable() => Get<Body>()!.AngularVelocity =
        new Vector3(Util.RandMinus1To1(), Util.RandMinus1To1(), Util.RandMinus1To1()) * Util.RandRange(PowerMin, PowerMax);
}

/// <summary>Turns its object any way each time it is enabled.</summary>
public class SetRandomRotation : Component
{
    protected override void OnEnable() => Transform.Rotation = Rng.Rotation;
}

/// <summary>Throws its body each time it is enabled.</summary>
public class SetRandomVelocity : Component
{
    public Vector3 MinVelocity, MaxVelocity;

    protected override void OnEnable() => Get<Body>()!.Velocity = new Vector3(
        Util.RandRange(MinVelocity.X, MaxVelocity.X),
        Util.RandRange(MinVelocity.Y, MaxVelocity.Y),
        Util.RandRange(MinVelocity.Z, MaxVelocity.Z));
}

/// <summary>Puts its object at a height one frame after its start, when everything else has been placed.</summary>
public class SetYPositionAtStart : Component
{
    public float m_Yposition;

    protected override void OnStart() => Run(SetNextFrame());

    IEnumerator SetNextFrame()
    {
        yield return null;
        Util.SetPosY(Transform, m_Yposition);
    }
}
