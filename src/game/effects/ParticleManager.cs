/*
 * Accepts requests for particle effects without acting on them: the void methods are empty, and
 * SpawnAttached returns null, so its callers must manage without an emitter. The gib arrays start
 * empty, not null, so a loop over them is valid from the beginning.
 */
namespace Brinefang;

[Pending("no effect is shown")]
public partial class ParticleManager : Component
{
    public static Emitter? SpawnAttached(ID fx, Transform? attachParent, float lifeTime) => null;
    public static void EmitBatchedParticle(ID id, Vector3 pos, float scale = 1) { }
    public static void StopBatchedParticle(ID id) { }
    public static void EmitMineExplosion(Vector3 pos) { }
    public static void EmitDustExplosion(Vector3 pos) { }

    /// <summary>Pieces of flesh are never shown.</summary>
    public static void SpawnGibs(int numSpawn, Vector3 pos, float spawnRadius, float scale, bool checkBlood) { }
    public void EmitHumanEatParticle(Vector3 pos) { }

    /// <summary>The pieces of containers.</summary>
    public SceneObject[] m_crateGibs = [], m_presentGibs = [], m_bottleGibs = [];
}
