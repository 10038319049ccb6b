using System.Text.Json;
using System.Text.Json.Serialization;

namespace VelkUsersLib;

/// <summary>Why a sign-in failed, as the user service tells it.</summary>
public enum AuthErrorCodes
{
    None = 0, Unknown = -1, FailedToSave = -2, FailedToSaveData = -3, DataNotFound = -4, UnknownAuthMethod = -5, AuthFailed = -6,
    InvalidRequest = -7, SocialUserAlreadyExists = -8, LookupUpdateFailed = -9, UpgradeToSocialFailed = -10, DBError = -11,
    AlreadyUpgradedToSocial = -12,
}

/// <summary>How the player wants to sign in.</summary>
public sealed class AuthRequest(string platform, string version, string authMethod, string socialID, string accessToken, int expiry)
{
    /// <summary>An account and its secret; two of them while one becomes the other.</summary>
    public sealed class AuthCredentials
    {
        public string socialID = "", accessToken = "";
        public int expiry;
        public string upgradeToSocialID = "", upgradeToSocialPW = "";
    }

    public string game = "";
    public readonly AuthCredentials credentials = new() { socialID = socialID, accessToken = accessToken, expiry = expiry };
    public string upgradeToSocialNetwork { get; private set; } = "";

    /// <summary>The account of the device is given up for one that exists already.</summary>
    public bool discardAutomaticUser { get; private set; }

    public void SetUpgradeToSocial(string socialNetwork, string upgradeToSocialID, string upgradeToSocialPW, bool discardAutomaticUser)
    {
        upgradeToSocialNetwork = socialNetwork;
        (credentials.upgradeToSocialID, credentials.upgradeToSocialPW) = (upgradeToSocialID, upgradeToSocialPW);
        this.discardAutomaticUser = discardAutomaticUser;
    }

    public void ClearUpgradeToSocial() => upgradeToSocialNetwork = "";

    /// <summary>As fields of a form. Some are for other editions, and stay empty.</summary>
    public Dictionary<string, string> GetAsDictionary() => new()
    {
        ["authMethod"] = authMethod,
        ["platform"] = platform,
        ["version"] = version,
        ["game"] = game,
        ["apiVersion"] = "",
        ["upgradeToSocialNetwork"] = upgradeToSocialNetwork,
        ["discardAutomaticUser"] = $"{discardAutomaticUser}",
        ["originalVelkID"] = "",
        ["lastKnownVelkID"] = "",
        ["deviceName"] = "",
        ["credentials"] = Records.Write(credentials),
    };
}

/// <summary>The account that the player is signed in with.</summary>
public sealed class AuthResponseInternal
{
    public string velkID = "", savePath = "", bucket = "", sessionToken = "";
    public int sessionExpiry, cloudCredentialsExpiry, socialExpiry;
    public string authState = "";
    public bool upgradeAvailable, cloudSaveAvailable;

    /// <summary>The account of this device, and its password.</summary>
    public string automaticID = "", automaticPW = "";
    public string authType = "", alias = "", profileImage = "";
}

public class VelkError
{
    public string? name;
    public string message = "";
    public int code;
}

public sealed class AuthError : VelkError
{
    public sealed class AuthErrorInternal
    {
        public int failureReason;
        public string failureMessage = "";
    }

    public AuthErrorInternal data = new();

    [JsonIgnore] public AuthErrorCodes Reason => (AuthErrorCodes)data.failureReason;
}

public sealed class AuthResponse
{
    public AuthResponseInternal? response;
    public AuthError? error;
}

/// <summary>These records as JSON: by the names of their fields, in this order. What is unknown is passed over, and null is no text.</summary>
static class Records
{
    sealed class TextOrNothing : JsonConverter<string>
    {
        public override bool HandleNull => true;
        public override string Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetString() ?? "";
        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }

    static readonly JsonSerializerOptions Options = new() { IncludeFields = true, Converters = { new TextOrNothing() } };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <summary>Null for what can't be read.</summary>
    public static T? Read<T>(string json) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(json, Options); }
        catch (JsonException) { return null; }
    }
}
