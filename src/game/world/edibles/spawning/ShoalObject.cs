/*
 * Computes a moving target, shoalPos, for one fish of a Shoal. Init draws random phases, so that
 * members spread out, and places the target at once; after that OnUpdate places it anew each
 * unpaused frame, and Place turns the phases for the next. Setting avoidObject moves the centre
 * from the school to the threat, while the phases run on from where they were.
 */
namespace Brinefang;

/// <summary>The place of one fish in its school: it circles the centre, or swirls around a threat.</summary>
public class ShoalObject : Component
{
    float m_rotPhase, m_radiusPhase;   // radians

    public Shoal? shoal { get; private set; }

    /// <summary>Where it should swim.</summary>
    public Vector3 shoalPos { get; private set; }

    /// <summary>The threat, as long as it flees.</summary>
    public Transform? avoidObject { get; set; }
    public List<Collider>? evadeList => shoal ? shoal.evadeList : null;

    public void Init(Shoal initShoal)
    {
        shoal = initShoal;
        m_rotPhase = Util.RandAngleRadians();
        m_radiusPhase = Util.RandAngleRadians();
        Place(initShoal);
    }

    protected override void OnUpdate()
    {
        if (!App.paused && shoal) Place(shoal);
    }

    void Place(Shoal school)
    {
        var (sin, cos) = MathF.SinCos(m_rotPhase);
        var reach = MathF.Sin(m_radiusPhase);
        if (avoidObject)
        {
            // Maps -1 to 1 onto 0.6 to 1, so the ring never closes on the threat: with a radius of
            // 20 it reaches 12 to 20 out along X.
            reach = reach * 0.2f + 0.8f;
            shoalPos = avoidObject.Position + new Vector3(reach * cos * school.m_evadeRadiusX, reach * sin * school.m_evadeRadiusY, 0);
            Turn(school.m_evadeRotRate, school.m_evadeRadiusRate);
            return;
        }
        // With half of the school left, a radius of 12 shrinks to 6. A negative reach puts the
        // target on the opposite side of the centre.
        reach *= school.shoalScale;
        shoalPos = school.centrePos + new Vector3(reach * cos * school.m_shoalRadiusX, reach * sin * school.m_shoalRadiusY, 0);
        Turn(school.m_shoalRotRate, school.m_shoalRadiusRate);
    }

    void Turn(float rotRate, float radiusRate)
    {
        m_rotPhase = Util.FixAngleRadians(m_rotPhase + Clock.Delta * rotRate * Maths.Radians);
        m_radiusPhase = Util.FixAngleRadians(m_radiusPhase + Clock.Delta * radiusRate * Maths.Radians);
    }
}
