namespace Keel;

public enum HttpVerb { Get, Put, Post }

/// <summary>`Seconds` is the longest that the answer may take; 0 for no limit.</summary>
public sealed record HttpCall(HttpVerb Verb, string Url, byte[] Body, IReadOnlyDictionary<string, string> Headers, int Seconds);

/// <summary>An answer, or why there is none. Names of headers are the same in any letter case.</summary>
public sealed record HttpAnswer(int Status, byte[] Body, IReadOnlyDictionary<string, string> Headers, string Error = "", bool NoConnection = false)
{
    static readonly IReadOnlyDictionary<string, string> NoHeaders = new Dictionary<string, string>();

    public static HttpAnswer Unreachable(string why) => new(0, [], NoHeaders, why, NoConnection: true);
}

/// <summary>Sends requests as they are: no redirects, no retries. Each is answered once, on any thread.</summary>
public interface IHttp
{
    void Send(HttpCall call, Action<HttpAnswer> answer);
}
