/*
 * Checks a submarine's sight, its chase and torpedo, and how it breaks. Submarine makes it nearly
 * motionless, so the distance given by a test lasts, and applies the test's own settings last so
 * that they win.
 */
namespace Brinefang.Tests;

public sealed class SubmarineTests : CreatureTest
{
    public SubmarineTests() => LookFrom(Shark.position - new Vector3(0, 0, 60));

    AISub Submarine(float x, Action<AISub>? setUp = null) => Make<AISub>("Machines/PF_Submarine", x, 0, sub =>
    {
        (sub.m_movementSpeed, sub.m_seePlayerNearRange, sub.m_seePlayerFarRange) = (0.01f, 10, 20);
        setUp?.Invoke(sub);
    });

    /// <summary>
    /// A negative x puts the shark ahead of the bow, where sight reaches 20; behind it reaches 10.
    /// So 15 is seen ahead but not behind, and 25 not even ahead.
    /// </summary>
    [Theory]
    [InlineData(-8, AI.State.chase)]     // its bow points right
    [InlineData(8, AI.State.chase)]
    [InlineData(-15, AI.State.chase)]
    [InlineData(15, AI.State.wander)]
    [InlineData(-25, AI.State.wander)]
    public void It_sees_the_shark_ahead_from_farther_away(float x, AI.State expected)
    {
        var submarine = Submarine(x);
        Step(2);
        Assert.Equal(expected, submarine.state);
    }

    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(0, false)]
    public void A_burst_or_its_time_ends_the_chase_for_a_while(float rate, bool fires)
    {
        // At 14 ahead the shark stays within sight, so a return to wandering is not due to losing
        // it. The tiny damage keeps the torpedoes from harming it much.
        var submarine = Submarine(-14, sub => (sub.m_rateOfFire, sub.m_chaseTimeout, sub.m_torpedoDamage) = (rate, 5, 0.1f));
        Step(2);
        var fired = false;
        for (var frame = 0; frame < 5 * 60 && submarine.state == AI.State.chase; frame++)
        {
            Step();
            // Asked in each frame, because a torpedo may be gone by the time the chase ends.
            fired |= Scenes.FindByType<Projectile>() is not null;
        }
        Assert.Equal(AI.State.wander, submarine.state);
        Assert.Equal(fires, fired);
        StepSeconds(2.8f);
        Assert.Equal(AI.State.wander, submarine.state);
    }

    [Fact]
    public void From_its_alarm_to_the_torpedo_there_is_time_to_swim_away()
    {
        var hurt = false;
        Shark.Wounds.DamageDone += _ => hurt = true;
        var submarine = Submarine(-6.2f);
        StepWhile(() => submarine.state != AI.State.chase);
        // The torpedo must strike between 1.9 and 2.5 seconds after the alarm.
        StepSeconds(1.9f);
        Assert.False(hurt);
        StepSeconds(0.6f);
        Assert.True(hurt);
    }

    /// <summary>
    /// In the last row the submarine is switched off, and a rushing shark must crack it all the
    /// same. A rate of fire of 0 keeps torpedoes out of it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [InlineData(true, true)]
    public void Only_a_shark_that_rushes_cracks_it(bool rushes, bool rests = false)
    {
        var submarine = Submarine(7, sub => (sub.m_rateOfFire, sub.Enabled) = (0, !rests));
        Hold(Key.D);
        if (rushes) Hold(Key.LeftShift);
        StepSeconds(2.5f);
        Assert.Equal(!rushes, (bool)submarine);
    }

    [Fact]
    public void It_blows_up_once_and_pays()
    {
        var submarine = Submarine(25);
        submarine.BlowUp(showGib: true);
        // The second call comes before a frame has run, and must not pay again.
        submarine.BlowUp(showGib: true);
        Step(2);
        Assert.False(submarine);
        Assert.Equal(submarine.m_pointsForKilling, GameLogic.playerScore);
    }
}
