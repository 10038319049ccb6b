namespace Brinefang.Tests;

public class LocalizationTests : EngineTest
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

    [Theory]
    [InlineData("[FF8000]gold[-]!", "<color=#FF8000>gold</color>!")]
    [InlineData("[hammer] [FFF0]", "[hammer] [FFF0]")]
    public void Old_colours_become_markup(string text, string markup) => Assert.Equal(markup, Localization.ReplaceColorTags(text));

    [Fact]
    public void Keys_inside_a_text_are_replaced() =>
        Assert.Equal("虎鲨 ##{TID_SHARK_TIGER}# {TID}", Localization.PopulateTidsInsideText("#{TID_SHARK_TIGER}# ##{TID_SHARK_TIGER}# {TID}"));

    [Fact]
    public void A_text_with_a_wrong_place_is_shown_as_it_is()
    {
        ExpectError("TID {5}");
        Assert.Equal("TID {5}", Localization.Format("TID {5}", 1));
    }
}
