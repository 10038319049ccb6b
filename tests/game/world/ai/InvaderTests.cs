/*
 * Tests sharks that are enemies of the player: how they take bites, what they do when they meet
 * the player and how a character changes their values. Invader() sets the reaction before the
 * invader starts and steps twice, so its first choice of state is already made when a test gets
 * it. Whatever sways that choice, such as a rock or a turned player, has to be in place before the
 * call.
 */
namespace Brinefang.Tests;

/// <summary>An invader that faces the player's shark from the left.</summary>
public sealed class InvaderTests : CreatureTest
{
    /// <summary>
    /// Movement is off, so the distance given stays as it is while the test runs.
    /// </summary>
    AIEnemyPlayers Invader(AIGenericFish.PlayerReaction reaction, float distance = 6)
    {
        var invader = Content.Load<SceneObject>("GamePrefabs/SharkInvaders/PF_SharkInvaderTiger")!
            .Instantiate(position: Shark.position - new Vector3(distance, 0, 0), before: one =>
            {
                var ai = one.Get<AIEnemyPlayers>()!;
                (ai.m_playerReaction, ai.m_disableMovement) = (reaction, true);
            }).Get<AIEnemyPlayers>()!;
        Step(2);
        return invader;
    }

    /// <summary>
    /// True only for the bite that eats it. One that just wounds, or comes too soon, gives false.
    /// </summary>
    bool Bite(AIEnemyPlayers invader) =>
        invader.Get<Edible>()!.OnBitten(Shark.eater, Edible.KillStyle.normal, new KillAccumulator(Vector3.Zero, 0, isBite: true));

    [Fact]
    public void It_takes_bites_one_second_apart_until_it_is_eaten()
    {
        var invader = Invader(AIGenericFish.PlayerReaction.ignore);
        var hits = 0;
        invader.OnDamageTaken += () => hits++;
        StepSeconds(1.1f);
        // The first bite gives false, so the second is tried as well. It comes in the same instant
        // and must do nothing, which leaves one hit and one loss of health.
        Assert.False(Bite(invader) || Bite(invader));
        Assert.Equal((1, 100 - Shark.Bite.SharkDamage), (hits, invader.m_currentHealthPoint));
        while (!Bite(invader) && hits < 20) StepSeconds(1.1f);
        // The bite that kills is counted too. With a damage of 30, for example, it would take 4
        // bites: 100, 70, 40, 10, dead.
        Assert.Equal((int)MathF.Ceiling(100 / Shark.Bite.SharkDamage), hits);
        Assert.Equal(AI.State.die, invader.state);
    }

    [Theory]
    [InlineData("attack", false, AI.State.chase)]
    [InlineData("attackFromBehind", false, AI.State.chase)]
    [InlineData("attackFromBehind", true, AI.State.evade)]   // it has been seen
    [InlineData("avoid", false, AI.State.evade)]
    public void Its_character_decides_what_it_does(string reaction, bool isSeen, AI.State expected)
    {
        // Half a turn about the upright axis makes the shark face left, towards the invader.
        if (isSeen) Shark.Transform.Rotation = Maths.AngleAxis(180, Vector3.UnitY);
        Assert.Equal(expected, Invader(Enum.Parse<AIGenericFish.PlayerReaction>(reaction)).state);
    }

    [Fact]
    public void It_sees_nobody_through_rock()
    {
        // The rock stands 3 units to the left, between the shark and the invader at 8, and is 20
        // high, so it blocks the straight view.
        var rock = new SceneObject("Rock") { Layer = GameLogic.layerIndexDefault };
        rock.Transform.Position = Shark.position - new Vector3(3, 0, 0);
        rock.Add<BoxCollider>().Size = new Vector3(1, 20, 4);
        Assert.Equal(AI.State.wander, Invader(AIGenericFish.PlayerReaction.attack, 8).state);
    }

    [Theory]
    [InlineData("runaway")]
    [InlineData("assassin")]
    [InlineData("destroyer")]
    public void Each_character_changes_its_values(string name)
    {
        var invader = Invader(AIGenericFish.PlayerReaction.ignore);
        // The old speed is read first because ApplyTo multiplies it in place. The duration is
        // replaced outright, so its old value plays no part.
        var (speed, character) = (invader.m_moveSpeedEvade, Content.Load<AIDataOverrider>("invaders/" + name)!);
        character.ApplyTo(invader);
        Assert.Equal((speed * character.m_enemyAttackOrEvadeSpeed, character.m_enemyAttackOrEvadeDuration), (invader.m_moveSpeedEvade, invader.m_evadeTimeout));
    }

    [Fact]
    public void Its_helmet_sparks_for_half_a_second_after_each_hit()
    {
        var invader = Invader(AIGenericFish.PlayerReaction.ignore);
        var sparks = invader.GetInChildren<MindControlHelmet>()!.m_sparks;
        // A new invader does not take a bite in its first moments, so the wait comes before it.
        // The sparks must also be still by then.
        StepSeconds(1.1f);
        Assert.DoesNotContain(sparks, static one => one.IsPlaying);
        Bite(invader);
        StepSeconds(0.4f);
        Assert.All(sparks, static one => Assert.True(one.IsPlaying));
        // This makes 0.6 seconds since the bite, just past the half second.
        StepSeconds(0.2f);
        Assert.DoesNotContain(sparks, static one => one.IsPlaying);
    }
}
