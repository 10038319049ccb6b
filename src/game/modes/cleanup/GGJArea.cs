namespace Brinefang;

/// <summary>A part of the mangrove that can be cleaned up by itself. This edition counts them together.</summary>
public sealed class GGJArea : Component
{
    public string m_sku = "Zone1";

    /// <summary>Its corners in the world, in their order.</summary>
    public Vector2[] m_outline = [];

    public bool m_playerIsInArea { get; private set; }

    protected override void OnUpdate() => m_playerIsInArea = GameLogic.ms_player && IsInArea(GameLogic.ms_player.position);

    /// <summary>A line to the right crosses the outline an odd number of times.</summary>
    public bool IsInArea(Vector3 pos)
    {
        var isInside = false;
        for (var i = 0; i < m_outline.Length; i++)
        {
            var (a, b) = (m_outline[i], m_outline[(i + 1) % m_outline.Length]);
            if (a.Y > pos.Y != b.Y > pos.Y && pos.X < a.X + (pos.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X)) isInside = !isInside;
        }
        return isInside;
    }
}

/// <summary>Knows them all.</summary>
public sealed partial class GGJSpawnerManager : Component
{
    public GGJArea[] m_zones = [];

    [PerSession] public static partial GGJSpawnerManager Instance { get; private set; }

    protected override void OnCreate() => Instance = this;
}
