/*
 * Takes over the model of a tank, gives it a random spin and steers its body by hand in each
 * frame. AttachModelAndInit has to come first, as OnUpdate does nothing until the body is set.
 * Pausing stops both spin and steering.
 */
namespace Brinefang;

/// <summary>The tank that a diver has lost: it tumbles, rises to the surface and stays there.</summary>
public sealed class ScubaTank : Component
{
    const float Steering = 200;   // units a second, each second

    public float m_floatSpeed = 3;

    Body body = null!;
    Vector3 m_rotAxis;
    float m_rotSpeed;   // degrees a second

    public void AttachModelAndInit(SceneObject objTank, Vector3 oldVelocity)
    {
        // The pose is taken over before the model becomes a child, so that the spin turns about
        // the model's own origin.
        Transform.SetPose(objTank.Transform.Position, objTank.Transform.Rotation);
        objTank.SetParent(Object);
        body = Object.GetOrAdd<Body>();
        body.Velocity = oldVelocity with { Z = 0 };
        (m_rotAxis, m_rotSpeed) = (Rng.OnUnitSphere, Rng.Range(0f, 200f));
        ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStream, Transform, float.PositiveInfinity);
        App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_scuba_death, Object.GetOrAdd<SoundSource>());
    }

    protected override void OnUpdate()
    {
        if (App.paused || !body) return;
        Transform.Rotate(m_rotAxis, m_rotSpeed * Clock.Delta);
        var velocity = body.Velocity;
        // Above the surface gravity pulls it back down; otherwise sideways speed is steered to 0
        // and the rise to m_floatSpeed.
        if (Transform.Position.Y > GameLogic.WaterHeight) velocity += Physics.Gravity * Clock.Delta;
        else Util.MoveTowardsVector3XYWithDamping(ref velocity, new Vector3(0, m_floatSpeed, 0), Clock.Delta * Steering, 0.5f, 0.125f);
        body.Velocity = velocity;
    }
}
