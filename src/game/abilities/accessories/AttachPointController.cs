namespace Brinefang;

/// <summary>Puts worn things in their places on a shark: the named places of its model, each as large as the body is thick there.</summary>
public class AttachPointController : Component
{
    public Transform? m_attachPointHat => Place("hat");

    Model? Body => GetInChildren<Model>(inactiveToo: true);
    Transform? Place(string name) => Body is var body && body ? body.Point(name) : null;

    /// <summary>All that was packed for this run.</summary>
    public void AttachAccessories(SharkType shark)
    {
        foreach (var template in App.ms_InventoryManager.m_inGameAccessoryRefs)
            if (template && SpawnAttachment(shark, template) is var worn && worn) worn.m_shopItemId = template.m_shopItemId;
    }

    /// <summary>Null for what this shark can't wear.</summary>
    public Accessory? SpawnAttachment(SharkType shark, Accessory template)
    {
        if (template.m_isFlakJacket && shark > SharkType.megalodon) return null;
        var placement = template.m_placement;
        var name = placement.m_boneToAttach != "" ? placement.m_boneToAttach : PlaceFor(template.m_attachType);
        if (template.m_attachType == Accessory.AttachType.skin) return PutOnSkin(shark, template);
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
        body.Mesh = skin;
        return template.Instantiate(Object);
    }
}
