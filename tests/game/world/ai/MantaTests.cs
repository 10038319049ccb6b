/*
 * Leads a lost manta through its three states: waiting, following the shark and resting in a safe
 * area. Manta() builds one from bare components rather than from a prefab, and the test moves the
 * shark and adds the area while time is stepped in between. Each stage starts from where the one
 * before left the manta.
 */
namespace Brinefang.Tests;

public sealed class MantaTests : CreatureTest
{
    AIManta Manta(float distance)
    {
        var manta = new SceneObject("Manta") { Tag = "Manta", Layer = GameLogic.layerIndexFish };
        manta.Transform.Position = Shark.position + new Vector3(distance, 0, 0);
        manta.Add<Body>();
        manta.Add<SphereCollider>();
        manta.Add<MovementControl>();
        manta.Add<AnimControl>();
        // The AI is added last, when its body, collider and controls are already in place.
        var made = manta.Add<AIManta>();
        Step(2);
        return made;
    }

    [Fact]
    public void A_lost_manta_follows_the_shark_that_finds_it_to_safety()
    {
        var manta = Manta(5.2f);
        Assert.Equal(AIManta.State.WaitingPlayer, manta.m_state);
        // One unit closer brings the distance from 5.2 to 4.2, which is enough for the manta to
        // notice the shark.
        Shark.Transform.Position += new Vector3(1, 0, 0);
        Step();
        Assert.Equal(AIManta.State.FollowPlayer, manta.m_state);
        // The shark is now about 16 units away, so the manta has to swim to come within 4.
        Shark.Transform.Position += new Vector3(12, 0, 0);
        StepSeconds(3);
        Assert.True(Vector3.Distance(manta.Transform.Position, Shark.position) < 4);

        var harbour = new SceneObject("Safe area");
        // The area is 14 high and its middle 6 below the manta, so the manta is already inside,
        // one unit under its upper edge.
        harbour.Transform.Position = manta.Transform.Position + new Vector3(0, -6, 0);
        var area = harbour.Add<BoxCollider>();
        (area.Size, area.IsTrigger) = (new Vector3(14, 14, 4), true);
        harbour.Add<SafeMantaArea>();
        Step(3);
        Assert.Equal(AIManta.State.InSafeZone, manta.m_state);
        StepSeconds(5);
        Assert.True(area.Bounds.Grown(1).Contains(manta.Transform.Position));
    }
}
