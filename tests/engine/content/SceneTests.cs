/*
 * Loads scenes from JSON and checks which objects stand in them, in what order, and when their
 * components wake. Scenes.Load is given a short name such as "sea" and finds the file under
 * scenes/. A scene can hold written objects, instances of templates and objects from a builder,
 * and Witness notes in OnCreate which of them exist at that moment. Other tests cover scenes that
 * extend several others and a name that leads to no scene.
 */
namespace Keel.Tests;

public class SceneTests : ContentTest
{
    /// <summary>
    /// OnCreate stores the names of the objects that exist when it runs. A component woken too
    /// early would hold a shorter list than the others.
    /// </summary>
    sealed class Witness : Component
    {
        public Witness? m_friend;
        public string seen = "";

        protected internal override void OnCreate() => seen = string.Join(" ", Scenes.All().Select(one => one.Name));
    }

    /// <summary>
    /// The loader fills count from the JSON before Build runs: a count of 2 gives Rock0 and Rock1,
    /// not the single rock of the default.
    /// </summary>
    sealed class Rocks : ISceneBuilder
    {
        public int count = 1;

        public void Build(SceneObject scene)
        {
            for (var i = 0; i < count; i++) new SceneObject($"Rock{i}", scene).Add<Witness>();
        }
    }

    [Fact]
    public void A_scene_wakes_when_all_its_objects_exist_also_those_built_by_code()
    {
        Write("Fish.json", """{ "components": [{ "type": "Witness" }], "children": [{ "name": "Fin" }] }""");
        Write("scenes/Sea.json", """
            {
              "objects": [
                { "name": "First", "components": [{ "type": "Witness", "m_friend": "Second" }] },
                { "name": "Second", "template": "Fish", "position": [5, 0, 0] }
              ],
              "builders": [{ "type": "Rocks", "count": 2 }]
            }
            """);

        var scene = Scenes.Load("sea")!;

        Assert.Equal(["First", "Second", "Rock0", "Rock1"], scene.Roots.Select(root => root.Name));
        // Fin is a child, so it is in this list but not among the roots. The witnesses on First
        // and on the rocks see the same five names, which proves that waking waits for the
        // builders.
        Assert.All(Scenes.FindAllByType<Witness>(), witness => Assert.Equal("First Second Fin Rock0 Rock1", witness.seen));
        Assert.Same(scene.Roots[1].Get<Witness>(), scene.Roots[0].Get<Witness>()!.m_friend);
        Assert.Equal(new Vector3(5, 0, 0), scene.Roots[1].Transform.Position);
        Assert.False(Content.Load<SceneObject>("Fish")!.Active);
    }

    /// <summary>
    /// The objects of both bases come in the order of "extends", and entries are matched by name:
    /// Reef goes, Wreck keeps its place with a new tag, Sun follows. World still has two roots
    /// afterwards, so the changes do not reach the base.
    /// </summary>
    [Fact]
    public void One_world_may_stand_under_several_names()
    {
        Write("scenes/World.json", """{ "objects": [{ "name": "Reef" }, { "name": "Wreck", "tag": "old" }] }""");
        Write("scenes/Lights.json", """{ "objects": [{ "name": "Sun" }] }""");
        Write("scenes/World_low.json",
            """{ "extends": ["World", "Lights"], "objects": [{ "name": "Wreck", "tag": "plain" }, { "name": "Reef", "remove": true }] }""");

        Assert.Equal(["Wreck", "Sun"], Scenes.Load("World_low")!.Roots.Select(root => root.Name));
        Assert.Equal("plain", Scenes.Find("Wreck")!.Tag);
        Assert.Equal(2, Scenes.Load("World")!.Roots.Count);
    }

    [Fact]
    public void A_missing_scene_is_an_error_and_changes_nothing()
    {
        Write("scenes/Sea.json", """{ "objects": [{ "name": "Reef" }] }""");
        Scenes.Load("Sea");
        // The expected error is announced before the load that causes it. The suggestion names the
        // path "scenes/Sea", although the request was only "See".
        ExpectError("There is no scene \"See\"; did you mean \"scenes/Sea\"?");

        Assert.Null(Scenes.Load("See"));
        Assert.True(Scenes.Find("Reef"));
    }
}
