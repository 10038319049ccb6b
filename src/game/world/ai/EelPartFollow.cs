namespace Brinefang;

/// <summary>Lets the segments of a long body trail its head, and swing back behind it like springs.</summary>
public class EelPartFollow : Component
{
    /// <summary>Units a second, and times its size in a frame.</summary>
    const float JumpSpeed = 300, JumpGrowth = 1.1f;

    public Transform? m_root;

    /// <summary>Of the segments, from the head to the tail.</summary>
    public string[] m_partsNames = [];

    /// <summary>How fast a segment swings back.</summary>
    public float springSpeed = 1;

    /// <summary>Degrees by which each segment turns about its own axes once it looks at the one before it.</summary>
    public Vector3 m_upDir = new(0, 1, 0);

    readonly List<Transform> m_parts = [];
    PartInfo[] m_partInfos = [];
    float m_startScale, m_sizeWas = 1;
    Vector3 m_headWas;

    /// <summary>Rest direction in the axes of the segment, and distance to the one before it.</summary>
    public record struct PartInfo(Vector3 m_previousPos, Vector3 m_direction, float m_distance);

    Transform Before(int part) => part == 0 ? m_root! : m_parts[part - 1];

    protected override void OnStart()
    {
        if (!m_root) m_root = Transform;
        foreach (var name in m_partsNames)
            if (Util.FindSubObjectRecursive(m_root, name) is { } part) m_parts.Add(part);
            else VelkLogger.LogError($"Cannot find {name}");
        m_startScale = m_root.Scale.X;
        m_headWas = m_root.Position;
        m_partInfos = new PartInfo[m_parts.Count];
        for (var i = 0; i < m_parts.Count; i++)
        {
            var offset = m_parts[i].Position - Before(i).Position;
            m_partInfos[i] = new(m_parts[i].Position, Vector3.Transform(Maths.Normalized(offset), Quaternion.Inverse(m_parts[i].Rotation)), offset.Length());
        }
    }

    protected override void OnLateUpdate()
    {
        if (Clock.Delta == 0) return;
        var size = m_root!.Scale.X / m_startScale;
        var swing = ComesAnew(size) ? 1 : Math.Clamp(Clock.Step * springSpeed, 0, 1);
        for (var i = 0; i < m_parts.Count; i++) Follow(m_parts[i], Before(i), ref m_partInfos[i], size, swing);
    }

    /// <summary>Nothing swims or grows so fast: the head was put elsewhere, or comes out of a gate, and its tail with it.</summary>
    bool ComesAnew(float size)
    {
        var anew = Vector3.Distance(m_root!.Position, m_headWas) > JumpSpeed * Clock.Delta || size > JumpGrowth * m_sizeWas;
        (m_headWas, m_sizeWas) = (m_root.Position, size);
        return anew;
    }

    void Follow(Transform part, Transform before, ref PartInfo info, float size, float swing)
    {
        var trailing = Maths.Normalized(info.m_previousPos - before.Position);
        var rest = Vector3.Transform(info.m_direction, before.Rotation);
        var at = before.Position + size * info.m_distance * Vector3.Lerp(trailing, rest, swing);
        part.SetPose(at, Maths.LookRotation(before.Position - at, before.Up) * Maths.FromEuler(m_upDir));
        info.m_previousPos = at;
    }
}
