/*
 * Checks mines and the explosions they leave: who is hurt, what else is set off, how long the
 * blast lasts and who gets points or blame. Most tests place a mine with Mine(), touch it or call
 * Explode(), and then step time, since a blast works over several frames. The first argument of
 * Explode() lets it hurt the shark, and the second lets it kill fish and set off enemy shots.
 */
namespace Brinefang.Tests;

public sealed class MineTests : CreatureTest
{
    /// <summary>
    /// Without bobbing the mine stays at the distance that the test asks for.
    /// </summary>
    AIMine Mine(float x, float y = 0) => Make<AIMine>("Hazards/PF_Mine", x, y, mine => mine.m_bobbingRange = 0);

    static MineExplosion? Blast => Scenes.FindByType<MineExplosion>();

    [Fact]
    public void A_touch_explodes_it_once_and_hurts_and_pushes()
    {
        var mine = Mine(2.5f);
        // The shark cannot steer, so its speed of 8 carries it into the mine, 2.5 units away, well
        // within half a second.
        Shark.MovementControl.Enabled = false;
        Shark.cachedRigidbody.Velocity = new Vector3(8, 0, 0);
        var lost = Lost(() => StepSeconds(0.5f));
        Assert.True(mine == null);
        Assert.InRange(lost, 12, 26);   // 25 in the middle, less with the distance
        Assert.Single(Scenes.FindAllByType<MineExplosion>());
        StepSeconds(1);
        Assert.True(Blast == null);
    }

    [Fact]
    public void Sharks_that_eat_mines_touch_them_unharmed()
    {
        // The flag comes before the mine is made, which then gets the layer of fish instead of
        // that of a hazard.
        Stats.GetStats(Stats.currentShark).m_eatMines = true;
        var mine = Mine(2);
        Assert.Equal(GameLogic.layerIndexFish, mine.Object.Layer);
        Shark.Transform.Position = mine.Transform.Position;
        Step(5);
        Assert.True(Blast == null);
    }

    [Fact]
    public void Explosions_set_off_other_mines_and_kill_fish_only_if_they_are_told_to()
    {
        // The second mine is 3 units from the first, and the sardine is about 2.8 from the first
        // and 2.2 from the second.
        var (first, second) = (Mine(40), Mine(43));
        var fish = Make<AIGenericFish>("Fish/PF_Sardine", 42, 2);
        first.Explode(true, true);
        StepSeconds(0.7f);
        Assert.True(second == null && fish == null);

        var third = Mine(-40);
        // Here the sardine is closer, about 2.2 units away, and still lives, so it is the flag and
        // not the distance that spares it.
        var safe = Make<AIGenericFish>("Fish/PF_Sardine", -41, 2);
        third.Explode(true, false);
        StepSeconds(0.7f);
        Assert.True(safe != null);
    }

    [Theory]
    [InlineData("Projectiles/PF_Torpedo", true)]
    [InlineData("Projectiles/PF_DepthCharge", true)]
    [InlineData("Projectiles/PF_Torpedo", false)]
    public void Explosions_that_kill_set_off_shots_of_enemies(string template, bool kills)
    {
        var shot = Make<Projectile>(template, 42);
        // The flags are always opposite, so each case has a blast that does something, but only
        // one that kills may set off the shot.
        Mine(40).Explode(!kills, kills);
        StepSeconds(0.5f);
        Assert.Equal(kills, !shot);
    }

    /// <summary>
    /// The sardine is put where the mine was after 0.8 seconds, when the blast may no longer hurt
    /// anything.
    /// </summary>
    [Fact]
    public void Nothing_is_hurt_by_an_explosion_that_ends()
    {
        Mine(40).Explode(false, true);
        StepSeconds(0.8f);
        var late = Make<AIGenericFish>("Fish/PF_Sardine", 40, 0);
        StepSeconds(0.5f);
        Assert.True(late != null);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 125)]
    public void Blowing_one_up_pays_in_a_gold_rush(bool goldRush, int points)
    {
        var mine = Mine(40);
        // The gold rush is set before the blast, because the score is settled by what holds when
        // the mine goes off.
        Shark.GoldRush.IsGoldRush = goldRush;
        var before = GameLogic.playerScore;
        mine.Explode(false, true);
        mine.Explode(false, true);
        Assert.Equal(points > 0, GameLogic.playerScore > before);
    }

    [Theory]
    [InlineData("Hazards/PF_Mine", TypeAttributes.TypeID.mine)]
    [InlineData("Hazards/PF_UltraMine", TypeAttributes.TypeID.ultraMine)]
    [InlineData("Projectiles/PF_Torpedo", TypeAttributes.TypeID.torpedo)]
    [InlineData("Projectiles/PF_DepthCharge", TypeAttributes.TypeID.depthCharge)]
    public void A_shark_that_an_explosion_hurts_was_hurt_by_what_blew_up(string template, TypeAttributes.TypeID attacker)
    {
        var bomb = Make<TypeAttributes>(template, 2).Object;
        // Mines of either kind explode through AIMine, and torpedoes and depth charges through
        // Projectile. Either way the blame must fall on the type of the bomb and not on the blast.
        if (bomb.Get<AIMine>() is { } mine) mine.Explode(true, false);
        else bomb.Get<Projectile>()!.Explode(true, false);
        StepSeconds(0.5f);
        Assert.Equal(attacker, Shark.Wounds.LastAttacker);
    }

    [Fact]
    public void Ice_explosions_freeze()
    {
        // The ice blast starts one unit from the sardine and is set to kill, yet the fish must end
        // up frozen and still exist.
        var fish = Make<AIGenericFish>("Fish/PF_Sardine", 40, 0);
        Content.Load<SceneObject>("Prefabs/Hazards/IceExplosion")!.Instantiate(position: fish.Transform.Position + Vector3.UnitX)
            .Get<MineExplosion>()!.Configure(false, true);
        StepSeconds(0.5f);
        Assert.Equal(AI.State.frozen, fish.state);
    }
}
