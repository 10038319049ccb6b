namespace Brinefang;

/// <summary>The pieces of something that blows up, thrown out in a ring.</summary>
public sealed class RingDebris : Component
{
    public int m_numDebris = 8;
    public SceneObject? m_debrisPrefab;

    /// <summary>Units and degrees a second, for a piece of scale 1.</summary>
    public float m_debrisSpeedMin = 2, m_debrisSpeedMax = 8;
    public float m_debrisRotSpeedMin = 40, m_debrisRotSpeedMax = 80;

    /// <summary>On top of the thing's own scale.</summary>
    public float m_debrisExtraScale = 1;

    /// <summary>So many pieces trail bubbles.</summary>
    public int m_maxDebrisBubbleTrails = 4;

    public void Throw()
    {
        if (!m_debrisPrefab) return;
        var radius = Get<Collider>() is { } hull ? hull.Bounds.Extents.X : 0;
        var scale = Transform.Scale.X * m_debrisExtraScale;
        for (var i = 0; i < m_numDebris; i++)
        {
            var outward = Util.RandOnUnitCircle();
            var piece = App.ms_spawnerManager.Spawn(m_debrisPrefab, null, Transform.Position + radius * outward, Rng.Rotation, scale);
            if (piece.Get<Body>() is { } body)
            {
                body.Velocity = outward * scale * Util.RandRange(m_debrisSpeedMin, m_debrisSpeedMax);
                body.AngularVelocity = Rng.OnUnitSphere * Util.RandRange(m_debrisRotSpeedMin, m_debrisRotSpeedMax) * Maths.Radians;
            }
            if (i < m_maxDebrisBubbleTrails) TrailBubbles(piece);
        }
    }

    static void TrailBubbles(SceneObject piece)
    {
        var trail = piece.Add<AttachedParticleEmitter>();
        trail.m_particlesToEmit = ParticleManager.ID.batchedBubble;
        trail.m_underwaterOnly = true;
        trail.EmissionRate = 1;
    }
}
