/*
 * Ties a Shoal to its spawner: a member being made wakes the school and gets a ShoalObject that
 * follows it, and the school is disabled again when no member is active.
 */
namespace Brinefang;

/// <summary>Makes the members of a school. The school rests while it has none.</summary>
public class ShoalSpawner : Spawner
{
    public Shoal? m_shoal;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (m_shoal) m_shoal.Enabled = false;
    }

    public override void OnActivated()
    {
        // Comes before the base call, so that it tests the state from before this activation: the
        // tally of a school starts anew only from waiting or sleeping.
        if (m_shoal && state is State.waiting or State.sleeping) m_shoal.numKilled = m_shoal.cashEarned = 0;
        base.OnActivated();
    }

    protected override void InitSpawnedObject(SceneObject spawned)
    {
        if (!m_shoal) return;
        m_shoal.Enabled = true;
        spawned.Add<ShoalObject>().Init(m_shoal);
    }

    public override void OnSpawnedObjectKilled(SpawnedObject spawned, bool onlyCulled)
    {
        base.OnSpawnedObjectKilled(spawned, onlyCulled);
        if (m_shoal && numActive == 0) m_shoal.Enabled = false;
    }
}
