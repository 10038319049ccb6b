/*
 * Checks how a JSON template becomes a SceneObject: which values its fields take, how it inherits
 * from a base, how references and handlers find their targets, and what is reported for mistakes.
 * Probe carries one field for each kind of value, and Mark is a small component that can occur
 * several times on one object. Loaded templates are shared, so the tests read or change the very
 * object that later loads return. A file with a mistake in its content still gives an object,
 * while the mistake is reported beside it.
 */
namespace Keel.Tests;

public class TemplateTests : ContentTest
{
    enum Diet { None, Plants, Fish }

    [Flags]
    enum Traits { None = 0, Fast = 1, Shiny = 2, Toxic = 4 }

    /// <summary>
    /// The defaults here differ from the values in the JSON, so a test can tell a value that was
    /// read from one that was left alone.
    /// </summary>
    sealed class Stats
    {
        public float health = 1;
        public int level = 1;
        public List<int> prices = [5];
    }

    /// <summary>
    /// A constructor parameter without a default must be given: leaving out Item is a mistake,
    /// leaving out Chance gives 0.5.
    /// </summary>
    sealed record Drop(string Item, float Chance = 0.5f);

    sealed class Probe : Component
    {
        public float m_speed = 2;
        public string m_label = "";
        public Diet m_diet;
        public Traits m_traits;
        public Vector3 m_offset;
        public Color m_tint;
        public int? m_limit = 3;
        /// <summary>
        /// The initial level of 9, unlike the 1 in Stats, shows that the loader fills the existing
        /// object: after { "health": 7 } the level is still 9. A freshly made Stats would have 1.
        /// </summary>
        public Stats m_stats = new() { level = 9 };
        public List<Drop> m_drops = [];
        public Dictionary<Diet, float[]> m_table = [];
        public SceneObject? m_part;
        public Probe? m_other;
        public List<SceneObject> m_spawns = [];
        /// <summary>
        /// Private, but opened to files by the attribute. The property Secret exists so that the
        /// test can read it.
        /// </summary>
        [Authored] int secret;
        /// <summary>
        /// Public, yet closed to files: "state" in a template is reported as an unknown field. The
        /// handlers count in it, which shows on which probe they were called.
        /// </summary>
        [NotAuthored] public int state;
        public Handler? m_click;
        public Handler<float>? m_slide;

        public int Secret => secret;
        public void OnClick() => state++;
        /// <summary>
        /// A private method can be named as a handler too. Its float parameter fits m_slide but not
        /// m_click, and one of the mistakes below rests on that.
        /// </summary>
        void OnSlide(float value) => state += (int)value;
    }

    sealed class Mark : Component { public int value; }

    static SceneObject Load(string path) => Content.Load<SceneObject>(path)!;

