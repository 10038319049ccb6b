/*
 * Checks what Instantiate carries over to a copy and what it leaves behind. Original builds a
 * small tree whose Everything component has fields of many kinds filled in; the tests copy it and
 * compare. Authored values are copied deeply, references into the tree are turned to the copy's
 * own parts, and references to things outside stay shared. The main tests run twice, for a class
 * copied rarely and for one copied often, as both ways must give the same result.
 */
namespace Keel.Tests;

public class CopyTests : EngineTest
{
    /// <summary>
    /// The list is no constructor parameter, so a copy made from the parameters alone would lose
    /// it.
    /// </summary>
    sealed record Wave(string Name, int[] Sizes) { public List<Wave> next = []; }

    /// <summary>
    /// A plain class with a private read-only table, a reference that can lead back to itself and
    /// an event: copying must reach the table, end on circles and give the copy a table of its own.
    /// </summary>
    sealed class Tuning
    {
        readonly Dictionary<string, float> values = new() { ["speed"] = 1 };
        public Tuning? outer;
        public event Action? Changed;
        public float this[string name] { get => values[name]; set { values[name] = value; Changed?.Invoke(); } }
    }

    /// <summary>
    /// Holds a reference inside a value type, which must be turned to the copy's own child as well.
    /// </summary>
    struct Slot { public SceneObject? owner; public int count; }

    interface IPart : IComponent;
    sealed class Part : Component, IPart { public float m_size = 1; }

    /// <summary>
    /// Public fields and those marked Authored are copied; private ones without the mark,
    /// NotAuthored ones and delegates are not. A new kind of field needs a value in Original and a
    /// check in the tests.
    /// </summary>
    class Everything : Component
    {
        public int m_count = 1;
        public string m_text = "";
        public Vector3 m_place;
        public int[]? m_numbers;
        public List<Wave> m_waves = [];
        public Dictionary<string, List<int>> m_table = [];
        public Tuning m_tuning = new();
        public Slot m_slot;
        public Part? m_part;
        public IPart? m_partByInterface;
        public SceneObject? m_child;
        public Transform? m_mouth;
        public List<Part?> m_parts = [];
        public SceneObject? m_otherTemplate;
        public Material? m_material;
        public Action? m_onDone;
        [NotAuthored] public int state;
        [Authored] int hidden = 1;
        [Authored] public float Size { get; set; } = 1;
        int secret = 1;
        public event Action? Ended;

        /// <summary>
        /// Gives both private fields the same 7, so a copy shows which of them was carried over:
        /// hidden keeps 7, secret is back at 1.
        /// </summary>
        public void Touch() { hidden = secret = 7; Ended += static () => { }; m_onDone = static () => { }; }
        /// <summary>
        /// Lets tests see the private fields, and whether the event or the delegate has a listener.
        /// </summary>
        public (int Hidden, int Secret, bool Heard) Inner => (hidden, secret, Ended is not null || m_onDone is not null);
    }

    /// <summary>
    /// Two classes with the same members, so that the many copies of Frequent don't count for Rare.
    /// </summary>
    sealed class Rare : Everything;
    sealed class Frequent : Everything;   // classes that are copied often get a compiled method

