namespace Brinefang;

/// <summary>
/// A flickering bolt between two ends that are taken when it is switched on. It is drawn in the space of its line, which
/// lies along the x axis from one end to the other.
/// </summary>
public sealed class LightningRenderer : FlickeringBolt
{
    public Transform? m_startTransform, m_endTransform;

    Vector3 m_startPosition, m_endPosition;

    protected override float LongestLength => Vector3.Distance(m_startPosition, m_endPosition);
    protected override bool LocalBranches => true;

    /// <summary>Holds from the next time that it is switched on, as does the target.</summary>
    public void SetStartTransform(Transform? transform) => m_startTransform = transform;
    public void SetTarget(Transform? transform) => m_endTransform = transform;

    protected override void OnEnable()
    {
        if (m_startTransform) m_startPosition = m_startTransform.Position;
        if (m_endTransform) m_endPosition = m_endTransform.Position;
        m_line.Local = true;
        m_line.Transform.Position = m_startPosition;
        if (m_endPosition != m_startPosition) m_line.Transform.Right = m_endPosition - m_startPosition;
        Show(true);
    }

    protected override void OnDisable() => Show(false);

    void Show(bool shown)
    {
        if (m_line) m_line.Enabled = shown;
        foreach (var branch in Branches)
            if (branch) branch.Object.SetActive(shown);
    }

    protected override void Redraw()
    {
        DisableLightningChildren();
        var length = LongestLength;
        var number = (int)MathF.Ceiling(length / Step);
        if (number < 1) { Enabled = false; return; }

        (m_line.StartWidth, m_line.EndWidth) = (m_startW, m_endW);
        m_line.Points.Clear();
        if (number > 1) m_line.Points.Add(Vector3.Zero);
        for (var i = 1; i < number - 1; i++)
        {
            var corner = new Vector3(i * Step + m_amplitude, Jitter(m_amplitude), 0);
            m_line.Points.Add(corner);
            BranchFrom(corner);
        }
        m_line.Points.Add(new Vector3(length, 0, 0));
    }

    void BranchFrom(Vector3 corner)
    {
        var branch = Fork(out var points);
        if (!branch) return;
        var way = new Vector3(4 * m_amplitude, Jitter(4 * m_amplitude), 0);
        branch.Transform.LocalPosition = corner;
        branch.Transform.LocalRotation = Maths.FromEuler(0, 0, MathF.Atan2(way.Y, way.X) * Maths.Degrees);
        branch.Points.Add(Vector3.Zero);
        for (var i = 1; i < points - 1; i++) branch.Points.Add(new Vector3(m_amplitude / 2 + i * Step, Jitter(m_amplitude / 2), 0));
        branch.Points.Add(new Vector3(way.Length(), 0, 0));
    }
}
