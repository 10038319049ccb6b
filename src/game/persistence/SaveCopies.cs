namespace Brinefang;

/// <summary>The copies of a save on the device: the last one written, the one before, and the last one that was good.</summary>
sealed class SaveCopies(string user)
{
    const string TempSuffix = ".temp", BackupSuffix = ".backup";

    static readonly (string Suffix, PersistenceData.ELoadedFrom From)[] Copies =
    [
        ("", PersistenceData.ELoadedFrom.localBase),
        (TempSuffix, PersistenceData.ELoadedFrom.localTemp),
        (BackupSuffix, PersistenceData.ELoadedFrom.localBackup),
    ];

    Action? writing;

    /// <summary>Whose save it is; it names the files.</summary>
    public string User { get; private set; } = user;

    /// <summary>The player's own, else that of another player: a damaged preference may name one who never was. All absent: a new game.</summary>
    public PersistenceData BestCopy()
    {
        var own = BestCopyOfUser();
        if (own.State != PersistenceData.EState.Empty) return own;
        var named = User;
        foreach (var user in UsersWithSaves())
        {
            User = user;
            var other = BestCopyOfUser();
            if (other.State is PersistenceData.EState.Empty or PersistenceData.EState.Corrupted) continue;
            Log.Warning($"{PersistenceManager.DEBUG_TAG}\"{named}\" has no save: the game goes on with that of \"{user}\"");
            return other;
        }
        User = named;
        return own;
    }

    /// <summary>Who played last comes first.</summary>
    static IEnumerable<string> UsersWithSaves() =>
        new DirectoryInfo(VelkNativeBinding.PersistentDataPath).GetFiles($"*{PersistenceUtils.SaveExtension}*")
            .OrderByDescending(static file => file.LastWriteTimeUtc)
            .Select(static file => file.Name[..file.Name.LastIndexOf(PersistenceUtils.SaveExtension, StringComparison.Ordinal)]).Distinct();

    /// <summary>
    /// The save, else the copy written before it, else the last one that was good. With only damaged ones left it is no new game.
    /// The number of the format has no checksum: a copy from the same second tells that it is damaged, and not from a newer program.
    /// </summary>
    PersistenceData BestCopyOfUser()
    {
        PersistenceData? none = null, newer = null;
        foreach (var (suffix, from) in Copies)
        {
            var data = LoadFromLocalSave(suffix, from);
            if (data.State == PersistenceData.EState.VersionMismatch) newer ??= data;
            else if (data.State is not (PersistenceData.EState.Empty or PersistenceData.EState.Corrupted))
                return newer is null || newer.Timestamp == data.Timestamp ? data : newer;
            if (none is not { State: PersistenceData.EState.Corrupted }) none = data;
        }
        return newer ?? none!;
    }

    public PersistenceData LoadBackup() => LoadFromLocalSave(BackupSuffix, PersistenceData.ELoadedFrom.localBackup);

    PersistenceData LoadFromLocalSave(string sufix, PersistenceData.ELoadedFrom from)
    {
        var data = new PersistenceData(User) { mLoadedFrom = from };
        var path = PersistenceUtils.GetSavePath(User) + sufix;
        try { data.ImportFromBinay(File.Exists(path) ? File.ReadAllBytes(path) : null); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"{PersistenceManager.DEBUG_TAG}{path} can't be read: {e.Message}");
            data.State = PersistenceData.EState.Corrupted;
        }
        return data;
    }

    static string SuffixOf(PersistenceData data) => Copies.First(copy => copy.From == data.mLoadedFrom).Suffix;

    /// <summary>This build can't use it, but another may: the next save must not replace it.</summary>
    public void PutAside(PersistenceData refused)
    {
        var path = PersistenceUtils.GetSavePath(User) + SuffixOf(refused);
        try { Log.Warning($"{PersistenceManager.DEBUG_TAG}The save that could not be used is now {SafeFile.KeepDamaged(path)}"); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"{PersistenceManager.DEBUG_TAG}{path} can't be put aside: {e.Message}");
        }
    }

    /// <summary>For a new game, when none of them can be used.</summary>
    public void PutAllAside()
    {
        foreach (var (suffix, from) in Copies)
            if (File.Exists(PersistenceUtils.GetSavePath(User) + suffix)) PutAside(new PersistenceData(User) { mLoadedFrom = from });
    }

    /// <summary>It was good: it stays beside the save until the next start.</summary>
    public void MakePersistenceBackup(PersistenceData data)
    {
        var path = PersistenceUtils.GetSavePath(User);
        try { SafeFile.Write(path + BackupSuffix, File.ReadAllBytes(path + SuffixOf(data))); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"Got an exception while attempting to backup successfully loaded save file: {e.Message}");
            VelkAnalytics.ReportCloudSaveError("Failed to Write LocalSave-backup in device's storage");
        }
    }

    /// <summary>
    /// First the whole copy beside it, then the save itself: whenever the program dies, one of them is whole. Whoever doesn't wait
    /// for the disk hears of a failure from the next save.
    /// </summary>
    public bool WritePersistenceIntoDevice(byte[] binary, bool waitForDisk)
    {
        FinishWriting();
        var path = PersistenceUtils.GetSavePath(User);
        writing = SafeFile.Start(() =>
        {
            SafeFile.Write(path + TempSuffix, binary, waitForDisk: false);   // the save itself survives a power cut
            SafeFile.Write(path, binary);
        }, waitForDisk);
        return !waitForDisk || FinishWriting();
    }

    /// <summary>An older save must never replace a newer one.</summary>
    public bool FinishWriting()
    {
        var last = writing;
        writing = null;
        try
        {
            last?.Invoke();
            return true;
        }
        catch (Exception e)
        {
            Log.Warning($"{PersistenceManager.DEBUG_TAG}{e.Message}");
            VelkAnalytics.ReportCloudSaveError("Failed to Write LocalSave in device's storage");
            return false;
        }
    }
}
