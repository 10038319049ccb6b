/*
 * Makes fish ahead of the right edge of the screen while in hyperspace, at most one a frame, and
 * destroys them once they are left of the screen. They move right at a quarter to half of the
 * speedMin of nessie, so a faster view overtakes them and they seem to stream to the left. The
 * list m_fishes holds those still in play and bounds their number.
 */
namespace Brinefang;

/// <summary>Streams fish past the shark while it rushes through hyperspace.</summary>
public class FishCannon : Component
{
    const float Margin = 2.5f, Ahead = 20;   // units from the edges of the screen

    public class Fish
    {
        public SceneObject? m_fishPrefab;
        public float m_chance;   // 0 to 1
    }

    public Fish[] m_fishTypes = [];
    public int m_maxFishes = 30;

    readonly List<SceneObject> m_fishes = [];
    float m_speedMin, m_speedMax;

    protected override void OnCreate()
    {
        var slowest = App.ms_sharkStats.GetStats(SharkType.nessie).speedMin;
        (m_speedMin, m_speedMax) = (0.25f * slowest, 0.5f * slowest);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var inHyperspace = AreaTransitionManager.InHyperspace;
        if (inHyperspace && m_fishes.Count < m_maxFishes && m_fishTypes.Length > 0) TryShoot(CameraView.screenWorldBoundsFast);
        RemovePassedFish();
        if (!inHyperspace) m_fishes.Clear();
    }

    void TryShoot(FastBounds2D screen)
    {
        var height = Rng.Range(screen.y0 + Margin, screen.y1 - Margin);
        var type = m_fishTypes[Rng.Range(0, m_fishTypes.Length)];
        // The type is picked evenly first and its chance rolled after. With two types of chance
        // 0.5 and 1, a frame brings the first in 25%, the second in 50% and nothing in 25% of
        // cases.
        if (Rng.Value > type.m_chance || !type.m_fishPrefab) return;
        var fish = type.m_fishPrefab.Instantiate(position: new Vector3(screen.x1 + Ahead, height, 0), rotation: Quaternion.Identity);
        m_fishes.Add(fish);
        if (fish.Get<MovementControl>() is { } movement) movement.m_noPhysicsOffScreen = false;
        if (fish.Get<Variant>() is { } variant) variant.InitHyperSpace();
        if (fish.Get<Body>() is { } body) body.Velocity = new Vector3(Rng.Range(m_speedMin, m_speedMax), 0, 0);
        if (fish.Name.Contains("Clown")) fish.Transform.LocalScale = new Vector3(3);
    }

    void RemovePassedFish()
    {
        var left = CameraView.screenWorldBoundsFast.x0;
        // Goes backwards because RemoveAt shifts the later entries down, which would make a
        // forward loop skip one.
        for (var i = m_fishes.Count - 1; i >= 0; i--)
        {
            if (m_fishes[i] && m_fishes[i].Transform.Position.X >= left) continue;
            DestroyNow(m_fishes[i]);
            m_fishes.RemoveAt(i);
        }
    }
}
