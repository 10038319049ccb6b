using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Brinefang;

/// <summary>Encrypts a cached document. Switched off in this edition: nothing calls it, and no key comes with the game.</summary>
public static partial class GameDataUtils
{
    /// <summary>The setting that holds key and vector: two lists of bytes like "0A-FF-...", joined by "/", all in Base64.</summary>
    public const string PKIV = "GameData.PKIV";

    public static byte[]? EncryptGameData(string text, Encoding encoding) =>
        OrNull("EncryptGameData", "Encrypting Game DB", () => EncryptBytes([.. encoding.GetPreamble(), .. encoding.GetBytes(text)]));

    public static string? DecryptGameData(byte[] data, Encoding encoding) => OrNull("DecryptGameData", "Decrypting Game DB", () =>
    {
        if (DecryptBytes(data) is { } plain) return new StreamReader(new MemoryStream(plain), encoding).ReadToEnd();
        VelkLogger.LogError("GameDataUtils (DecryptGameData):: Error Decrypting Game DB");
        return null;
    });

    public static byte[]? EncryptBytes(byte[] data) => OrNull("EncryptBytes", "Encrypting Bytes", () => WithKey(AESEncryptor.Encrypt, data));
    public static byte[]? DecryptBytes(byte[] data) => OrNull("DecryptBytes", "Dencrypting Bytes", () => WithKey(AESEncryptor.Decrypt, data));

    /// <summary>"0A-FF" are two bytes.</summary>
    public static byte[] KeyToBytes(string key) => Array.ConvertAll(key.Split('-'), two => byte.Parse(two, NumberStyles.AllowHexSpecifier));

    static byte[]? WithKey(Func<byte[], byte[], byte[], byte[]?> work, byte[] data)
    {
        var parts = Encoding.UTF8.GetString(Convert.FromBase64String(Preferences.GetText(PKIV))).Split('/');
        if (parts.Length != 2) throw new FormatException($"the setting {PKIV} holds no key");
        return work(KeyToBytes(parts[0]), KeyToBytes(parts[1]), data);
    }

    static T? OrNull<T>(string operation, string work, Func<T?> run) where T : class
    {
        try { return run(); }
        catch (Exception e)
        {
            VelkLogger.LogError($"GameDataUtils ({operation}):: Error {work} - {e}");
            return null;
        }
    }
}

/// <summary>AES in blocks that depend on each other. What fails is logged and gives null.</summary>
public static class AESEncryptor
{
    public static byte[]? Encrypt(byte[] key, byte[] iv, byte[] data) => Run("Encryption", key, aes => aes.EncryptCbc(data, iv));
    public static byte[]? Decrypt(byte[] key, byte[] iv, byte[] data) => Run("Decryption", key, aes => aes.DecryptCbc(data, iv));

    static byte[]? Run(string work, byte[] key, Func<Aes, byte[]> run)
    {
        try
        {
            using var aes = Aes.Create();
            aes.Key = key;
            return run(aes);
        }
        catch (CryptographicException e)
        {
            VelkLogger.LogError($"AESEncryptor :: {work} failed with exception: {e.Message}\n{e}");
            return null;
        }
    }
}
