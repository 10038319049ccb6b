namespace Brinefang;

/// <summary>Owns the save.</summary>
[Pending("nothing is saved")]
public partial class PersistenceManager
{
    public string mCloudUserID { get; } = "local";
    public bool IsCloudSaveActive => false;

    public void InitAndLoadPersistence(Action callback) => MainThread.Post(callback);
    public void SyncPersistenceWithCloudSave(Action callback) => callback();
    public bool SaveNow(bool uploadToCloudNOW, Action? callback) => false;
    public bool TryShowSyncClonflictPopup() => false;
}
