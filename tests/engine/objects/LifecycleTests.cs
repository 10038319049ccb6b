/*
 * Pins down when and in which order components hear their callbacks as objects are copied,
 * switched, moved and destroyed. Most tests build objects that carry a Logbook, act on them or
 * Step a frame, and compare Logbook.Take() with the exact sequence of "Name callback" lines.
 * Take() also empties the static list, so tests call it to drop the noise of their setup before
 * the part they check. Actions put into a logbook's `on` run inside the callback of that name,
 * which lets a test call back into the engine while it is still busy with the tree.
 */
namespace Keel.Tests;

public class LifecycleTests : EngineTest
{
    /// <summary>
    /// The list is static and outlives a test, while xUnit builds a new instance for each one, so
    /// clearing it here keeps lines from one test out of the next.
    /// </summary>
    public LifecycleTests() => Logbook.heard.Clear();

    static Logbook Make(string name, SceneObject? parent = null) => new SceneObject(name, parent).Add<Logbook>();

    /// <summary>A parent with two children and a grandchild, silent as a template.</summary>
    static SceneObject Family()
    {
        var root = new SceneObject("A", template: true);
        root.Add<Logbook>();
        foreach (var name in new[] { "B", "C" }) new SceneObject(name, root).Add<Logbook>();
        // D goes below B, the first child, so a walk with parents first gives A B D C, although D
        // is made after C.
        new SceneObject("D", root.Children[0]).Add<Logbook>();
        return root;
    }

    [Fact]
    public void Everything_is_created_and_enabled_within_the_call_and_started_in_the_next_frame()
    {
        var family = Family();
        Assert.Empty(Logbook.Take());

        // `before` gets the finished copy ahead of its first callback, so the list is still empty
        // here. Other tests use this moment to hang actions on "create".
        family.Instantiate(before: copy => Assert.Empty(Logbook.heard));
        // Two full passes over the tree: no part is enabled until all four have been created, so
        // an OnEnable can rely on the parts below it.
        Assert.Equal(["A create", "B create", "D create", "C create", "A enable", "B enable", "D enable", "C enable"], Logbook.Take());
        Step();
        Assert.Equal(["A start", "B start", "D start", "C start"], Logbook.Take());
        // A second frame proves that the start comes only once.
        Step();
        Assert.Empty(Logbook.Take());
    }

    [Fact]
    public void No_frame_callback_comes_before_the_start()
    {
        Make("A").m_framesToo = true;
        Step();
        Assert.Equal(["A create", "A enable", "A start", "A physics", "A update", "A late"], Logbook.Take());
    }

    [Fact]
    public void An_inactive_part_is_created_at_its_first_activation()
    {
        var template = Family();
        // With B off, D below it is left out as well; only A and C are created, enabled and
        // started.
        template.Children[0].SetActive(false);
        var copy = template.Instantiate();
        Step();
        Assert.Equal(["A create", "C create", "A enable", "C enable", "A start", "C start"], Logbook.Take());

        // The first activation catches up on create and enable within the call, while the start
        // has to wait for a frame.
        copy.Children[0].SetActive(true);
        Assert.Equal(["B create", "D create", "B enable", "D enable"], Logbook.Take());
        // Switched off before that frame, B and D still have their start ahead of them. The Step
        // in between logs nothing, and after the return only B and D start, since A and C already
        // did.
        copy.SetActive(false);
        Assert.Equal(["A disable", "B disable", "D disable", "C disable"], Logbook.Take());
        Step();
        copy.SetActive(true);
        Step();
        Assert.Equal(["A enable", "B enable", "D enable", "C enable", "B start", "D start"], Logbook.Take());
    }

    [Fact]
    public void A_disabled_component_is_created_and_starts_when_first_enabled()
    {
        var template = Family();
        foreach (var child in template.Children.ToArray()) EngineObject.DestroyNow(child);
        template.Get<Logbook>()!.Enabled = false;
        // Called on a component, Instantiate copies the whole object and returns the matching
        // component of the copy.
        var copy = template.Get<Logbook>()!.Instantiate();
        copy.m_framesToo = true;
        Step();
        // A disabled component on an active object is created at once, unlike one on an inactive
        // object, but it hears neither enable, start nor frame callbacks yet.
        Assert.Equal(["A create"], Logbook.Take());
        copy.Enabled = true;
        Step();
        // The disable is logged within the setter, and the Step after it adds nothing.
        copy.Enabled = false;
        Step();
        Assert.Equal(["A enable", "A start", "A physics", "A update", "A late", "A disable"], Logbook.Take());
    }

