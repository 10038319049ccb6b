namespace Brinefang;

/// <summary>A rope between two moving points, made of stretched cubes; it hangs lower the more slack it has.</summary>
public class GenericRope : Component
{
    public int m_numSegments = 8;
    public float m_lineThickness = 0.05f;

    /// <summary>How low its middle hangs: taut, and with all its slack.</summary>
    public float m_sagDistanceMin, m_sagDistanceMax = 6;

    Transform? m_topPoint, m_bottomPoint;
    LineCube[] m_lines = [];

    /// <summary>From 0 for taut to 1.</summary>
    public float sagFactor { private get; set; }

    public void SetTransforms(Transform? trTop, Transform? trBottom)
    {
        (m_topPoint, m_bottomPoint) = (trTop, trBottom);
        if (GetInChildren<LineCube>() is not { } first) return;
        m_lines = new LineCube[m_numSegments];
        m_lines[0] = first;
        for (var i = 1; i < m_lines.Length; i++) m_lines[i] = first.Object.Instantiate(Object).Get<LineCube>()!;
    }

    protected override void OnUpdate()
    {
        if (!m_topPoint || !m_bottomPoint)
        {
            App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
            return;
        }
        var (top, bottom) = (m_topPoint.Position, m_bottomPoint.Position);
        var sag = Maths.Lerp(m_sagDistanceMin, m_sagDistanceMax, sagFactor);
        var from = top;
        for (var i = 1; i <= m_lines.Length; i++)
        {
            var share = (float)i / m_lines.Length;
            var to = Vector3.Lerp(top, bottom, share) - new Vector3(0, sag * MathF.Sin(share * MathF.PI), 0);
            m_lines[i - 1].Set(from, to, m_lineThickness);
            from = to;
        }
    }
}
