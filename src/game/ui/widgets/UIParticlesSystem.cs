/*
 * Keeps a pool of small images under one scene object and sends them out one after another.
 * OnCreate makes them all at rest; OnUpdate counts time and, once an interval is over, hands the
 * first resting one to Launch, which picks start, direction, size and speed. From then on the
 * particle moves and scales itself, and switches its own object off at the end of its life. By
 * that active flag the pool knows which one is free.
 */
namespace Brinefang;

/// <summary>Small pictures that fly out of a shape on a screen, a few at a time. Only the best devices show them.</summary>
public sealed class UIParticlesSystem : Component
{
    public enum ShapeType { Circle, Rectangle, Cone }
    public enum EmissionType { Constant, RandomTwoValues }

    public ShapeType m_currentShapeType;
    public Sprite? m_sprite;
    public float m_lifeTime = 2;   // seconds

    /// <summary>Units a second.</summary>
    public EmissionType m_speedEmission;
    public float m_speed = 1, m_speedMin = 1, m_speedMax = 1;
    /// <summary>
    /// Multiplies the speed; it is read at the share of life that has passed, from 0 to 1, not at
    /// seconds.
    /// </summary>
    public Curve m_speedOverTimeCurve = 1;

    /// <summary>1 is 10 units wide.</summary>
    public EmissionType m_sizeEmission;
    public float m_size = 1, m_sizeMin = 1, m_sizeMax = 1;
    public Curve m_sizeOverTimeCurve = 1;
    public int m_numParticles = 10;

    /// <summary>A second.</summary>
    public float m_emissionOverTime = 3;
    /// <summary>
    /// The cone uses m_rectHeight, too; circles start at most half of m_circleRadius from the
    /// centre.
    /// </summary>
    public float m_circleRadius = 1, m_rectWidth = 100, m_rectHeight = 100, m_coneBaseWidth = 100, m_coneTopWidth = 200;

    public bool m_playOnAwake = true;

    UIParticle[] m_particles = [];
    float m_currentSpawnTime;

    protected override void OnCreate()
    {
        if (Device.Tier < DeviceTier.Ultra)
        {
            Destroy(Object);
            return;
        }
        m_particles = new UIParticle[m_numParticles];
        for (var i = 0; i < m_numParticles; i++) m_particles[i] = Make(i);
        if (!m_playOnAwake) Stop();
    }

    public bool IsPlaying => Object.ActiveSelf;
    public void Play() => Object.SetActive(true);

    /// <summary>Those on their way go, too.</summary>
    public void Stop() => Object.SetActive(false);

    UIParticle Make(int number)
    {
        var made = new SceneObject($"Particle_{number}", Object);
        made.Add<UiRect>().SizeDelta = new(10);
        var image = made.Add<Image>();
        (image.Sprite, image.CatchesPointer) = (m_sprite, false);
        // Copied once: later changes to these three fields don't reach particles already made,
        // while shape, speed and size are read at each launch.
        var particle = made.Add<UIParticle>();
        (particle.m_lifeTime, particle.m_speedCurve, particle.m_sizeCurve) = (m_lifeTime, m_speedOverTimeCurve, m_sizeOverTimeCurve);
        made.SetActive(false);
        return particle;
    }

    protected override void OnUpdate()
    {
        m_currentSpawnTime += Clock.Delta;
        // The default 3 gives an interval of 0.33 seconds; 0 gives infinity, so nothing is
        // launched. With a life of 2 seconds about 6 fly at once, so 10 are enough. If none rests,
        // this turn passes and the next interval begins.
        if (m_currentSpawnTime < 1 / m_emissionOverTime) return;
        m_currentSpawnTime = 0;
        foreach (var particle in m_particles)
            if (!particle.Object.ActiveSelf)
            {
                Launch(particle);
                return;
            }
    }

    void Launch(UIParticle particle)
    {
        // The cone draws its direction apart from its start: 100 across and 50 up become (0.89,
        // 0.45).
        var (start, way) = m_currentShapeType switch
        {
            ShapeType.Rectangle => (new Vector2(Across(m_rectWidth), Across(m_rectHeight)), Vector2.UnitY),
            ShapeType.Cone => (new Vector2(Across(m_coneBaseWidth), -m_rectHeight / 2), Vector2.Normalize(new(Across(m_coneTopWidth), m_rectHeight / 2))),
            _ => FromCircle(),
        };
        particle.m_size = m_sizeEmission == EmissionType.Constant ? m_size : Rng.Range(m_sizeMin, m_sizeMax);
        particle.m_speed = m_speedEmission == EmissionType.Constant ? m_speed : Rng.Range(m_speedMin, m_speedMax);
        particle.Play(start, way);
    }

    (Vector2 Start, Vector2 Way) FromCircle()
    {
        var (sine, cosine) = MathF.SinCos(Rng.Range(0, 360) / Maths.Degrees);
        var way = new Vector2(cosine, sine);
        return (way * Rng.Range(0, m_circleRadius) / 2, way);
    }

    static float Across(float width) => Rng.Range(-width / 2, width / 2);
}

/// <summary>One of the pictures. It rests until it is launched again.</summary>
public sealed class UIParticle : Component
{
    public float m_lifeTime, m_speed, m_size;
    public Curve m_speedCurve = 1, m_sizeCurve = 1;

    float m_currentTime;
    Vector2 m_direction;

    public void Play(Vector2 start, Vector2 way)
    {
        (m_currentTime, m_direction) = (0, way);
        Get<UiRect>()!.AnchoredPosition = start;
        Transform.LocalScale = new(m_size * m_sizeCurve.At(0));
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        m_currentTime += Clock.Delta;
        // Returning here also keeps a life of 0 from the division below; age stays under 1.
        if (m_currentTime >= m_lifeTime)
        {
            Object.SetActive(false);
            return;
        }
        var age = m_currentTime / m_lifeTime;
        Get<UiRect>()!.AnchoredPosition += m_direction * Clock.Delta * m_speed * m_speedCurve.At(age);
        Transform.LocalScale = new(m_size * m_sizeCurve.At(age));
    }
}
