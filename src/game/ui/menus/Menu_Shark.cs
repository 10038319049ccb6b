namespace Brinefang;

/// <summary>A shark on show in the menus: in its true size, in what it wears, and a mere outline as long as it is a secret.</summary>
public class Menu_Shark : Component
{
    static readonly Vector4 Outline = new(0, 0, 0, -0.94f);   // nearly black

    SharkStats.Stats m_stats = null!;
    SceneObject? body;
    ShopManager.ShopItem? triedOn;
    int mEquippingItemsSync;
    bool isSecret;
    float turn;   // degrees
    IReadOnlyList<string>? outfit;

    static InventoryManager Inventory => King._Instance._InventoryManager;

    public static Menu_Shark LoadMenuShark(SharkStats.Stats stats, SceneObject container)
    {
        var shark = new SceneObject($"{stats.sharkType}", container).Add<Menu_Shark>();
        shark.m_stats = stats;
        shark.AttachAccessories();
        return shark;
    }

    /// <summary>Apart from the player's sharks: never a secret, and in these things of the shop only.</summary>
    public static Menu_Shark LoadGuest(SharkStats.Stats stats, SceneObject container, IReadOnlyList<string> outfit, bool looksRight)
    {
        var shark = new SceneObject($"{stats.sharkType}", container) { Layer = container.Layer }.Add<Menu_Shark>();
        (shark.m_stats, shark.outfit, shark.turn) = (stats, outfit, looksRight ? 180 : 0);
        shark.AttachAccessories();
        return shark;
    }

    /// <summary>Builds and paints it in the background.</summary>
    public static async Task BuildAhead(SharkType shark)
    {
        var model = await Content.LoadAhead<Mesh>($"models/sharks/{shark}") ?? throw new FileNotFoundException($"There is no models/sharks/{shark}");
        model.Skin?.PaintAhead();
    }

    /// <summary>It swims on the spot, and wears nothing.</summary>
    /// <param name="length">Units from head to tail.</param>
    public static SceneObject MakeBody(SharkType shark, SceneObject container, float length)
    {
        var body = (Content.LoadChild($"Prefabs/Sharks/PF_PlayerShark{shark}", "Body") ?? Content.LoadChild("Prefabs/Sharks/shark", "Body")!).Instantiate(container);
        var skin = body.Get<MeshRenderer>()!;
        skin.Mesh ??= Content.Load<Mesh>($"models/sharks/{shark}");
        if (skin.Mesh is { } mesh) body.Transform.LocalScale = new Vector3(length / mesh.Bounds.Size.X);
        if (body.Get<Animation>() is { } animation) animation.Play("swim");
        return body;
    }

    /// <summary>Units from head to tail.</summary>
    public static float LengthOf(SharkStats.Stats stats) => float.Lerp(stats.sizeMetresMin, stats.sizeMetresMax, 1f / stats.maxNumLevels);

    public void RefreshSiluette()
    {
        if (isSecret != IsSecret) AttachAccessories();
    }

    /// <summary>What it wears.</summary>
    public AttachPointController Places => body!.GetOrAdd<AttachPointController>();

    /// <summary>Shows it in a skin that it doesn't wear, or again as it is.</summary>
    public void TryOn(ShopManager.ShopItem? skin)
    {
        triedOn = skin;
        AttachAccessories();
    }

    /// <summary>Until it is presented, or on offer.</summary>
    bool IsSecret
    {
        get
        {
            if (outfit is not null) return false;
            if (King._Instance._SharkStats.Unlocks.GetSharkVisibility(m_stats.sharkType) == SecretSharkVisibility.siluette)
                m_stats.m_lastVisibility = SecretSharkVisibility.siluette;
            return m_stats.m_lastVisibility == SecretSharkVisibility.siluette &&
                SharkDiscountsManager.Instance.GetSharkDiscountIfExists(m_stats.sharkType, ignoreTimeExpiration: false) is null;
        }
    }

    /// <summary>The body alone, without steering, physics and hunger, in what it will wear in the sea.</summary>
    public void AttachAccessories()
    {
        mEquippingItemsSync = Inventory.mEquippingItemsSync;
        if (body) DestroyNow(body);
        var type = m_stats.sharkType;
        body = new SceneObject("Body", Object);
        var model = MakeBody(type, body, LengthOf(m_stats));
        isSecret = IsSecret;
        if (isSecret) SetSharkSiluette();
        else Dress(type);
        if (!isSecret && model.Child("Show") is var show && show) show.SetActive(true);
        if (Object.Layer != 0) Util.SetLayerRecursively(body, Object.Layer);
    }

    void SetSharkSiluette()
    {
        foreach (var part in body!.GetAllInChildren<MeshRenderer>(inactiveToo: true)) part.tint = Outline;
    }

    void Dress(SharkType type)
    {
        if (outfit is not null)
        {
            foreach (var name in outfit)
                if (King._Instance._ShopManager.GetItemFromName(name) is { } item) PutOn(type, item);
            return;
        }
        foreach (var item in Inventory.GetEquippedItems(type))
            if (triedOn is null || item.m_shopItem.itemtype != ItemType.Skin) PutOn(type, item.m_shopItem);
        if (triedOn is not null) PutOn(type, triedOn);
    }

    void PutOn(SharkType type, ShopManager.ShopItem item)
    {
        if (item.itemtype is not (ItemType.Accessory or ItemType.Skin or ItemType.BabyShark or ItemType.SecondaryBabyShark)) return;
        if (!InventoryManager.Fits(item, type)) return;   // a server may say anything
        var template = King._Instance._ShopManager.GetAccessoryPrefab(item);
        if (!template) return;
        if (item.itemtype == ItemType.BabyShark) Places.EquipPrimaryBaby(m_stats, template);
        else if (item.itemtype == ItemType.SecondaryBabyShark) Places.EquipSecondaryBaby(m_stats, template, SmallBabies(type).ToList().IndexOf(item.id));
        else if (Places.SpawnAttachment(type, template) is var worn && worn) StopWork(worn);
    }

    IEnumerable<string?> SmallBabies(SharkType type) =>
        outfit?.Where(static name => King._Instance._ShopManager.GetItemFromName(name) is { itemtype: ItemType.SecondaryBabyShark })
            ?? Inventory.Squads.SlotsOf(type);

    /// <summary>Only what has something to show works here.</summary>
    static void StopWork(Accessory worn)
    {
        foreach (var part in worn.GetAllInChildren<Component>(inactiveToo: true))
            if (part is not (Renderer or Animation or ModelPoint or IShownInMenu)) part.Enabled = false;
    }

    /// <summary>Degrees by which somebody turns it by hand; null lets it look around again.</summary>
    [NotAuthored] public Vector3? Posed;

    public Tween Whirl() => Tween.Between(this, 0f, 1080f, 1, value => turn = value).Eased(Ease.InCubic);

    /// <summary>It looks around a little, and notices when its clothes change.</summary>
    protected override void OnUpdate()
    {
        if (mEquippingItemsSync != Inventory.mEquippingItemsSync) AttachAccessories();
        if (Posed is { } by) Transform.LocalRotation = Maths.FromEuler(by.X, 180 + by.Y, by.Z);
        else Transform.LocalRotation = Maths.FromEuler(0, 180 + turn + 24 * MathF.Sin(Clock.RealTime * 0.6f), 2 * MathF.Sin(Clock.RealTime));
    }
}
