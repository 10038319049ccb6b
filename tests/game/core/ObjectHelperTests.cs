/*
 * Checks the helpers that search, mark, switch and empty trees of scene objects, and some for
 * documents, network state and debug shapes. The constructor builds a root with the children left
 * and right, to which the tests add what they need. Step runs a frame wherever an effect, such as
 * a delayed destroy, shows only afterwards.
 */
namespace Brinefang.Tests;

public class ObjectHelperTests : EngineTest
{
    readonly SceneObject root, left, right;

    public ObjectHelperTests()
    {
        root = new SceneObject("root");
        left = new SceneObject("left", root);
        right = new SceneObject("right", root);
    }

    [Fact]
    public void Parts_are_found_by_name_depth_first_and_asleep()
    {
        // This eye lies deeper than the one under right but in the earlier branch, so a
        // breadth-first search would return the wrong one. left is asleep and searched all the
        // same.
        var deep = new SceneObject("eye", new SceneObject("head", left));
        new SceneObject("eye", right).Add<Body>();
        left.SetActive(false);
        Assert.Same(deep, Util.FindSubObject(root, "eye"));
        Assert.Same(root.Transform, Util.FindSubObjectTransform(root, "root"));
        Assert.NotNull(Util.FindSubObject<Body>(right, "eye"));
        Assert.Null(Util.FindSubObject(root, "Eye"));
        Assert.Null(Util.FindSubObject((SceneObject?)null, "eye"));
    }

    [Fact]
    public void Spawned_root_is_the_marked_one()
    {
        var part = new SceneObject("part", left).Transform;
        // With no PrefabInstance on the way up the topmost object counts. Once left carries one,
        // the search stops there, even when it starts at left itself.
        Assert.Same(root.Transform, Util.GetRootPrefab(part));
        left.Add<PrefabInstance>();
        Assert.Same(left.Transform, Util.GetRootPrefab(part));
        Assert.Same(left.Transform, Util.GetRootPrefab(left.Transform));
    }

    [Fact]
    public void Layers_change_with_or_without_the_root()
    {
        // SetLayerRecursive leaves the object it is given alone and changes only what is below;
        // SetLayerRecursively includes it.
        VelkUtilities.SetLayerRecursive(root.Transform, 9);
        Assert.Equal((0, 9, 9), (root.Layer, left.Layer, right.Layer));
        Util.SetLayerRecursively(root, 8);
        Assert.Equal((8, 8, 8), (root.Layer, left.Layer, right.Layer));
    }

    [Fact]
    public void Whole_trees_are_switched_and_emptied()
    {
        var collider = left.Add<SphereCollider>();
        right.Add<Body>();
        VelkUtilities.DisableAllColliders(root);
        Assert.False(collider.Enabled);
        VelkUtilities.DestroyAll<Body>(root);
        // An immediate destroy shows at once, so the collider is checked before Step and the Body
        // only after it.
        VelkUtilities.DestroyAllExceptTransform(left, immediate: true, forced: false);
        Assert.False(collider);
        Step();
        Assert.Null(right.Get<Body>());
        VelkUtilities.PurposefullySetActiveRecursively(root, false);
        Assert.False(left.ActiveSelf);
    }

    [Fact]
    public void Capsule_finds_what_it_touches_in_the_play_plane()
    {
        left.Transform.Position = new Vector3(5, 0, 0);
        var hit = left.Add<SphereCollider>();
        // The capsule is 20 away from the sphere in depth, so only the query with zIsZero can
        // reach it.
        right.Transform.Position = new Vector3(0, 0, 20);
        var capsule = right.Add<CapsuleCollider>();
        (capsule.Height, capsule.Radius) = (6, 0.5f);
        Step();
        List<Collider> deep = [], flat = [];
        Util.OverlapCapsule(right.Transform, capsule, 1, zIsZero: false, deep);
        Util.OverlapCapsule(right.Transform, capsule, 1, zIsZero: true, flat);
        Assert.DoesNotContain(hit, deep);
        Assert.DoesNotContain(hit, flat);   // it ends at 3.5
        left.Transform.Position = new Vector3(3.8f, 0, 0);
        Step();
        Util.OverlapCapsule(right.Transform, capsule, 1, zIsZero: true, flat);
        Assert.Contains(hit, flat);
    }

    [Fact]
    public void Values_of_documents_are_converted_or_absent()
    {
        var data = new Dictionary<string, object?> { ["whole"] = 12L, ["text"] = "x", ["yes"] = 1L, ["name"] = "mako" };
        Assert.True(data.TryGetValue("whole", out int whole) && data.TryGetValue("yes", out bool yes) && yes);
        Assert.Equal(12, whole);
        // A value that can't be converted counts as missing, and the out value is then 0.
        Assert.False(data.TryGetValue("text", out int none) || data.TryGetValue("missing", out none));
        Assert.Equal(0, none);
        Assert.Equal(SharkType.mako, MyUtils.ParseEnum("MAKO", SharkType.reef));
        Assert.Equal(SharkType.reef, MyUtils.ParseEnum("", SharkType.reef));
        Assert.Equal([1.5f, 2], VelkUtilities.StringToArray<float>("1.5;2", ';'));
    }

    [Fact]
    public void Network_is_asked_every_five_seconds()
    {
        // This first answer is kept, so the change below stays unseen at 4.9 seconds and shows at
        // 5.1.
        Assert.Equal(Reachability.LocalNetwork, MyUtils.internetReachability);
        Device.Reachable = false;
        StepSeconds(4.9f);
        Assert.Equal(Reachability.LocalNetwork, MyUtils.internetReachability);
        StepSeconds(0.2f);
        Assert.Equal(Reachability.None, MyUtils.internetReachability);
    }

    [Fact]
    public void Debug_shapes_last_one_frame_even_while_paused()
    {
        // Game time stands still at scale 0, so the shapes can only disappear by the frame, not by
        // elapsed game time.
        Clock.Scale = 0;
        Step();
        DebugLines.DrawDebugCapsule2D(Vector3.Zero, Vector3.UnitX, 1);
        DebugLines.DrawDebugPoint(Vector3.Zero);
        Assert.Equal(3, Scenes.FindAllByType<LineRenderer>().Count);
        Step();
        Assert.Empty(Scenes.FindAllByType<LineRenderer>());
    }
}
