using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// The heads that players collect: which there are, the bag with the player's own, and what was chosen of them. The sharks'
/// home brings them and keeps them in its save; while it is shut there are none.
/// </summary>
public class RixSharkCameraManager : RixMonoSingleton<RixSharkCameraManager>
{
    public const string FirstFace = "head0_reef";
    const string ID_SHARKCAMERA_CHOOSEPROPERTYINDEX = "SCamChoosePropIn", ID_SHARKCAMERA_CHOOSEHEAD = "SCamChooseHead", Key = "Camera";

    string m_eventId = "";

    /// <summary>The rest exists only then.</summary>
    public bool IsOpen => Catalogue is not null;

    public HeadCatalogue Catalogue { get; private set; } = null!;
    public HeadBag Bag { get; private set; } = null!;
    public HeadUpgrades Upgrades { get; private set; } = null!;
    public HeadChoices Choices { get; private set; } = null!;

    /// <summary>The player's face is a head, and no icon of earlier times.</summary>
    public bool CAMERA_PLAYER_CHOOSEHEAD
    {
        get => Preferences.GetInt(m_eventId + ID_SHARKCAMERA_CHOOSEHEAD) == 1;
        set => Preferences.Set(m_eventId + ID_SHARKCAMERA_CHOOSEHEAD, value ? 1 : 0);
    }

    /// <summary>What the chosen head does in a run, like one more thing that the shark wears.</summary>
    public Accessory.GameplayEffects cameraGamePlayEffects { get; } = new();

    /// <summary>The home hands on what its event and the save hold for the heads.</summary>
    public void InitSharkCamera(NestedDictionary config, string eventId)
    {
        try { Catalogue = new(config.Data); }
        catch (FormatException e)
        {
            VelkLogger.LogError($"[SharkCamera] There are no heads: the event {eventId} brings a damaged document. {e.Message}");
            return;
        }
        m_eventId = eventId + Key;
        Read([]);
    }

    public void ReadPersistence(NestedDictionary dataNested)
    {
        if (IsOpen) Read(dataNested.Data.GetValueOrDefault(m_eventId) as Record ?? []);
    }

    void Read(Record saved)
    {
        Bag = new(Catalogue, saved);
        Upgrades = new(Catalogue, Bag);
        Choices = new(Catalogue, Bag);
        if (saved.TryGetValue<int>(ID_SHARKCAMERA_CHOOSEPROPERTYINDEX, out var kind) && Enum.IsDefined((AllHeadNameCate)kind))
            Choices.playerChoosePropertyIndex = (AllHeadNameCate)kind;
    }

    public Record Save()
    {
        if (!IsOpen) return [];
        var block = new Record { [ID_SHARKCAMERA_CHOOSEPROPERTYINDEX] = (int)Choices.playerChoosePropertyIndex };
        Bag.Save(block);
        return block;
    }

    /// <summary>`sku` is a kind, or "nHead_" with a level.</summary>
    public void GiveRewardHeadByPub(string sku, int amount, int headLevel)
    {
        if (IsOpen) Bag.Give(sku, amount, headLevel);
    }

    public void RefreshCameraGamePlayEffects()
    {
        cameraGamePlayEffects.Reset();
        if (IsOpen) Choices.AddTo(cameraGamePlayEffects);
    }
}
