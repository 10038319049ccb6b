using System.Security.Cryptography;
using System.Text;

namespace Brinefang;

/// <summary>What a request must carry to be answered.</summary>
public enum Proof { None, Auth, Signature }

/// <summary>The headers by which the regional server knows the game. Client and stand-in make them by the same steps.</summary>
public static class RequestProof
{
    static ServerAddresses Settings => ServerAddresses.Instance;

    /// <summary>16 digits out of the middle of the digest.</summary>
    static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(text)))[8..24];

    public static string Auth(string path) => Digest($"{Settings.AuthSalt}/{path}");
    public static string Signature(string path, string time) => Digest($"/{path}{Settings.SignatureSalt}{time}");

    public static bool Holds(Proof proof, string path, IReadOnlyDictionary<string, string> headers) => proof switch
    {
        Proof.Auth => headers.GetValueOrDefault("auth") == Auth(path),
        Proof.Signature => headers.TryGetValue("auth-ts", out var time) && headers.GetValueOrDefault("auth-sig") == Signature(path, time),
        _ => true,
    };
}
