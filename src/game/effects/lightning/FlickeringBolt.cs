namespace Brinefang;

/// <summary>A jagged line that is drawn anew all the time, with short branches from a pool. How it lies in space is up to its heirs.</summary>
public abstract class FlickeringBolt : Component
{
    const float LeastStep = 0.1f;

    public LineRenderer m_line = null!;

    /// <summary>Units: length of a segment, and how far its corners jump aside.</summary>
    public float m_step = 0.2f, m_amplitude = 0.15f;
    public float m_startW = 0.2f, m_endW = 0.1f;

    /// <summary>Most seconds from one redraw to the next.</summary>
    public float m_vibrato = 0.1f;
    public bool m_createLightningChild = true;

    /// <summary>At each inner corner.</summary>
    public float m_childProbability = 0.25f;

    readonly List<LineRenderer> m_lightningChildren = [];
    protected float m_currentTime;

    /// <summary>Branches used since the last reset.</summary>
    protected int m_currentLightningChild;

    protected float Step => m_step > 0 ? m_step : LeastStep;
    protected IReadOnlyList<LineRenderer> Branches => m_lightningChildren;

    /// <summary>The length that the pool of branches is made for.</summary>
    protected abstract float LongestLength { get; }

    /// <summary>Branches lie in the space of the main line, not in the world.</summary>
    protected abstract bool LocalBranches { get; }

    protected abstract void Redraw();

    protected override void OnStart()
    {
        if (!m_createLightningChild) return;
        var number = (int)MathF.Ceiling(LongestLength / Step);
        for (var i = 0; i < number; i++) m_lightningChildren.Add(NewBranch($"ChildLightning{i}"));
    }

    LineRenderer NewBranch(string name)
    {
        var branch = new SceneObject(name, m_line.Object) { Layer = Object.Layer }.Add<LineRenderer>();
        (branch.Colors, branch.Glow, branch.Texture, branch.Local) = (m_line.Colors, m_line.Glow, m_line.Texture, LocalBranches);
        branch.StartWidth = branch.EndWidth = m_endW / 2;
        branch.Enabled = false;
        return branch;
    }

    protected override void OnPhysicsStep()
    {
        if (App.paused) return;
        m_currentTime -= Clock.Delta;
        if (m_currentTime > 0) return;
        Redraw();
        m_currentTime = Rng.Range(0, m_vibrato);
    }

    protected override void OnDestroy()
    {
        foreach (var branch in m_lightningChildren)
            if (branch) DestroyNow(branch.Object);
        m_lightningChildren.Clear();
    }

    public void DisableLightningChildren()
    {
        if (!m_createLightningChild) return;
        foreach (var branch in m_lightningChildren) branch.Enabled = false;
        m_currentLightningChild = 0;
    }

    /// <summary>The next branch of the pool with 3 to 6 points to be set; none when it has none left, or by chance.</summary>
    protected LineRenderer? Fork(out int points)
    {
        points = 0;
        if (!m_createLightningChild || m_currentLightningChild >= m_lightningChildren.Count || Rng.Value >= m_childProbability) return null;
        var branch = m_lightningChildren[m_currentLightningChild++];
        points = Rng.Range(3, 7);
        branch.Points.Clear();
        (branch.StartWidth, branch.EndWidth, branch.Enabled) = (m_endW, m_endW / 2, true);
        return branch;
    }

    /// <summary>Anything up to so far to either side.</summary>
    protected static float Jitter(float most) => Rng.Range(-most, most);
}
