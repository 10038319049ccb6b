/*
 * Tests a helicopter as two linked things, the pilot at its root and the machine below him: how it
 * bombs and follows, how each of the two can be destroyed and who is paid for it. Pilot() makes
 * one that does not chase, so that a test can place the shark against it and step time. Bombs are
 * counted as the projectiles in the scene.
 */
namespace Brinefang.Tests;

public sealed class HelicopterTests : CreatureTest
{
    /// <summary>One that hangs still.</summary>
    AIHelicopterPilot Pilot(float x, float y, Action<AIHelicopterPilot>? setUp = null)
    {
        Shark.Transform.Position = new Vector3(0, -1, 0);
        return Make<AIHelicopterPilot>("Machines/PF_Helicopter", x, y, pilot =>
        {
            // The speed is cleared before setUp runs, so a test can give it back, as the one that
            // follows the shark does with 9.
            pilot.m_chaseSpeed = 0;
            setUp?.Invoke(pilot);
        });
    }

    static int Bombs => Scenes.FindAllByType<Projectile>().Count;

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(6, false, false)]
    [InlineData(0, true, false)]
    public void It_bombs_the_shark_below_that_it_sees(float x, bool hidden, bool bombs)
    {
        Pilot(x, 9);
        // The shark stays right below but may not be attacked, so no bomb may fall even after the
        // doors had time to open.
        if (hidden) Shark.Holds.Unattackable.Take(this);
        StepSeconds(1.4f);
        Assert.Equal(0, Bombs);   // the doors open first
        StepSeconds(0.3f);
        Assert.Equal(bombs ? 1 : 0, Bombs);
    }

    [Fact]
    public void It_follows_the_shark_and_rises_when_that_leaps()
    {
        var pilot = Pilot(14, 7, one => one.m_chaseSpeed = 9);
        StepSeconds(5);
        Assert.InRange(pilot.Transform.Position.X, -4, 6);
        var height = pilot.Transform.Position.Y;
        for (var frame = 0; frame < 90; frame++)
        {
            // Held above the water and right under the machine, the shark leaves only height to
            // change during these 90 steps.
            Shark.Transform.Position = pilot.Transform.Position with { Y = 3 };
            Step();
        }
        Assert.True(pilot.Transform.Position.Y > height);
    }

    [Fact]
    public void Who_eats_the_pilot_has_the_machine()
    {
        // Lowering the least shark type to reef lets the test's shark eat the pilot.
        var pilot = Pilot(0, 9, static one => one.Get<Edible>()!.m_minSharkType = SharkType.reef);
        var machine = pilot.GetInChildren<AIHelicopter>()!;
        var kills = new KillAccumulator(Vector3.Zero, 0, isBite: true);
        pilot.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.normal, kills);
        Step(2);
        // Only the pilot was bitten, yet the machine goes too, a wreck takes its place and the
        // shark gets the points.
        Assert.False(machine);
        Assert.True(Scenes.Find("HelicopterWreck"));
        Assert.Equal(3000, GameLogic.playerScore);
    }

    [Theory]
    [InlineData(true, 3000)]
    [InlineData(false, 0)]
    public void Only_who_rams_it_is_paid(bool byShark, int points)
    {
        var machine = Pilot(0, 9).GetInChildren<AIHelicopter>()!;
        // The same damage destroys the machine in both cases. Only its source differs, the shark
        // or a biplane, and with it the pay.
        machine.HandleDealDamage(1, byShark ? Shark.Object : Make<DogfightAI>("Machines/PF_Biplane", 30, 12).Object);
        Step(3);
        Assert.False(machine);
        Assert.Equal(points, GameLogic.playerScore);
    }

    [Fact]
    public void A_leap_from_below_catches_the_pilot()
    {
        var pilot = Make<AIHelicopterPilot>("Machines/PF_Helicopter", 0, 55.5f, static one =>
        {
            // A pilot that does not wander stays above the spot from which the shark leaps.
            one.m_wanderRangeX = 0;
            one.Get<Edible>()!.m_minSharkType = SharkType.reef;
        });
        Shark.Transform.Position = new Vector3(pilot.Transform.Position.X, -12, 0);
        Hold(Key.UpArrow, Key.LeftShift);
        // The pilot may be gone altogether or still be in his dying state, and either one ends the
        // wait.
        StepWhile(() => pilot && pilot.state != AI.State.die);
    }

    /// <summary>
    /// Held in the rotor for 70 steps, the shark must be hurt three times. If the first hit falls
    /// on step 1 and the rest at even gaps, a gap is between 24 and 34 steps.
    /// </summary>
    [Fact]
    public void A_rotor_cuts_at_once_and_then_now_and_again()
    {
        var machine = Pilot(0, 9).GetInChildren<AIHelicopter>()!;
        var hits = 0;
        Shark.Wounds.DamageDone += _ => hits++;
        for (var frame = 0; frame < 70; frame++)
        {
            Shark.Transform.Position = machine.m_ColliderMainRotor!.Transform.Position + new Vector3(1.2f, 0.3f, 0);
            Step();
        }
        Assert.Equal(3, hits);
    }
}
