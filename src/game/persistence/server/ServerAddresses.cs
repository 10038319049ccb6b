namespace Brinefang;

/// <summary>Where the servers are. Where nothing is set, the game answers itself.</summary>
public sealed class ServerAddresses : Asset
{
    const string Settings = "JsonConfig/servers";

    /// <summary>Like "https://users.example.org:3000"; that of the events ends with the path of this game.</summary>
    public string Users = "", Events = "", Configuration = "", CloudStorage = "";

    /// <summary>What the regional servers share with the game; 4 and 3 letters. The stand-in is content with any.</summary>
    public string AuthSalt = "", SignatureSalt = "";

    public static ServerAddresses Instance => Content.Load<ServerAddresses>(Settings) ?? new();
}
