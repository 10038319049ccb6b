using System.Security.Cryptography;
using System.Text.Json;

namespace Keel;

/// <summary>
/// Texts such as sign-in tokens, kept apart from the preferences: encrypted with a random key of this installation, in files
/// that only their owner can read. In memory only until the program names a file.
/// </summary>
public static class ProtectedTexts
{
    const int NonceSize = 12, TagSize = 16, KeySize = 32;

    static Dictionary<string, string> texts = [];
    static string? file;
    static byte[] key = [];
    static bool keyIsNew;

    public static string? Get(string name) => texts.GetValueOrDefault(name);

    public static void Set(string name, string text)
    {
        if (texts.GetValueOrDefault(name) == text) return;
        texts[name] = text;
        Save();
    }

    public static void Delete(string name)
    {
        if (texts.Remove(name)) Save();
    }

    /// <summary>Reads the file, and writes there at every change from now on. The key lies beside it.</summary>
    public static void Open(string path)
    {
        Reset();
        file = path;
        var keyFile = path + ".key";
        if (File.Exists(keyFile)) key = File.ReadAllBytes(keyFile);
        keyIsNew = key.Length != KeySize;
        if (keyIsNew) key = RandomNumberGenerator.GetBytes(KeySize);   // written with the first text: a full disk must not end the start
        if (!File.Exists(path)) return;
        try
        {
            texts = JsonSerializer.Deserialize<Dictionary<string, string>>(Decrypt(File.ReadAllBytes(path))) ?? [];
        }
        catch (Exception e) when (e is CryptographicException or JsonException or ArgumentException)
        {
            Log.Warning($"The protected texts can't be read and start afresh; the old file is now {SafeFile.KeepDamaged(path)}");
        }
    }

    static void Save()
    {
        if (file is null) return;
        try
        {
            if (keyIsNew) SafeFile.Write(file + ".key", key, ownerOnly: true);
            keyIsNew = false;
            SafeFile.Write(file, Encrypt(JsonSerializer.SerializeToUtf8Bytes(texts)), ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The protected texts could not be saved: {e.Message}");
        }
    }

    /// <summary>Number used once, then the seal, then the text.</summary>
    static byte[] Encrypt(byte[] text)
    {
        var all = new byte[NonceSize + TagSize + text.Length];
        RandomNumberGenerator.Fill(all.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(all.AsSpan(0, NonceSize), text, all.AsSpan(NonceSize + TagSize), all.AsSpan(NonceSize, TagSize));
        return all;
    }

    static byte[] Decrypt(byte[] all)
    {
        var text = new byte[Math.Max(0, all.Length - NonceSize - TagSize)];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(all.AsSpan(0, NonceSize), all.AsSpan(NonceSize + TagSize), all.AsSpan(NonceSize, TagSize), text);
        return text;
    }

    internal static void Reset()
    {
        texts = [];
        file = null;
        key = [];
    }
}
