/*
 * Checks when the men on a finning boat take alarm and how much their slash costs the shark. Stay
 * is the motor of both tests: it pins the shark to a place relative to the boat, frame by frame,
 * so neither swimming nor the boat's own movement changes the distance.
 */
namespace Brinefang.Tests;

/// <summary>A finning boat with its men, as its spawner makes it.</summary>
public sealed class SharkFinnerTests : CreatureTest
{
    readonly AISharkFinningBoat boat;
    readonly List<AISharkFinner> men;

    public SharkFinnerTests()
    {
        boat = Launch<AISharkFinningBoat>("SP_FinningBoat");
        men = boat.GetAllInChildren<AISharkFinner>();
    }

    static bool IsAlert(AISharkFinner man) => man.Get<SharkFinnerAnimControl>()!.alertMode;

    void Stay(Vector3 fromBoat, float seconds)
    {
        // At 60 frames a second, 1.5 seconds are 90 steps.
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            Shark.Transform.Position = boat.Transform.Position + fromBoat;
            Step();
        }
    }

    [Fact]
    public void They_mind_a_leaping_shark_and_each_others_death()
    {
        Assert.Equal(3, men.Count);
        Stay(new(0, -4, 0), 0.2f);
        Assert.All(men, static man => Assert.False(IsAlert(man)));
        Stay(new(0, 6, 0), 0.2f);
        Assert.All(men, static man => Assert.True(IsAlert(man)));
        Stay(new(0, -20, 0), 0.2f);
        Assert.All(men, static man => Assert.False(IsAlert(man)));

        men[0].Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(Vector3.Zero, 0, isBite: true));
        boat.SetSharkAlarm(1);
        // A shark 20 below alerts nobody, as was just shown, so the alarm seen here comes from the
        // death and the call. It outlasts 1.5 seconds and is over by 2.5.
        Stay(new(0, -20, 0), 1.5f);
        Assert.True(IsAlert(men[1]));
        Stay(new(0, -20, 0), 1);
        Assert.False(IsAlert(men[1]));
    }

    [Fact]
    public void A_slash_hurts_once()
    {
        // A pause of 60 seconds leaves no time for a man's second slash within the test.
        foreach (var man in men) man.m_noAttackTimeMin = man.m_noAttackTimeMax = 60;
        App.ms_sharkStats.Current.sharkSize = 3;
        var stern = men.MinBy(static man => man.Transform.Position.X)!;
        // Stay counts from the boat, so the man's place is turned into an offset from it.
        var beside = stern.Transform.Position - boat.Transform.Position + new Vector3(-1, 1, 0);
        Assert.InRange(Lost(() => Stay(beside, 2)), 1, 2.5f * stern.m_playerDamage);
        Assert.True(Lost(() => Stay(beside, 2)) < stern.m_playerDamage / 2);   // lying on deck alone costs some
    }
}
