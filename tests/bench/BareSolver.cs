using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Brinefang.Bench;

/// <summary>
/// The yardstick: 400 capsules that move about in the play plane, stepped by the physics package alone, without any of
/// our code, on one thread.
/// </summary>
sealed class BareSolver
{
    const int Count = 400;
    const float Width = 120, Height = 60, Speed = 3;

    readonly Jitter2.World world = new() { AllowDeactivation = false, Gravity = JVector.Zero };
    readonly List<RigidBody> capsules = [];
    readonly Random random = new(1);
    int next;

    public BareSolver()
    {
        for (var i = 0; i < Count; i++)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new CapsuleShape(0.4f, 0.4f));   // 1.2 long with its round ends
            body.AllowedMotion = MotionAxes.LinearX | MotionAxes.LinearY;
            body.Damping = (0, 0);
            body.Position = new JVector(random.NextSingle() * Width, random.NextSingle() * Height, 0);
            capsules.Add(body);
            ChooseWay(body);
        }
    }

    public void Step() => world.Step(1f / 60, multiThread: false);

    /// <summary>Between the steps: each takes a new way every other second, and who leaves comes back at the other side.</summary>
    public void Steer()
    {
        for (var i = 0; i < Count / 120; i++) ChooseWay(capsules[next++ % Count]);
        foreach (var body in capsules)
        {
            var at = body.Position;
            if (at.X is < 0 or > Width || at.Y is < 0 or > Height)
                body.Position = new JVector((at.X + Width) % Width, (at.Y + Height) % Height, 0);
        }
    }

    void ChooseWay(RigidBody body)
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        body.Velocity = new JVector(cos, sin, 0) * Speed;
    }
}
