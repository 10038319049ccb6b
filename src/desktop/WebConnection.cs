/*
 * Sends each call on a pool thread through one shared client and hands the outcome to a callback.
 * Timeouts and the expected failures become Unreachable answers instead of exceptions; a redirect
 * arrives as an ordinary status.
 */
using System.Net.Http.Headers;

namespace Brinefang.Desktop;

/// <summary>Requests over the network. The game decides what to do with a redirect.</summary>
sealed class WebConnection : IHttp
{
    const int SecondsToConnect = 6, MostBytes = 32 << 20;

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        ConnectTimeout = TimeSpan.FromSeconds(SecondsToConnect),
    })
    { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MostBytes };

    /// <summary>
    /// Returns to the caller at once. The answer comes on the caller's synchronization context if
    /// it has one, otherwise on a pool thread.
    /// </summary>
    public async void Send(HttpCall call, Action<HttpAnswer> answer) => answer(await Task.Run(() => Ask(call)));

    static async Task<HttpAnswer> Ask(HttpCall call)
    {
        // Zero or fewer seconds means no limit but the one for connecting, since the client's own
        // timeout is off.
        using var patience = call.Seconds > 0 ? new CancellationTokenSource(TimeSpan.FromSeconds(call.Seconds)) : new CancellationTokenSource();
        try
        {
            using var request = new HttpRequestMessage(new HttpMethod(call.Verb.ToString().ToUpperInvariant()), call.Url);
            if (call.Verb != HttpVerb.Get || call.Body.Length > 0) request.Content = new ByteArrayContent(call.Body);
            // .NET keeps Content-Type with the body, so a Get without one drops it.
            foreach (var (name, value) in call.Headers)
                if (!name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)) request.Headers.TryAddWithoutValidation(name, value);
                else if (request.Content is { } content && value != "") content.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
            // This reads the whole body, too; one above MostBytes throws and ends as Unreachable.
            using var response = await client.SendAsync(request, patience.Token);
            // Repeated headers become one text: "a" and "b" give "a, b".
            var headers = response.Headers.Concat(response.Content.Headers).ToDictionary(static one => one.Key, static one => string.Join(", ", one.Value));
            return new HttpAnswer((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(patience.Token), headers);
        }
        catch (OperationCanceledException)
        {
            return HttpAnswer.Unreachable("Request timeout");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or UriFormatException or
            InvalidOperationException or FormatException or NotSupportedException)
        {
            return HttpAnswer.Unreachable(e.Message);
        }
    }
}
