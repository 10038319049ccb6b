/*
 * Rams a boat and the net that hangs on it, each of which gives way after two hits that count.
 * Solid() builds both as fixed boxes, with the net as a child of the boat, and Ram() drives the
 * shark into one, takes it away and waits. The pauses matter as much as the hits, because a ram
 * too soon after another is not counted.
 */
namespace Brinefang.Tests;

/// <summary>A boat with a net, both as hard as rock, that the shark rams.</summary>
public sealed class HitCounterTests : CreatureTest
{
    readonly SceneObject boat, net;

    public HitCounterTests()
    {
        boat = Solid("Boat", 40, null, static one => one.Add<EnemyHitsCounter>().m_hitsToDo = 2);
        net = Solid("Net", 20, boat, static one =>
        {
            var counter = one.Add<NetHitsCounter>();
            counter.m_totalHits = 2;
            counter.m_mantas = [Content.Load<SceneObject>("Prefabs/Fish/PF_Stingray")!];
            // Least and most are both 2, so the number of rays let out is certain.
            counter.m_spawns = new(2, 2);
        });
        Step(2);
    }

    SceneObject Solid(string name, float x, SceneObject? parent, Action<SceneObject> add)
    {
        var made = new SceneObject(name, parent) { Layer = GameLogic.layerIndexSolidEnemy };
        // The object is switched off while its body, box and counter are added, so the counter
        // first runs with its numbers set.
        made.SetActive(false);
        made.Transform.Position = Shark.position + new Vector3(x, 0, 0);
        made.Add<Body>().Kinematic = true;
        made.Add<BoxCollider>().Size = new Vector3(4, 4, 4);
        add(made);
        made.SetActive(true);
        return made;
    }

    /// <summary>
    /// The box reaches 2 units from its middle. A straight ram starts 2 units short of its side,
    /// and a grazing one 0.2 above its top, so that it slides along. The default pause is long
    /// enough for the next hit to count.
    /// </summary>
    void Ram(SceneObject target, float pause = 5.1f, bool grazing = false)
    {
        Shark.Transform.Position = target.Transform.Position + (grazing ? new Vector3(-1, 2.2f, 0) : new Vector3(-4, 0, 0));
        Hold(Key.D);
        StepSeconds(0.5f);
        Release(Key.D);
        Shark.Transform.Position = Middle - new Vector3(20, 0, 0);
        StepSeconds(pause);
    }

    /// <summary>
    /// While the net holds, rams on the boat do not count. Of the first three on the net only one
    /// does, as the second comes too soon and the third merely grazes. The fourth tears it, and
    /// from then on the boat needs two hits of its own.
    /// </summary>
    [Fact]
    public void First_the_net_tears_and_then_the_boat_breaks()
    {
        Ram(boat);
        Ram(boat);   // not yet
        Ram(net, pause: 1);
        Ram(net);    // too soon
        Ram(net, grazing: true);
        Assert.True(net);
        Assert.Empty(Scenes.FindAllByType<AIGenericFish>());
        Ram(net, pause: 2.5f);
        Assert.False(net);
        Assert.Equal(2, Scenes.FindAllByType<AIGenericFish>().Count);
        StepSeconds(3);
        Ram(boat);
        Assert.True(boat);
        Ram(boat);
        Assert.False(boat);
    }

    /// <summary>
    /// The net has taken one of its two hits when the boat is culled. It goes as the boat's child,
    /// which must not count as tearing.
    /// </summary>
    [Fact]
    public void A_net_that_leaves_with_its_boat_lets_nothing_out()
    {
        Ram(net);
        App.ms_spawnerManager.KillObject(boat, onlyCulled: true);
        Step(2);
        Assert.Empty(Scenes.FindAllByType<AIGenericFish>());
    }
}
