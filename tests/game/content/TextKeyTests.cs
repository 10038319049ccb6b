/*
 * Searches the compiled program and the JSON content for text keys that have no text. Both tests
 * rely on Localization.Get handing back the key itself when it finds nothing. They differ in how
 * they recognise a key: by known prefixes in the program, by shape alone in content.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Brinefang.Tests;

/// <summary>What the program shows by key has a text, or the player reads the key.</summary>
public sealed partial class TextKeyTests : EngineTest
{
    [Fact]
    public void Every_key_in_the_program_has_a_text()
    {
        using var program = new PEReader(File.OpenRead(typeof(Localization).Assembly.Location));
        var reader = program.GetMetadataReader();
        var missing = new List<string>();
        // The default handle starts the walk through the assembly's string literals. Keys put
        // together at run time aren't among them.
        for (var at = reader.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = reader.GetNextHandle(at))
            if (reader.GetUserString(at) is var key && TextKey.IsMatch(key) && Localization.Get(key) == key) missing.Add(key);
        Assert.Empty(missing);
    }

    /// <summary>Screens, missions, products: whatever looks like a key, unless it names a value of the code.</summary>
    [Fact]
    public void Every_key_in_content_has_a_text()
    {
        var missing = Directory.EnumerateFiles(Content.Root, "*.json", SearchOption.AllDirectories)
            .SelectMany(static file => AuthoredKey.Matches(File.ReadAllText(file)).Select(match => (File: Path.GetFileName(file), Key: match.Groups[1].Value)))
            .Where(static found => Localization.Get(found.Key) == found.Key &&
                Localization.Get($"SHOP_ITEM_{found.Key}") == $"SHOP_ITEM_{found.Key}" && !Enum.TryParse<LiveEvent.Type>(found.Key, out _));
        Assert.Empty(missing);
    }

    /// <summary>
    /// The lookahead skips property names: "MAX_SPEED": 3 gives nothing, "title": "FE_PLAY" gives
    /// FE_PLAY.
    /// </summary>
    [GeneratedRegex(@"""([A-Z][A-Z0-9]*(?:_[A-Z0-9]+)+)""(?!\s*:)")]
    static partial Regex AuthoredKey { get; }

    /// <summary>
    /// The last character can't be an underscore, so a literal such as IG_EPOCH_, completed at run
    /// time, isn't taken for a key.
    /// </summary>
    [GeneratedRegex("^(IG|FE|TID|MSG|PAUSE|RESULTS|SAVEME|STORE|INGAME_USED|INGAME_FIRST|LOADING|STRING_UI|CONTROLS|RIX|WX|WB|CN)_[A-Z0-9_]*[A-Z0-9]$")]
    static partial Regex TextKey { get; }
}