    /// <summary>A root with a child that has a part, every field set.</summary>
    static Everything Original(bool copiedOften = false)
    {
        var root = new SceneObject("Shark") { Tag = "Player", Layer = 8 };
        root.Transform.LocalPosition = new(1, 2, 3);
        var child = new SceneObject("Jaw", root);
        child.SetActive(false);
        var part = child.Add<Part>();
        part.m_size = 5;
        var all = (Everything)root.Add(copiedOften ? typeof(Frequent) : typeof(Rare));
        all.Enabled = false;
        all.m_count = 2;
        all.m_text = "text";
        all.m_place = new(4, 5, 6);
        all.m_numbers = [1, 2, 3];
        all.m_waves = [new("first", [1, 2]) { next = [new("second", [3])] }];
        all.m_table = new() { ["a"] = [1] };
        all.m_tuning["speed"] = 9;
        all.m_tuning.outer = all.m_tuning;   // a circle
        all.m_slot = new() { owner = child, count = 3 };
        all.m_part = part;
        all.m_partByInterface = part;
        all.m_child = child;
        all.m_mouth = child.Transform;
        // The null must survive at its place in the list.
        all.m_parts = [part, null];
        // Stands outside the root's tree, so copies must go on pointing at this very object.
        all.m_otherTemplate = new SceneObject("Other");
        all.m_material = new Material { Name = "skin" };
        all.state = 3;
        all.Size = 4;
        all.Touch();
        // Runs only for copiedOften, and after all fields are set. The 30 copies are thrown away;
        // they only bring the class to the often-copied way before the test makes its own.
        for (var i = 0; copiedOften && i < 30; i++) all.Instantiate();
        return all;
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_copy_has_the_authored_values_and_starts_its_state_afresh(bool copiedOften)
    {
        var original = Original(copiedOften);
        var copy = original.Instantiate();

        Assert.Equal((2, "text", new Vector3(4, 5, 6), 4f), (copy.m_count, copy.m_text, copy.m_place, copy.Size));
        // Hidden is marked and copied, secret starts at its initial 1, and no listener comes
        // along.
        Assert.Equal((7, 1, false), copy.Inner);
        Assert.Equal(0, copy.state);
        Assert.False(copy.Enabled);
        Assert.Equal(("Shark", "Player", 8, new Vector3(1, 2, 3)), (copy.Name, copy.Object.Tag, copy.Object.Layer, copy.Transform.Position));
        Assert.False(copy.Object.Child("Jaw")!.ActiveSelf);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_copy_has_lists_and_records_of_its_own(bool copiedOften)
    {
        var original = Original(copiedOften);
        var copy = original.Instantiate();
        // Writes at several depths of the copy; a shared array, list or table anywhere would show
        // up in the original below.
        copy.m_numbers![0] = 99;
        copy.m_waves[0].Sizes[0] = 99;
        copy.m_waves[0].next[0].Sizes[0] = 99;
        copy.m_table["a"].Add(99);
        copy.m_tuning["speed"] = 99;

        Assert.Equal([1, 2, 3], original.m_numbers!);
        Assert.Equal([1, 2], original.m_waves[0].Sizes);
        Assert.Equal([3], original.m_waves[0].next[0].Sizes);
        Assert.Equal([1], original.m_table["a"]);
        Assert.Equal(9, original.m_tuning["speed"]);
        // The circle must close on the copy's own object and not lead back to the original's.
        Assert.Same(copy.m_tuning, copy.m_tuning.outer);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void References_inside_the_tree_point_at_the_copys_own_parts_and_others_stay(bool copiedOften)
    {
        var original = Original(copiedOften);
        var copy = original.Instantiate();
        var child = copy.Object.Children[0];
        var part = child.Get<Part>()!;

        // Without this, the checks below would also pass if the copy shared the original's child.
        Assert.NotSame(original.m_child, child);
        Assert.Equal(5, part.m_size);
        Assert.Same(child, copy.m_child);
        Assert.Same(child, copy.m_slot.owner);
        Assert.Same(child.Transform, copy.m_mouth);
        Assert.Same(part, copy.m_part);
        // The field's type is an interface, yet it must lead to the same new part.
        Assert.Same(part, copy.m_partByInterface);
        Assert.Equal([part, null], copy.m_parts);
        Assert.Same(original.m_otherTemplate, copy.m_otherTemplate);
        Assert.Same(original.m_material, copy.m_material);
    }

    [Fact]
    public void Changes_of_the_original_reach_later_copies_only()
    {
        var original = Original();
        var before = original.Instantiate();
        // Guards against copies taken from values remembered at the first copy.
        original.m_count = 50;
        var after = original.Instantiate();
        Assert.Equal((2, 50), (before.m_count, after.m_count));
    }

    [Fact]
    public void What_is_being_destroyed_goes_from_the_copy_too()
    {
        var original = Original();
        EngineObject.Destroy(original.m_child);
        // The child is marked but still there, as no frame has run; the copy must lose it too once
        // one has.
        var copy = original.Instantiate();
        Step();
        Assert.Empty(copy.Object.Children);
    }

    [Fact]
    public void A_renderers_own_material_is_copied_and_a_shared_one_shared()
    {
        var renderer = new SceneObject().Add<MeshRenderer>();
        renderer.SharedMaterial = new Material();
        // Only SharedMaterial was set, so the copy draws with the very same material.
        Assert.Same(renderer.SharedMaterial, renderer.Instantiate().DrawnMaterial);

        // Going through Material gives the renderer one of its own, which the copy then has to
        // duplicate: its 2 must not overwrite the 1.
        renderer.Material.Values.Set("_Tint", 1f);
        var copy = renderer.Instantiate();
        copy.Material.Values.Set("_Tint", 2f);
        Assert.Equal((1f, 2f), (renderer.Material.Values.Float("_Tint"), copy.Material.Values.Float("_Tint")));
    }
}
