/*
 * Tests what lives and what goes when scenes are loaded, put beside each other, unloaded or reset.
 * The constructor writes three small scene files, each with one object that has the scene's name
 * and a Logbook, and the tests load them by name. Roots() condenses the loaded scenes and their
 * top objects into one string to compare. Objects that stay on load belong to no scene, so they
 * are missing from that string and are checked by themselves.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Keel.Tests;

public class SceneChangeTests : ContentTest
{
    public SceneChangeTests()
    {
        Logbook.heard.Clear();
        // With $$ only the double braces are filled in; single ones are plain JSON.
        foreach (var name in new[] { "Menu", "Sea", "Hud" })
            Write($"scenes/{name}.json", $$"""{ "objects": [{ "name": "{{name}}", "components": [{ "type": "Logbook" }] }] }""");
    }

    /// <summary>
    /// Gives for example "Menu:Menu,Made Hud:Hud": scenes in their order, each with its top
    /// objects.
    /// </summary>
    static string Roots() => string.Join(" ", Scenes.Loaded.Select(scene => $"{scene.Name}:{string.Join(",", scene.Roots.Select(root => root.Name))}"));

    [Fact]
    public void A_scene_replaces_the_others_or_comes_beside_them()
    {
        Scenes.Load("Menu");
        var hud = Scenes.Load("Hud", beside: true)!;
        // A new object joins the first scene, Menu, although Hud was loaded last.
        new SceneObject("Made");
        Assert.Equal("Menu:Menu,Made Hud:Hud", Roots());

        Logbook.Take();
        Scenes.Unload(hud);
        Assert.Equal(["Hud disable", "Hud destroy"], Logbook.Take());
        Scenes.Load("Hud", beside: true);
        Scenes.Load("Sea");
        Assert.Equal("Sea:Sea", Roots());
        // `hud` is the first Hud, unloaded above; loading the same name again makes another scene
        // and does not revive this one.
        Assert.False(hud.Loaded);
    }

    [Fact]
    public void Objects_that_stay_survive_with_their_children()
    {
        Scenes.Load("Menu");
        var king = new SceneObject("King");
        var child = new SceneObject("Child", king);
        // Asked of a child, this keeps the whole tree, so King survives as well. Only the reset
        // ends it.
        child.StayOnLoad();
        Scenes.Load("Sea");
        Assert.True(king && child);
        Assert.Same(king, Scenes.Find("King"));
        Assert.Equal("Sea:Sea", Roots());
        Engine.Reset();
        Assert.False(king);
    }

    [Fact]
    public void What_is_taken_out_of_something_that_stays_stays_too()
    {
        var king = new SceneObject("King");
        var crown = new SceneObject("Crown", king);
        crown.StayOnLoad();
        // Crown leaves the tree it was kept with but still belongs to no scene, and so does what
        // is hung below it later.
        crown.SetParent(null);
        var guest = new SceneObject("Guest");
        guest.SetParent(crown);
        var goer = new SceneObject("Goer", crown);
        Scenes.Load("Menu");
        // Below Menu's object Goer becomes part of that scene and remains so when taken out again,
        // so it goes when Sea replaces Menu.
        goer.SetParent(Scenes.Find("Menu"));
        goer.SetParent(null);
        Scenes.Load("Sea");
        Assert.True(king && crown && guest && !goer);
        Assert.Null(guest.Scene);
    }

    [Fact]
    public void A_scene_that_loads_the_next_one_while_it_awakes_is_gone()
    {
        Write("scenes/Gate.json", """{ "objects": [{ "name": "Gate", "components": [{ "type": "Gate" }] }] }""");
        // Gate loads Sea from its create, inside this very call. Load still returns the scene, but
        // it has already been replaced.
        var gate = Scenes.Load("Gate")!;
        Assert.False(gate.Loaded);
        Assert.Equal("Sea:Sea", Roots());
    }

    sealed class Gate : Component
    {
        protected internal override void OnCreate() => Scenes.Load("Sea");
    }

    [Fact]
    public void A_routine_can_wait_for_a_slow_load()
    {
        var king = new SceneObject("King").Add<Logbook>();
        // The routine runs on King, so King has to outlive the change to Menu.
        king.Object.StayOnLoad();
        king.Run(Load());
        Assert.Equal("King", king.Name);
        Step(10);
        Assert.Equal("Menu:Menu Hud:Hud", Roots());

        IEnumerator Load()
        {
            var menu = Scenes.LoadSlowly("Menu");
            // Asked for while Menu is still loading. The loads finish in the order they were asked
            // for: after the first wait only Menu is there.
            var hud = Scenes.LoadSlowly("Hud", beside: true);
            Assert.False(menu.Done);
            yield return menu;
            Assert.Equal("Menu:Menu", Roots());
            yield return hud;
            Assert.Equal("Hud", hud.Scene!.Name);
        }
    }

    [Fact]
    public void What_is_made_while_a_scene_goes_goes_with_it()
    {
        var unloading = false;
        Scenes.Load("Menu");
        // This runs while Load("Sea") clears Menu away. Ghost is made in that moment and must go
        // with the old scene instead of slipping into the new one.
        Scenes.Find("Menu")!.Get<Logbook>()!.on["destroy"] = () => { unloading = Scenes.Unloading; new SceneObject("Ghost").Add<Logbook>(); };
        Scenes.Load("Sea");
        Assert.True(unloading && !Scenes.Unloading);
        Assert.Equal("Sea:Sea", Roots());
        Assert.Null(Scenes.Find("Ghost"));
    }

    [Fact]
    public void A_reset_brings_back_the_first_moment()
    {
        Scenes.Load("Sea");
        Scenes.Load("Hud", beside: true);
        Clock.Scale = 0.5f;
        Physics.Gravity = Vector3.Zero;
        Preferences.Set("a", 1);
        Device.Tier = DeviceTier.Low;
        Clock.ServerOffset = TimeSpan.FromDays(1);
        // The reset must also rewind the random numbers, so the first draw after it gives this
        // value again.
        var first = Rng.Value;
        Step(3);

        Engine.Reset();
        // One scene without a name and without objects is left, hence the lone colon.
        Assert.Equal(":", Roots());
        Assert.Equal((0, 0f, 1f, TimeSpan.Zero), (Clock.Frame, Clock.Time, Clock.Scale, Clock.ServerOffset));
        Assert.Equal((-9.81f, false, DeviceTier.Ultra), (Physics.Gravity.Y, Preferences.Has("a"), Device.Tier));
        Assert.Equal(first, Rng.Value);
        Assert.Empty(Scenes.FindAllByType<Logbook>(inactiveToo: true));
    }

    [Fact]
    public void Who_remembers_an_object_of_an_earlier_scene_keeps_no_other_in_memory()
    {
        Scenes.Load("Menu");
        // Both hung below the same parent. A dead component that kept its links to parent and
        // children would hold Forgotten in memory.
        var (remembered, forgotten) = MakeSiblings();
        Scenes.Load("Sea");
        Step();
        GC.Collect();
        Assert.False(forgotten.IsAlive);
        Assert.Equal("Remembered (destroyed)", remembered.Object.ToString());
    }

    /// <summary>
    /// Inlined, the strong reference to Forgotten could live on in the caller's frame and keep it
    /// from being collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static (Component Remembered, WeakReference Forgotten) MakeSiblings()
    {
        var parent = new SceneObject("Parent");
        return (new SceneObject("Remembered", parent).Add<Logbook>(), new(new SceneObject("Forgotten", parent)));
    }
}
