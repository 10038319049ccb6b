/*
 * Checks the height each frame and, once it is below zero, spawns the replacement on the spot and
 * kills the old object as merely culled.
 */
namespace Brinefang;

/// <summary>Becomes something else when it sinks into the water.</summary>
public class SpawnedObjectSwapper : Component
{
    public SceneObject? m_swapObject;

    protected override void OnUpdate()
    {
        if (Transform.Position.Y >= 0 || !m_swapObject) return;
        var link = Get<SpawnedObject>();
        App.ms_spawnerManager.Spawn(m_swapObject, link ? link.spawner : null, Transform.Position, Transform.Rotation, Transform.LocalScale.X);
        // Only now, since the spawn above still reads it.
        if (link) link.ForgetSpawner();
        App.ms_spawnerManager.KillObject(Object, onlyCulled: true);
    }
}
