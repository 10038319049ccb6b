/*
 * Covers the lookup and rewriting of texts: the fixed language, fallbacks for missing keys, colour
 * tags, keys nested in a text and format errors. A last test compares the language files with the
 * keys that the UI prefabs ask for, reading both as plain text from Content.
 */
using System.Text.RegularExpressions;

namespace Brinefang.Tests;

public partial class LocalizationTests : EngineTest
{
    [Fact]
    public void Every_language_is_simplified_chinese()
    {
        Localization.instance.currentLanguage = "English";
        Assert.Equal("Simplified Chinese", Localization.instance.currentLanguage);
        Assert.Equal("大白鲨", Localization.Get("TID_SHARK_GREATWHITE"));
    }

    [Theory]
    [InlineData("NO_SUCH_TEXT", "NO_SUCH_TEXT"), InlineData("", ""), InlineData(null, "")]
    public void A_missing_text_is_its_key(string? key, string text) => Assert.Equal(text, Localization.Get(key));

    /// <summary>
    /// Six hex digits in brackets open a colour and [-] closes it. A word or a code of four digits
    /// is no colour and stays as written.
    /// </summary>
    [Theory]
    [InlineData("[FF8000]gold[-]!", "<color=#FF8000>gold</color>!")]
    [InlineData("[hammer] [FFF0]", "[hammer] [FFF0]")]
    public void Old_colours_become_markup(string text, string markup) => Assert.Equal(markup, Localization.ReplaceColorTags(text));

    /// <summary>
    /// A known key between #{ and }# gives its text. A doubled sign in front keeps the key from
    /// being replaced, and both signs stay; braces without signs are left alone.
    /// </summary>
    [Fact]
    public void Keys_inside_a_text_are_replaced() =>
        Assert.Equal("虎鲨 ##{TID_SHARK_TIGER}# {TID}", Localization.PopulateTidsInsideText("#{TID_SHARK_TIGER}# ##{TID_SHARK_TIGER}# {TID}"));

    [Fact]
    public void A_text_with_a_wrong_place_is_shown_as_it_is()
    {
        ExpectError("TID {5}");
        Assert.Equal("TID {5}", Localization.Format("TID {5}", 1));
    }

    [Fact]
    public void Each_text_is_written_once_and_none_is_missing_on_the_screens()
    {
        // The key is what stands before the first equals sign, trimmed, so a text may contain
        // further equals signs. Lines without one are passed over.
        var written = Content.List("Languages").SelectMany(file => Content.Text(file)!.Split('\n'))
            .Where(line => line.Contains('=')).Select(line => line[..line.IndexOf('=')].Trim()).ToList();
        Assert.Empty(written.GroupBy(key => key).Where(same => same.Count() > 1).Select(same => same.Key));

        var asked = Content.List("UIPrefabs").SelectMany(file => KeyOnScreen().Matches(Content.Text(file)!)).Select(found => found.Groups[1].Value);
        // Except works on sets, so a key used on many screens is reported once, and a failure
        // lists just the missing keys.
        Assert.Empty(asked.Except(written));
    }

    /// <summary>
    /// Only values made wholly of capitals, digits and underscores match, with one space after the
    /// colon. Prefabs written in another layout would slip through unchecked.
    /// </summary>
    [GeneratedRegex("\"(?:key|m_titleTextID)\": \"([A-Z0-9_]+)\"")]
    private static partial Regex KeyOnScreen();
}
