/*
 * Builds one creature as a template and measures copying it, looking things up and moving copies
 * of it. Spawn and Move both work on copies, while Ask needs the single Manager with its tag. The
 * 400 trees are made only after the first two readings, so they don't burden those.
 */
namespace Brinefang.Bench;

/// <summary>Copying creatures, asking for managers and tags, and moving trees of transforms.</summary>
public sealed class Objects : Measure
{
    const int Copies = 100, Questions = 10_000, Trees = 400;

    public override string Name => "objects";

    public override IEnumerable<Reading> Take()
    {
        var creature = Creature();
        yield return new($"{Copies} creatures of 10 objects and 30 components come and go", InUnits(() => Spawn(creature), 100), 5, "U");

        var manager = new SceneObject("Manager") { Tag = "Player" }.Add<Manager>();
        yield return new($"{Questions:N0} questions for a component and an object by tag", InUnits(() => Ask(manager), 100), 0.5, "U");

        var trees = Enumerable.Range(0, Trees).Select(_ => creature.Instantiate()).ToArray();
        yield return new($"{Trees} creatures of 10 objects moved and read", InUnits(() => Move(trees), 100), 1, "U");
    }

    static SceneObject Creature()
    {
        var root = new SceneObject("Creature");
        for (var i = 0; i < 9; i++) new SceneObject($"Part{i}", root);
        // Nine parts and the root, with three habits each, make 30 components. All of them point
        // to the root, so a copy has references within its own tree to deal with.
        foreach (var part in root.Children.Append(root))
            for (var i = 0; i < 3; i++) part.Add<Habit>().m_target = root;
        return root;
    }

    static void Spawn(SceneObject creature)
    {
        for (var i = 0; i < Copies; i++) EngineObject.Destroy(creature.Instantiate());
        // Part of the measured time, so what the engine does in a step about the destroyed copies
        // counts too.
        Engine.Step();
    }

    static void Ask(Manager manager)
    {
        // Each round asks both questions and compares the answers, so a wrong or missing find
        // throws and is not timed as a success.
        for (var i = 0; i < Questions; i++)
            if (Scenes.FindByType<Manager>() != manager || Scenes.FindByTag("Player") != manager.Object) throw new InvalidOperationException();
    }

    static void Move(SceneObject[] trees)
    {
        foreach (var tree in trees)
        {
            tree.Transform.Position += Vector3.UnitX;
            // Only the root was moved, so each part's position has to be worked out from its
            // parent's. The discard is there to make the read happen.
            foreach (var part in tree.Children) _ = part.Transform.Position;
        }
    }

    sealed class Manager : Component;

    sealed class Habit : Component
    {
        /// <summary>
        /// These fields give a copy something to carry: numbers, text, a vector, a reference and
        /// two collections.
        /// </summary>
        public float m_speed = 1, m_size = 2, m_weight = 3;
        public int m_points = 10, m_kind = 4;
        public string m_name = "habit";
        public Vector3 m_offset;
        public SceneObject? m_target;
        public List<int> m_levels = [1, 2, 3];
        public float[] m_chances = [0.5f, 0.5f];
    }
}