    [Fact]
    public void A_part_may_switch_off_or_destroy_its_object_while_it_is_created()
    {
        var template = Family();
        // B's create switches off the root in the middle of the pass, so D and C are not created
        // and nobody is enabled.
        var hidden = template.Instantiate(before: copy => copy.Children[0].Get<Logbook>()!.on["create"] = () => copy.SetActive(false));
        Assert.Equal(["A create", "B create"], Logbook.Take());
        // The pass is taken up where it broke off: D and C are created, A and B not a second time,
        // and then all four are enabled.
        hidden.SetActive(true);
        Assert.Equal(["D create", "C create", "A enable", "B enable", "D enable", "C enable"], Logbook.Take());

        // A destroys the tree from its own create. It was not yet enabled, so it hears no disable,
        // and B, D and C were not yet created, so they hear nothing at all.
        var dead = template.Instantiate(before: copy => copy.Get<Logbook>()!.on["create"] = () => EngineObject.DestroyNow(copy));
        Assert.Equal(["A create", "A destroy"], Logbook.Take());
        Assert.True(dead == null);
        Step();
    }

    [Fact]
    public void A_copy_that_could_not_be_prepared_leaves_nothing_behind()
    {
        var parent = new SceneObject("Parent");
        // The exception reaches the caller, and by then the half-made copy must be gone from below
        // `parent` without a single callback.
        Assert.Throws<InvalidOperationException>(() => Family().Instantiate(parent, before: _ => throw new InvalidOperationException()));
        Step();
        Assert.Empty(parent.Children);
        Assert.Empty(Logbook.Take());
    }

    [Fact]
    public void Destruction_tells_parents_first_while_the_tree_is_still_whole()
    {
        var copy = Family().Instantiate();
        var grandchild = copy.Find("D")!.Get<Logbook>()!;
        var seen = false;
        // Runs inside A's destroy, the first of the four. D must still count as alive and a search
        // from the root must still find a logbook, so that a parent can use its children in its
        // farewell.
        copy.Get<Logbook>()!.on["destroy"] = () => seen = grandchild && copy.GetInChildren<Logbook>(inactiveToo: true);
        Step();
        Logbook.Take();

        EngineObject.Destroy(copy);
        // Asking twice must not double the callbacks. Destroy only notes the wish: the copy still
        // counts as alive, and the log stays empty until the next Step.
        EngineObject.Destroy(copy);
        Assert.True(copy);
        Assert.Empty(Logbook.Take());
        Step();
        // All disables come before the first destroy, both with parents first.
        Assert.Equal(["A disable", "B disable", "D disable", "C disable", "A destroy", "B destroy", "D destroy", "C destroy"], Logbook.Take());
        Assert.True(seen);
        Assert.False(grandchild);
    }

    [Fact]
    public void A_part_that_never_lived_is_not_told_of_its_end()
    {
        var template = Family();
        // A copy of an inactive template is inactive too, so its parts are not created, and what
        // had no create gets neither disable nor destroy.
        template.SetActive(false);
        EngineObject.DestroyNow(template.Instantiate());
        Assert.Empty(Logbook.Take());
    }

    [Fact]
    public void Nothing_wakes_a_part_again_that_is_being_destroyed()
    {
        var (part, other) = (Make("A"), Make("B"));
        // Both farewells flip the object and the component off and on again. None of these eight
        // switches may add a line to the log.
        foreach (var callback in new[] { "disable", "destroy" })
            part.on[callback] = () =>
            {
                part.Object.SetActive(false);
                part.Object.SetActive(true);
                part.Enabled = false;
                part.Enabled = true;
            };
        Logbook.Take();
        // Only the component goes here; further down the whole object is destroyed.
        EngineObject.DestroyNow(part);
        Assert.Equal(["A disable", "A destroy"], Logbook.Take());

        // This line logs "B disable" already, so the destruction below adds only "B destroy", even
        // though its handler activates the object again.
        other.Object.SetActive(false);
        other.on["destroy"] = () => other.Object.SetActive(true);
        EngineObject.DestroyNow(other.Object);
        Assert.Equal(["B disable", "B destroy"], Logbook.Take());
    }

