/*
 * Takes one prize through phases that depend on its age since ThrowFrom: it bursts out, floats,
 * then heads for a point on the screen. Reaching that point plays a sound and tells RunKind.Now,
 * while running out of time just puts the prize away. Putting away deactivates the object without
 * destroying it, so ThrowFrom can start it again and must undo what the last flight did to scale
 * and body.
 */
namespace Brinefang;

/// <summary>A coin or event point: bursts out of a kill, floats for a moment and flies to where the HUD counts it.</summary>
public class CoinPrize : Component
{
    const float expansionTime = 0.4f, floatTime = 1;   // seconds
    const float ArrivedWithin = 0.5f;
    const float DepthOfTarget = 13;

    public float leavingTime = 1;
    public float leavingSpeed = 30;   // units a second

    /// <summary>Event points have a counter of their own.</summary>
    public bool IsGGJParticle;

    Body? mRigidBody;
    Vector3 mInitialScale;
    float mInitTime;
    float mRotationSpeed;   // degrees a frame

    public float GetAnimLenght() => expansionTime + floatTime;

    protected override void OnCreate()
    {
        mRigidBody = Get<Body>();
        mInitialScale = Transform.LocalScale;
    }

    internal void ThrowFrom(Vector3 position)
    {
        VelkUtilities.PurposefullySetActiveRecursively(Object, true);
        Transform.Position = position;
        Transform.LocalScale = mInitialScale;
        mInitTime = Clock.Time;
        mRotationSpeed = Rng.Range(5f, 15f);
        if (!mRigidBody) return;
        mRigidBody.Kinematic = false;
        mRigidBody.Velocity = Vector3.Zero;
        var (side, push) = (Rng.InsideUnitCircle, Rng.Range(600f, 750f));
        // The upward part is at least half the push, so no prize is thrown down: a side.Y of -0.2
        // and a push of 600 give 300 upwards. Sideways it is at most half the push.
        mRigidBody.AddForce(new Vector3(side.X * 0.5f * push, MathF.Max(0.5f, MathF.Abs(side.Y)) * push, Rng.Range(-1f, 1f)));
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Transform.Rotate(Vector3.UnitY, mRotationSpeed);
        var age = Clock.Time - mInitTime;
        if (age < expansionTime) return;
        // With the default leavingTime, floating lasts from age 0.4 to 1.4 and the flight until
        // 2.4.
        if (age < GetAnimLenght()) Float();
        else if (age < GetAnimLenght() + leavingTime) FlyToCounter();
        else PutAway();
    }

    void Float()
    {
        if (mRigidBody) mRigidBody.AddForce(new Vector3(MathF.Cos(Clock.Time), MathF.Sin(Clock.Time), 0));
    }

    void FlyToCounter()
    {
        // Takes the body out of the physics, which would otherwise pull against the position set
        // below.
        if (mRigidBody) mRigidBody.Kinematic = true;
        if (Camera.Main is var camera && !camera) return;
        // Worked out anew each frame, because the camera may move during the flight.
        var target = camera.ViewportToWorld(IsGGJParticle ? new Vector3(0.45f, 0.1f, DepthOfTarget) : new Vector3(0.8f, 0.9f, DepthOfTarget));
        Transform.Position = Maths.MoveTowards(Transform.Position, target, leavingSpeed * Clock.Delta);
        // Applies once a frame, whatever its length: after 20 frames about 36 percent of the size
        // is left.
        Transform.LocalScale *= 0.95f;
        if (Vector3.Distance(Transform.Position, target) < ArrivedWithin) Arrive();
    }

    void Arrive()
    {
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_CollectCoins);
        PutAway();
        RunKind.Now.OnPrizeArrived();
    }

    void PutAway() => VelkUtilities.PurposefullySetActiveRecursively(Object, false);
}
