/*
 * Checks three creatures made of loose parts or debris: garbage, the segments that trail a head,
 * and a trash boss. Each test builds its scene, steps the game by frames or seconds, and then
 * looks at what is left of it or where it lies. The garbage and boss tests need the shark of the
 * base class, while the two segment tests use bare objects and set the head's transform by hand
 * between steps.
 */
namespace Brinefang.Tests;

public sealed class GarbageTests : CreatureTest
{
    /// <summary>
    /// Both bottles get the same stun, so their distance from the mouth is what sets them apart:
    /// one unit for the near one, while the far one keeps its place.
    /// </summary>
    [Fact]
    public void Garbage_is_sucked_in_but_never_bitten()
    {
        var (near, far) = (Make<AIGarbage>("Hazards/PF_GarbageBottle", 6), Make<AIGarbage>("Hazards/PF_GarbageBottle", 40));
        Assert.False(near.CanBeBitten());
        near.Get<Edible>()!.Status.OnVortexStun(false);
        far.Get<Edible>()!.Status.OnVortexStun(false);
        near.Transform.Position = Shark.mouthPoint!.Position + new Vector3(1, 0, 0);
        StepSeconds(0.2f);
        // A swallowed bottle may already be destroyed, so its Edible is asked only while it still
        // exists.
        Assert.True(!near || near.Get<Edible>()!.isDying);
        StepSeconds(3);
        Assert.Equal(GameLogic.layerIndexGarbage, far.Object.Layer);
    }

    [Fact]
    public void Segments_trail_their_head_and_grow_with_it()
    {
        var head = new SceneObject("Head");
        var (first, second) = (new SceneObject("First", head), new SceneObject("Second", head));
        (first.Transform.Position, second.Transform.Position) = (new(-1, 0, 0), new(-2, 0, 0));
        // With a spring speed of 0 the chain has to hold its shape by the gaps alone: one unit
        // from head to first and one from first to second.
        var follow = head.Add<EelPartFollow>();
        (follow.m_partsNames, follow.springSpeed) = (["First", "Second"], 0);
        Step();
        head.Transform.Position = new Vector3(0, 3, 0);
        Step();
        Assert.Equal(1, Vector3.Distance(first.Transform.Position, head.Transform.Position), 0.001f);
        // A rigid child would have risen to 3. Pulled straight towards the head from (-1, 0), the
        // first segment ends near 3 - 3/√10 = 2.05, just under the limit.
        Assert.True(first.Transform.Position.Y < 2.2f && second.Transform.Position.Y < first.Transform.Position.Y);
        head.Transform.LocalScale = new Vector3(2);
        Step();
        Assert.Equal(2, Vector3.Distance(second.Transform.Position, first.Transform.Position), 0.001f);
    }

    /// <summary>It lies straight behind the head at once.</summary>
    [Fact]
    public void A_tail_goes_with_its_head_through_a_gate()
    {
        var head = new SceneObject("Head");
        var (first, second) = (new SceneObject("First", head), new SceneObject("Second", head));
        (first.Transform.Position, second.Transform.Position) = (new(-1, 0, 0), new(-2, 0, 0));
        var follow = head.Add<EelPartFollow>();
        (follow.m_partsNames, follow.m_upDir) = (["First", "Second"], new(0, -90, 0));
        Step();
        head.Transform.Position = new Vector3(-50, -90, 0);
        // A single step has to lay out the whole chain, two gaps of 1 behind x = -50, which gives
        // exactly -52.
        Step();
        Assert.Equal(new Vector3(-52, -90, 0), second.Transform.Position);
        // The head grows from almost nothing, and the small addend keeps its scale above zero. It
        // ends at 0.95 or a little more, so the gap must again exceed 0.9.
        for (var size = 0f; size < 1; size += 0.05f, Step()) head.Transform.LocalScale = new Vector3(size + 0.00001f);
        Assert.True(second.Transform.Position.X < first.Transform.Position.X - 0.9f);
    }

    [Fact]
    public void Rams_tear_the_trash_boss_apart()
    {
        // The boss stands still, so that each ram covers the same six units. At speed 20 that
        // takes at most 0.3 of the 0.4 seconds stepped below.
        var boss = Make<AITrashBoss>("Fish/PF_TrashBoss", 12, 0, one => (one.m_hitsToKillIt, one.m_disableMovement) = (2, true));
        Hold(Key.LeftShift);
        foreach (var lives in new[] { true, false })
        {
            StepSeconds(0.6f);
            // Without steering, the velocity set below carries the shark into the boss. Shift
            // stays held through both rams.
            Shark.MovementControl.Enabled = false;
            Shark.Transform.SetPose(boss.Transform.Position - new Vector3(6, 0, 0), Quaternion.Identity);
            Shark.cachedRigidbody.Velocity = new Vector3(20, 0, 0);
            StepSeconds(0.4f);
            Assert.Equal(lives, boss && !boss.Get<Edible>()!.isDying);
            if (lives) Assert.True(boss.Transform.LocalScale.X < 0.8f);
        }
    }
}
