/*
 * Finds or makes the installation's token: from memory first, then from device.dt, else a new GUID
 * that is written there.
 */
using System.Text;

namespace Brinefang;

/// <summary>A name that this installation gives itself, so that the server knows it again.</summary>
public sealed class DeviceToken
{
    string token = "";

    static string FilePath => Path.Combine(VelkNativeBinding.PersistentDataPath, "device.dt");

    public string Get()
    {
        if (token != "") return token;
        try
        {
            // An empty file counts as none, and a new token replaces it.
            if (File.Exists(FilePath)) token = File.ReadAllText(FilePath, Encoding.UTF8);
            if (token != "") return token;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"device.dt can't be read and stays as it is; a passing name is used: {e.Message}");
            // Kept in memory only, so the unreadable file isn't overwritten and its token can
            // return at a later start.
            return token = Guid.NewGuid().ToString();
        }
        token = Guid.NewGuid().ToString();
        // If writing fails, the token still serves until the program ends.
        try { SafeFile.Write(FilePath, [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(token)]); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError("Exception while writing device.dt file: " + e.Message);
        }
        return token;
    }
}
