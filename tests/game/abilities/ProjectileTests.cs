/*
 * Checks how shots fly, hit, stick, stun, kill and run out of lives. The tests build shots through
 * Fire, which places them relative to the shark, then step the simulation for a time worked out
 * from distance and speed and look at what is left. A projectile or prey converts to false once
 * its object is gone, and many assertions rest on that. Score and shared lives are static, so the
 * tests compare differences or reset them first.
 */
namespace Brinefang.Tests;

public sealed class ProjectileTests : CreatureTest
{
    /// <summary>A shot that flies to the right from a point beside the shark.</summary>
    T Fire<T>(float x, float speed, bool byPlayer, bool trigger = false, Action<T>? setUp = null) where T : Projectile, new()
    {
        // The components are added before the projectile, and setUp runs before Init, so the
        // launch already finds the fields a test has set. A speed of 0 skips Init: the caller then
        // launches the shot itself or leaves it at rest. The damage is 7, which the test of the
        // enemy's shot relies on.
        var shot = new SceneObject("PF_Shot");
        shot.Transform.Position = Shark.position + new Vector3(x, 0, 0);
        shot.Add<Body>();
        shot.Add<SphereCollider>().IsTrigger = trigger;
        shot.Add<TypeAttributes>().ID = TypeAttributes.TypeID.torpedo;
        var projectile = shot.Add<T>();
        setUp?.Invoke(projectile);
        if (speed != 0) projectile.Init(new Vector3(speed, 0, 0), 7, byPlayer);
        return projectile;
    }

    /// <summary>Each would hang the other one below itself, which is an error.</summary>
    [Fact]
    public void Shots_can_stick_to_each_other()
    {
        // They start 4 apart and close at 40 a second, so they meet after about 0.1 of the 0.3
        // seconds, far from the shark.
        var shots = new[] { Fire<Projectile>(60, 20, byPlayer: true), Fire<Projectile>(64, -20, byPlayer: true) };
        StepSeconds(0.3f);
        Assert.Single(shots, shot => shot.Object.IsBelow(shots[0].Object) || shot.Object.IsBelow(shots[1].Object));
    }

    /// <summary>They begin in one place.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_shots_of_one_side_pass_each_other(bool ofOneSide)
    {
        // ToList fires both shots before the first step; left lazy, the query would fire new ones
        // at each enumeration. The first is the player's, the second the player's or an enemy's.
        var shots = new[] { true, ofOneSide }.Select(byPlayer =>
            Fire<Projectile>(60, 20, byPlayer, trigger: true, static one => one.m_effectPrefab = new SceneObject("Bang"))).ToList();
        StepSeconds(0.2f);
        Assert.Equal(ofOneSide, (bool)shots[0]);
    }

    [Fact]
    public void An_enemys_shot_sticks_in_the_shark_and_hurts_it()
    {
        var shot = Fire<Projectile>(-5, 20, byPlayer: false);
        Assert.Equal(7, Lost(() => StepSeconds(0.5f)), 1f);
        Assert.True(shot.Object.Parent && !shot.Get<Collider>()!.Enabled);
        // The shot still hangs on the shark, so a second half second without loss shows that it
        // hurts once and not for as long as it sticks.
        Assert.Equal(0, Lost(() => StepSeconds(0.5f)), 1f);
    }

    [Fact]
    public void A_torpedo_eater_is_not_hurt()
    {
        Shark.Bite.isTorpedoEater = true;
        var shot = Fire<Projectile>(6, -10, byPlayer: false);
        Assert.Equal(0, Lost(() => StepSeconds(1)), 2f);   // it gets hungry
        Assert.Equal(GameLogic.layerIndexSolidEdible, shot.Object.Layer);
    }

    [Fact]
    public void The_players_shot_kills_in_passing_until_it_has_enough()
    {
        var prey = new[] { 12, 15, 18 }.Select(x => Prey(Shark.position + new Vector3(x, 0, 0))).ToArray();
        // From 5 at 20 a second it would pass the prey at 18 after 0.65 seconds. The life span of
        // 5 outlasts the one second stepped, so its end must come from the kill count of 2.
        var shot = Fire<Projectile>(5, 20, byPlayer: true, trigger: true, one => (one.m_lifeSpan, one.m_KillCount) = (5, 2));
        StepSeconds(1);
        Assert.Equal([false, false, true], prey.Select(static one => (bool)one));
        Assert.False(shot);
    }

