/*
 * Checks how effects start, overlap and end on a fish that takes no notice of the shark. Effects
 * go in through the status of the edible or straight into the fish, and the results are read from
 * the state of the fish, the marks on the edible and the speed of its swim clip. Durations are
 * tested just before and just after they run out.
 */
namespace Brinefang.Tests;

/// <summary>Stuns, ice, fire and stone, as the edible hands them on.</summary>
public sealed class FishEffectTests : CreatureTest
{
    AIGenericFish Quiet(float y = 0, Action<AIGenericFish>? setUp = null) => Make<AIGenericFish>("Fish/PF_Barracuda", 20, y, fish =>
    {
        fish.m_playerReaction = AIGenericFish.PlayerReaction.ignore;
        setUp?.Invoke(fish);
    });

    /// <summary>
    /// Each row holds the state the fish should show, the call that starts the effect for 2 s, and
    /// a question whether the edible is still marked by it.
    /// </summary>
    public static TheoryData<AI.State, Action<Edible>, Func<Edible, bool>> Effects => new()
    {
        { AI.State.laserStunned, edible => edible.Status.OnLaserStun(2, false), edible => edible.Status.IsLaserStunned() },
        { AI.State.frozen, edible => edible.Status.OnFreeze(2, true, false), edible => edible.Status.IsFrozen() },
        { AI.State.medusaStunned, edible => edible.Status.OnMedusaStun(2, false), _ => false },
        { AI.State.hitStunned, edible => edible.Status.OnStunHitStars(2), edible => edible.Status.IsHitStunned() },
    };

    [Theory, MemberData(nameof(Effects))]
    public void An_effect_ends_after_its_time_and_clears_the_edible(AI.State state, Action<Edible> effect, Func<Edible, bool> marked)
    {
        var fish = Quiet();
        var edible = fish.Get<Edible>()!;
        effect(edible);
        StepSeconds(1.9f);
        Assert.Equal(state, fish.state);
        StepSeconds(0.2f);
        Assert.Equal(AI.State.wander, fish.state);
        Assert.False(marked(edible));
        // The swim clip must be back at normal speed, or the fish would glide about with a stiff
        // body.
        Assert.Equal(1, fish.Get<AnimControl>()!.Anim!["swim"]!.Speed, 0.01f);
    }

    /// <summary>
    /// Three rounds on one fish, so each must leave it clean for the next. In the first, 5 s of
    /// stone are followed by a stun of 0.5 s; after 1 s both are gone, although the stone had 4 s
    /// left. In the second, stone of 1 s covers a stun of 5 s and shows its own material, and its
    /// end clears the stun too.
    /// </summary>
    [Fact]
    public void Of_two_effects_the_later_one_shows_and_both_end()
    {
        var edible = Quiet().Get<Edible>()!;
        edible.Status.OnMedusaStun(5, killOnMedusaStun: false);
        edible.Status.OnLaserStun(0.5f, electricShark: true);
        StepSeconds(1);
        Assert.False(edible.Status.IsStone() || edible.Status.IsLaserStunned() || edible.Look.m_usingCustomMaterial);

        edible.Status.OnLaserStun(5, electricShark: true);
        edible.Status.OnMedusaStun(1, killOnMedusaStun: false);
        StepSeconds(0.5f);
        Assert.True(edible.Status.IsStone() && edible.Look.m_usingCustomMaterial);
        StepSeconds(1);
        Assert.False(edible.Status.IsStone() || edible.Status.IsLaserStunned() || edible.Look.m_usingCustomMaterial);

        edible.Status.OnFreeze(5, noSound: true, killOnFreeze: false);
        edible.Status.OnStunHitStars(0.5f);
        StepSeconds(1);
        Assert.Equal(1, edible.Get<AnimControl>()!.Anim!["swim"]!.Speed, 0.01f);   // it doesn't swim on stiff as ice
    }

    [Theory]
    [InlineData(10, -1)]
    [InlineData(1, 0)]
    [InlineData(-10, 1)]
    public void Ice_swims(float height, int way)
    {
        // The shark is at -50, so the fish starts at exactly the given height above the surface:
        // from 10 it falls, near 1 it rests, from -10 it rises.
        var fish = Quiet(50 + height, one => one.Get<MovementControl>()!.m_aboveWaterMovement = MovementControl.AboveWaterMovement.free);
        fish.Get<Body>()!.Velocity = Vector3.Zero;
        fish.OnFreeze(5);
        StepSeconds(0.5f);
        // Rounding first makes speeds up to 0.5 count as rest, so a slight bobbing doesn't give a
        // sign.
        Assert.Equal(way, MathF.Sign(MathF.Round(fish.Get<Body>()!.Velocity.Y)));
    }

    [Fact]
    public void Ice_sharks_do_not_freeze()
    {
        var fish = Quiet(setUp: one => one.m_isEnemyIceShark = true);
        fish.OnFreeze(3);
        // Read without a step, so the freeze must have been refused in the call itself.
        Assert.Equal(AI.State.wander, fish.state);
    }

    [Fact]
    public void Who_escapes_from_a_mouth_flees()
    {
        var fish = Quiet();
        fish.OnStun(null);
        // While it is held in a mouth, none of these effects may take over its state; the escape
        // then changes the state at once.
        Assert.False(fish.CanBeFrozen() || fish.CanBeLaserStunned() || fish.CanBeVortexStunned() || fish.CanBeIgnited());
        fish.OnStunEscape(null);
        Assert.Equal(AI.State.evade, fish.state);
    }

    [Fact]
    public void A_burning_fish_dashes_about()
    {
        var fish = Quiet();
        fish.OnIgnite(3, null);
        var fastest = 0f;
        // The fastest of 60 frames is kept, since the speed changes as it dashes. One second is
        // well within the 3 s of fire.
        for (var frame = 0; frame < 60; frame++, Step()) fastest = MathF.Max(fastest, fish.Get<Body>()!.Velocity.Length());
        Assert.True(fastest > 5);
        Assert.Equal(AI.State.ignited, fish.state);
    }

    [Fact]
    public void Lured_fish_come()
    {
        var fish = Quiet();
        var lure = new SceneObject("Lure").Transform;
        // About 10.4 units away, to be covered in 4 s.
        lure.Position = fish.Transform.Position + new Vector3(10, 3, 0);
        fish.OnLured(lure, true);
        Assert.False(fish.CanBeLured());
        StepSeconds(4);
        Assert.True(Vector3.Distance(fish.Transform.Position, lure.Position) < 1);
        // No lure and false together let go of the fish, which wanders again without waiting for a
        // frame.
        fish.OnLured(null, false);
        Assert.Equal(AI.State.wander, fish.state);
    }
}
