/*
 * Plays the part of the game's servers within the game itself. Send decides from Mood when a call
 * is answered; Answer then builds the status, body and headers, with the text from RegionalServer,
 * LocalNews or Response. Response chooses by the last part of the path, and its keys are those
 * that callers read, such as "rewardData" in LiveEventCommands, so both sides have to change
 * together. Mood is read on sending and again on answering, so a change during a delay shows in
 * the delayed answer.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Answers in place of the game's servers where no address is set: its live events have made-up rivals.</summary>
public partial class LocalServer : IHttp
{
    const int SlowSeconds = 30;
    const string Country = "cn";

    [PerSession] public static partial StandInMood Mood { get; set; }

    [ScriptWords] public static IReadOnlyDictionary<string, Action> Moods { get; } = StandInMoods.Words("server", static mood => Mood = mood);

    public void Send(HttpCall call, Action<HttpAnswer> answer)
    {
        var seconds = Mood switch { StandInMood.Silent => float.PositiveInfinity, StandInMood.Slow => SlowSeconds, _ => 0 };
        // Runs the callback before Send returns, so a caller must have its state ready before it
        // sends.
        if (seconds == 0) answer(Answer(call));
        else if (seconds < call.Seconds || call.Seconds == 0 && seconds == SlowSeconds) StandInMoods.After(seconds, () => answer(Answer(call)));
        else if (call.Seconds > 0) StandInMoods.After(call.Seconds, () => answer(HttpAnswer.Unreachable("Request timeout")));
    }

    static readonly PerSession<RegionalServer> regional = new(static () => new());

    static HttpAnswer Answer(HttpCall call)
    {
        // Comes first, since without a network not even a refusal would arrive.
        if (!Device.Reachable) return HttpAnswer.Unreachable("There is no network");
        if (Mood == StandInMood.Refuses) return new HttpAnswer(503, [], new Dictionary<string, string>());
        // "/game/Submit/?a=1" becomes "/game/Submit", from which Response gets "Submit". With the
        // last slash left on, the command would be empty.
        var path = call.Url.Split('?')[0].TrimEnd('/');
        if (Mood == StandInMood.Well && LocalNews.PictureAt(path) is { } picture) return new HttpAnswer(200, picture, new Dictionary<string, string>());
        var text = Mood == StandInMood.Nonsense ? "<html>" : call.Url.StartsWith(RegionalServer.Base) ? regional.Value.Answer(call)
            : LocalNews.Answer(path) ?? SaveJson.Write(new Record { ["response"] = Response(path[(path.LastIndexOf('/') + 1)..], call) });
        // Seven characters are cut to three. The status stays 200, so the caller has to notice the
        // damage in the body.
        if (Mood == StandInMood.Half) text = text[..(text.Length / 2)];
        var headers = new Dictionary<string, string>();
        if (Mood is not (StandInMood.Half or StandInMood.Nonsense)) headers["Trevane-Zone"] = Country;
        return new HttpAnswer(200, Encoding.UTF8.GetBytes(text), headers);
    }

    /// <summary>
    /// The server time comes from the same Clock that LiveEventCommands reads, so the offset there
    /// is just the fraction of a second cut off here plus any delay. An unknown command gets an
    /// empty record and no error.
    /// </summary>
    static Record Response(string command, HttpCall call) => command switch
    {
        "Auth" => SignIn(Field(call, "deviceToken"), Field(call, "credentials")),
        "GetRunningEvents" => new() { ["runningEvents"] = LocalEvents.Running() },
        "Submit" => new() { ["success"] = true },
        "GetServerTime" => new()
        {
            ["dateTime"] = Clock.UtcNow.ToString("s", CultureInfo.InvariantCulture),
            ["unixTimestamp"] = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds,
        },
        "ClaimEventRewards" => new() { ["rewardData"] = LocalEvents.Prizes(Field(call, "userScoreData")) },
        "GetLeaderboard" => new() { ["leaderboard"] = LocalEvents.Board(Field(call, "eventID"), Field(call, "score")) },
        "UpdatePlayerInGameProfile" => new() { ["alias"] = Field(call, "alias") },
        _ => [],
    };

    /// <summary>An account that comes along is taken in. Else the device has one: the same again for who has lost its name.</summary>
    static Record SignIn(string device, string credentials)
    {
        // Credentials that can't be read, or that lack a "socialID", fall back on the device.
        // Digits adds 1,000,000,000 to a remainder below 9,000,000,000, which is why its number
        // has ten digits and no leading zero.
        var account = SaveJson.TryRead(credentials)?.GetValueOrDefault("socialID") is string { Length: > 0 } known ? known : Digits(device);
        return new()
        {
            ["velkID"] = account,
            ["automaticID"] = account,
            ["automaticPW"] = Digits(account),
            ["sessionToken"] = Digits(account + device),
            ["sessionExpiry"] = 0,
            ["socialExpiry"] = 0,
            ["authState"] = "Authenticated",
            ["savePath"] = "",
            ["bucket"] = "",
            ["cloudCredentials"] = new Record(),
            ["cloudCredentialsExpiry"] = 0,
        };
    }

    /// <summary>Ten of them, the same for the same text.</summary>
    static string Digits(string text) => $"{BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes(text))) % 9_000_000_000 + 1_000_000_000}";

    static string Field(HttpCall call, string name)
    {
        // A field must split into exactly two parts, so an equals sign within a value has to
        // arrive escaped. The first match wins, a missing name gives an empty text, and a plus
        // sign stays a plus sign.
        foreach (var field in Encoding.UTF8.GetString(call.Body).Split('&'))
            if (field.Split('=') is [var key, var value] && key == name) return Uri.UnescapeDataString(value);
        return "";
    }
}
