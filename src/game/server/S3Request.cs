/*
 * Moves single files to and from S3 storage, using addresses that carry an AWS signature and its
 * expiry. DownloadFile and UploadFile let BuildAWSRequest make the address and headers, hand them
 * to HTTPRequest and pass the answer through ErrorIn, which gives null only for a 200. The object
 * holds nothing but the timeout, so each call brings its credentials, which must contain
 * "AccessKeyId", "SecretAccessKey" and an expiry.
 */
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using Brinefang;

namespace Velk.Server;

/// <summary>
/// Reads and writes one file of a player's cloud save, each request signed with the passing credentials that the sign-in
/// gave. The cloud save is switched off in this edition.
/// </summary>
public sealed class S3Request(int timeout)
{
    public void DownloadFile(string file, IReadOnlyDictionary<string, string> awsCredentials, Action<Error?, byte[]?> callback)
    {
        var (address, headers) = BuildAWSRequest("GET", file, awsCredentials);
        HTTPRequest.GET(address, headers, timeout, answer =>
        {
            // For a download, a 404 and a 403 with "AccessDenied" both mean that there is no file:
            // S3 also denies access to a missing one when the reader may not list the bucket.
            var error = ErrorIn(answer, file, isUpload: false);
            callback(error, error is null ? answer.GetData : null);
        });
    }

    public void UploadFile(string file, IReadOnlyDictionary<string, string> awsCredentials, byte[] data, Action<Error?> callback)
    {
        var (address, headers) = BuildAWSRequest("PUT", file, awsCredentials);
        // For an upload, "AccessDenied" becomes a FilePermissionError and a 404 an UnknownError,
        // since a missing file can't be the reason.
        HTTPRequest.PUT(address, data, headers, timeout, answer => callback(ErrorIn(answer, file, isUpload: true)));
    }

    /// <summary>The signature covers the verb, the time at which it ends, the headers and the file.</summary>
    public static (string Address, Dictionary<string, string> Headers) BuildAWSRequest(string verb,
        string file, IReadOnlyDictionary<string, string> credentials)
    {
        var headers = new Dictionary<string, string>();
        if (credentials.GetValueOrDefault("dateTime") is { } time) headers["x-amz-date"] = time;
        if (credentials.GetValueOrDefault("SessionToken") is { Length: > 0 } token) headers["x-amz-security-token"] = token;
        // "Expiration" is used only without "cloudCredentialsExpiry", and must then be a whole
        // number or the parsing throws. The same text goes into the signature and the address,
        // which have to agree.
        var expiry = credentials.GetValueOrDefault("cloudCredentialsExpiry") ?? $"{long.Parse(credentials["Expiration"])}";
        // Runs only inside the Concat below, while the headers hold nothing but the x-amz ones. S3
        // signs these sorted by name, each on a line of its own.
        var signedHeaders = headers.OrderBy(static header => header.Key, StringComparer.Ordinal)
            .Select(static header => $"{header.Key.ToLowerInvariant()}:{header.Value}\n");
        // For a GET that ends at 900 with the token T, the signed text is "GET", two blank lines
        // for checksum and content type, "900", "x-amz-security-token:T", and a slash with the
        // file.
        var signature = HMACSHA1.HashData(Encoding.UTF8.GetBytes(credentials["SecretAccessKey"]),
            Encoding.UTF8.GetBytes($"{verb}\n\n\n{expiry}\n{string.Concat(signedHeaders)}/{file}"));
        // Added after signing, so that it isn't listed among the signed headers. It is empty to
        // match the blank line there; a real type would have to go into both.
        headers["Content-Type"] = "";
        return ($"{ServerAddresses.Instance.CloudStorage}/{file}?AWSAccessKeyId={Uri.EscapeDataString(credentials["AccessKeyId"])}" +
            $"&Signature={Uri.EscapeDataString(Convert.ToBase64String(signature))}&Expires={expiry}", headers);
    }

    /// <summary>No error names the whole address: its signature would let others in for a while.</summary>
    static Error? ErrorIn(HTTPResponse answer, string file, bool isUpload) => answer switch
    {
        { IsNetworkError: true } => new ServerConnectionError(answer.GetErrorDescription),
        { GetResponseCode: 200 } => null,
        { GetResponseCode: 404 } when !isUpload => NotFound,
        { GetResponseCode: 403 } => CodeIn(answer.GetDataAsText) switch
        {
            "AccessDenied" => isUpload ? new FilePermissionError($"{Clock.Now} {file}: {answer.GetDataAsText}") : NotFound,
            "InvalidSecurity" => new AuthenticationError("Invalid AWS credentials used!"),
            var code => new UnknownError(code),
        },
        _ => new UnknownError(answer.GetDataAsText),
    };

    static FileNotFoundError NotFound => new("File not found on S3");

    static string CodeIn(string xml)
    {
        // Compares local names, so the XML namespace doesn't matter. A body that can't be parsed,
        // an empty one included, gives the parser's message, which ends up in an UnknownError.
        try { return XDocument.Parse(xml).Descendants().FirstOrDefault(static part => part.Name.LocalName == "Code")?.Value ?? "no code"; }
        catch (System.Xml.XmlException e) { return e.Message; }
    }
}
