namespace Brinefang;

/// <summary>Bosses ask every frame to be shown; the game camera moves aside and backs off to fit them in.</summary>
public sealed class BossFrame : Component
{
    const float MostBackOff = 50;

    /// <summary>How many it follows; more are not heard.</summary>
    public int m_maxNumberToTrack = 4;

    /// <summary>Room around shark and bosses, and how far the camera moves aside for them.</summary>
    public float m_bossCamBoundsMargin = 10, m_maxBossCamRange = 10;

    readonly List<(Transform Boss, float Weight)> bosses = [];
    readonly List<SceneObject> splineRoots = [];

    public bool IsEmpty => bosses.Count == 0;

    /// <summary>Both distances are squared; from the first one to the second the boss counts more and more.</summary>
    public void CheckBossCam(Transform boss, float sqrStartDistance, float sqrEndDistance)
    {
        if (!GameLogic.ms_player || AreaTransitionManager.InHyperspace) return;
        var weight = Maths.InverseLerp(sqrStartDistance, sqrEndDistance, Vector3.DistanceSquared(boss.Position, GameLogic.ms_player.position));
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

    internal void Clear()
    {
        bosses.Clear();
        splineRoots.Clear();
    }

    /// <summary>Where the camera sees them all, from its usual distance on.</summary>
    internal Vector3 Place(Vector3 shark, float distance, float zoom, CameraView view)
    {
        var box = new Bounds(shark, shark);
        foreach (var (boss, weight) in bosses)
            if (boss) box = box.With(Vector3.Lerp(shark, boss.Position, Math.Clamp(weight, 0, 1)));
        var size = box.Size + new Vector3(2 * m_bossCamBoundsMargin * zoom);

        var aside = (box.Centre - shark) with { Z = 0 };
        if (aside.Length() > m_maxBossCamRange) aside = Vector3.Normalize(aside) * m_maxBossCamRange;
        var usual = shark.Z - distance;
        var needed = MathF.Max(size.X / view.fovFracX, size.Y / view.fovFracY);
        return (shark + aside) with { Z = Math.Clamp(-needed, usual - MostBackOff * zoom * zoom, usual) };
    }
}
