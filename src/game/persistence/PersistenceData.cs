/*
 * Holds one player's save as a tree in memory and turns it into file bytes and back. ExportToBinay
 * writes the tree as JSON, has it compressed and encrypted, and puts the format version and a
 * header with length and checksum in front. ImportFromBinay reads the same parts in the same
 * order, and replaces the tree only once the checks have passed and the JSON is parsed. Both
 * directions pass UserID to the encryption, so it has to be set before either call.
 */
using System.Buffers;
using System.Text;

namespace Brinefang;

/// <summary>
/// The save document: a tree of dictionaries addressed by dotted paths, and the facts that travel in its file's header.
/// </summary>
public class PersistenceData(string userId)
{
    public enum EState { Empty, Valid, NewerVersion, Corrupted, VersionMismatch }
    public enum ELoadedFrom { none, localBase, localTemp, localBackup, cloud }

    public const int FormatVersion = 1;
    const string VersionKey = "version", SavesCountKey = "LocalSavesCount";

    /// <summary>
    /// Kept between exports so that its memory is used again. Each export resets it first, or the
    /// earlier JSON would stay in front of the new one; two exports of one document must not
    /// overlap.
    /// </summary>
    readonly ArrayBufferWriter<byte> text = new();
    NestedDictionary mPersistentData = new();

    public string UserID { get; set; } = userId;
    public EState State { get; set; }

    /// <summary>The copy on the device that it was read from.</summary>
    public ELoadedFrom mLoadedFrom;
    public uint Progress { get; set; }
    public string DeviceName { get; private set; } = "";

    /// <summary>When the file that was read was written, in seconds since 1970.</summary>
    public int Timestamp { get; private set; }
    public int TimestampOfLastSave { get; private set; }

    /// <summary>The program version that wrote it.</summary>
    public string Version
    {
        get => mPersistentData.Data.GetValueOrDefault(VersionKey)?.ToString() ?? "0.0.0";
        set => mPersistentData.Data[VersionKey] = value;
    }

    public uint LocalSavesCount
    {
        // A count set through this property is a uint in the tree, while a loaded one is matched
        // as long. The clamp prevents wrapping: a loaded -1 gives 0, not 4294967295.
        get => mPersistentData.Data.GetValueOrDefault(SavesCountKey) switch
        {
            uint count => count,
            long loaded => (uint)Math.Clamp(loaded, 0, uint.MaxValue),
            _ => 0,
        };
        set => mPersistentData.Data[SavesCountKey] = value;
    }

    /// <summary>Null for an absent path. Writing makes the dictionaries on the way.</summary>
    public object? this[string key]
    {
        get => mPersistentData[key];
        set => Set(key, value);
    }

    public void Set<T>(ReadOnlySpan<char> key, T value)
    {
        try
        {
            // Only this exact key is refused; the Version property writes to the dictionary
            // directly. As the throw is inside the try, callers receive it wrapped in an
            // InvalidOperationException, like any other failure here.
            if (key.SequenceEqual(VersionKey))
                throw new ArgumentOutOfRangeException(nameof(key), "version is a reserved key! Please use something different!");
            mPersistentData.Set(key, value);
        }
        catch (Exception e)
        {
            throw new InvalidOperationException($"Exception caught while trying to set key '{key}' - {e}", e);
        }
    }

    /// <summary>The bytes of the save file.</summary>
    public byte[] ExportToBinay(bool updateMetaData)
    {
        // Has to happen before the header is built, which takes both values. Without the update
        // the header repeats those already held, such as the ones from the last import.
        if (updateMetaData)
        {
            DeviceName = Device.Profile.Model;
            TimestampOfLastSave = TimeTexts.GetUnixTimestamp();
        }
        text.ResetWrittenCount();
        SaveJson.Write(mPersistentData.Data, text);
        // The header's checksum and length are taken from these encrypted bytes, not from the
        // JSON, so IsValidFile can check a file without decrypting it.
        var content = PersistenceUtils.CompressAndEncrypt(UserID, text.WrittenSpan);
        State = EState.Valid;
        return
        [
            .. PersistenceUtils.SerializeVersion(FormatVersion),
            .. PersistenceUtils.SerializeHeader(TimestampOfLastSave, Progress, DeviceName, PersistenceUtils.CalculateMD5Hash(content), content.Length),
            .. content,
        ];
    }

    /// <summary>Takes over what a save file holds; on any damage it keeps its own tree and says so in `State`.</summary>
    public EState ImportFromBinay(byte[]? file)
    {
        State = EState.Empty;
        if (file is null || file.Length == 0) return State;
        // An absent or zero-length file has already returned as Empty, which means no save rather
        // than damage. Exceptions thrown while importing end as Corrupted, so callers look at the
        // state instead of catching.
        try { State = Import(file); }
        catch (Exception e)
        {
            Log.Warning($"Exception while importing persistence binary file\n{e}");
            State = EState.Corrupted;
        }
        return State;
    }

    EState Import(byte[] file)
    {
        var stream = new MemoryStream(file);
        var version = PersistenceUtils.DeserializeVersion(stream);
        // Comes before the version comparison, so a damaged file with another format version
        // counts as Corrupted, and only an intact one as VersionMismatch.
        if (!IsValidFile(stream, out var content))
        {
            VelkLogger.LogError("PersistenceData :: File Corrupted!");
            return EState.Corrupted;
        }
        if (version != FormatVersion)
        {
            VelkLogger.LogError("PersistenceData :: Version mismatch! No backwards compatibility support yet!");
            return EState.VersionMismatch;
        }
        var text = Encoding.UTF8.GetString(PersistenceUtils.DecryptAndDecompress(UserID, content)).TrimStart('\uFEFF');
        if (SaveJson.Read(text) is not { } tree)
        {
            VelkLogger.LogError("PERSISTENCE JSON parsing FAILED");
            return EState.Corrupted;
        }
        // The tree must be replaced first, because Version reads from it. After NewerVersion this
        // object therefore holds the newer file's tree.
        mPersistentData = new NestedDictionary(tree);
        return VelkUtilities.CompareBundleVersions(Version, VelkNativeBinding.GetBundleVersion()) <= 0 ? EState.Valid : EState.NewerVersion;
    }

    /// <summary>Reads the header and checks length and checksum of the content behind it.</summary>
    public bool IsValidFile(Stream stream, out byte[] contentBytes)
    {
        contentBytes = [];
        if (!PersistenceUtils.DeserializeHeader(stream, out var header))
        {
            VelkLogger.LogError("PersistenceData :: Invalid header detected!");
            return false;
        }
        (Timestamp, TimestampOfLastSave, Progress, DeviceName) = (header.ModifiedTime, header.ModifiedTime, header.Progress, header.DeviceName);

        // More bytes than stated are accepted: with 100 expected and 120 left, the first 100 are
        // read and hashed, while 80 left is refused.
        var left = stream.Length - stream.Position;
        if (left < header.ContentLength)
        {
            VelkLogger.LogError($"PersistenceData :: Content length different to expected (Got {left} expected {header.ContentLength})");
            return false;
        }
        contentBytes = new byte[header.ContentLength];
        stream.ReadExactly(contentBytes);
        var computed = PersistenceUtils.CalculateMD5Hash(contentBytes);
        if (computed == header.Md5Hash) return true;
        VelkLogger.LogError($"PersistenceData :: MD5 Checksum Failed (Got {header.Md5Hash} expected {computed})");
        return false;
    }

    public override string ToString() => SaveJson.Write(mPersistentData.Data);
}
