using System.Text.Json;

namespace Keel;

public enum DataKind { Nothing, Flag, Number, Text, List, Record }

/// <summary>One value of a JSON file. It knows its line, so that every mistake can be named with its place.</summary>
public sealed class DataNode
{
    static readonly JsonReaderOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, MaxDepth = 256 };
    static readonly KeyValuePair<string, DataNode>[] NoFields = [];
    static readonly DataNode[] NoItems = [];

    readonly object? content;

    DataNode(string file, int line, DataKind kind, object? content = null, double number = 0)
    {
        (File, Line, Kind, Number) = (file, line, kind, number);
        this.content = content;
    }

    /// <summary>The file for people: from the content folder's name on.</summary>
    public string File { get; }
    public int Line { get; }
    public DataKind Kind { get; }

    public double Number { get; }
    public bool Flag => Number != 0;

    /// <summary>Null for everything but a text.</summary>
    public string? Text => content as string;

    public IReadOnlyList<DataNode> Items => content as DataNode[] ?? NoItems;
    public IReadOnlyList<KeyValuePair<string, DataNode>> Fields => content as KeyValuePair<string, DataNode>[] ?? NoFields;

    /// <summary>A field of a record, or null.</summary>
    public DataNode? this[string name]
    {
        get
        {
            if (content is KeyValuePair<string, DataNode>[] fields)
                foreach (var field in fields)
                    if (field.Key == name) return field.Value;
            return null;
        }
    }

    /// <summary>A mistake at this place, to be thrown or reported.</summary>
    public ContentException Mistake(string message) => new(File, Line, message);

    /// <summary>What stands here, in words.</summary>
    public override string ToString() => Kind switch
    {
        DataKind.Nothing => "null",
        DataKind.Flag => Flag ? "true" : "false",
        DataKind.Number => Number.ToString("R"),
        DataKind.Text => $"\"{Text}\"",
        DataKind.List => "a list",
        _ => "{...}",
    };

    /// <summary>Comments and commas after the last item are welcome.</summary>
    public static DataNode Parse(string file, ReadOnlySpan<byte> json)
    {
        if (json.StartsWith("\uFEFF"u8)) json = json[3..];
        var parser = new Parser(file, json);
        try
        {
            return parser.Parse();
        }
        catch (JsonException e)
        {
            var cut = e.Message.IndexOf(" LineNumber:", StringComparison.Ordinal);
            throw new ContentException(file, (int)(e.LineNumber ?? 0) + 1, "broken JSON: " + (cut < 0 ? e.Message : e.Message[..cut]));
        }
    }

    /// <summary>
    /// Several files as one: lists follow each other, records come together, and a single value may stand in one file only.
    /// </summary>
    public static DataNode Join(IReadOnlyList<DataNode> parts)
    {
        var first = parts[0];
        if (parts.Count == 1) return first;
        if (parts.FirstOrDefault(part => part.Kind != first.Kind || part.Kind is not (DataKind.List or DataKind.Record)) is { } odd)
        {
            Mistakes.Add((odd == first ? parts[1] : odd).Mistake($"already given in {first.File}:{first.Line}"));
            return first;
        }
        if (first.Kind == DataKind.List)
            return new DataNode(first.File, first.Line, DataKind.List, parts.SelectMany(part => part.Items).ToArray());
        var fields = parts.SelectMany(part => part.Fields).GroupBy(field => field.Key, field => field.Value)
            .Select(same => KeyValuePair.Create(same.Key, same.Key == "type" ? same.First() : Join(same.ToArray())));
        return new DataNode(first.File, first.Line, DataKind.Record, fields.ToArray());
    }

    /// <summary>
    /// This record with another one beneath it: only what it says itself is different. A null takes a field away, and
    /// what is of another "type" replaces the old value as a whole. The word "extends" is done with.
    /// </summary>
    public DataNode Over(DataNode below)
    {
        if (Kind != DataKind.Record || below.Kind != DataKind.Record) return this;
        if (this["type"] is { Text: var type } && below["type"] is { Text: var old } && type != old) return this;
        var fields = new List<KeyValuePair<string, DataNode>>();
        foreach (var (name, value) in below.Fields)
            if (this[name] is not { } mine) fields.Add(KeyValuePair.Create(name, value));
            else if (mine.Kind != DataKind.Nothing) fields.Add(KeyValuePair.Create(name, mine.Over(value)));
        foreach (var field in Fields)
            if (below[field.Key] is null && field.Key != "extends") fields.Add(field);
        return new DataNode(File, Line, DataKind.Record, fields.ToArray());
    }

    ref struct Parser(string file, ReadOnlySpan<byte> json)
    {
        readonly ReadOnlySpan<byte> json = json;
        Utf8JsonReader reader = new(json, Lenient);
        int counted, line = 1;

        public DataNode Parse()
        {
            reader.Read();
            var all = Value();
            reader.Read();   // complains about anything that follows
            return all;
        }

        DataNode Value()
        {
            var at = Line();
            switch (reader.TokenType)
            {
                case JsonTokenType.StartObject: return new DataNode(file, at, DataKind.Record, Record());
                case JsonTokenType.StartArray: return new DataNode(file, at, DataKind.List, List());
                case JsonTokenType.String: return new DataNode(file, at, DataKind.Text, Text());
                case JsonTokenType.Number: return new DataNode(file, at, DataKind.Number, null, reader.GetDouble());
                case JsonTokenType.True: return new DataNode(file, at, DataKind.Flag, null, 1);
                case JsonTokenType.False: return new DataNode(file, at, DataKind.Flag);
                default: return new DataNode(file, at, DataKind.Nothing);
            }
        }

        KeyValuePair<string, DataNode>[] Record()
        {
            var fields = new List<KeyValuePair<string, DataNode>>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                var name = Text();
                reader.Read();
                fields.Add(KeyValuePair.Create(name, Value()));
            }
            return [.. fields];
        }

        DataNode[] List()
        {
            var items = new List<DataNode>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(Value());
            return [.. items];
        }

        /// <summary>The same names stand in hundreds of files.</summary>
        readonly string Text() => string.Intern(reader.GetString()!);

        int Line()
        {
            var here = (int)reader.TokenStartIndex;
            line += json[counted..here].Count((byte)'\n');
            counted = here;
            return line;
        }
    }
}
