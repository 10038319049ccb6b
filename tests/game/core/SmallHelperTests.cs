/*
 * Checks small helpers that stand apart from each other: routines, joined answers, weighted picks,
 * JSON and XML reading, checksums, the behaviour tree and two movement components. Most tests call
 * a helper directly and compare its result, while the routine and the movements need the engine to
 * be stepped. The behaviour tree passes one number by reference through its nodes, so a test sees
 * both success and what is left of the changes.
 */
using System.Collections;
using static Brinefang.StatelessBehaviourTree;

namespace Brinefang.Tests;

public class SmallHelperTests : EngineTest
{
    [Fact]
    public void Routine_outlives_the_scene_and_cleans_up()
    {
        var steps = 0;
        var routine = CoroutineUtils.StartCoroutine("CountryLocator", Count());
        Scenes.Load("Empty");
        Step(3);
        Assert.Equal(3, steps);
        Assert.True(routine.Done);
        Step();
        Assert.Null(Scenes.Find("CountryLocator"));

        // Counts on entry: it yields at 1 and 2 and ends at 3, so three steps use it up.
        IEnumerator Count()
        {
            while (++steps < 3) yield return null;
        }
    }

    [Fact]
    public void Answers_come_together_in_order()
    {
        var join = new WaitForActions<string>(2);
        var answers = new Action<string>[2];
        string[]? got = null;
        join.ActionsFinished += all => got = all;
        for (var i = 0; i < 2; i++) join.WaitFor((index, answer) => answers[index] = answer);
        Assert.Throws<InvalidOperationException>(() => join.WaitFor((_, _) => { }));
        join.Run();
        // The later slot answers first. Nothing is reported until both are in, and the result is
        // ordered by index, not by arrival.
        answers[1]("b");
        Assert.Null(got);
        answers[0]("a");
        Assert.Equal(["a", "b"], got!);
    }

    [Fact]
    public void Values_are_drawn_by_their_odds()
    {
        var picker = new RandomInt { oddsValues = [new() { v = 1, odds = 1 }, new() { v = 2 }, new() { v = 3, odds = 3 }] };
        var drawn = Enumerable.Range(0, 4000).Select(_ => picker.random(-1)).CountBy(v => v).ToDictionary();
        Assert.Equal([1, 3], drawn.Keys.Order());
        // Odds of 1 to 3 give about 1000 and 3000 of the 4000 draws; chance moves the ratio by
        // roughly 0.1, well inside the tolerance.
        Assert.Equal(3, (float)drawn[3] / drawn[1], 0.5f);
        // The filter leaves just the entry without odds, so the fallback passed in comes back.
        Assert.Equal(-1, picker.random(-1, entry => entry.v == 2));

        var index = new RixIndexGenerator(3);
        Assert.Equal([1, 2, 0, 1], Enumerable.Range(0, 4).Select(_ => index.next));
    }

    [Fact]
    public void Json_trees()
    {
        var tree = (Dictionary<string, object?>)RixJson.Deserialize("""{"a":[1,2.5,null,true],"b":"鲨"}""")!;
        Assert.Equal([1L, 2.5, null, true], (List<object?>)tree["a"]!);
        Assert.Equal("""{"a":[1,2.5,null,true],"b":"鲨"}""", RixJson.Serialize(tree));
        Assert.Null(RixJson.Deserialize(""));
    }

    [Fact]
    public void Forgiving_xml()
    {
        var root = new XMLParser().Parse("""
            <?xml version="1.0"?><!-- note -->
            <rss><channel a="1" b=2 d='x>y' ><item>x<b>y</b>z</item><item e /><![CDATA[<raw>]]></channel></rss>
            """);
        var channel = root.GetNode("rss>0>channel>0")!;
        // The unquoted value of b is read as empty, and the > within quotes does not end the tag.
        Assert.Equal(("1", "", "x>y", "<raw>"), (channel["@a"], channel["@b"], channel["@d"], channel.GetStringValue()));
        var items = root.GetNodeList("rss>0>channel>0>item")!;
        Assert.Equal(("xz", "y"), (items[0].GetStringValue(), items[0].GetNodeSimple("b")!.GetStringValue()));
        Assert.Equal(true, items[1]["@e"]);
        Assert.Null(channel.GetNodeSimple("none"));

        var open = new XMLParser().Parse("<a><br/>in br</a>text");   // without a blank the slash belongs to the name
        Assert.Equal("in br", open.GetNode("a>0>br/>0")!.GetStringValue());
    }

