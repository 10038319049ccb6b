namespace Brinefang;

/// <summary>
/// Puts worn things in their places on a shark: the named places of its model, each as large as the body is thick there. On
/// show in a menu the squad of babies swims beside it.
/// </summary>
public class AttachPointController : Component
{
    const int Slots = 4, PrimarySlot = Slots;
    const float BabyLength = 0.32f;   // for a shark of 1

    /// <summary>The values of its material that colour an editable skin, and those that say in whose place.</summary>
    public static readonly IReadOnlyList<string> SkinColours = ["_ColorR", "_ColorG", "_ColorB"];
    static readonly string[] Painted = ["_PaintR", "_PaintG", "_PaintB"];

    readonly Dictionary<Accessory.AttachType, Accessory> m_attachedAccessories = [];
    readonly (string Id, SceneObject? Baby)[] m_secondaryBabies = new (string, SceneObject?)[Slots + 1];
    Mesh? ownBody;

    public Transform? m_attachPointHat => Place("hat");

    [Living]
    Model? Body => GetInChildren<Model>(inactiveToo: true);

    [Living]
    internal Transform? Place(string name) => Body is { } body ? body.Point(name) : null;

    /// <summary>All that was packed for this run.</summary>
    public void AttachAccessories(SharkType shark)
    {
        foreach (var template in RunKind.Now.Gear)
            if (template) SpawnAttachment(shark, template);
    }

    /// <summary>Null for what this shark can't wear.</summary>
    public Accessory? SpawnAttachment(SharkType shark, Accessory template)
    {
        var worn = template.m_attachType == Accessory.AttachType.skin ? PutOnSkin(shark, template) : Hang(shark, template);
        if (!worn) return null;
        (worn.m_shopItemId, worn.m_wearer) = (template.m_shopItemId, shark);
        return m_attachedAccessories[template.m_attachType] = worn;
    }

    Accessory? Hang(SharkType shark, Accessory template)
    {
        if (template.m_isFlakJacket && shark > SharkType.megalodon) return null;
        var placement = template.m_placement;
        var name = placement.m_boneToAttach != "" ? placement.m_boneToAttach : PlaceFor(template.m_attachType);
        var place = Place(name);
        if (!place)
        {
            VelkLogger.LogError($"{Name} has no place \"{name}\" for {template.Name}");
            return null;
        }
        var girth = Body!.Mesh!.Points[name].Girth;
        var size = new Vector3((girth.X + girth.Y) / 2, girth.X, girth.Y);
        return template.Instantiate(place.Object, before: worn =>
        {
            worn.Transform.LocalPosition = placement.m_pos * size;
            worn.Transform.LocalRotation = Maths.FromEuler(placement.m_rot);
            worn.Transform.LocalScale = placement.m_scale * (placement.m_keepsShape ? new Vector3(size.X) : size);
        });
    }

    static string PlaceFor(Accessory.AttachType type) => type switch
    {
        Accessory.AttachType.dorsalFin => "dorsal",
        Accessory.AttachType.body2 => "waist",
        _ => type.ToString(),
    };

    Accessory? PutOnSkin(SharkType shark, Accessory template)
    {
        var body = Body;
        var isEvolved = SharkStats.GetBasicSharkFromEvolved(shark) != shark;
        if (!body || (isEvolved ? template.m_evolvedSkinModel : template.m_skinModel) is not { } skin) return null;
        ownBody ??= body.Mesh;
        body.Mesh = skin;
        if (template.m_editableColors.Length == SkinColours.Count && King._Instance &&
            King._Instance._ShopManager.GetItemFromName(template.m_shopItemId) is { } item)
        {
            for (var i = 0; i < SkinColours.Count; i++) body.Material.Values.Set(Painted[i], template.m_editableColors[i]);
            SetSkinColor(SkinColours[0], item.SkinColor1);
            SetSkinColor(SkinColours[1], item.SkinColor2);
            SetSkinColor(SkinColours[2], item.SkinColor3);
        }
        return template.Instantiate(Object);
    }

    [Living]
    public Accessory? GetAttachedSkin() => m_attachedAccessories.GetValueOrDefault(Accessory.AttachType.skin);

    public void SetSkinColor(string property, Color colour)
    {
        if (Body is { } body) body.Material.Values.Set(property, colour);
    }

    public Color GetSkinColor(string property) => Body is { } body ? body.Material.Values.Color(property) : Color.White;

    /// <summary>Takes off what sits there, and says which item it was.</summary>
    public string? RemoveAttachment(Accessory.AttachType type)
    {
        if (!m_attachedAccessories.Remove(type, out var worn) || !worn) return null;
        if (type == Accessory.AttachType.skin && Body is { } body)
        {
            body.Mesh = ownBody;
            foreach (var colour in SkinColours.Concat(Painted)) body.Material.Values.Set(colour, Vector4.Zero);
        }
        Destroy(worn.Object);
        return worn.m_shopItemId;
    }

    // On show

    /// <summary>Shows a baby in its place beside the shark. Null for a slot that no squad has.</summary>
    public SceneObject? EquipSecondaryBaby(SharkStats.Stats shark, Accessory baby, int slot) =>
        slot is < 0 or >= Slots ? null : Show(baby, slot, shark.m_sharkSquadPivots[slot]);

    public SceneObject? EquipPrimaryBaby(SharkStats.Stats shark, Accessory baby) =>
        Show(baby, PrimarySlot, shark.m_babySharkPivot);

    /// <summary>Its body alone. `place`: in lengths of the shark.</summary>
    SceneObject? Show(Accessory baby, int slot, Vector3 place)
    {
        if (Body is not { Mesh: { } own } body || baby.Object.Child("Body") is not { } template) return null;
        var length = own.Bounds.Size.X * body.Transform.LocalScale.X;
        var shown = template.Instantiate(Object);
        shown.Transform.LocalPosition = place * length;
        if (shown.Get<Model>() is { Mesh: { } mesh }) shown.Transform.LocalScale = new(BabyLength * length / mesh.Bounds.Size.X * baby.m_placement.m_scale);
        foreach (var part in shown.GetAllInChildren<Component>(inactiveToo: true))
            if (part is not (Renderer or Animation or ModelPoint)) part.Enabled = false;
        if (shown.Get<Animation>() is { } clips) clips.Play("swim");
        m_secondaryBabies[slot] = (baby.m_shopItemId, shown);
        return shown;
    }

    /// <summary>Sends a baby away; null when it isn't there.</summary>
    public string? RemoveSecondaryBaby(string id)
    {
        var slot = Array.FindIndex(m_secondaryBabies, one => one.Baby && one.Id == id);
        if (slot < 0) return null;
        Destroy(m_secondaryBabies[slot].Baby);
        m_secondaryBabies[slot] = default;
        return id;
    }
}
