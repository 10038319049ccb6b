using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Brinefang.Bench;

/// <summary>
/// The yardstick: 400 capsules that move in the play plane, stepped by the physics package alone, without any of our
/// code, on one thread.
/// </summary>
sealed class BareSolver
{
    const float Width = 120, Height = 60;

    readonly World world = new() { AllowDeactivation = false, Gravity = JVector.Zero };
    readonly (RigidBody Body, JVector Velocity)[] capsules = new (RigidBody, JVector)[400];

    public BareSolver()
    {
        var random = new Random(1);
        float Between(float min, float max) => min + (max - min) * random.NextSingle();

        for (var i = 0; i < capsules.Length; i++)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new CapsuleShape(0.4f, 0.4f));   // 1.2 long with its round ends
            body.AllowedMotion = MotionAxes.LinearX | MotionAxes.LinearY;
            body.Damping = (0, 0);
            body.Position = new JVector(Between(0, Width), Between(0, Height), 0);
            capsules[i] = (body, new JVector(Between(-3, 3), Between(-3, 3), 0));
        }
    }

    public void Step() => world.Step(1f / 60, multiThread: false);

    /// <summary>Lets all swim on, whatever they bumped into, and back at the walls.</summary>
    public void Steer()
    {
        for (var i = 0; i < capsules.Length; i++)
        {
            ref var capsule = ref capsules[i];
            var at = capsule.Body.Position;
            if ((at.X < 0 && capsule.Velocity.X < 0) || (at.X > Width && capsule.Velocity.X > 0)) capsule.Velocity.X *= -1;
            if ((at.Y < 0 && capsule.Velocity.Y < 0) || (at.Y > Height && capsule.Velocity.Y > 0)) capsule.Velocity.Y *= -1;
            capsule.Body.Velocity = capsule.Velocity;
        }
    }
}
