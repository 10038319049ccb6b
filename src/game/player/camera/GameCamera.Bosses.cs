namespace Brinefang;

// Bosses ask every frame to be shown; the camera moves aside and backs off to fit them in.
public partial class GameCamera
{
    const float MostBackOff = 50;

    /// <summary>How many it follows; more are not heard.</summary>
    public int m_maxNumberToTrack = 4;

    /// <summary>Room around shark and bosses, and how far the camera moves aside for them.</summary>
    public float m_bossCamBoundsMargin = 10, m_maxBossCamRange = 10;

    readonly List<(Transform Boss, float Weight)> bosses = [];
    readonly List<SceneObject> splineRoots = [];

    /// <summary>Both distances are squared; from the first one to the second the boss counts more and more.</summary>
    public void CheckBossCam(Transform boss, float sqrStartDistance, float sqrEndDistance)
    {
        if (!m_target || AreaTransitionManager.InHyperspace) return;
        var weight = Maths.InverseLerp(sqrStartDistance, sqrEndDistance, Vector3.DistanceSquared(boss.Position, m_target.Position));
        if (weight > 0) NotifyBoss(boss, weight);
    }

    public void NotifyBoss(Transform boss, float weight)
    {
        if (bosses.Count < m_maxNumberToTrack) bosses.Add((boss, weight));
    }

    /// <summary>Kept for this frame.</summary>
    public void NotifySplineRoot(SceneObject root)
    {
        if (splineRoots.Count < m_maxNumberToTrack) splineRoots.Add(root);
    }

    void FrameBosses()
    {
        var shark = m_target.Position;
        var box = new Bounds(shark, shark);
        foreach (var (boss, weight) in bosses)
            if (boss) box = box.With(Vector3.Lerp(shark, boss.Position, Math.Clamp(weight, 0, 1)));
        var zoom = Shark.CameraZoom;
        var size = box.Size + new Vector3(2 * m_bossCamBoundsMargin * zoom);

        var aside = (box.Centre - shark) with { Z = 0 };
        if (aside.Length() > m_maxBossCamRange) aside = Vector3.Normalize(aside) * m_maxBossCamRange;
        var usual = shark.Z - m_defaultDistance;
        var needed = MathF.Max(size.X / fovFracX, size.Y / fovFracY);
        m_desiredPosition = (shark + aside) with { Z = Math.Clamp(-needed, usual - MostBackOff * zoom * zoom, usual) };
    }
}