    [Fact]
    public void Destroyed_while_it_is_switched_off_a_tree_still_hears_all_in_order()
    {
        var copy = Family().Instantiate();
        // The destruction begins while SetActive(false) is still on its way down the tree, with
        // only A told. B, D and C must still hear their disable before the first destroy, and
        // nobody hears one twice.
        copy.Get<Logbook>()!.on["disable"] = () => EngineObject.DestroyNow(copy);
        Logbook.Take();
        copy.SetActive(false);
        Assert.Equal(["A disable", "B disable", "D disable", "C disable", "A destroy", "B destroy", "D destroy", "C destroy"], Logbook.Take());
        Assert.False(copy);
    }

    [Fact]
    public void What_a_farewell_hangs_into_the_tree_hears_of_its_end_too()
    {
        var (parent, late) = (Make("A"), Make("Late"));
        var child = Make("B", parent.Object);
        // B's destroy hangs a living object below A, which has already had its own farewell. The
        // destruction has to notice the newcomer and give it both callbacks, or Late would live on
        // below a dead parent.
        child.on["destroy"] = () => late.Object.SetParent(parent.Object);
        Logbook.Take();
        EngineObject.DestroyNow(parent.Object);
        Assert.Equal(["A disable", "B disable", "A destroy", "B destroy", "Late disable", "Late destroy"], Logbook.Take());
        Assert.False(late);
    }

    [Fact]
    public void A_copied_part_is_found_even_when_its_neighbours_leave_at_once()
    {
        var template = new SceneObject("A", template: true);
        template.Add<Leaver>();
        var second = template.Add<Logbook>();
        // In the template the logbook has index 1, but in the copy Leaver removes itself during
        // create and the logbook moves to index 0. Looking the copied part up by its old index
        // after the creation would miss it.
        Assert.Equal("A", second.Instantiate().Name);
        Assert.Single(second.Instantiate(before: copy => copy.m_framesToo = true).Object.Components);
    }

    sealed class Leaver : Component
    {
        protected internal override void OnCreate() => DestroyNow(this);
    }

    [Fact]
    public void Switched_on_again_while_it_is_switched_off_a_part_goes_on()
    {
        var button = new SceneObject("A").Add<Stubborn>();
        // The setter calls OnDisable, which sets Enabled to true before the outer call has
        // returned. The inner, later wish has to win.
        button.Enabled = false;
        Assert.True(button.Enabled && button.served);
    }

    sealed class Stubborn : Component
    {
        /// <summary>
        /// Holds what the last OnSwitched said, so the test sees whether that report agrees with
        /// Enabled in the end.
        /// </summary>
        public bool served;
        internal override void OnSwitched(bool on) => served = on;
        protected internal override void OnDisable() => Enabled = true;
    }

