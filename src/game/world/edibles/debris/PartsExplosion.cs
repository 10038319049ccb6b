/*
 * Throws a random number of parts from its own position when it starts. The parts and this object
 * share one SharedData, so they get the same life time and fade material.
 */
namespace Brinefang;

/// <summary>Throws a shower of random parts, and goes when they go.</summary>
public class PartsExplosion : Component
{
    public SceneObject[] m_parts = [];
    public int m_minNumParts = 10;
    public int m_maxNumParts = 30;

    protected override void OnStart()
    {
        var shared = new AutoDeleter.SharedData();
        // Comes before the check for parts, so an object with none is removed too.
        Add<AutoDeleter>().Initialize(shared);
        if (m_parts.Length == 0) return;
        for (var left = Rng.Range(m_minNumParts, m_maxNumParts); left > 0; left--)
        {
            var part = VelkUtilities.Rand(m_parts)!.Instantiate(position: Transform.Position, rotation: Quaternion.Identity);
            // No speed in Z, so the parts spread in the play plane.
            part.GetOrAdd<Body>().Velocity = new Vector3(Rng.Range(-4f, 4f), Rng.Range(-4f, 4f), 0);
            part.GetOrAdd<AutoDeleter>().Initialize(shared);
        }
    }
}