    [Fact]
    public void Ice_and_stars_are_handed_on()
    {
        var fish = Make<AIGenericFish>("Fish/PF_Sardine", 12, setUp: static one => one.m_disableMovement = true);
        fish.Object.Layer = GameLogic.layerIndexSolidEdible;
        Fire<Projectile>(8, 20, byPlayer: true, setUp: static one => (one.m_reaction, one.m_stunTime) = (Projectile.Reaction.Stun, 2));
        StepSeconds(0.5f);
        Assert.Equal(AI.State.hitStunned, fish.state);
        // Waits out the stun of 2 seconds, so that the next state comes from the second shot.
        StepSeconds(4.5f);
        // The fish may have been moved by the first hit, so this shot starts 3 to the left of
        // where it is now. Fire adds the shark's position again, hence the subtraction.
        Fire<Projectile>(fish.Transform.Position.X - Shark.position.X - 3, 20, byPlayer: true, setUp: static one => one.m_coldTime = 2);
        StepSeconds(0.5f);
        Assert.Equal(AI.State.frozen, fish.state);
    }

    [Fact]
    public void Death_balls_share_their_lives()
    {
        Projectile.ResetPersistantLives();
        // The count belongs to the class and not to a ball: 24 balls take one life each, the 25th
        // takes the last and pays the 50 points, and a 26th pays nothing more.
        for (var i = 0; i < 24; i++) Fire<Projectile>(100, 0, true, setUp: DeathBall).ReduceLifeCount();
        var last = Fire<Projectile>(100, 0, true, setUp: DeathBall);
        var before = GameLogic.playerScore;
        last.ReduceLifeCount();
        Assert.Equal(50, GameLogic.playerScore - before);
        Step();
        Assert.False(last);
        Fire<Projectile>(100, 0, true, setUp: DeathBall).ReduceLifeCount();
        Assert.Equal(50, GameLogic.playerScore - before);

        static void DeathBall(Projectile one) =>
            (one.m_PersistantProjectileClass, one.m_PersistantDeathPoints) = (Projectile.PersistantProjectileClass.deathBall, 50);
    }

    [Fact]
    public void The_evil_ball_kills_what_it_touches_and_spares_the_shark()
    {
        var ball = Content.Load<SceneObject>("Prefabs/Worlds/PF_Football_Evil")!.Instantiate(position: Shark.position + Up(1));
        Assert.Equal(0, Lost(() => StepSeconds(1.5f)), 2f);   // it gets hungry
        var prey = Prey(ball.Transform.Position + Up(0.5f));
        StepSeconds(0.2f);
        Assert.False(prey && !prey.isDying);
    }

    [Fact]
    public void An_accurate_one_arrives_in_its_time_where_its_target_was_last()
    {
        var target = new SceneObject("Target");
        target.Transform.Position = Shark.position + new Vector3(30, 0, 0);
        // From 10 to 30 at 20 a second takes one second, so it is at 20 after half of it. The
        // target is destroyed then, and the shot must still end at 30.
        var shot = Fire<AIAccurateProjectile>(10, 0, true, setUp: static one => (one.m_projectileSpeed, one.m_stunTime) = (20, 5));
        shot.Init(shot.Transform.Position, target, 1, spawnedByPlayer: true);
        StepSeconds(0.5f);
        Assert.Equal(20, shot.Transform.Position.X - Shark.position.X, 0.5f);
        EngineObject.DestroyNow(target);
        StepSeconds(0.6f);
        Assert.Equal(30, shot.Transform.Position.X - Shark.position.X, 0.1f);
        StepSeconds(5);
        Assert.False(shot);
    }

    [Fact]
    public void A_missile_finds_prey()
    {
        var prey = Prey(Shark.position + new Vector3(20, 12, 0));
        var shot = Fire<AIHommingProyectile>(10, 0, true, trigger: true, setUp: static one => one.m_flyingTime = 0.2f);
        // Init gets no direction here, so the heading is set first. The prey is 12 higher, and a
        // straight flight to the right would miss it.
        shot.Transform.Forward = Vector3.UnitX;
        shot.Init(15, 1);
        StepSeconds(3);
        Assert.False(prey);
    }
}
