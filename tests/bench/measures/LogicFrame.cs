/*
 * Builds one crowded scene and then measures whole engine steps in it. Build lays the ground and
 * adds the creatures and one Questions component, so a plain Engine.Step sets all of it in motion.
 * Each Swimmer works out its velocity in OnUpdate, hands it to its body in OnPhysicsStep and bends
 * it in OnContactStay. The list of bodies that Build fills is what FreezeAndThaw walks. Build has
 * to run before the readings, and a second call would put another 400 creatures on top.
 */
namespace Brinefang.Bench;

/// <summary>
/// The engine's share of a busy moment: 400 creatures swim with bodies, steering and clips over rough ground, while game
/// code asks for 200 spheres and 100 rays.
/// </summary>
public sealed class LogicFrame : Measure
{
    /// <summary>
    /// Layer numbers. Questions repeats both as literals in its mask, so a change here has to be
    /// made there too.
    /// </summary>
    const int Fish = 9, Predators = 14;

    readonly List<Body> creatures = [];

    public override string Name => "frame";

    public override IEnumerable<Reading> Take()
    {
        Build();
        yield return new("logic frame: 400 creatures, 200 spheres, 100 rays", InUnits(Engine.Step), 6, "U");
        yield return new("its garbage", Garbage(Engine.Step), 1024, "bytes");
        yield return new("all 400 frozen off screen and back again", InUnits(FreezeAndThaw), 1, "U");
    }

    void FreezeAndThaw()
    {
        // All are frozen before the first one thaws. Each call ends with everything switched on,
        // so it can be repeated.
        foreach (var creature in creatures) Switch(creature, on: false);
        foreach (var creature in creatures) Switch(creature, on: true);

        static void Switch(Body creature, bool on)
        {
            creature.Kinematic = !on;
            creature.Get<Collider>()!.Enabled = on;
        }
    }

    void Build()
    {
        Physics.SolidPairs.Only(Fish, 0, Predators);

        var ground = new SceneObject("Ground").Add<GroundCollider>();
        // 32 blocks, 5 wide, from -20 to 140. Their tops lie at -1 ± 3, so between -4 and 2, and
        // reach no higher than the lowest y that a swimmer aims at.
        for (var x = -20f; x < 140; x += 5)
            ground.AddBlock(new(x, -20, -3), new(x + 5, -1 + MathF.Sin(x) * 3, 3));

        var clips = new ClipSet([SwimClip()]);
        for (var i = 0; i < 400; i++) AddCreature(i, clips);
        new SceneObject("Questions").Add<Questions>();
    }

    void AddCreature(int number, ClipSet clips)
    {
        // Numbers 0, 8, 16 and so on become predators: 50 of the 400.
        var creature = new SceneObject($"Creature {number}") { Layer = number % 8 == 0 ? Predators : Fish };
        creature.Transform.Position = new(Rng.Range(0f, 120f), Rng.Range(2f, 60f), 0);
        creatures.Add(creature.Add<Body>());
        var shape = creature.Add<CapsuleCollider>();
        (shape.Radius, shape.Height) = (0.4f, 1.2f);
        // The body is added above, because Swimmer fetches it in OnStart and relies on finding it.
        creature.Add<Swimmer>();

        var model = new SceneObject("Model", creature);
        model.Add<MeshRenderer>();
        var animation = model.Add<Animation>();
        animation.Clips = clips;
        animation.Play("swim");
    }

    static Clip SwimClip() => new()
    {
        Name = "swim",
        Length = 1.2f,
        Beats = 2,
        Tracks =
        [
            new(Channel.Height, [(0, 0.1f), (0.5f, 0.14f), (1, 0.1f)]),
            new(Channel.Open, [(0, 0), (0.4f, 0.1f), (1, 0)]),
            new(Channel.Y, [(0, 0), (0.5f, 0.05f), (1, 0)]),
            new(Channel.Roll, [(0, -4), (0.5f, 4), (1, -4)]),
        ],
    };
}

/// <summary>Wanders inside the tank, turns smoothly into its way, and keeps off what it bumped into.</summary>
sealed class Swimmer : Component
{
    const float Speed = 3, Turning = 2;   // units and radians a second

    Body body = null!;
    Vector3 aim, velocity;
    float decideIn;

    protected override void OnStart() => body = Get<Body>()!;

    protected override void OnUpdate()
    {
        decideIn -= Clock.Delta;
        // decideIn starts at zero, so the first update already picks an aim and none is wasted on
        // the way to the origin.
        if (decideIn <= 0) Decide();
        var wanted = Maths.Normalized(aim - Transform.Position) * Speed;
        // The change is limited to 3 * 2 = 6 units a second for each second: from rest, full speed
        // takes half a second.
        velocity = Maths.MoveTowards(velocity, wanted, Speed * Turning * Clock.Delta);
        var facing = Maths.AngleAxis(MathF.Atan2(velocity.Y, velocity.X) * Maths.Degrees, Vector3.UnitZ);
        Transform.Rotation = Maths.RotateTowards(Transform.Rotation, facing, Turning * Maths.Degrees * Clock.Delta);
    }

    protected override void OnPhysicsStep() => body.Velocity = velocity;

    /// <summary>
    /// Changes the field and not the body, whose velocity the next physics step overwrites with
    /// this field. Steering then wears the push off again.
    /// </summary>
    protected override void OnContactStay(Contact contact) => velocity += contact.Points[0].Normal * 0.1f;

    void Decide()
    {
        var way = Rng.OnUnitCircle * 10;
        // The clamp keeps the aim in the tank: from x = 118, a way of +10 along x ends at 120 and
        // not at 128.
        aim = Vector3.Clamp(Transform.Position + new Vector3(way, 0), new(0, 2, 0), new(120, 60, 0));
        decideIn = Rng.Range(1f, 4f);
    }
}

/// <summary>What the game asks in a busy frame: who is near, and what is below or ahead.</summary>
sealed class Questions : Component
{
    readonly List<Collider> near = [];
    /// <summary>
    /// Sums up the hits of all frames; nothing sets it back.
    /// </summary>
    public int Found { get; private set; }

    protected override void OnUpdate()
    {
        var creatures = Physics.Mask(9, 14);
        for (var i = 0; i < 200; i++)
        {
            // One list serves all queries, so they don't need a new one each time.
            Physics.OverlapSphere(SomePlace(), 4, near, creatures);
            Found += near.Count;
        }
        for (var i = 0; i < 100; i++)
            if (Physics.Ray(SomePlace(), new(Rng.OnUnitCircle, 0), out _, 20)) Found++;
    }

    static Vector3 SomePlace() => new(Rng.Range(0f, 120f), Rng.Range(2f, 60f), 0);
}
