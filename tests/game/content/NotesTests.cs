/*
 * Keeps docs/rules.md in step with the tree: a name in backticks in its table rows has to be a C#
 * file under src/game or a path under the content root.
 */
using System.Text.RegularExpressions;

namespace Brinefang.Tests;

public sealed partial class NotesTests
{
    /// <summary>
    /// Takes what starts with a capital or holds a slash: `Player` and `ui/colors` count, `true`
    /// doesn't.
    /// </summary>
    [GeneratedRegex("`([A-Z][^`]*|[^`]*/[^`]*)`")]
    static partial Regex Name { get; }

    /// <summary>Classes and files move. The list of rules moves with them.</summary>
    [Fact]
    public void Rules_are_where_the_list_says()
    {
        var root = Path.Combine(Content.Root, "..");
        var classes = Directory.EnumerateFiles(Path.Combine(root, "src/game"), "*.cs", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var rows = File.ReadLines(Path.Combine(root, "docs/rules.md")).Where(static line => line.StartsWith("| ", StringComparison.Ordinal));
        var names = rows.SelectMany(static row => Name.Matches(row)).Select(static found => found.Groups[1].Value).ToList();
        // Without this an empty or reformatted list would pass unnoticed.
        Assert.NotEmpty(names);
        Assert.DoesNotContain(names, name => !classes.Contains(name) && !Path.Exists(Path.Combine(Content.Root, name)));
    }
}
