/*
 * Answers questions about the cloud save with fixed values that mean "off", and turns its commands
 * into no-ops, so that callers need no special case.
 */
namespace Brinefang;

/// <summary>The cloud save is switched off in this edition: everybody who asks takes the way without it.</summary>
public partial class PersistenceManager
{
    public enum ECloudState
    {
        Disabled, AwaittingToEnable, Login, Downloading, LoginOrDownloadFailed, SyncWithDownloadedCloudFailed, Uploading,
        UploadFailed, SyncOk, AppUpdateRequired,
    }

    public bool IsCloudSaveActive => false;
    public bool IsAvailableForThisPlatform => false;
    public bool IsWaittingToUploadCloudSave => false;
    public ECloudState GetCloudState => ECloudState.Disabled;

    public bool TryShowSyncClonflictPopup() => false;
    public void EnableCloudSave() { }
    public void ProccessCloudSaveButtonClicked() { }

    public void SyncPersistenceWithCloudSave(Action callback)
    {
        // Runs synchronously and before the report, so a boot that waits for the sync goes on at
        // once; if it throws, nothing is reported.
        callback();
        VelkAnalytics.ReportMiscInfo(VelkAnalytics.EMiscInfoKey.CloudStateResultAtBoot, ECloudState.Disabled.ToString());
    }
}
