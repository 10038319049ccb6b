/*
 * Draws a jagged line from one transform to another in world space, using the timer and branch
 * pool of FlickeringBolt. Each physics step passes through the guard here to the base, which calls
 * Redraw when its time is up; Redraw rebuilds the main line and may grow a branch at each inner
 * corner. Branches are taken from the pool one after another, so once it is used up no more grow
 * until the pool is reset.
 */
namespace Brinefang;

/// <summary>
/// A flickering bolt between two things that may move. Its branches stay where they grew until someone calls
/// <see cref="FlickeringBolt.DisableLightningChildren"/>.
/// </summary>
public sealed class Lightning : FlickeringBolt
{
    public Transform? m_startPosition, m_endPosition;

    /// <summary>Units; for the pool of branches while an end is missing at the start.</summary>
    public float m_maxDistance;

    /// <summary>
    /// The base reads this once, in OnStart, so ends that move farther apart later do not enlarge
    /// the pool.
    /// </summary>
    protected override float LongestLength =>
        m_startPosition && m_endPosition ? Vector3.Distance(m_startPosition.Position, m_endPosition.Position) : m_maxDistance;

    /// <summary>
    /// Redraw fills the branches with world positions.
    /// </summary>
    protected override bool LocalBranches => false;

    public void SetStartTransform(Transform? transform) => m_startPosition = transform;
    public void SetTarget(Transform? transform) => m_endPosition = transform;
    public void SetMaxDistance(float distance) => m_maxDistance = distance;

    protected override void OnEnable()
    {
        // Drops the bolt from before the line was switched off, which would otherwise show until
        // the next redraw.
        m_line.Points.Clear();
        m_line.Enabled = true;
    }

    protected override void OnDisable()
    {
        if (m_line) m_line.Enabled = false;
    }

    protected override void OnPhysicsStep()
    {
        // Redraw relies on both ends being there. While one is missing the timer stands still too,
        // and the last line drawn remains.
        if (m_startPosition && m_endPosition) base.OnPhysicsStep();
    }

    protected override void Redraw()
    {
        var (start, end) = (m_startPosition!.Position, m_endPosition!.Position);
        m_line.Points.Clear();
        // Equal ends give no direction to follow; the points are already cleared, so no old bolt
        // is left.
        if (start == end) return;

        (m_line.StartWidth, m_line.EndWidth) = (m_startW, m_endW);
        // This counts points, not segments: a distance of 1.1 with a step of 0.2 gives 6, namely
        // the start, four corners and the end.
        var number = (int)MathF.Ceiling(Vector3.Distance(start, end) / Step);
        if (number > 1) m_line.Points.Add(start);
        for (var i = 1; i < number - 1; i++)
        {
            var corner = Corner(start, end, i, m_amplitude);
            m_line.Points.Add(corner);
            // The side makes branches lean the way the bolt runs along X.
            BranchFrom(corner, end.X < start.X ? -1 : 1);
        }
        m_line.Points.Add(end);
    }

    void BranchFrom(Vector3 corner, int side)
    {
        var branch = Fork(out var points);
        if (!branch) return;
        // An amplitude of 0.15 lets a branch reach 0.6 along X and up to 0.6 either way in Y and
        // Z.
        var reach = 4 * m_amplitude;
        var end = corner + new Vector3(side * reach, Jitter(reach), Jitter(reach));
        branch.Points.Add(corner);
        for (var i = 1; i < points - 1; i++) branch.Points.Add(Corner(corner, end, i, m_amplitude / 2));
        branch.Points.Add(end);
    }

    /// <summary>Some steps along the way, and a little aside within the play plane.</summary>
    Vector3 Corner(Vector3 start, Vector3 end, int steps, float amplitude)
    {
        var along = Maths.Normalized(end - start);
        // The cross product with Z has no Z part, so the jitter stays in the XY plane: for a bolt
        // along X, only Y changes.
        var aside = Maths.Normalized(Vector3.Cross(along, Vector3.UnitZ));
        return start + along * (Step * steps) + aside * new Vector3(Jitter(amplitude), Jitter(amplitude), Jitter(amplitude));
    }
}
