/*
 * Counts the spears of a harpoon boat to show that it fires only while its man can act and its gun
 * has a rate of fire. The constructor launches the boat and picks out the man, and Shots() moves
 * time on and returns how many new spears appeared. Boat, man and seen spears are shared, so the
 * calls of one test build on each other.
 */
namespace Brinefang.Tests;

/// <summary>A harpoon boat with its man, as its spawner makes it, and the shark in range below.</summary>
public sealed class HarpoonBoatTests : CreatureTest
{
    readonly AIHarpoonBoat boat;
    readonly Edible man;
    /// <summary>
    /// Spears counted so far. Add returns true only for a new one, so a spear that flies on for
    /// many frames counts once.
    /// </summary>
    readonly HashSet<Projectile> seen = [];

    public HarpoonBoatTests()
    {
        boat = Launch<AIHarpoonBoat>("SP_HarpoonBoat");
        man = boat.GetInChildren<AIHarpoonMan>()!.Get<Edible>()!;
    }

    /// <summary>Spears fired while the shark stays below the boat, out of their way.</summary>
    int Shots(float seconds)
    {
        var before = seen.Count;
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            Shark.Transform.Position = boat.Transform.Position + new Vector3(3, -7, 0);
            Step();
            foreach (var spear in Scenes.FindAllByType<Projectile>())
                if (seen.Add(spear)) spear.Get<Collider>()!.Enabled = false;
        }
        return seen.Count - before;
    }

    [Fact]
    public void It_fires_bursts_while_its_man_is_able()
    {
        Assert.Equal(3, Shots(4));
        // The freeze lasts 6 seconds and the next count covers 5, so it falls wholly inside. The
        // man thaws one second into the count after that, which leaves time for a full burst of
        // three.
        man.Status.OnFreeze(6, noSound: true, killOnFreeze: false);
        Assert.Equal(0, Shots(5));
        Assert.InRange(boat.Get<Body>()!.Velocity.X, -0.2f, 0.2f);
        Assert.Equal(3, Shots(5));
        man.OnBitten(Shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(Vector3.Zero, 0, isBite: true));
        Assert.Equal(0, Shots(6));
        // Without its man the boat still floats near the surface.
        Assert.InRange(boat.Transform.Position.Y, -1.2f, 0.4f);
    }

    [Fact]
    public void A_gun_without_a_rate_of_fire_is_silent()
    {
        boat.Get<HarpoonGun>()!.m_maxRateOfFire = 0;
        Assert.Equal(0, Shots(2));
    }
}
