using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Brinefang;

/// <summary>The facts in front of a save file's content.</summary>
public readonly record struct SaveHeader(int ModifiedTime, uint Progress, string DeviceName, string Md5Hash, int ContentLength);

/// <summary>
/// The save file: version, header and the compressed, encrypted document, all numbers little-endian. Also the probe of
/// the storage and the form in which managers keep lists.
/// </summary>
public static class PersistenceUtils
{
    public const int MD5HashLength = 32;
    public const int MaxDeviceNameLength = 1024;   // bytes
    public const string SerializeListCountKey = "Count";
    public const string SaveExtension = ".sav";
    const int KeyBytes = 16, KeyRounds = 100;

    sealed record CryptCache(string Key, byte[] CryptoKey, byte[] CryptoIV);

    /// <summary>Deriving the key takes longer than all the rest of a save.</summary>
    static readonly PerSession<CryptCache?> mCryptCache = new();

    public static string GetSavePath(string userID) => Path.Combine(VelkNativeBinding.PersistentDataPath, userID + SaveExtension);

    public static byte[] SerializeVersion(int version) => Number(version);
    public static int DeserializeVersion(Stream stream) => ReadNumber(stream);

    public static byte[] SerializeHeader(int modifiedTime, uint progress, string deviceName, string md5Hash, int contentLength)
    {
        var name = NameBytes(deviceName);
        return
        [
            .. Number(4 * sizeof(int) + MD5HashLength + name.Length),
            .. Number(modifiedTime),
            .. Number((int)progress),
            .. Number(name.Length),
            .. name,
            .. Encoding.ASCII.GetBytes(md5Hash),
            .. Number(contentLength),
        ];
    }

    /// <summary>False when the device's name is longer than any that was written.</summary>
    public static bool DeserializeHeader(Stream stream, out SaveHeader header)
    {
        header = default;
        ReadNumber(stream);   // the header's length: the fields tell it, too
        var modifiedTime = ReadNumber(stream);
        var progress = (uint)ReadNumber(stream);
        var nameLength = ReadNumber(stream);
        if (nameLength > MaxDeviceNameLength) return false;
        var name = Encoding.UTF8.GetString(Read(stream, nameLength));
        var hash = Encoding.ASCII.GetString(Read(stream, MD5HashLength));
        header = new SaveHeader(modifiedTime, progress, name, hash, ReadNumber(stream));
        return true;
    }

    /// <summary>Cut between two characters, so that the name with its dots never outgrows what the reader takes.</summary>
    static byte[] NameBytes(string name)
    {
        var whole = Encoding.UTF8.GetBytes(name);
        if (whole.Length <= MaxDeviceNameLength) return whole;
        var room = MaxDeviceNameLength - "...".Length;
        while ((whole[room] & 0xC0) == 0x80) room--;
        return [.. whole.AsSpan(0, room), .. "..."u8];
    }

    public static string CalculateMD5Hash(byte[] bytes) => Convert.ToHexString(MD5.HashData(bytes));

    /// <summary>The user id is the key.</summary>
    public static byte[] CompressAndEncrypt(string key, ReadOnlySpan<byte> input)
    {
        var compressed = Lzf.Compress(input);
        return Cipher(key, (aes, iv) => aes.EncryptCbc(compressed, iv));
    }

    public static byte[] DecryptAndDecompress(string key, byte[] cryptedBytes) =>
        Cipher(key, (aes, iv) => Lzf.Decompress(aes.DecryptCbc(cryptedBytes, iv)));

    static byte[] Cipher(string key, Func<Aes, byte[], byte[]> work)
    {
        if (mCryptCache.Value?.Key != key) GenerateEncryptionKey(key);
        using var aes = Aes.Create();
        aes.Key = mCryptCache.Value!.CryptoKey;
        return work(aes, mCryptCache.Value.CryptoIV);
    }

    static void GenerateEncryptionKey(string key)
    {
        var salt = Encoding.UTF8.GetBytes($"tide{key.Length}reef{key.Length * 7}");
        var both = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(key), salt, KeyRounds, HashAlgorithmName.SHA1, 2 * KeyBytes);
        mCryptCache.Value = new CryptCache(key, both[..KeyBytes], both[KeyBytes..]);
    }

    /// <summary>Finds out whether there is room for a save before the player earns one.</summary>
    public static bool TestWriteFile(int size)
    {
        var path = VelkNativeBinding.PersistentDataPath + "/test";
        var written = true;
        try
        {
            using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
            file.Write(new byte[size]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"[Persistence] Exception while writing test file: {e.Message}");
            written = false;
        }
        try { if (File.Exists(path)) File.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"[Persistence] Exception while deleting test file: {e.Message}");
        }
        return written;
    }

    /// <summary>A dictionary of the count and one entry for each item, by its index.</summary>
    public static Dictionary<string, object?> SerializeList<T>(IReadOnlyList<T> items, Func<T, object?> serializeItemFunc)
    {
        var data = new Dictionary<string, object?> { [SerializeListCountKey] = items.Count };
        for (var i = 0; i < items.Count; i++) data[i.ToString()] = serializeItemFunc(items[i]);
        return data;
    }

    /// <summary>The items of such a list, as far as they are there; null where `key` names none.</summary>
    public static IEnumerable<object?>? ListAt(Dictionary<string, object?> data, string key) =>
        data.GetValueOrDefault(key) is Dictionary<string, object?> list && list.TryGetValue(SerializeListCountKey, out int count)
            ? Enumerable.Range(0, Math.Clamp(count, 0, list.Count)).Select(i => list.GetValueOrDefault($"{i}")) : null;

    public static List<T> DeserializeList<T>(Dictionary<string, object?> data, Func<object?, T> deserializeItemFunc)
    {
        var items = new List<T>();
        for (int i = 0, count = Convert.ToInt32(data[SerializeListCountKey]); i < count; i++) items.Add(deserializeItemFunc(data[i.ToString()]));
        return items;
    }

    static byte[] Number(int value)
    {
        var bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        return bytes;
    }

    static int ReadNumber(Stream stream) => BinaryPrimitives.ReadInt32LittleEndian(Read(stream, sizeof(int)));

    static byte[] Read(Stream stream, int count)
    {
        if (count < 0 || count > stream.Length - stream.Position) throw new EndOfStreamException("The save file ends too early");
        var bytes = new byte[count];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
