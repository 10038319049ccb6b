/*
 * Spreads its active children evenly over a range of angles. Each frame it compares its settings
 * and the number of active children with those it last arranged, and calls Refresh only when they
 * differ. Other changes, such as a new order of the children, need a call to Refresh.
 */
namespace Brinefang;

/// <summary>Puts its active children on an arc.</summary>
public sealed class CircularLayout : Component
{
    public enum Origin { TOP, RIGHT, BOTTOM, LEFT }

    /// <summary>Where the angle 0 lies.</summary>
    public Origin m_origin;
    public bool m_clockwise = true;

    /// <summary>Children turn along.</summary>
    public bool m_rotateTargets;

    /// <summary>The first or the last place stays empty: on a full circle they are the same.</summary>
    public bool m_skipMinAngle, m_skipMaxAngle;
    public float m_radius = 10;

    /// <summary>Degrees.</summary>
    public Vector2 m_angleRange = new(0, 360);

    (Origin, bool, bool, bool, bool, float, Vector2, int) arranged;

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate()
    {
        if (Settings() != arranged) Refresh();
    }

    (Origin, bool, bool, bool, bool, float, Vector2, int) Settings() =>
        (m_origin, m_clockwise, m_rotateTargets, m_skipMinAngle, m_skipMaxAngle, m_radius, m_angleRange, CountActive());

    int CountActive()
    {
        var count = 0;
        foreach (var child in Object.Children) count += child.ActiveSelf ? 1 : 0;
        return count;
    }

    public void Refresh()
    {
        arranged = Settings();
        // Four children from 0 to 360 have 3 gaps of 120 degrees, so the first and last share a
        // spot. Skipping the maximum makes 4 gaps of 90, with places at 0, 90, 180 and 270. At
        // least 1 keeps a single child from dividing by zero.
        var gaps = Math.Max(CountActive() - 1 + (m_skipMinAngle ? 1 : 0) + (m_skipMaxAngle ? 1 : 0), 1);
        var step = MathF.Abs(m_angleRange.Y - m_angleRange.X) / gaps;
        var angle = m_angleRange.X + (m_skipMinAngle ? step : 0);
        foreach (var child in Object.Children)
        {
            if (!child.ActiveSelf) continue;
            // From TOP and clockwise, 90 becomes 360 - 90 + 90 = 360, which is the right side.
            var turn = CorrectAngle(angle);
            if (m_rotateTargets) child.Transform.LocalRotation = Maths.AngleAxis(turn, Vector3.UnitZ);
            var (sine, cosine) = MathF.SinCos(turn / Maths.Degrees);
            child.Get<UiRect>()!.AnchoredPosition = m_radius * new Vector2(cosine, sine);
            angle += step;
        }
    }

    /// <summary>From the right, against the clock.</summary>
    public float CorrectAngle(float angle) =>
        (m_clockwise ? 360 - angle : angle) + m_origin switch { Origin.TOP => 90, Origin.BOTTOM => -90, Origin.LEFT => 180, _ => 0 };
}
