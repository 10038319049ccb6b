using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Brinefang;

/// <summary>The CRC-32 of the last thing appended, without the final complement that is common elsewhere.</summary>
public class CRC32
{
    /// <summary>No checksum yet.</summary>
    public const uint kCRCInvalid = 0;
    const uint Polynomial = 0xEDB88320;

    public CRC32() { }
    public CRC32(byte[] aSource) => Append(aSource);
    public CRC32(string strSource) => Append(strSource);
    public CRC32(uint ui) => CRC = ui;

    public uint CRC { get; set; }

    public static implicit operator uint(CRC32 crc) => crc.CRC;

    /// <summary>Starts anew with these bytes.</summary>
    public void Append(byte[] aSource)
    {
        CRC = uint.MaxValue;
        foreach (var one in aSource)
        {
            CRC ^= one;
            for (var bit = 0; bit < 8; bit++) CRC = CRC >> 1 ^ (CRC & 1) * Polynomial;
        }
    }

    /// <summary>File paths are the same in any letter case and with either slash.</summary>
    public void Append(string strSource) => Append(Encoding.Unicode.GetBytes(strSource.ToLowerInvariant().Replace('\\', '/')));

    public void Reset() => CRC = kCRCInvalid;
}

public static partial class VelkUtilities
{
    public static string SHA1Hash(string input) => Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>1536 bytes are 1.5KB.</summary>
    public static string BytesToString(long byteCount)
    {
        string[] units = ["B", "KB", "MB", "GB", "TB", "PB", "EB"];
        double amount = byteCount;
        var unit = 0;
        for (; Math.Abs(amount) >= 1024; unit++) amount /= 1024;
        return Math.Round(amount, 1).ToString(CultureInfo.InvariantCulture) + units[unit];
    }
}
