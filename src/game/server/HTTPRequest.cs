using System.Text;

namespace Brinefang;

/// <summary>An answer to a plain request.</summary>
public sealed class HTTPResponse(HttpAnswer answer)
{
    string? mDataAsText;

    /// <summary>No connection, or none in time; then there is no status.</summary>
    public bool IsNetworkError => answer.NoConnection;
    public string GetErrorDescription => answer.Error;
    public int GetResponseCode => answer.Status;

    /// <summary>Names are the same in any letter case.</summary>
    public IReadOnlyDictionary<string, string> ResponseHeaders { get; } = new Dictionary<string, string>(answer.Headers, StringComparer.OrdinalIgnoreCase);
    public byte[] GetData => answer.Body;
    public string GetDataAsText => mDataAsText ??= Encoding.UTF8.GetString(answer.Body);
}

/// <summary>
/// Plain requests. Each is answered once, on a later frame. Addresses without a host are for the stand-in of the servers,
/// which is part of the game.
/// </summary>
public static class HTTPRequest
{
    static readonly PerSession<LocalServer> standIn = new(static () => new());
    static readonly IReadOnlyDictionary<string, string> NoHeaders = new Dictionary<string, string>();

    const string FormType = "application/x-www-form-urlencoded", JsonType = "application/Json";

    public static void GET(string url, IReadOnlyDictionary<string, string>? headers, int timeout, Action<HTTPResponse> callback) =>
        Send(HttpVerb.Get, url, [], headers, timeout, callback);

    public static void PUT(string url, byte[]? data, IReadOnlyDictionary<string, string>? headers, int timeout, Action<HTTPResponse> callback) =>
        Send(HttpVerb.Put, url, data ?? [], headers, timeout, callback);

    /// <summary>A form.</summary>
    public static void POST(string url, IReadOnlyDictionary<string, string>? formFields,
        IReadOnlyDictionary<string, string>? headers, int timeout, Action<HTTPResponse> callback) =>
        Post(url, string.Join('&', (formFields ?? NoHeaders).Select(static field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}")),
            FormType, headers, timeout, callback);

    /// <summary>One text.</summary>
    public static void POST(string url, string? body, IReadOnlyDictionary<string, string>? headers, int timeout, Action<HTTPResponse> callback) =>
        Post(url, Uri.EscapeDataString(body ?? ""), FormType, headers, timeout, callback);

    /// <summary>JSON. Calls one of the two; a status of 400 or more is an error.</summary>
    public static void PostJson(string url, string data, Action<string> success, Action<string> error, int timeout) =>
        Post(url, data, JsonType, null, timeout, answer =>
        {
            if (answer is { IsNetworkError: false, GetResponseCode: < 400 }) success(answer.GetDataAsText);
            else error(answer.IsNetworkError ? answer.GetErrorDescription : $"Status code: {answer.GetResponseCode}");
        });

    static void Post(string url, string body, string type, IReadOnlyDictionary<string, string>? headers, int timeout, Action<HTTPResponse> callback) =>
        Send(HttpVerb.Post, url, Encoding.UTF8.GetBytes(body),
            new Dictionary<string, string>(headers ?? NoHeaders) { ["Content-Type"] = type }, timeout, callback);

    /// <summary>As it is: some servers want a body with a GET, too.</summary>
    public static void Send(HttpVerb verb, string url, byte[] body, IReadOnlyDictionary<string, string>? headers, int timeout, Action<HTTPResponse> callback)
    {
        var call = new HttpCall(verb, url, body, headers ?? NoHeaders, timeout);
        var service = url.StartsWith('/') ? standIn.Value : Device.Http;
        if (service is null) MainThread.Post(() => callback(new HTTPResponse(HttpAnswer.Unreachable("The program has no connection"))));
        else service.Send(call, answer => MainThread.Post(() => callback(new HTTPResponse(answer))));
    }
}
