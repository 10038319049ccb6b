using System.Collections;

namespace Brinefang;

/// <summary>The mark of an object that lives in a pool.</summary>
public class PooledObject : Component, IPoolable
{
    public TinyState State { get; set; }
}

/// <summary>Places and wakes the objects that it hands out, and switches off those that come back.</summary>
public class MonoPooler : Component
{
    public Pooler<PooledObject> Pooler { get; } = new();
    public Func<PooledObject>? CreateFunc { get => Pooler.CreateFunc; set => Pooler.CreateFunc = value; }
    public Action<PooledObject>? DestroyFunc { get => Pooler.DestroyFunc; set => Pooler.DestroyFunc = value; }

    public virtual PooledObject SpawnObject(Vector3 position, Quaternion rotation)
    {
        var spawned = Pooler.SpawnObject();
        while (!spawned) spawned = Pooler.SpawnObject();   // the scene of the last run took its idle objects with it
        if (spawned.Get<AutoDeleter>() is { } deleter) Destroy(deleter);
        spawned.Transform.SetPose(position, rotation);
        spawned.Object.SetActive(true);
        return spawned;
    }

    public void DespawnObject(PooledObject? toPool)
    {
        if (!toPool) return;
        toPool.Object.SetActive(false);
        Pooler.DespawnObject(toPool);
    }

    public void ClearPooler() => Pooler.ClearEntirePool();

    protected override void OnDestroy() => ClearPooler();
}

/// <summary>Makes its objects from one template, and takes them back once they have lived a while and left the screen.</summary>
public class PrefabTimedMonoPooler : MonoPooler
{
    public SceneObject? m_pooledPrefab;
    public float m_minDespawnTimeSeconds = 1;
    public float m_visibilityCheckCycleSeconds = 0.5f;

    protected override void OnCreate()
    {
        CreateFunc += MakeOne;
        DestroyFunc += pooled => { if (pooled) Destroy(pooled.Object); };
    }

    public override PooledObject SpawnObject(Vector3 position, Quaternion rotation)
    {
        var spawned = base.SpawnObject(position, rotation);
        Run(ReturnOnceOffScreen(spawned));
        return spawned;
    }

    PooledObject MakeOne() => m_pooledPrefab
        ? m_pooledPrefab.Instantiate().GetOrAdd<PooledObject>()
        : throw new InvalidOperationException($"{Object} has no \"m_pooledPrefab\" to make objects from");

    public void ClearEntirePool()
    {
        StopAll();
        ClearPooler();
    }

    IEnumerator ReturnOnceOffScreen(PooledObject spawned)
    {
        var state = spawned.State;
        yield return Wait.Seconds(m_minDespawnTimeSeconds);
        while (spawned && spawned.State.IsInState(state))
        {
            if (!IsOnScreen(spawned))
            {
                Pooler.DespawnObject(spawned);
                yield break;
            }
            yield return Wait.Seconds(m_visibilityCheckCycleSeconds);
        }
    }

    static bool IsOnScreen(PooledObject pooled)
    {
        var camera = GameLogic.ms_gameCamera;
        return camera && camera.View.IsOnScreen2D(pooled.Transform.Position);
    }
}
