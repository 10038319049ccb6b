namespace Brinefang;

/// <summary>Something that is blown out of a mouth as far as the next wall, and touches what is on its way.</summary>
public abstract class DinamicColliderAbility : HeldPower
{
    const float ShortestLife = 0.1f;   // seconds of its particles, right at a wall

    /// <summary>Fly along the x axis; they die at a wall.</summary>
    public ParticleSystem m_vfx = null!;
    public SceneObject? m_sound;

    /// <summary>For a shark of the size of its model.</summary>
    public float m_MaxFlameDistance = 5, m_MaxRadius = 1;

    readonly List<Collider> found = [];
    ParticleSystem[] streams = [];
    Vector2[] lives = [];

    public float Reach { get; private set; }

    protected abstract int PreyLayers { get; }
    protected override bool EndsWithPause => true;

    protected override void OnStart()
    {
        streams = [.. Object.GetAllInChildren<ParticleSystem>(inactiveToo: true)];
        lives = [.. streams.Select(static stream => stream.Lifetime)];
        if (!IsOn) End();
    }

    protected override void Begin()
    {
        m_vfx.Play();
        if (m_sound) m_sound.SetActive(true);
    }

    protected override void End()
    {
        m_vfx.Stop();
        if (m_sound) m_sound.SetActive(false);
    }

    protected override void GoOn()
    {
        BoundariesCollisionCheck();
        var from = Transform.Position with { Z = 0 };
        Physics.OverlapCapsule(from, from + Transform.Right * Reach, m_MaxRadius * Transform.Scale.X,
            found, m_attacksPlayer ? GameLogic.layerBitPlayer : PreyLayers);
        foreach (var collider in found)
        {
            if (!collider) continue;
            if (m_attacksPlayer)
            {
                if (collider.Object.GetInParents<Player>()) TouchPlayer();
            }
            else if (collider.Object.GetInParents<Edible>() is { isDying: false } prey) Touch(prey);
        }
    }

    void BoundariesCollisionCheck()
    {
        var longest = m_MaxFlameDistance * Transform.Scale.X;
        Reach = Physics.Ray(Transform.Position, Transform.Right, out var wall, longest, GameLogic.layerBitDefault, triggers: false) ? wall.Distance : longest;
        SetTargetSizeNormalized(Reach / longest);
    }

    void SetTargetSizeNormalized(float t)
    {
        for (var i = 0; i < streams.Length; i++) streams[i].Lifetime = Vector2.Lerp(new(ShortestLife), lives[i], t);
    }

    protected abstract void Touch(Edible prey);
    protected virtual void TouchPlayer() { }
}
