/*
 * Brings a save into the game at boot. InitAndLoadPersistence repeats a test write until it
 * succeeds; then BestCopy picks a file, PopulatePersistenceInGame hands it to the game, and
 * Applied marks the load as done and renews the backup. If the game can't take the chosen copy,
 * the backup is tried. When that fails too, or the save is newer or corrupt, StopBoot runs and the
 * callback doesn't. The steps share mCloudUserID, which the file names are built from, so the user
 * chosen by BestCopy holds for all that follow.
 */
namespace Brinefang;

public partial class PersistenceManager
{
    /// <summary>
    /// 48 * 1024 bytes, the 48Kb named in the report below.
    /// </summary>
    const int ProbeBytes = 49152;
    const float SecondsBeforeNextProbe = 1;
    const string BackupSuffix = ".backup";

    /// <summary>
    /// The order is the order of preference: BestCopyOfUser takes the first usable entry. SuffixOf
    /// searches the same table backwards, from origin to suffix.
    /// </summary>
    static readonly (string Suffix, PersistenceData.ELoadedFrom From)[] Copies =
    [
        ("", PersistenceData.ELoadedFrom.localBase),
        (".temp", PersistenceData.ELoadedFrom.localTemp),
        (BackupSuffix, PersistenceData.ELoadedFrom.localBackup),
    ];

