namespace Brinefang;

/// <summary>
/// Owns the save: finds the best copy on the device at boot, hands it to the game, and writes it again whenever asked.
/// </summary>
public class PersistenceManager
{
    public enum ECloudState
    {
        Disabled, AwaittingToEnable, Login, Downloading, LoginOrDownloadFailed, SyncWithDownloadedCloudFailed, Uploading,
        UploadFailed, SyncOk, AppUpdateRequired,
    }

    internal const string DEBUG_TAG = "[Persistence] ";
    const string LOCAL_USER_ID = "local";
    const string UserIdKey = "UserID", ProgressionKey = "cached_MaxSharkProgression";

    const int ProbeBytes = 49152;
    const float SecondsBeforeNextProbe = 1;

    readonly PersistencePopulation persistencePopulation = new();
    PersistenceData mPersistenceData;
    readonly SaveCopies copies;
    int mNumSuccessfulUploads;
    bool mVerifyDeviceStorageMetricSent;

    /// <summary>The player was told that nothing is kept; once, until a save has worked again.</summary>
    bool knowsOfFailure;

    /// <summary>Also after one that failed.</summary>
    public event Action? OnAfterSave;
    public bool LastSaveWritten { get; private set; }

    public string mCloudUserID => copies.User;

    /// <summary>Until then what is in memory isn't the player's, and must not replace their file.</summary>
    public bool mLocalSaveLoadedAndPopulated { get; private set; }

    /// <summary>The live document; regional code keeps keys of its own in it.</summary>
    public PersistenceData rixPersistenceData => mPersistenceData;

    public PersistenceManager()
    {
        var user = Preferences.GetText(UserIdKey);
        var canNameFile = user != "" && user.IndexOfAny(Path.GetInvalidFileNameChars()) < 0;
        copies = new SaveCopies(canNameFile ? user : LOCAL_USER_ID);
        mPersistenceData = new PersistenceData(mCloudUserID);
    }

    /// <summary>Calls back once a save, or a new game, is in place; never when the boot has to stop.</summary>
    public void InitAndLoadPersistence(Action callback) =>
        VerifyDeviceStorage(() => LoadAndPopulatePersistence(callback));

    /// <summary>Asks the player to make room until there is some.</summary>
    void VerifyDeviceStorage(Action callback)
    {
        var path = VelkNativeBinding.PersistentDataPath;
        if (path.Length > 0 && PersistenceUtils.TestWriteFile(ProbeBytes))
        {
            callback();
            return;
        }
        if (!mVerifyDeviceStorageMetricSent)
        {
            mVerifyDeviceStorageMetricSent = true;
            VelkAnalytics.ReportCloudSaveError(path.Length == 0
                ? "Detected that VelkNativeBinding.PersistentDataPath is null or empty!"
                : "Detected that TestWriteFile (48Kb) Failed!");
        }
        SaveProblems.ShowStorageProblem(() => King.Wait(SecondsBeforeNextProbe, () => VerifyDeviceStorage(callback), ignoreTimescale: false));
    }

    void LoadAndPopulatePersistence(Action callback)
    {
        var data = copies.BestCopy();
        if (data.State == PersistenceData.EState.Empty) NoteNewGame();
        if (data.State is PersistenceData.EState.NewerVersion or PersistenceData.EState.VersionMismatch)
        {
            StopBoot("LocalSave is from a newer APP version", SaveProblems.ShowUpdateNeeded);
            return;
        }
        if (data.State == PersistenceData.EState.Corrupted)
        {
            StopBoot("LocalSave is CORRUPT! (backup also), CloudSave not enabled",
                () => ShowCorrupt(data, "Progression data is corrupt!", callback));
            return;
        }

        var error = PopulatePersistenceInGame(data);
        if (error is not null && data.mLoadedFrom != PersistenceData.ELoadedFrom.localBackup)
        {
            var backup = copies.LoadBackup();
            if (backup.State == PersistenceData.EState.Valid)
            {
                var refused = data;
                error = PopulatePersistenceInGame(data = backup);
                if (error is null) copies.PutAside(refused);
            }
        }
        if (error is not null)
        {
            data.State = PersistenceData.EState.Corrupted;
            StopBoot("LocalSave has EXCEPTION! (backup also), CloudSave not enabled",
                () => ShowCorrupt(data, $"{error.Message} in {error.TargetSite?.Name}", callback));
            return;
        }
        Applied(data);
        callback();
    }

    static void NoteNewGame()
    {
        Provenance.mPersistenceCreationBy = "Android";
        Provenance.mPersistenceCreationVersion = VelkNativeBinding.GetBundleVersion();
        Provenance.mPersistenceCreationDate = Texts.Date(Clock.UtcNow);
    }

