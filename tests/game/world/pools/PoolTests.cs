/*
 * Checks object pooling by spawning, despawning and stepping engine time, then looking at
 * identity, pool counts and callback tallies. Scene pools are built by one generic helper and
 * drawn from through another that uses a fixed position and rotation. The remaining tests cover a
 * wrapping state counter, the pools reached through a shared instance, and a pool of plain
 * integers.
 */
namespace Brinefang.Tests;

public class PoolTests : EngineTest
{
    SceneObject bolt = null!;

    /// <summary>
    /// A timed pool gets the fresh bolt as its prefab, while other pools get a delegate that makes
    /// a new object per call. Either must be set before the first spawn.
    /// </summary>
    T Pool<T>() where T : MonoPooler, new()
    {
        bolt = new SceneObject("bolt");
        var pool = new SceneObject("pool").Add<T>();
        if (pool is PrefabTimedMonoPooler timed) timed.m_pooledPrefab = bolt;
        else pool.CreateFunc = () => new SceneObject("made").Add<PooledObject>();
        return pool;
    }

    static PooledObject Spawn(MonoPooler pool) => pool.SpawnObject(Vector3.One, Quaternion.Identity);

    [Fact]
    public void Returned_object_sleeps_until_it_is_handed_out_again()
    {
        var pool = Pool<MonoPooler>();
        var first = Spawn(pool);
        pool.DespawnObject(first);
        pool.DespawnObject(first);   // twice: kept once
        Assert.False(first.Object.Active);
        first.Add<AutoDeleter>();
        Assert.Same(first, Spawn(pool));
        Assert.Equal(Vector3.One, first.Transform.Position);
        // Had the double despawn stored two entries, this spawn would return the same object
        // again.
        Assert.NotSame(first, Spawn(pool));
        Step();
        Assert.Null(first.Get<AutoDeleter>());
    }

    [Fact]
    public void Objects_that_went_with_their_scene_are_replaced()
    {
        var pool = Pool<MonoPooler>();
        // Leaves 150 destroyed entries in the pool, so one spawn has to get past them to yield a
        // live object.
        var lost = Enumerable.Range(0, 150).Select(_ => Spawn(pool)).ToList();
        foreach (var one in lost)
        {
            pool.DespawnObject(one);
            EngineObject.DestroyNow(one.Object);
        }
        Assert.True(Spawn(pool));
    }

    [Fact]
    public void State_runs_through_0_to_254()
    {
        TinyState fresh = default, state = default;
        // Changes 1 to 254 must each differ from the default; the 255th, after the loop, returns
        // to it.
        for (var i = 1; i < 255; i++)
        {
            state.ChangeState();
            Assert.False(state.IsInState(fresh));
        }
        state.ChangeState();
        Assert.True(state.IsInState(fresh));
    }

    [Fact]
    public void Timed_pool_takes_back_what_left_the_screen()
    {
        var pool = Pool<PrefabTimedMonoPooler>();
        var shot = Spawn(pool);
        StepSeconds(0.9f);
        Assert.Equal(0, pool.Pooler.Count);
        // The total is now 1.1 seconds, so the return falls between 0.9 and 1.1.
        StepSeconds(0.2f);
        Assert.Equal(1, pool.Pooler.Count);

        Assert.Same(shot, Spawn(pool));
        pool.DespawnObject(shot);
        Assert.Same(shot, Spawn(pool));   // the routine of the flight before must leave this one alone
        StepSeconds(0.9f);
        Assert.Equal(0, pool.Pooler.Count);
    }

    [Fact]
    public void Pool_disposes_of_what_it_holds()
    {
        var pool = Pool<MonoPooler>();
        var gone = 0;
        // Counts disposals instead of destroying anything.
        pool.DestroyFunc = _ => gone++;
        var made = Enumerable.Range(0, 3).Select(_ => Spawn(pool)).ToList();
        made.ForEach(pool.DespawnObject);
        pool.Pooler.ClearSomeOfPool(2);
        Assert.Equal(2, gone);
        // Only one object is left, so asking for ten raises the count from 2 to 3.
        pool.Pooler.ClearSomeOfPool(10);
        Assert.Equal(3, gone);
    }

    [Fact]
    public void Authored_pools_are_there()
    {
        var sound = Poolers.Instance.SoundPlayerAudioSourcePooler.SpawnObject(Vector3.Zero, Quaternion.Identity);
        Assert.NotNull(sound.Get<SoundSource>());
        Assert.True(Poolers.Instance.EnemyLaserPooler && Poolers.Instance.BehemothMeteorPooler);
    }

    [Fact]
    public void Plain_items_grow_and_shrink()
    {
        int made = 0, destroyed = 0;
        var pool = new RixPoolFactory<int>(() => ++made, _ => destroyed++, 5);
        var taken = Enumerable.Range(0, 6).Select(_ => pool.Unpool()).ToList();
        Assert.Equal(6, made);
        taken.ForEach(pool.Pool);
        // Six are held already, so growing to 3 makes none; shrinking to 2 then destroys 6 - 2 =
        // 4.
        pool.GrowTo(3);
        pool.ShrinkTo(2);
        Assert.Equal((6, 4), (made, destroyed));
    }
}
