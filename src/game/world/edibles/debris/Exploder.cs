/*
 * Scatters an object's own bodies and extra debris once, when it starts. OnCreate collects the
 * bodies and makes the SharedData that times the deleters of pieces and debris, so it must run
 * before OnStart, which spawns the debris and calls Explode. MultipleExploder replaces both steps
 * to work around each body instead of around the centre.
 */
namespace Brinefang;

/// <summary>Blows apart when it appears: its own pieces fly off, and debris around them.</summary>
public class Exploder : Component
{
    const int NumDebris = 16;
    const float FastSpin = 300 * Maths.Radians, SlowSpin = 100 * Maths.Radians;

    public SceneObject? m_debrisPrefab;
    public float m_debrisLifetime = 2;
    public float m_debrisFadetime = 1;

    protected List<Body> m_rigidBodies = [];
    AutoDeleter.SharedData m_sharedData = null!;

    protected override void OnCreate()
    {
        m_sharedData = new AutoDeleter.SharedData(m_debrisLifetime, m_debrisFadetime);
        m_rigidBodies = GetAllInChildren<Body>();
        // The first Initialize wins, so this must come before the deleters' own OnStart, which
        // would give them the default times.
        foreach (var deleter in GetAllInChildren<AutoDeleter>()) deleter.Initialize(m_sharedData);
    }

    protected override void OnStart()
    {
        SpawnDebris(Transform);
        Explode();
    }

    protected void SpawnDebris(Transform around)
    {
        if (!m_debrisPrefab) return;
        for (var i = 0; i < NumDebris; i++)
        {
            // Debris starts up to 2 units from the centre, so it does not all appear in one spot.
            var place = around.Position + 2 * Util.RandInsideUnitCircle();
            var piece = App.ms_spawnerManager.Spawn(m_debrisPrefab, null, place, Quaternion.Identity);
            // Debris flies at 5 to 10 units a second, twice as fast as the object's own pieces. A
            // template without a Body or AutoDeleter just skips that step.
            if (piece.Get<Body>() is { } body) ApplyExplosiveForce(body, FastSpin, 5, 10);
            if (piece.Get<AutoDeleter>() is { } deleter) deleter.Initialize(m_sharedData);
        }
    }

    protected virtual void Explode()
    {
        foreach (var body in m_rigidBodies) ApplyExplosiveForce(body, SlowSpin, 2.5f, 5);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_explosion);
        ParticleManager.EmitMineExplosion(Transform.Position);
    }

    /// <summary>Anywhere in the play plane; the spin is in radians a second.</summary>
    protected static void ApplyExplosiveForce(Body body, float maxRotSpeed, float speedMin, float speedMax)
    {
        body.Velocity = Util.RandOnUnitCircle() * Rng.Range(speedMin, speedMax);
        // The range runs from minus to plus, so a piece may also hardly spin.
        body.AngularVelocity = Rng.OnUnitSphere * Rng.Range(-maxRotSpeed, maxRotSpeed);
    }
}

/// <summary>The same with an explosion at each of its pieces.</summary>
public class MultipleExploder : Exploder
{
    const float BeforeThePieces = -3;

    public SceneObject? m_explosionParticle;
    public SoundPlayer.SoundEffect m_sfx = SoundPlayer.SoundEffect.sfx_explosion;

    /// <summary>
    /// Does not call the base, which would add debris around the centre as well. The debris count
    /// is for each body: three bodies give 48 pieces.
    /// </summary>
    protected override void OnStart()
    {
        m_rigidBodies = GetAllInChildren<Body>();
        foreach (var body in m_rigidBodies) SpawnDebris(body.Transform);
        Explode();
    }

    protected override void Explode()
    {
        foreach (var body in m_rigidBodies)
        {
            ApplyExplosiveForce(body, 100 * Maths.Radians, 2.5f, 5);
            // The effect keeps the body's X and Y, but its depth is fixed whatever the body's own
            // Z is.
            var place = body.Transform.Position with { Z = BeforeThePieces };
            if (m_explosionParticle) m_explosionParticle.Instantiate(Object, place, Quaternion.Identity);
            else ParticleManager.EmitMineExplosion(place);
        }
        // Stands outside the loop, so many pieces still make a single sound.
        Signals.PlayAt(Transform.Position, m_sfx);
    }
}
