namespace Brinefang;

/// <summary>The heads that players collect; the one they chose helps a little in each run.</summary>
[Pending("there are no heads")]
public class RixSharkCameraManager : RixMonoSingleton<RixSharkCameraManager>
{
    public Accessory.GameplayEffects cameraGamePlayEffects { get; } = new();

    /// <summary>The head that is the player's face, and the one whose bonus counts; 0 for none.</summary>
    public int userIconIndex => 0;
    public int userPropertyIndex => 0;

    /// <summary>The highest level that each kind has reached; 0 for one that the player never had.</summary>
    public IReadOnlyDictionary<string, int> m_eveHeadRecordMaxLevels { get; } = new Dictionary<string, int>();

    /// <summary>The home hands on what its event and the save hold for the heads.</summary>
    public void InitSharkCamera(NestedDictionary config, string eventId) { }
    public void ReadPersistence(NestedDictionary dataNested) { }
    public Dictionary<string, object?> Save() => [];

    /// <summary>`sku` is a kind, or "nHead_" with a level.</summary>
    public void GiveRewardHeadByPub(string sku, int amount, int headLevel) { }

    public void RefreshCameraGamePlayEffects() { }
}