    /// <summary>
    /// Stays set across the repeated probes, so a full device is reported once and not every
    /// second.
    /// </summary>
    bool mVerifyDeviceStorageMetricSent;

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
        // The retry goes through King.Wait and carries the same callback along, so the boot
        // continues from whichever probe succeeds first.
        ShowStorageProblem(() => King.Wait(SecondsBeforeNextProbe, () => VerifyDeviceStorage(callback), ignoreTimescale: false));
    }

    void LoadAndPopulatePersistence(Action callback)
    {
        var data = BestCopy();
        if (data.State is PersistenceData.EState.NewerVersion or PersistenceData.EState.VersionMismatch)
        {
            StopBoot("LocalSave is from a newer APP version", ShowUpdateNeeded);
            return;
        }
        if (data.State == PersistenceData.EState.Corrupted)
        {
            StopBoot("LocalSave is CORRUPT! (backup also), CloudSave not enabled",
                () => ShowPopup_PersistenceIsCorrupt(data.Version, "Progression data is corrupt!", "Local"));
            return;
        }

        var error = PopulatePersistenceInGame(data);
        // A refused copy that came from the backup itself isn't tried a second time.
        if (error is not null && data.mLoadedFrom != PersistenceData.ELoadedFrom.localBackup)
        {
            var backup = LoadFromLocalSave(BackupSuffix, PersistenceData.ELoadedFrom.localBackup);
            if (backup.State == PersistenceData.EState.Valid)
            {
                // Remembered because `data` is about to become the backup. The refused file is put
                // aside only after the backup has worked; otherwise the files keep their names.
                var refused = data;
                error = PopulatePersistenceInGame(data = backup);
                if (error is null) PutAside(refused);
            }
        }
        if (error is not null)
        {
            // Here the file was readable but the game threw while taking it over, so the state is
            // changed to match what the player is told.
            data.State = PersistenceData.EState.Corrupted;
            StopBoot("LocalSave has EXCEPTION! (backup also), CloudSave not enabled",
                () => ShowPopup_PersistenceIsCorrupt(data.Version, $"{error.Message} in {error.TargetSite?.Name}", "Local"));
            return;
        }
        Applied(data);
        callback();
    }

    /// <summary>The player's own, else that of another player: a damaged preference may name one who never was. All absent: a new game.</summary>
    PersistenceData BestCopy()
    {
        var own = BestCopyOfUser();
        // Only a complete lack of files leads to the search among other users. A corrupt save of
        // the player's own is returned as such, and stops the boot.
        if (own.State != PersistenceData.EState.Empty) return own;
        var named = mCloudUserID;
        foreach (var user in UsersWithSaves())
        {
            mCloudUserID = user;
            var other = BestCopyOfUser();
            // Newer and mismatched saves of another user aren't skipped: they are returned and
            // stop the boot, rather than being passed over for a new game.
            if (other.State is PersistenceData.EState.Empty or PersistenceData.EState.Corrupted) continue;
            Log.Warning($"{DEBUG_TAG}\"{named}\" has no save: the game goes on with that of \"{user}\"");
            return other;
        }
        // The search has changed the user on its way, so the name is put back before a new game
        // starts under it.
        mCloudUserID = named;
        Provenance.mPersistenceCreationBy = "Android";
        Provenance.mPersistenceCreationVersion = VelkNativeBinding.GetBundleVersion();
        Provenance.mPersistenceCreationDate = Texts.Date(Clock.UtcNow);
        return own;
    }

    /// <summary>Who played last comes first.</summary>
    static IEnumerable<string> UsersWithSaves() =>
        new DirectoryInfo(VelkNativeBinding.PersistentDataPath).GetFiles($"*{PersistenceUtils.SaveExtension}*")
            .OrderByDescending(static file => file.LastWriteTimeUtc)
            .Select(static file => file.Name[..file.Name.LastIndexOf(PersistenceUtils.SaveExtension, StringComparison.Ordinal)]).Distinct();

    /// <summary>The save, else the copy written before it, else the last one that was good.</summary>
    PersistenceData BestCopyOfUser()
    {
        PersistenceData? main = null;
        foreach (var (suffix, from) in Copies)
        {
            var data = LoadFromLocalSave(suffix, from);
            // A newer or mismatched save ends the search too, so an older backup doesn't quietly
            // take its place.
            if (data.State is not (PersistenceData.EState.Empty or PersistenceData.EState.Corrupted)) return data;
            // Keeps the result for the main file, which speaks for the user when none of the
            // copies is usable.
            main ??= data;
        }
        return main!;
    }

    PersistenceData LoadFromLocalSave(string sufix, PersistenceData.ELoadedFrom from)
    {
        var data = new PersistenceData(mCloudUserID) { mLoadedFrom = from };
        var path = PersistenceUtils.GetSavePath(mCloudUserID) + sufix;
        // A missing file is imported as null and gives Empty. Import handles its own exceptions,
        // so this catch is for a file that exists but can't be read, which counts as Corrupted.
        try { data.ImportFromBinay(File.Exists(path) ? File.ReadAllBytes(path) : null); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{DEBUG_TAG}{path} can't be read: {e.Message}");
            data.State = PersistenceData.EState.Corrupted;
        }
        return data;
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so the caller can try another copy. The live
    /// document and the preferences change only after success.
    /// </summary>
    Exception? PopulatePersistenceInGame(PersistenceData persistenceData)
    {
        try
        {
            persistencePopulation.ApplyData(persistenceData);
            mNumSuccessfulUploads = Convert.ToInt32(persistenceData["NumSuccessfulUploads"] ?? 0);
        }
        catch (Exception e)
        {
            Log.Error($"{DEBUG_TAG}EXCEPTION while PERSISTENCE POPULATION: {e}");
            return e;
        }
        mPersistenceData = persistenceData;
        // Stores the current user, so a save adopted from another user is the player's own at the
        // next boot.
        SavePrefs();
        return null;
    }

    void Applied(PersistenceData data)
    {
        mLocalSaveLoadedAndPopulated = true;
        // Only a save that both passed the checks and was accepted by the game replaces the
        // backup. One loaded from the backup isn't copied onto itself, and a new game has no file
        // to copy.
        if (data.State == PersistenceData.EState.Valid && data.mLoadedFrom != PersistenceData.ELoadedFrom.localBackup)
            MakePersistenceBackup(PersistenceUtils.GetSavePath(mCloudUserID), SuffixOf(data));
        if (data.State == PersistenceData.EState.Empty) King._Instance._SharkStats.SetDefaultProgress();
        VelkServer.mUseAndroidGO = Provenance.mPersistenceSavedBy == "AndroidGO";
    }

    static string SuffixOf(PersistenceData data) => Copies.First(copy => copy.From == data.mLoadedFrom).Suffix;

    /// <summary>This build can't use it, but another may: the next save must not replace it.</summary>
    void PutAside(PersistenceData refused)
    {
        var path = PersistenceUtils.GetSavePath(mCloudUserID) + SuffixOf(refused);
        try { Log.Warning($"{DEBUG_TAG}The save that could not be used is now {SafeFile.KeepDamaged(path)}"); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"{DEBUG_TAG}{path} can't be put aside: {e.Message}"); }
    }

    static void MakePersistenceBackup(string path, string sufix)
    {
        // A save loaded from ".temp" is copied from there to ".backup". Failure is logged and
        // reported, but the boot goes on.
        try { SafeFile.Write(path + BackupSuffix, File.ReadAllBytes(path + sufix)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Got an exception while attempting to backup successfully loaded save file: {e.Message}");
            VelkAnalytics.ReportCloudSaveError("Failed to Write LocalSave-backup in device's storage");
        }
    }

    /// <summary>The files stay as they are: nothing is written before something was loaded.</summary>
    static void StopBoot(string report, Action show)
    {
        // The callback isn't passed in here, so the boot can't continue. The report comes after
        // the providers are started.
        show();
        VelkAnalytics.InitAndRunProviders();
        VelkAnalytics.ReportCloudSaveError(report);
    }
}
