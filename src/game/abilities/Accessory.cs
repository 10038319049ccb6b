namespace Brinefang;

/// <summary>Something that a shark wears.</summary>
[Pending("nothing can be worn yet")]
public partial class Accessory : Component
{
    public bool m_isAntidoteSyringe, m_isFlakJacket, m_isLaserHat, m_isJetPack, m_isVortex, m_isSkateboard;

    /// <summary>Follows the tint of the shark.</summary>
    public bool m_canTint = true;
    public GameplayEffects m_gameplayEffects = new();

    /// <summary>Where it sits on a shark.</summary>
    public class TransformData
    {
        public float m_scale = 1;
    }

    public TransformData? GetTransformData(SharkType shark) => null;
    public void SetTint(Color colour, float blend) { }
}