    [Fact]
    public void What_is_destroyed_is_absent_for_everyone()
    {
        var parent = new SceneObject("Parent");
        var logbook = Make("Child", parent);
        // The value of the inner assignment is the string, so `tag` becomes "Player" while the
        // object gets its tag.
        var (child, transform, tag) = (logbook.Object, logbook.Transform, logbook.Object.Tag = "Player");
        // Through an interface, == compares plain references and misses the class's own notion of
        // being destroyed, which is why EngineObject.Alive is asked below.
        IComponent plain = logbook;

        EngineObject.Destroy(child);
        Assert.True(child && parent.Children.Count == 1);
        EngineObject.DestroyNow(child);

        // Two different dead things, an object and a component, even equal each other, because
        // both count as null.
        Assert.True(child == null && logbook == null && transform == null && !EngineObject.Alive(plain) && child == logbook);
        Assert.Empty(parent.Children);
        Assert.Null(parent.Find("Child"));
        Assert.Null(parent.Child("Child"));
        Assert.Null(parent.GetInChildren<Logbook>(inactiveToo: true));
        // The C# reference itself is not null, so members can still be called: lookups give null,
        // Add and Instantiate throw, and SetParent does nothing.
        Assert.Null(child!.Get<Logbook>());
        Assert.Null(Scenes.FindByTag(tag));
        Assert.Null(Scenes.FindByType<Logbook>(inactiveToo: true));
        Assert.Null(Scenes.Find("Child"));
        Assert.Throws<InvalidOperationException>(() => child.Add<Logbook>());
        Assert.Throws<InvalidOperationException>(() => child.Instantiate());
        child.SetParent(parent);
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void Single_components_and_late_destruction()
    {
        var (first, second) = (Make("A"), Make("B"));
        first.Add<Logbook>();
        // Destroys just one of the two logbooks on A; the object and the other one stay.
        EngineObject.DestroyNow(first);
        Assert.False(first);
        Assert.Single(first.Object.GetAll<Logbook>());

        Clock.Scale = 0.5f;
        EngineObject.Destroy(second.Object, 0.1f);   // 6 frames of game time, 12 in slow motion
        // Eleven frames at half speed make 11 / 60 * 0.5 = 0.092 seconds, just short of 0.1; the
        // twelfth reaches it.
        Step(11);
        Assert.True(second);
        Step();
        Assert.False(second);
    }

    [Fact]
    public void An_error_in_one_callback_is_logged_with_its_place_and_the_frame_goes_on()
    {
        // The place is the component's type and the path of its object, here B below A.
        ExpectError("Logbook of A/B: InvalidOperationException: broken");
        var broken = Make("B", Make("A").Object);
        broken.m_framesToo = Make("C").m_framesToo = true;
        Step();
        broken.on["update"] = () => throw new InvalidOperationException("broken");
        Logbook.Take();
        Step();
        // "B update" is there because Note writes before it calls the action. The throw costs
        // neither C its update nor B its late update.
        Assert.Equal(["B physics", "C physics", "B update", "C update", "B late", "C late"], Logbook.Take());
    }

    [Fact]
    public void Objects_may_be_made_and_destroyed_within_any_callback()
    {
        var first = Make("A");
        var victim = Make("B");
        first.m_framesToo = victim.m_framesToo = true;
        Step();
        Logbook.Take();
        first.on["update"] = () =>
        {
            // B has had its physics step but not yet its update, so it drops out of the running
            // frame. C is created and enabled at once, yet joins only in the next frame, with its
            // start first.
            EngineObject.DestroyNow(victim.Object);
            Make("C").m_framesToo = true;
            // Makes the action happen once. Note has already fetched it from the dictionary, so
            // clearing that from within does no harm.
            first.on.Clear();
        };
        Step();
        Assert.Equal(["A physics", "B physics", "A update", "B disable", "B destroy", "C create", "C enable", "A late"], Logbook.Take());
        Step();
        Assert.Equal(["C start", "A physics", "C physics", "A update", "C update", "A late", "C late"], Logbook.Take());
    }

    [Fact]
    public void Children_may_be_destroyed_or_moved_away_while_they_are_counted()
    {
        var parent = new SceneObject("Parent");
        for (var i = 0; i < 5; i++) new SceneObject($"{i}", parent);
        // The loop must visit each of the five once while the list changes under it: 0 and 1 go, 2
        // moves to the front, then 3 before it, which gives 3 2 4, and last 4 goes.
        foreach (var child in parent.Children)
            if (child.Name is "0" or "1" or "4") EngineObject.DestroyNow(child);
            else child.SiblingIndex = 0;
        Assert.Equal(["3", "2"], parent.Children.Select(child => child.Name));
        foreach (var child in parent.Children) child.SetParent(null);
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_world_pose_or_the_local_one_and_follows_its_switch()
    {
        var logbook = Make("A");
        var hidden = new SceneObject("Hidden");
        hidden.Transform.Position = new(1, 2, 3);
        hidden.Transform.LocalScale = new(2, 2, 2);
        hidden.SetActive(false);
        Logbook.Take();

        // By default the world pose stays: position 0 and scale 1, although the new parent stands
        // at (1, 2, 3) with scale 2. The parent's switch counts at once, hence the disable.
        logbook.Object.SetParent(hidden);
        Assert.Equal(["A disable"], Logbook.Take());
        Assert.Equal((Vector3.Zero, Vector3.One), (logbook.Transform.Position, logbook.Transform.Scale));
        logbook.Object.SetParent(null);
        // Now the local pose stays. Without a parent it was position 0 and scale 1, so below
        // `hidden` the world pose becomes the parent's own.
        logbook.Object.SetParent(hidden, keepWorldPose: false);
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2, 2, 2)), (logbook.Transform.Position, logbook.Transform.Scale));

        ExpectError("can't move below itself");
        // `hidden` is the parent of this logbook's object, so the move would close a circle. It is
        // refused with a logged error, not an exception, and the tree stays as it was.
        hidden.SetParent(logbook.Object);
        Assert.Same(hidden, logbook.Object.Parent);
    }
}
