/*
 * Parses XML text in one pass into nested dictionaries that callers query by path. Parse moves a
 * shared position through the text, skips declarations and comments, gathers text and hands each
 * tag to ReadTag. Opening a tag pushes the current node on a stack and closing one pops it, so new
 * text and attributes land on the innermost open element. The parser keeps this state in fields,
 * so one instance can serve several calls in turn but not at once.
 */
using System.Text;

namespace Brinefang;

/// <summary>
/// An element: its text under "_text", its name under "_name", attributes under "@name", and the child elements of each
/// name as a list under that name.
/// </summary>
public class XMLNode : Dictionary<string, object>
{
    public XMLNode() => this["_text"] = "";

    public string GetStringValue() => (string)this["_text"];

    /// <summary>The first child element of that name.</summary>
    public XMLNode? GetNodeSimple(string nodeName) => GetNodeList(nodeName)?.FirstOrDefault();
    public XMLNodeList? GetNodeList(string path) => GetObject(path) as XMLNodeList;
    public XMLNode? GetNode(string path) => GetObject(path) as XMLNode;

    /// <summary>Names and places in turn: "rss>0>channel>0>item" is the list of items of the first channel.</summary>
    public object? GetObject(string path)
    {
        var node = this;
        XMLNodeList? list = null;
        foreach (var part in path.Split('>'))
        {
            // After a list the next part must be an index: a part that is no number, or one out of
            // range, throws. A missing name gives null instead.
            if (list is not null) (node, list) = (list[int.Parse(part)], null);
            else if (node.GetValueOrDefault(part) is XMLNodeList named) list = named;
            else return node.GetValueOrDefault(part);
        }
        return list is null ? node : list;
    }
}

public class XMLNodeList : List<XMLNode>
{
    public XMLNode Pop()
    {
        var last = this[^1];
        RemoveAt(Count - 1);
        return last;
    }
}

/// <summary>Reads XML forgivingly: nothing is checked, decoded or refused. Only blanks part names and attributes.</summary>
public class XMLParser
{
    /// <summary>
    /// The ancestors of `current`, innermost last; `current` itself is not among them.
    /// </summary>
    readonly XMLNodeList parents = [];
    readonly StringBuilder text = new();
    XMLNode current = [];
    string content = "";
    int at;

    public XMLNode Parse(string xml)
    {
        (content, at) = (xml, 0);
        parents.Clear();
        text.Clear();
        var root = current = [];
        while (at < content.Length)
        {
            // Longer marks are tested first, since "<" alone would match all of them.
            if (Next("<?")) UpTo("?>");
            else if (Next("<![CDATA[")) text.Append(UpTo("]]>"));
            else if (Next("<!")) UpTo("-->");
            else if (Next("<")) ReadTag();
            else text.Append(content[at++]);
        }
        return root;
    }

    bool Next(string mark)
    {
        if (string.CompareOrdinal(content, at, mark, 0, mark.Length) != 0) return false;
        at += mark.Length;
        return true;
    }

    string UpTo(string mark)
    {
        var (start, end) = (at, content.IndexOf(mark, at, StringComparison.Ordinal));
        // Without the closing mark the rest of the text is taken, which ends the parse.
        at = end < 0 ? content.Length : end + mark.Length;
        return content[start..(end < 0 ? content.Length : end)];
    }

    void ReadTag()
    {
        var start = at;
        while (at < content.Length && content[at] is not (' ' or '>')) at++;
        if (at == content.Length) return;
        var name = content[start..at];
        // Text read so far belongs to the element open before this tag, so it is stored before
        // Open or Close changes `current`. `<p>a<b>c</b>d</p>` gives p the text "ad" and b "c".
        current["_text"] = current.GetStringValue() + text;
        text.Clear();
        if (name.StartsWith('/')) Close();
        else Open(name);
        if (content[at++] == ' ') ReadAttributes();
    }

    void Open(string name)
    {
        var node = new XMLNode { ["_name"] = name };
        // Even a single child sits in a list, so paths need an index after each name.
        if (!current.TryGetValue(name, out var list)) current[name] = list = new XMLNodeList();
        ((XMLNodeList)list).Add(node);
        parents.Add(current);
        current = node;
    }

    void Close()
    {
        // The closing name is not compared; a surplus closing tag at the root does nothing.
        if (parents.Count > 0) current = parents.Pop();
    }

    /// <summary>Up to the end of the tag.</summary>
    void ReadAttributes()
    {
        var name = "";
        var inValue = false;
        while (at < content.Length)
        {
            if (Next("/>"))
            {
                // Stored before Close, or the attribute would land on the parent. A bare name
                // before "/>" gets true, before ">" an empty text.
                Store(true);
                Close();
                return;
            }
            var c = content[at++];
            if (c == '>') { Store(""); return; }
            if (!inValue && c is not (' ' or '=')) name += c;
            else if (!inValue) inValue = name.Length > 0;
            else if (c is '"' or '\'') Store(QuotedValue());
            else if (c == ' ') Store("");
        }

        void Store(object value)
        {
            if (name.Length > 0) current[$"@{name}"] = value;
            (name, inValue) = ("", false);
        }
    }

    string QuotedValue()
    {
        var start = at;
        while (at < content.Length && content[at] is not ('"' or '\'')) at++;
        return content[start..Math.Min(at++, content.Length)];
    }
}
