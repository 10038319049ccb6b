namespace Brinefang;

/// <summary>Something that a shark wears.</summary>
[Pending("nothing can be worn yet")]
public partial class Accessory : Component
{
    /// <summary>Where it sits. Items of the shop leave it to their template with `unassigned`.</summary>
    public enum AttachType
    {
        unassigned = -2, invalid, hat, glasses, neck, dorsalFin, body, face, belly, body2, secondaryBaby, skin, primaryBaby, numAttachTypes,
    }

    public AttachType m_attachType = AttachType.invalid;

    /// <summary>The item that it was made for.</summary>
    [NotAuthored] public string m_shopItemId = "";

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
