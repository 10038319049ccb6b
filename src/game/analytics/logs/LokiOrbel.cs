using System.Collections.Concurrent;
using System.IO.Compression;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;

namespace Brinefang;

/// <summary>Posts lines of the log in batches to a server that takes them. Nothing sends through it in this edition.</summary>
public sealed class LokiOrbel : IDisposable
{
    public enum MsgLevel { Info, Warning, Error }

    const int MostInBatch = 100, MostWaiting = 2000;
    static readonly TimeSpan Rest = TimeSpan.FromMilliseconds(100);

    readonly ConcurrentQueue<SendMsg> msgs = [];
    readonly HttpClient http;
    readonly string _urlpush;
    readonly CancellationTokenSource end = new();

    public bool UseGZIP { get; set; } = true;

    /// <summary>`transport` takes the place of the network in tests.</summary>
    public LokiOrbel(string url, HttpMessageHandler? transport = null)
    {
        _urlpush = url + "/loki/api/v1/push";
        http = new HttpClient(transport ?? new HttpClientHandler());
        _ = Task.Run(SendBatches);
    }

    /// <summary>From any thread. When nobody takes them, the oldest are dropped.</summary>
    public void Send(SendMsg msg)
    {
        msgs.Enqueue(msg);
        if (msgs.Count > MostWaiting) msgs.TryDequeue(out _);
    }

    public void Dispose()
    {
        end.Cancel();
        http.Dispose();
    }

    /// <summary>A batch that can't be posted is lost; the next ones aren't.</summary>
    async Task SendBatches()
    {
        while (!end.IsCancellationRequested)
        {
            await Task.Delay(Rest).ConfigureAwait(false);
            if (ToJson() is not { } body) continue;
            try { (await http.PostAsync(_urlpush, Content(body), end.Token).ConfigureAwait(false)).Dispose(); }
            catch (Exception e) when (e is HttpRequestException or OperationCanceledException or ObjectDisposedException) { }
        }
    }

    string? ToJson()
    {
        var batch = new List<object>();
        while (batch.Count < MostInBatch && msgs.TryDequeue(out var msg)) batch.Add(msg.ToStream());
        return batch.Count > 0 ? JsonSerializer.Serialize(new { streams = batch }) : null;
    }

    HttpContent Content(string body)
    {
        var bytes = Encoding.UTF8.GetBytes(body);
        if (UseGZIP)
        {
            using var packed = new MemoryStream();
            using (var zip = new GZipStream(packed, CompressionLevel.Fastest)) zip.Write(bytes);
            bytes = packed.ToArray();
        }
        var content = new ByteArrayContent(bytes) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } };
        if (UseGZIP) content.Headers.ContentEncoding.Add("gzip");
        return content;
    }

    /// <summary>Its lines share the moment at which it was made.</summary>
    public sealed record SendMsg(MsgLevel Level, params string[] Lines)
    {
        const long NanosecondsPerMillisecond = 1_000_000;

        readonly long unixtime_ns = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds * NanosecondsPerMillisecond;

        internal object ToStream() => new { stream = new { level = $"{Level}" }, values = Lines.Select(line => new[] { $"{unixtime_ns}", line }) };
    }
}
