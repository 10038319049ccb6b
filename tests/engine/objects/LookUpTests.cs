/*
 * Checks how components and objects are looked up, by type within a tree or across the scenes, and
 * by tag, name or path, and how Send reaches listeners. The nested types are bare markers, so only
 * their kind, place and switch decide what is found. Results are mostly compared as a string of
 * object names, which tests their order along with their number. A search through Scenes skips
 * inactive objects unless told otherwise, while Find and Child on an object see them too.
 */
namespace Keel.Tests;

public class LookUpTests : EngineTest
{
    interface ISwims : IComponent;
    class Fish : Component, ISwims;
    sealed class Cod : Fish;

    interface IHears : IComponent { void Hear(string word); }
    sealed class Ear : Component, IHears
    {
        public readonly List<string> heard = [];
        /// <summary>
        /// Runs after the word is noted, so the word is kept even when this throws.
        /// </summary>
        public Action? then;
        public void Hear(string word) { heard.Add(word); then?.Invoke(); }
    }

    static string Names(IEnumerable<IComponent> found) => string.Join(" ", found.Select(one => one.Object.Name));

    [Fact]
    public void Components_are_found_by_class_base_class_and_interface()
    {
        var root = new SceneObject("Root");
        var hidden = new SceneObject("Hidden", root);
        hidden.Add<Cod>();
        hidden.SetActive(false);
        // Middle has no component, so a search must go on through it to reach Deep.
        var deep = new SceneObject("Deep", new SceneObject("Middle", root));
        deep.Add<Fish>();
        deep.Add<Cod>();
        var last = new SceneObject("Last", root);
        last.Add<Cod>();

        // Hidden comes first in the tree but is switched off, so the search passes it; with
        // inactiveToo it wins.
        Assert.Equal("Deep", root.GetInChildren<ISwims>()!.Object.Name);
        Assert.Equal("Hidden", root.GetInChildren<Fish>(inactiveToo: true)!.Name);
        // Deep appears twice because both its Fish and its Cod match the interface.
        Assert.Equal("Deep Deep Last", Names(root.GetAllInChildren<ISwims>()));
        Assert.Equal("Hidden Deep Last", Names(root.GetAllInChildren<Cod>(inactiveToo: true)));
        Assert.Equal(2, deep.GetAll<Fish>().Count);
        // The search upwards begins with the object itself and takes its first match, the Fish.
        Assert.Same(deep.Components[0], deep.GetInParents<ISwims>());
        Assert.Null(root.Get<Fish>());

        Assert.Equal("Deep Deep Last", Names(Scenes.FindAllByType<ISwims>()));
        Assert.Equal("Hidden Deep Last", Names(Scenes.FindAllByType<Cod>(inactiveToo: true)));
        // Takes the Cod from Deep and leaves the Fish. With Last gone and Hidden switched on,
        // Hidden holds the only Cod left.
        EngineObject.DestroyNow(deep.Components[1]);
        EngineObject.DestroyNow(last);
        hidden.SetActive(true);
        Assert.Equal("Hidden", Names(Scenes.FindAllByType<Cod>()));
    }

    [Fact]
    public void Objects_are_found_by_tag_name_and_path()
    {
        var root = new SceneObject("GUIRoot") { Tag = "UI" };
        var camera = new SceneObject("UICamera", root) { Tag = "MainCamera" };
        var second = new SceneObject("Second") { Tag = "MainCamera" };
        Assert.Same(camera, Scenes.FindByTag("MainCamera"));
        Assert.Same(camera, Scenes.Find("GUIRoot/UICamera"));
        Assert.Same(camera, Scenes.Find("UICamera"));
        Assert.Equal([camera, second], Scenes.FindAllByTag("MainCamera"));

        // An inactive root hides the camera below it from Scenes, so the tag now leads to the next
        // object that has it.
        root.SetActive(false);
        Assert.Same(second, Scenes.FindByTag("MainCamera"));
        Assert.Null(Scenes.Find("GUIRoot/UICamera"));
        Assert.Null(Scenes.Find("UICamera"));
        Assert.Same(camera, root.Find("UICamera"));
        second.Tag = "";
        Assert.Null(Scenes.FindByTag("MainCamera"));
        // The search itself should find nothing, so the camera added here must be the only entry.
        Assert.Single(Scenes.FindAllByTag("MainCamera").Concat([camera]));
    }

    [Fact]
    public void A_path_leads_past_namesakes()
    {
        var root = new SceneObject("Root");
        var hidden = new SceneObject("Arm", root);
        var arm = new SceneObject("Arm", root);
        var hand = new SceneObject("Hand", arm);
        hidden.SetActive(false);
        // For a single name the first child wins, even if it is inactive.
        Assert.Same(hidden, root.Child("Arm"));
        Assert.Same(arm, Scenes.Find("Root/Arm"));
        // The first Arm has no Hand, so the path has to try the second namesake instead of giving
        // up.
        Assert.Same(hand, root.Child("Arm/Hand"));
    }

    [Fact]
    public void A_copy_is_found_by_its_tag_only_once_it_lives()
    {
        var template = new SceneObject("Shark", template: true) { Tag = "Player" };
        template.Add<Cod>();
        Assert.Null(Scenes.FindByTag("Player"));
        // Before its creation a copy can't be found even with inactiveToo; once Instantiate
        // returns, both tag and type lead to it.
        var copy = template.Instantiate(before: _ => Assert.Null(Scenes.FindByType<Cod>(inactiveToo: true)));
        Assert.Same(copy, Scenes.FindByTag("Player"));
        Assert.Same(copy, Scenes.FindByType<ISwims>()!.Object);
    }

    [Fact]
    public void Messages_reach_their_part_of_the_tree_and_nobody_need_answer()
    {
        var root = new SceneObject("Root").Add<Ear>();
        var middle = new SceneObject("Middle", root.Object).Add<Ear>();
        var leaf = new SceneObject("Leaf", middle.Object).Add<Ear>();
        var hidden = new SceneObject("Hidden", middle.Object).Add<Ear>();
        hidden.Object.SetActive(false);
        leaf.Enabled = false;   // still listens

        // Each word is the name of the reach it was sent with, so the lists below show who is
        // covered: Children and Parents include the sender, and Tree begins at the root. Hidden
        // hears nothing because its object is off.
        foreach (var reach in Enum.GetValues<Reach>()) middle.Object.Send<IHears>(ear => ear.Hear($"{reach}"), reach);
        // A message without listeners is no error.
        middle.Object.Send<ISwims>(_ => Assert.Fail("nobody swims"));

        Assert.Equal(["Parents", "Tree"], root.heard);
        Assert.Equal(["Self", "Children", "Parents", "Tree"], middle.heard);
        Assert.Equal(["Children", "Tree"], leaf.heard);
        Assert.Empty(hidden.heard);

        ExpectError("Ear of Root/Middle: InvalidOperationException: ouch");
        // Middle hears first, destroys a listener in the midst of the sending and then throws. The
        // error is logged, and Leaf must still get the word.
        middle.then = () => { EngineObject.DestroyNow(hidden.Object); throw new InvalidOperationException("ouch"); };
        middle.Object.Send<IHears>(ear => ear.Hear("last"), Reach.Children);
        Assert.Equal("last", leaf.heard[^1]);
    }
}
