namespace Brinefang;

/// <summary>Paces to and fro on the sea floor and pinches the shark that comes too near.</summary>
public partial class AICrab : AI
{
    public float m_attackDamage = 10;
}
