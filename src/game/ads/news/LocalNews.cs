/*
 * Serves news requests from the game's own content, with null for a path it doesn't know. The RSS
 * answer is made from the same document as the plain one, so both carry the same items, only
 * wrapped differently.
 */
using System.Xml.Linq;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>In the stand-in of the servers: the news, in one document or as RSS, and their pictures.</summary>
static class LocalNews
{
    public const string Picture = "DunmoreFile/brinefang-splash-master-android";

    static string Feed => Content.Text("news/feed") ?? "";

    public static string? Answer(string path) =>
        path.EndsWith("/news", StringComparison.Ordinal) ? Feed
        : path.StartsWith("/ingame/", StringComparison.Ordinal) ? Rss(path[(path.LastIndexOf('/') + 1)..])
        : null;

    public static byte[]? PictureAt(string path) =>
        path switch { "/news/picture" => Content.Bytes(Picture), "/news/icon" => Content.Bytes("ui/icon"), _ => null };

    static string Rss(string feed)
    {
        // Whatever name isn't that of the offers gets the interstitials.
        var kind = feed == NewsKind.Offer.Rss ? NewsKind.Offer : NewsKind.Interstitial;
        // NewsFeed.ReadItem undoes this wrapping: it takes each value in the json and puts it back
        // under "obj" and the kind's name.
        var items = (NewsFeed.Read(Feed)?.GetValueOrDefault(kind.Type) ?? []).Select(one => new XElement("item",
            new XElement("pubDate", one["publicationDate"]), new XElement("expirationDate", one["expirationDate"]),
            new XElement("json", SaveJson.Write(new Record { [kind.Type] = ((Record)one["obj"]!)[kind.Name] }))));
        return new XElement("rss", new XElement("channel", items)).ToString();
    }
}
