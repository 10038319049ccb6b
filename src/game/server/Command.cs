/*
 * Sends one POST to a server and turns the answer into either an error or a record for the
 * callback. Run refuses calls during the cooldown; Read sorts answers by connection and status,
 * and ReadBody unpacks those with a 2xx status. Errors of sent requests are logged before the
 * callback gets them.
 */
using System.Globalization;
using Brinefang;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Velk.Server;

/// <summary>One thing that a server does for the game. After a call it rests for `cooldown` seconds, whatever came of it.</summary>
public sealed class Command(string name, string url, string server, Command.Type type, int timeout = 5, int cooldown = 0)
{
    /// <summary>The first kind carries who the player is.</summary>
    public enum Type { Authenticated, Normal }

    /// <summary>
    /// Starts at the earliest date there is, so the first call isn't held back.
    /// </summary>
    DateTime m_cooldownTime;

    public string Name => name;
    public Type CommandType => type;

    public void FinishCooldown() => m_cooldownTime = Clock.Now;

    public void Run(Dictionary<string, string> parameters, IReadOnlyDictionary<string, string> headers, Action<Error?, Record?>? callback)
    {
        // With a cooldown of 30, a second call 10 seconds after the first sends nothing and gets a
        // CooldownError with 20 seconds left.
        if (Clock.Now < m_cooldownTime)
        {
            callback?.Invoke(new CooldownError(m_cooldownTime - Clock.Now), null);
            return;
        }
        // The rest counts from the sending, not from the answer, so it also covers a request still
        // under way.
        m_cooldownTime = Clock.Now.AddSeconds(cooldown);
        // Whole seconds since 1970 in UTC, written into the caller's own dictionary over any
        // earlier "_".
        parameters["_"] = ((long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds).ToString(CultureInfo.InvariantCulture);
        var address = url.StartsWith('/') ? server + url : url;
        HTTPRequest.POST(address, parameters, headers, timeout, response =>
        {
            var (error, result) = Read(response);
            if (error is not null) Report(error, address);
            callback?.Invoke(error, result);
        });
    }

    /// <summary>Answers can hold passwords, so none of their text reaches the log.</summary>
    static void Report(Error error, string address) => VelkLogger.LogError(
        $"[Velk.Server] {error.GetType().Name}: URL: {address} MSG: {(error as InvalidServerResponseError)?.About ?? error.Message}");

    static (Error?, Record?) Read(HTTPResponse response)
    {
        if (response.IsNetworkError) return (new ServerConnectionError(response.GetErrorDescription), null);
        var status = "Status code: " + response.GetResponseCode;
        // Whole-number division keeps the first digit: 204 gives 2, 404 gives 4, and 302 gives 3,
        // which ends as UnknownError.
        return (response.GetResponseCode / 100) switch
        {
            2 => ReadBody(response.GetDataAsText),
            4 => (new ClientConnectionError(status), null),
            5 => (new ServerConnectionError(status), null),
            _ => (new UnknownError(status), null),
        };
    }

    static (Error?, Record?) ReadBody(string body)
    {
        if (body == "") return (new InvalidServerResponseError("(EMPTY RESPONSE)"), null);
        if (SaveJson.TryRead(body) is not { } answer) return Wrong("(NOT JSON) ");
        // The result may be a record or a text that holds one as JSON. A "response" key decides
        // the outcome even if "error" is there too.
        if (answer.TryGetValue("response", out object? response))
            return (response as Record ?? (response is string text ? SaveJson.TryRead(text) : null)) is { } result
                ? (null, result) : Wrong("(WRONG RESPONSE FORMAT) ");
        if (answer.GetValueOrDefault("error") is Record error)
            return (new ServerInternalError(Text(error, "message"), Text(error, "name"), Text(error, "status")), null);
        return answer.ContainsKey("maintenance") ? (new MaintenanceError(), null) : Wrong("(WRONG FORMAT) ");

        (Error?, Record?) Wrong(string what) => (new InvalidServerResponseError(what + body, $"{what}{body.Length} characters"), null);
    }

    /// <summary>
    /// A value that is missing or isn't text, such as a number, becomes "".
    /// </summary>
    static string Text(Record record, string key) => record.GetValueOrDefault(key) as string ?? "";
}
