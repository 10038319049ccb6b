namespace Brinefang;

/// <summary>
/// Owns the save: finds the best copy on the device at boot, hands it to the game, and writes it again whenever asked.
/// </summary>
public partial class PersistenceManager
{
    const string LOCAL_USER_ID = "local", DEBUG_TAG = "[Persistence] ";
    const string UserIdKey = "UserID", ProgressionKey = "cached_MaxSharkProgression";

    readonly PersistencePopulation persistencePopulation = new();
    PersistenceData mPersistenceData;
    int mNumSuccessfulUploads;

    /// <summary>Also after one that failed.</summary>
    public event Action? OnAfterSave;
    public bool LastSaveWritten { get; private set; }

    public string mCloudUserID { get; private set; } = LOCAL_USER_ID;

    /// <summary>Until then what is in memory isn't the player's, and must not replace their file.</summary>
    public bool mLocalSaveLoadedAndPopulated { get; private set; }

    /// <summary>The live document; regional code keeps keys of its own in it.</summary>
    public PersistenceData rixPersistenceData => mPersistenceData;

    public PersistenceManager()
    {
        var user = Preferences.GetText(UserIdKey);
        if (user != "" && user.IndexOfAny(Path.GetInvalidFileNameChars()) < 0) mCloudUserID = user;   // it names the file
        mPersistenceData = new PersistenceData(mCloudUserID);
    }

    /// <summary>Writes the save. The callback, and the answer, tell whether it reached the device.</summary>
    public bool SaveNow(bool uploadToCloudNOW, Action<bool>? callback = null)
    {
        var written = LastSaveWritten = mLocalSaveLoadedAndPopulated && Save();
        OnAfterSave?.Invoke();
        callback?.Invoke(written);
        return written;
    }

    bool Save()
    {
        if (VelkServer.mUseAndroidGO) Provenance.mPersistenceSavedBy = "AndroidGO";
        mPersistenceData.UserID = mCloudUserID;
        mPersistenceData.Version = VelkNativeBinding.GetBundleVersion();
        persistencePopulation.GenerateData(mPersistenceData);
        mPersistenceData.Progress = VelkAnalytics.CalculateGameProgress();
        mPersistenceData["NumSuccessfulUploads"] = mNumSuccessfulUploads;
        mPersistenceData.LocalSavesCount++;

        var written = WritePersistenceIntoDevice(PersistenceUtils.GetSavePath(mCloudUserID), mPersistenceData.ExportToBinay(updateMetaData: true));
        if (written) SavePrefs();
        return written;
    }

    /// <summary>First the whole copy beside it, then the save itself: whenever the program dies, one of them is whole.</summary>
    static bool WritePersistenceIntoDevice(string path, byte[] binary)
    {
        try
        {
            SafeFile.Write(path + ".temp", binary);
            SafeFile.Write(path, binary);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{DEBUG_TAG}{e.Message}");
            VelkAnalytics.ReportCloudSaveError("Failed to Write LocalSave in device's storage");
            return false;
        }
    }

    void SavePrefs()
    {
        Preferences.Set(UserIdKey, mCloudUserID);
        Preferences.Set(ProgressionKey, VelkAnalytics.GetMaxSharkProgression().ToString());
        Preferences.Save();
    }
}
