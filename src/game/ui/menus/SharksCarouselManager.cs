namespace Brinefang;

/// <summary>The shark that the menu talks about, swimming in front of the player. Others come from the side that was chosen.</summary>
[Pending("one shark at a time; there is nothing to drag")]
public partial class SharksCarouselManager : Component
{
    const float Length = 10, AwayAt = 20, SecondsToCome = 0.45f;   // units

    public Transform m_sharksCamTransform = null!;

    /// <summary>Where the shark swims.</summary>
    public SceneObject m_stage = null!;

    SceneObject? shown;
    SharkType shark = SharkType.none;

    /// <summary>Absent during a run.</summary>
    [PerSession] public static partial SharksCarouselManager? Instance { get; private set; }

    protected override void OnCreate() => Instance = this;

    public void LoadSharks() => Show(King._Instance._SharkStats.currentShark, 0);

    /// <summary>`way`: 1 comes from the right, -1 from the left.</summary>
    public void Show(SharkType next, int way)
    {
        if (next == shark && shown) return;
        shark = next;
        if (shown is var old && old)
            old.Transform.MoveTo(new Vector3(way * AwayAt, 0, 0), SecondsToCome).Eased(Ease.InQuad).OnComplete(() => Destroy(old));
        shown = Make(next);
        if (!shown) return;
        shown.Transform.LocalPosition = new Vector3(-way * AwayAt, 0, 0);   // the stage is turned to the viewer
        shown.Transform.MoveTo(Vector3.Zero, SecondsToCome).Eased(Ease.OutBack);
    }

    /// <summary>The body alone: without steering, physics and hunger.</summary>
    SceneObject? Make(SharkType type)
    {
        var body = Content.Load<SceneObject>($"Prefabs/Sharks/PF_PlayerShark{type}") is { } own ? own.Child("Body") : null;
        if (!body) body = Content.Load<SceneObject>("Prefabs/Sharks/shark")!.Child("Body")!;
        var holder = new SceneObject($"{type}", m_stage);
        var model = body.Instantiate(holder);
        var skin = model.Get<MeshRenderer>()!;
        skin.Mesh ??= Content.Load<Mesh>($"models/sharks/{type}");
        if (skin.Mesh is { } mesh) model.Transform.LocalScale = new Vector3(Length / mesh.Bounds.Size.X);
        if (model.Get<Animation>() is { } animation) animation.Play("swim");
        Dress(holder, type);
        return holder;
    }

    /// <summary>It wears what it will wear in the sea, but nothing works here.</summary>
    static void Dress(SceneObject holder, SharkType type)
    {
        var places = holder.Add<AttachPointController>();
        foreach (var item in King._Instance._InventoryManager.GetEquippedItems(type))
        {
            if (item.m_shopItem.itemtype is not (ItemType.Accessory or ItemType.Skin)) continue;
            var template = King._Instance._ShopManager.GetAccessoryPrefab(item.m_shopItem);
            var worn = template ? places.SpawnAttachment(type, template) : null;
            if (!worn) continue;
            foreach (var part in worn.GetAllInChildren<Component>(inactiveToo: true))
                if (part is not (Renderer or Animation or ModelPoint)) part.Enabled = false;
        }
    }

    /// <summary>Its clothes have changed.</summary>
    public void DressAgain()
    {
        Destroy(shown);
        shown = Make(shark);
    }

    /// <summary>It looks around a little.</summary>
    protected override void OnUpdate() => m_stage.Transform.LocalRotation = Maths.FromEuler(0, 180 + 24 * MathF.Sin(Clock.RealTime * 0.6f), 2 * MathF.Sin(Clock.RealTime));
}
