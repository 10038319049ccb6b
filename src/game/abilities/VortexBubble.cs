/*
 * Moves one bubble along the vortex's funnel. OnStart picks its size and a random place on the
 * way. OnUpdate then advances two phases, one around the axis and one along it, and makes a local
 * position of them; m_vortex must be set by then, since its fade gives the scale.
 */
namespace Brinefang;

/// <summary>One of the bubbles that a vortex draws along its funnel, round and round, into the mouth.</summary>
public sealed class VortexBubble : Component
{
    const float m_radiusScale = 1.4f;

    /// <summary>Turns and ways a second.</summary>
    public Range m_rotRate = new(0.6f, 2), m_moveRate = new(0.8f, 1.6f);
    public Range m_size = new(0.2f, 0.5f);

    [NotAuthored] public Vortex m_vortex = null!;

    float m_rotPhase, m_movePhase, turns, ways, size;

    protected override void OnStart()
    {
        size = m_size.GetRandom() / App.ms_sharkStats.Current.sharkScale;
        m_movePhase = Rng.Value;
        ChooseWay();
        Transform.LocalScale = Vector3.Zero;
    }

    void ChooseWay() => (m_rotPhase, turns, ways) = (Rng.Value, m_rotRate.GetRandom(), m_moveRate.GetRandom());

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var isSeen = m_vortex.fadeAlpha > 0 && Transform.Position.Y <= GameLogic.WaterHeight;
        Transform.LocalScale = new(isSeen ? size * m_vortex.fadeAlpha : 0);
        m_rotPhase = (m_rotPhase + turns * Clock.Delta) % 1;
        m_movePhase += ways * Clock.Delta;
        if (m_movePhase >= 1)
        {
            // Taking off 1 rather than setting 0 keeps the overshoot: 1.03 goes on at 0.03.
            m_movePhase--;
            ChooseWay();
        }
        // The phase grows while the spline is read from 1 down to 0. Y serves as the radius there.
        var place = Vortex.GetSplinePoint(1 - m_movePhase);
        var (sin, cos) = MathF.SinCos(m_rotPhase * MathF.Tau);
        Transform.LocalPosition = new(place.X, sin * place.Y * m_radiusScale, cos * place.Y * m_radiusScale);
    }
}