    /// <summary>The player may end the game, or start anew; then the files stay under other names.</summary>
    void ShowCorrupt(PersistenceData data, string message, Action callback) =>
        SaveProblems.ShowPopup_PersistenceIsCorrupt(data.Version, message, $"{mCloudUserID} ({mNumSuccessfulUploads})", () =>
        {
            copies.PutAllAside();
            LoadAndPopulatePersistence(callback);
        });

    Exception? PopulatePersistenceInGame(PersistenceData persistenceData)
    {
        try
        {
            persistencePopulation.ApplyData(persistenceData);
            mNumSuccessfulUploads = Convert.ToInt32(persistenceData["NumSuccessfulUploads"] ?? 0);
        }
        catch (Exception e)
        {
            VelkLogger.LogError($"{DEBUG_TAG}EXCEPTION while PERSISTENCE POPULATION: {e}");
            return e;
        }
        mPersistenceData = persistenceData;
        SavePrefs();
        return null;
    }

    void Applied(PersistenceData data)
    {
        mLocalSaveLoadedAndPopulated = true;
        if (data.State == PersistenceData.EState.Valid && data.mLoadedFrom != PersistenceData.ELoadedFrom.localBackup)
            copies.MakePersistenceBackup(data);
        if (data.State == PersistenceData.EState.Empty) King._Instance._SharkStats.SetDefaultProgress();
        VelkServer.mUseAndroidGO = Provenance.mPersistenceSavedBy == "AndroidGO";
    }

    /// <summary>The files stay as they are: nothing is written before something was loaded.</summary>
    static void StopBoot(string report, Action show)
    {
        show();
        VelkAnalytics.InitAndRunProviders();
        VelkAnalytics.ReportCloudSaveError(report);
    }

    /// <summary>Writes the save. The callback, and the answer, tell whether it reached the device.</summary>
    public bool SaveNow(bool uploadToCloudNOW, Action<bool>? callback = null)
    {
        var written = LastSaveWritten = mLocalSaveLoadedAndPopulated && Save(waitForDisk: true);
        if (written) knowsOfFailure = false;
        else if (mLocalSaveLoadedAndPopulated && !knowsOfFailure && King._FlowManager.State == FlowManager.EState.InFrontEnd)
        {
            knowsOfFailure = true;
            SaveProblems.TellUnsaved();
        }
        OnAfterSave?.Invoke();
        callback?.Invoke(written);
        return written;
    }

    /// <summary>In the middle of play: no frame waits for the disk, and nobody is told. Each later save comes after it.</summary>
    public void SaveMeanwhile()
    {
        if (mLocalSaveLoadedAndPopulated) Save(waitForDisk: false);
    }

    public void FinishWriting() => copies.FinishWriting();

    bool Save(bool waitForDisk)
    {
        if (VelkServer.mUseAndroidGO) Provenance.mPersistenceSavedBy = "AndroidGO";
        mPersistenceData.UserID = mCloudUserID;
        mPersistenceData.Version = VelkNativeBinding.GetBundleVersion();
        persistencePopulation.GenerateData(mPersistenceData);
        mPersistenceData.Progress = Counters.CalculateGameProgress();
        mPersistenceData["NumSuccessfulUploads"] = mNumSuccessfulUploads;
        mPersistenceData.LocalSavesCount++;

        var written = copies.WritePersistenceIntoDevice(mPersistenceData.ExportToBinay(updateMetaData: true), waitForDisk);
        if (written) SavePrefs(waitForDisk);
        return written;
    }

    void SavePrefs(bool waitForDisk = true)
    {
        Preferences.Set(UserIdKey, mCloudUserID);
        Preferences.Set(ProgressionKey, Counters.GetMaxSharkProgression().ToString());
        Preferences.Save(waitForDisk);
    }

    // The cloud save is switched off in this edition: everybody who asks takes the way without it

    public bool IsCloudSaveActive => false;
    public bool IsAvailableForThisPlatform => false;
    public bool IsWaittingToUploadCloudSave => false;
    public ECloudState GetCloudState => ECloudState.Disabled;

    public bool TryShowSyncClonflictPopup() => false;
    public void EnableCloudSave() { }
    public void ProccessCloudSaveButtonClicked() { }

    public void SyncPersistenceWithCloudSave(Action callback)
    {
        callback();
        VelkAnalytics.ReportMiscInfo(VelkAnalytics.EMiscInfoKey.CloudStateResultAtBoot, ECloudState.Disabled.ToString());
    }
}
