namespace Brinefang;

/// <summary>A school of fish: moves its centre around the spawner and tells each member where to swim.</summary>
public partial class Shoal : Component
{
    public float m_centreMoveRangeX = 20;
    public float m_centreMoveRangeY = 5;
    public float m_centreMoveSpeedX = 10;
    public float m_centreMoveSpeedY = 7.1f;
    public float m_shoalRadiusX = 12;
    public float m_shoalRadiusY = 9;
    public float m_shoalRotRate = 32;      // degrees a second
    public float m_shoalRadiusRate = 7;    // degrees a second
    public float m_evadeRadiusX = 20;
    public float m_evadeRadiusY = 9;
    public float m_evadeRotRate = 256;     // degrees a second
    public float m_evadeRadiusRate = 56;   // degrees a second
    public bool m_evadeCheck;
    public float m_evadeCheckDistance = 5;

    public Vector3 centrePos { get; private set; }
    public float shoalScale { get; private set; } = 1;
    public int numKilled { get; set; }
    public int cashEarned { get; set; }

    /// <summary>What swims near the school, looked up once for all members; null when they have to look themselves.</summary>
    public List<Collider>? evadeList => null;
}
