/*
 * Throws short-lived rocks off an object when it breaks. RocksExplosion gathers the vertices of
 * the matching pieces in OnStart, and Play starts a few copies of the rock prefab from them,
 * handing each the shark's velocity through Init. From there each FallingRock moves, fades and
 * destroys itself. RocksExplosion watches its list meanwhile, and ignores further calls of Play
 * until all of those rocks are gone.
 */
namespace Brinefang;

/// <summary>Throws some rocks from anywhere on the pieces of its object, the way that the shark came.</summary>
public sealed class RocksExplosion : Component, IChecked
{
    public SceneObject? m_rockPrefab;

    /// <summary>Never as many as the second one.</summary>
    public int m_minRocks = 3, m_maxRocks = 5;
    public float m_minScale = 0.2f, m_maxScale = 3;

    /// <summary>Degrees that a rock may differ from the shark's way.</summary>
    public float m_maxAngle = 135;

    /// <summary>Parts of the names of the objects that count as pieces, with commas between.</summary>
    public string m_meshName = "block";

    readonly List<Vector3> m_vertices = [];
    readonly List<SceneObject> m_rocks = [];
    bool m_isPlaying;

    IEnumerable<string> IChecked.Mistakes()
    {
        foreach (var name in m_meshName.Split(','))
            if (!GetAllInChildren<MeshRenderer>(inactiveToo: true).Exists(one => one.Name.Contains(name)))
                yield return $"there is no piece named \"{name}\" here";
    }

    /// <summary>
    /// Names are compared as they stand, capitals and spaces included: "block, stone" looks for
    /// "block" and for " stone" with its space.
    /// </summary>
    public bool IsPiece(SceneObject one) => m_meshName.Split(',').Any(one.Name.Contains);

    protected override void OnStart()
    {
        // The points are kept in world space, as the pieces stand at the start. A piece with more
        // vertices throws more of the rocks.
        foreach (var piece in GetAllInChildren<MeshRenderer>())
            if (piece.Mesh is { } mesh && IsPiece(piece.Object))
                foreach (var vertex in mesh.Positions) m_vertices.Add(piece.Transform.PointToWorld(vertex));
    }

    public void Play()
    {
        if (m_vertices.Count == 0 || m_isPlaying || !m_rockPrefab) return;
        m_isPlaying = true;
        m_rocks.Clear();
        for (var left = Rng.Range(m_minRocks, m_maxRocks); left > 0; left--)
        {
            var place = m_vertices[Rng.Range(0, m_vertices.Count - 1)] with { Z = 0 };
            var rock = m_rockPrefab.Instantiate(position: place, rotation: Quaternion.Identity);
            // Init must come before the rock's OnStart, which turns this speed by a random angle.
            rock.Get<FallingRock>()!.Init(GameLogic.ms_player.Bumps.preCollisionVelocity, m_maxAngle);
            rock.Transform.LocalScale = new Vector3(Rng.Range(m_minScale, m_maxScale));
            m_rocks.Add(rock);
        }
    }

    protected override void OnUpdate()
    {
        if (m_isPlaying && m_rocks.TrueForAll(static rock => !rock)) m_isPlaying = false;
    }
}

/// <summary>A rock that flies, tumbles and fades.</summary>
public sealed class FallingRock : Component
{
    const int FastestSpin = 200;   // degrees a second

    public float m_gravityMultiplier = 0.2f;
    public float m_lifeTime = 1.5f;   // seconds

    Vector3 m_speed, m_rotationSpeed;
    float m_maxAngle, m_currentLifeTime;
    SceneObject? model;
    MeshRenderer? drawn;

    public void Init(Vector3 speed, float angle) => (m_speed, m_maxAngle) = (speed, angle);

    protected override void OnStart()
    {
        // Turning about Z changes the way but not the speed, and leaves its Z alone: (10, 0, 0)
        // turned by 90 degrees is (0, 10, 0).
        m_speed = Vector3.Transform(m_speed, Maths.AngleAxis(Rng.Range(-m_maxAngle, m_maxAngle), Vector3.UnitZ));
        m_rotationSpeed = new Vector3(Spin(), Spin(), Spin());
        // The prefab needs a child, as the tumbling turns that and not the rock's own object.
        model = Object.Children[0];
        drawn = model.Get<MeshRenderer>();

        static float Spin() => Rng.Range(-FastestSpin, FastestSpin);
    }

    protected override void OnUpdate()
    {
        m_currentLifeTime += Clock.Delta;
        if (m_currentLifeTime > m_lifeTime)
        {
            Destroy(Object);
            return;
        }
        m_speed += Physics.Gravity * (m_gravityMultiplier * Clock.Delta);
        Transform.Position += m_speed * Clock.Delta;
        model!.Transform.LocalRotation *= Maths.FromEuler(m_rotationSpeed * Clock.Delta);
        // At 0.75 of 1.5 seconds the alpha is 0.5. The return above keeps it from falling below 0.
        if (drawn) drawn.Material.Values.Set("_Alpha", 1 - m_currentLifeTime / m_lifeTime);
    }
}
