namespace Brinefang;

/// <summary>Something that a shark wears, or a companion that comes along. Its template says where it sits and what it changes.</summary>
public partial class Accessory : Component
{
    /// <summary>Where it sits. Items of the shop leave it to their template with `unassigned`.</summary>
    public enum AttachType
    {
        unassigned = -2, invalid, hat, glasses, neck, dorsalFin, body, face, belly, body2, secondaryBaby, skin, primaryBaby, numAttachTypes,
    }

    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    public AttachType m_attachType = AttachType.invalid;

    /// <summary>The item that it was made for.</summary>
    [NotAuthored] public string m_shopItemId = "";

    [NotAuthored] public SharkType m_wearer = SharkType.none;

    public bool m_isAntidoteSyringe, m_isFlakJacket, m_isLaserHat, m_isJetPack, m_isVortex, m_isSkateboard;

    /// <summary>Follows the tint of the shark.</summary>
    public bool m_canTint = true;
    public GameplayEffects m_gameplayEffects = new();
    public TransformData m_placement = new();

    /// <summary>The body that a skin gives its shark, and the one that it gives it when that has evolved.</summary>
    public Mesh? m_skinModel, m_evolvedSkinModel;

    /// <summary>Of what else is worn with that skin.</summary>
    public Color m_skinColor = Grey;

    /// <summary>The three colours of a skin that its owner may change for others.</summary>
    public Color[] m_editableColors = [];

    MeshRenderer[] m_modelRenderers = [];

    /// <summary>How it sits in its place. One unit is half of the body's height and width there, so that it fits every shark.</summary>
    public class TransformData
    {
        /// <summary>Another named place of the model than the usual one.</summary>
        public string m_boneToAttach = "";
        public float m_scale = 1;

        /// <summary>It keeps its own shape: for what turns about.</summary>
        public bool m_keepsShape;
        public Vector3 m_pos;

        /// <summary>Degrees.</summary>
        public Vector3 m_rot;
    }

    protected override void OnCreate() => m_modelRenderers = [.. GetAllInChildren<MeshRenderer>(inactiveToo: true)];

    public void SetTint(Color colour, float blend)
    {
        foreach (var model in m_modelRenderers)
            if (model) Skin.Tint(model.Material.Values, colour, blend);
    }
}
