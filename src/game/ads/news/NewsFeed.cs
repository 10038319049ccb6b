using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Reads what the servers of the news send: one document with all kinds, or RSS with one of them.</summary>
static class NewsFeed
{
    const string DateFormat = "yyyy-MM-dd HH:mm";

    /// <summary>By type. Null for what is no such document.</summary>
    public static Dictionary<string, List<Record>>? Read(string json) =>
        SaveJson.TryRead(json)?.GetValueOrDefault("news") is not List<object?> news ? null
            : news.OfType<Record>().GroupBy(static one => one.GetValueOrDefault("type") as string ?? "")
                .ToDictionary(static type => type.Key, static type => type.ToList());

    /// <summary>An item that can't be read costs one line of the log, and the others stay.</summary>
    public static List<Record> ReadRss(string rss, string kind)
    {
        var records = new List<Record>();
        try
        {
            using var reader = XmlReader.Create(new StringReader(rss));   // refuses documents that define entities
            if (XDocument.Load(reader).Element("rss")?.Element("channel") is not { } channel) throw new XmlException("it has no channel");
            foreach (var item in channel.Elements("item"))
                if (item.Element("json") is { } json && TryTime(item.Element("pubDate"), out var start))
                    records.AddRange(ReadItem(json.Value, kind, start, TryTime(item.Element("expirationDate"), out var end) ? end : start));
        }
        catch (XmlException e)
        {
            VelkLogger.LogError($"The news are no RSS: {e.Message}");
        }
        return records;
    }

    /// <summary>One with a zone of its own becomes that of the device.</summary>
    static bool TryTime(XElement? element, out DateTime time)
    {
        var good = DateTime.TryParse(element?.Value, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out time);
        if (time.Kind == DateTimeKind.Utc) time = TimeZoneInfo.ConvertTimeFromUtc(time, Clock.Zone);
        return good;
    }

    static IEnumerable<Record> ReadItem(string json, string kind, DateTime start, DateTime end)
    {
        if (SaveJson.TryRead(json) is not { } lists) VelkLogger.LogError($"An item of the news is no JSON: {json}");
        else
            foreach (var (key, value) in lists)
                if (value is Record or List<object?>)
                    foreach (var one in value as List<object?> ?? [value])
                        yield return new()
                        {
                            ["publicationDate"] = start.ToString(DateFormat, CultureInfo.InvariantCulture),
                            ["expirationDate"] = end.ToString(DateFormat, CultureInfo.InvariantCulture),
                            ["obj"] = new Record { [kind] = one },
                        };
                else VelkLogger.LogError($"Json is incorrect cannot case to 'list' or 'dictionary'{key}");
    }
}
