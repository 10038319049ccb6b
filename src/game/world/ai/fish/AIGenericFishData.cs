namespace Brinefang;

/// <summary>On a spawner: how far its fish wander.</summary>
public sealed class AIGenericFishData : Component
{
    public float m_moveRangeX;
    public float m_moveRangeY;
}