    [Fact]
    public void Checksums()
    {
        Assert.Equal(0xFFFFFFFF, new CRC32([]).CRC);
        var crc = new CRC32("123456789"u8.ToArray());
        // This is the usual CRC-32 check value CBF43926 with its bits flipped, since no final
        // inversion is applied; that is also why no bytes give FFFFFFFF.
        Assert.Equal(0x340BC6D9u, crc.CRC);
        crc.Append("A\\B");
        // Nothing of the digits remains after Append, and neither letter case nor the kind of
        // slash makes a difference.
        Assert.Equal(new CRC32("a/b").CRC, crc.CRC);
        Assert.Equal("DA39A3EE5E6B4B0D3255BFEF95601890AFD80709", VelkUtilities.SHA1Hash(""));
        long[] sizes = [0, 1023, 1024, 1536, -2048];
        Assert.Equal(["0B", "1023B", "1KB", "1.5KB", "-2KB"], sizes.Select(VelkUtilities.BytesToString));
    }

    /// <summary>Adds to the number that travels through the tree.</summary>
    class Add(int amount) : SBTNode<int>
    {
        protected override bool RunInternal(ref int data)
        {
            data += amount;
            return true;
        }
    }

    [Fact]
    public void Behaviour_tree_brings_back_only_what_succeeds()
    {
        SBTNode<int> Below(int most) => new Conditional<int>(n => n < most);
        (SBTNode<int> Node, int Result)[] cases =
        [
            (new Sequence<int>(new Add(1), new Add(2)), 3),
            (new Sequence<int>(new Add(1), new Conditional<int>(_ => false)), 0),
            (new FirstValidatedSelector<int>(Below(5), new Add(9), new Add(2), new Add(3)), 2),
            (new LastValidatedSelector<int>(Below(5), new Add(9), new Add(2), new Add(3), new Add(8)), 3),
            (new Repeater<int>(-1, new Add(1)), 0),
            (new Repeater<int>(3, new Add(1), Below(5)), 0),
        ];
        foreach (var (node, result) in cases)
        {
            var data = 0;
            // Success is expected where the result is positive. The exception is the repeater with
            // -1, which succeeds and leaves 0; it is found by its index 4, so rows put before it
            // must shift that number.
            Assert.Equal(result > 0 || node is Repeater<int> && cases[4].Node == node, node.Run(ref data));
            Assert.Equal(result, data);
        }
        ExpectError("failed with exception");
        var kept = 1;
        Assert.False(new Conditional<int>(_ => throw new InvalidOperationException()).Run(ref kept));
    }

    [Fact]
    public void Spiral_circles_inwards()
    {
        var spiral = new SceneObject("prey").Add<SpiralMovement>();
        spiral.Transform.Position = new Vector3(100, 0, 0);
        spiral.Setup(Vector3.Zero, 1, 1);
        StepSeconds(1);
        Assert.InRange(spiral.Transform.Position.Length(), 10, 80);
        Assert.True(MathF.Abs(spiral.Transform.Position.Y) > 10);
    }

    [Fact]
    public void Body_faces_its_way()
    {
        var thing = new SceneObject("torpedo").Add<FaceDirectionOfTravel>();
        thing.m_forwardDirection = Vector3.UnitX;
        thing.Add<Body>().Velocity = new Vector3(0, 8, 0);
        StepSeconds(1);
        // The local X axis was named as forward, so flying along world Y must turn Right to Y.
        Assert.Equal(1, thing.Transform.Right.Y, 0.01f);
    }
}