    /// <summary>
    /// The comment and the trailing comma inside the JSON are part of the test. One number fills a
    /// whole vector, so 3 becomes (3, 3, 3), and the flags Fast and Toxic combine to 1 + 4 = 5. The
    /// last two digits of the colour are its alpha, 80 in hexadecimal, thus 128 / 255. The object
    /// takes its name from the file as written, not from the lower-case path of the request.
    /// </summary>
    [Fact]
    public void Fields_take_values_of_all_kinds_by_their_names_in_the_code()
    {
        Write("Prefabs/PF_Fish.json", """
            {
              "tag": "Fish", "layer": 7, "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": 2,
              "components": [{
                "type": "Probe",   // comments are welcome
                "m_speed": 4.5, "m_label": "虎鲨", "m_diet": "Fish", "m_traits": ["Fast", "Toxic"], "m_offset": 3, "m_tint": "#FF000080",
                "m_limit": null, "m_stats": { "health": 7 }, "m_drops": [{ "Item": "coin" }, { "Item": "gem", "Chance": 0.1 }],
                "m_table": { "Plants": [1, 2] }, "secret": 5, "Enabled": false,
              }]
            }
            """);

        var fish = Load("prefabs/pf_fish");
        var probe = fish.Get<Probe>()!;

        Assert.Equal(("PF_Fish", "Fish", 7), (fish.Name, fish.Tag, fish.Layer));
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2)), (fish.Transform.LocalPosition, fish.Transform.LocalScale));
        Assert.Equal(90, fish.Transform.LocalEuler.Y, 0.01f);
        Assert.Equal((4.5f, "虎鲨", Diet.Fish, Traits.Fast | Traits.Toxic), (probe.m_speed, probe.m_label, probe.m_diet, probe.m_traits));
        Assert.Equal((new Vector3(3), 1f, 128 / 255f), (probe.m_offset, probe.m_tint.R, probe.m_tint.A));
        Assert.Null(probe.m_limit);
        Assert.Equal((7f, 9), (probe.m_stats.health, probe.m_stats.level));
        Assert.Equal([new Drop("coin"), new Drop("gem", 0.1f)], probe.m_drops);
        Assert.Equal([1, 2], probe.m_table[Diet.Plants]);
        Assert.Equal((5, false), (probe.Secret, probe.Enabled));
    }

    /// <summary>
    /// Components are matched by type and position among their type, children by name. The first
    /// Mark of Big gives no value and keeps 1, the second turns 2 into 20, and the third has no
    /// partner and is added with 30. Nested objects merge field by field, so health stays 5, but a
    /// list is replaced whole: [1, 2] becomes [3].
    /// </summary>
    [Fact]
    public void A_template_says_only_what_differs_from_its_base()
    {
        Write("Base.json", """
            {
              "tag": "Fish", "scale": 3,
              "components": [{ "type": "Mark", "value": 1 }, { "type": "Mark", "value": 2 }, { "type": "Probe", "m_stats": { "health": 5, "prices": [1, 2] } }],
              "children": [{ "name": "Fin" }, { "name": "Fin", "tag": "second" }, { "name": "Hat" }, { "name": "Tail", "children": [{ "name": "Tip" }] }]
            }
            """);
        Write("Big.json", """
            {
              "extends": "Base", "scale": 4,
              "components": [{ "type": "Mark" }, { "type": "Mark", "value": 20 }, { "type": "Probe", "m_stats": { "prices": [3] } }, { "type": "Mark", "value": 30 }],
              "children": [{ "name": "Hat", "remove": true }, { "name": "Tail", "tag": "long" }, { "name": "Crown" }]
            }
            """);

        var big = Load("Big");

        Assert.Equal(("Fish", 4f), (big.Tag, big.Transform.LocalScale.X));
        Assert.Equal([1, 20, 30], big.GetAll<Mark>().Select(mark => mark.value));
        Assert.Equal(5, big.Get<Probe>()!.m_stats.health);
        Assert.Equal([3], big.Get<Probe>()!.m_stats.prices);
        // Hat is gone, Crown is added at the end, and the two children called Fin both survive
        // although they share a name.
        Assert.Equal(["Fin", "Fin", "Tail", "Crown"], big.Children.Select(child => child.Name));
        Assert.Equal(("second", "long"), (big.Children[1].Tag, big.Child("Tail")!.Tag));
        Assert.NotNull(big.Child("Tail/Tip"));
        // Removing Hat in Big must leave the base as it was, still with four children.
        Assert.Equal(4, Load("Base").Children.Count);
    }

    /// <summary>
    /// A path is resolved from the root of the file that contains it. "." in Eye.json means the
    /// eye, so left.m_other is left itself, but "." written for Left in Head.json means the head. A
    /// leading slash leaves the tree and gives the shared template, here that of Eye. The child
    /// without a name is called Eye after its template, which is why "Right/Eye" finds it.
    /// </summary>
    [Fact]
    public void References_stay_inside_the_tree_that_their_file_describes()
    {
        Write("Eye.json", """{ "components": [{ "type": "Probe", "m_part": "Lid", "m_other": "." }], "children": [{ "name": "Lid" }] }""");
        Write("Head.json", """
            {
              "components": [{ "type": "Probe", "m_other": "Right/Eye", "m_spawns": ["/Eye", "Left"], "m_click": "OnClick", "m_slide": "Left.OnSlide" }],
              "children": [
                { "name": "Left", "template": "Eye", "components": [{ "type": "Probe", "m_spawns": ["."] }] },
                { "name": "Right", "children": [{ "template": "Eye" }] }
              ]
            }
            """);

        var head = Load("Head");
        var (left, right) = (head.Child("Left")!.Get<Probe>()!, head.Child("Right/Eye")!.Get<Probe>()!);
        var probe = head.Get<Probe>()!;

        Assert.Same(right, probe.m_other);
        Assert.Same(head.Child("Right/Eye/Lid"), right.m_part);
        Assert.Same(left, left.m_other);
        Assert.Equal([head], left.m_spawns);
        Assert.Equal([Load("Eye"), left.Object], probe.m_spawns);

        // The click goes to the probe on the head, whose state rises by 1. The slide goes to the
        // one on Left, whose state rises by 4.
        probe.m_click!.Call();
        probe.m_slide!.Call(4);
        Assert.Equal((1, 4), (probe.state, left.state));
    }

    /// <summary>
    /// A needs B while B needs A, so the loader has to cope with a template that is still being
    /// loaded. From B the three steps lead to A, to B and to A again, and each must meet the same
    /// object instead of a new copy.
    /// </summary>
    [Fact]
    public void Templates_may_refer_to_each_other()
    {
        Write("A.json", """{ "components": [{ "type": "Probe", "m_other": "/B" }] }""");
        Write("B.json", """{ "components": [{ "type": "Probe", "m_other": "/A" }] }""");

        Assert.Same(Load("A").Get<Probe>(), Load("B").Get<Probe>()!.m_other!.m_other!.m_other);
    }

    /// <summary>
    /// A change made at run time stays in the shared template, whatever the case of the path, until
    /// Release drops it. The next load then reads the 1 from the file again.
    /// </summary>
    [Fact]
    public void Written_values_stay_in_the_one_shared_template()
    {
        Write("Prefabs/PF_Coin.json", """{ "components": [{ "type": "Mark", "value": 1 }] }""");
        Content.Load<Mark>("Prefabs/PF_Coin")!.value = 50;

        Assert.Equal(50, Content.Load<Mark>("prefabs/pf_coin")!.value);
        Content.Release("PREFABS/pf_coin");
        Assert.Equal(1, Content.Load<Mark>("Prefabs/PF_Coin")!.value);
    }

    /// <summary>
    /// Each row gives the text of Wrong.json and the line and beginning of the one mistake
    /// expected. Line breaks in the JSON shift the expected line, as in the row that expects 3. The
    /// recursive rows work because the file is itself called Wrong, and "Good/Fsh" gets its
    /// suggestion from Good/Fish.json.
    /// </summary>
    [Theory]
    [InlineData("""{"tagg": "x"}""", """1: "tagg" means nothing here; did you mean "tag"?""")]
    [InlineData("""{"components": [{"type": "Prob"}]}""", """1: there is no class "Prob"; did you mean "Probe"?""")]
    [InlineData("""{"components": [{"type": "Stats"}]}""", """1: Stats is no Component""")]
    [InlineData("""{"components": [{"type": "Probe", "m_sped": 1}]}""", """1: Probe has no field "m_sped"; did you mean "m_speed"?""")]
    [InlineData("""{"components": [{"type": "Probe", "state": 1}]}""", """1: Probe has no field "state";""")]
    [InlineData("""{"components": [{"type": "Probe",""" + "\n\n" + """ "m_speed": "fast"}]}""", """3: expected a number, found "fast".""")]
    [InlineData("""{"components": [{"type": "Probe", "m_diet": "Meat"}]}""", """1: Diet has no "Meat"; it has None, Plants, Fish""")]
    [InlineData("""{"components": [{"type": "Probe", "m_stats": {"level": 1.5}}]}""", """1: expected a whole number, found 1.5""")]
    [InlineData("""{"components": [{"type": "Probe", "m_stats": {"level": 3000000000}}]}""", """1: 3000000000 is out of the range of Int32""")]
    [InlineData("""{"components": [{"type": "Probe", "m_drops": [{"Chance": 1}]}]}""", """1: Drop needs "Item".""")]
    [InlineData("""{"components": [{"type": "Probe", "m_part": "Tial"}], "children": [{"name": "Tail"}]}""", """1: there is no object "Tial" in Wrong""")]
    [InlineData("""{"components": [{"type": "Probe", "m_other": "Tail"}], "children": [{"name": "Tail"}]}""", """1: "Tail" has no Probe""")]
    [InlineData("""{"components": [{"type": "Probe", "m_spawns": ["/Good/Fsh"]}]}""", """1: there is no template "Good/Fsh"; did you mean "Good/Fish"?""")]
    [InlineData("""{"components": [{"type": "Probe", "m_click": "OnClik"}]}""", """1: no component from here upwards has a method "OnClik" that fits""")]
    [InlineData("""{"components": [{"type": "Probe", "m_click": "OnSlide"}]}""", """1: no component from here upwards has a method "OnSlide" that fits""")]
    [InlineData("""{"children": [{"name": "Hat", "remove": true}]}""", """1: there is no "Hat" to remove""")]
    [InlineData("""{"tag": "a", "tag": "b"}""", """1: "tag" is given twice""")]
    [InlineData("""{"children": {"name": "Hat"}}""", """1: expected a list [...], found {...}""")]
    [InlineData("""{"children": ["Hat"]}""", """1: expected an object {...}, found "Hat".""")]
    [InlineData("""{"components": [{"m_speed": 1}]}""", """1: a component needs its "type".""")]
    [InlineData("""{"extends": "Wrong"}""", """1: "Wrong" would contain itself without end""")]
    [InlineData("""{"children": [{"template": "Wrong"}]}""", """1: "Wrong" would contain itself without end""")]
    [InlineData("""{"tag": "a",""" + "\n" + """ "scale": }""", """2: broken JSON:""")]
    public void A_mistake_is_one_sentence_with_its_line_and_the_rest_still_loads(string json, string expected)
    {
        Write("Good/Fish.json", "{}");
        Write("Wrong.json", json);

        // Single also fails when one fault sets off a second message, so a mistake must not be
        // reported twice.
        var mistake = Assert.Single(MistakesOf(() => Content.Load<SceneObject>("Wrong")));

        // Only the beginning is compared, and a final ';' or '.' of the row is cut first, so a row
        // can leave open what follows, such as a suggestion.
        Assert.StartsWith("content/Wrong.json:" + expected.TrimEnd(';', '.'), mistake);
        // JSON that cannot be parsed is the exception: there the test asks nothing about the
        // object.
        if (!expected.Contains("broken")) Assert.NotNull(Content.Load<SceneObject>("Wrong"));
    }
}
