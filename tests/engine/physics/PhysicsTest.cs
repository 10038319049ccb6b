/*
 * Builds the balls and the ground that the physics tests share, and records the calls that
 * components receive. Tests place their objects with Ball and Floor, add a Diary where they want
 * to listen, step the engine and read the Diary's lines. The sizes here enter into the numbers
 * expected elsewhere, such as a resting height of 0.5, so changing them breaks tests in other
 * classes.
 */
namespace Keel.Tests;

/// <summary>Builders that the physics tests share.</summary>
public abstract class PhysicsTest : EngineTest
{
    /// <summary>A ball of radius 0.5 with a body.</summary>
    protected static Body Ball(Vector3 at, Vector3 velocity = default, bool kinematic = false, int layer = 0)
    {
        var ball = new SceneObject("Ball") { Layer = layer };
        ball.Transform.Position = at;
        var body = ball.Add<Body>();
        ball.Add<SphereCollider>();
        body.Kinematic = kinematic;
        body.Velocity = velocity;
        return body;
    }

    /// <summary>Flat ground whose surface is at this height, 1 unit thick, made of blocks 10 units long.</summary>
    protected static GroundCollider Floor(float height = 0, float thickness = 1)
    {
        var ground = new SceneObject("Ground").Add<GroundCollider>();
        // Twenty blocks from x = -100 to 100, each sharing an end face with the next. The seams
        // are part of what some tests check, so one long block would not do.
        for (var x = -100; x < 100; x += 10) ground.AddBlock(new(x, height - thickness, -5), new(x + 10, height, 5));
        return ground;
    }
}

/// <summary>Writes down what it is told, like "begin Ground".</summary>
sealed class Diary : Component
{
    public readonly List<string> lines = [];
    public readonly List<Collider> others = [];
    /// <summary>
    /// Taken from the first point of the latest contact begun. Later touches leave them as they
    /// are.
    /// </summary>
    public Vector3 normal, relative, before;

    public int Count(string line) => lines.Count(l => l == line);

    protected internal override void OnStart() => lines.Add("start");
    protected internal override void OnContactBegin(Contact contact)
    {
        Note("begin", contact.Other);
        (normal, relative, before) = (contact.Points[0].Normal, contact.RelativeVelocity, contact.VelocityBefore);
    }
    protected internal override void OnContactStay(Contact contact) => Note("touch", contact.Other);
    protected internal override void OnContactEnd(Collider other) => Note("end", other);
    protected internal override void OnTriggerEnter(Collider other) => Note("enter", other);
    protected internal override void OnTriggerStay(Collider other) => Note("stay", other);
    protected internal override void OnTriggerExit(Collider other) => Note("exit", other);

    void Note(string what, Collider other)
    {
        // Runs before the line is added, so a noted exit proves that the collider handed over
        // still counted as true, even if its object had just been destroyed.
        Assert.True(other);
        lines.Add($"{what} {other.Name}");
        others.Add(other);
    }
}
