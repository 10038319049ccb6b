/*
 * Checks the helpers that turn durations, versions, prices, dates and colours into text or back.
 * Expected durations are written with the letters d, h, m and s and pass through Localized, so
 * they don't depend on the wording of the loaded language. Where a helper reports bad input,
 * ExpectError announces the message before the call.
 */
namespace Brinefang.Tests;

public class HelperTextTests : EngineTest
{
    /// <summary>
    /// Localized swaps each of these letters for its unit word. For other characters the search
    /// yields a default tuple whose Key is null, so digits and spaces stay as they are. Other words
    /// can't go through it, as their d, h, m or s would be swapped too.
    /// </summary>
    static readonly (string Letter, string Key)[] Units =
    [
        ("d", "STRING_UI_DAY_ABBREVIATED"),
        ("h", "STRING_UI_HOUR_ABBREVIATED"),
        ("m", "STRING_UI_MIN_ABBREVIATED"),
        ("s", "STRING_UI_SECOND_ABBREVIATED"),
    ];

    /// <summary>With the unit words of the present language.</summary>
    static string Localized(string text) => string.Concat(text.Select(letter =>
        Units.FirstOrDefault(unit => unit.Letter[0] == letter) is { Key: { } key } ? Localization.Get(key) : letter.ToString()));

    /// <summary>
    /// Input is in minutes. The smaller of two units gets two digits and is dropped when zero: 5.1
    /// gives 5m06s, 2880 gives 2d. Seconds are gone at 12.5 minutes, and minutes at ten hours.
    /// </summary>
    [Theory]
    [InlineData(0, "0s")]
    [InlineData(0.75, "45s")]
    [InlineData(5.5, "5m30s")]
    [InlineData(5.1, "5m06s")]
    [InlineData(12.5, "12m")]
    [InlineData(65, "1h05m")]
    [InlineData(600, "10h")]
    [InlineData(605, "10h")]
    [InlineData(1500, "1d01h")]
    [InlineData(2880, "2d")]
    public void Compact_durations(double minutes, string text) =>
        Assert.Equal(Localized(text), TimeString.GetFormatedTimeString(minutes));

    [Fact]
    public void Compact_durations_with_options()
    {
        // A negative duration means paused. The text for zero is itself looked up as a key.
        Assert.Equal(Localization.Get("STRING_PAUSED"), TimeString.GetFormatedTimeString(-1));
        Assert.Equal(Localization.Get("OVER"), TimeString.GetFormatedTimeString(0, "OVER"));
        var writtenOut = $"1{Localization.Get("STRING_UI_HOUR")}02{Localization.Get("STRING_UI_MINUTES")}";
        Assert.Equal(writtenOut, TimeString.GetFormatedTimeString(62, extendedFormat: true));
        Assert.Equal(Localized("10h05m"), TimeString.GetFormatedTimeString(605, alwaysShowMinutes: true));
    }

    /// <summary>
    /// Zero units in the middle are skipped, so 86405 gives 1d 5s. hideSeconds works only from a
    /// minute up to an hour: 45 keeps its seconds, and so does 3725. The last form keeps the two
    /// largest units that aren't zero. Negative input gives the same zeros in each.
    /// </summary>
    [Theory]
    [InlineData(-5, "00m 00s", "00m 00s", "00m 00s")]
    [InlineData(45, "45s", "45s", "45s")]
    [InlineData(60, "1m 0s", "1m", "1m")]
    [InlineData(125, "2m 5s", "2m", "2m 5s")]
    [InlineData(3600, "1h 0s", "1h 0s", "1h")]
    [InlineData(3725, "1h 2m 5s", "1h 2m 5s", "1h 2m")]
    [InlineData(86405, "1d 5s", "1d 5s", "1d 5s")]
    [InlineData(90061, "1d 1h 1m 1s", "1d 1h 1m 1s", "1d 1h")]
    public void Time_left(int seconds, string full, string withoutSeconds, string twoUnits)
    {
        Assert.Equal(Localized(full), TimeTexts.TimeLeftToString(seconds));
        Assert.Equal(Localized(withoutSeconds), TimeTexts.TimeLeftToString(seconds, hideSeconds: true));
        Assert.Equal(Localized(twoUnits), TimeTexts.TimeLeftToString2Units(seconds));
    }

    /// <summary>
    /// Hours take over somewhere above 30 and at or below 36 minutes, where 36 already counts as
    /// one hour. Otherwise amounts round down: 150 minutes are 2 hours, 1.9 are 1 minute.
    /// </summary>
    [Theory]
    [InlineData(150, 2, "IG_EPOCH_HOURS")]
    [InlineData(36, 1, "IG_EPOCH_HOUR")]
    [InlineData(30, 30, "IG_EPOCH_MINUTES")]
    [InlineData(1.9, 1, "IG_EPOCH_MINUTE")]
    public void Friendly_time(double minutes, int amount, string unit) =>
        Assert.Equal($"{amount} {Localization.Get(unit)}",
            TimeTexts.TimespanToFriendlyString(TimeSpan.FromMinutes(minutes), "{0} {1}", "now"));

    [Theory]
    [InlineData(75, "01:15")]
    [InlineData(3600, "01:00:00")]
    public void Clock_face(int seconds, string text) => Assert.Equal(text, VelkUtilities.FormatSeconds(seconds));

    /// <summary>
    /// The unit may be upper case. 9999 weeks are 6,047,395,200 seconds, more than an int holds,
    /// and stop at its maximum instead of wrapping round.
    /// </summary>
    [Theory]
    [InlineData("90s", 90)]
    [InlineData("2H", 7200)]
    [InlineData("1w", 604800)]
    [InlineData("15", 0, "TimeToSeconds(15) must end with 's' 'm' 'h' 'd' 'w'")]
    [InlineData("9999w", int.MaxValue)]
    public void Durations_of_documents(string text, int seconds, string? error = null)
    {
        if (error is not null) ExpectError(error);
        Assert.Equal(seconds, MyUtils.TimeToSeconds(text));
    }

    /// <summary>
    /// As text, 1.10.0 would come before 1.9.9. The fourth part isn't compared, and a version that
    /// lacks the third is the lower one.
    /// </summary>
    [Theory]
    [InlineData("1.10.0", "1.9.9", 1)]
    [InlineData("1.2.3.4", "1.2.3.9", 0)]
    [InlineData("1.2", "1.2.1", -1)]
    public void Versions_compare_by_number(string version, string other, int order) =>
        Assert.Equal(order, VelkUtilities.CompareBundleVersions(version, other));

    [Fact]
    public void Version_codes()
    {
        // Each part takes two digits, and a missing fourth counts as 00.
        Assert.Equal("01020300", VelkUtilities.formatBundleVersions("1.2.3"));
        Assert.Equal("11040002", VelkUtilities.formatBundleVersions("11.4.0.2"));
    }

    [Theory]
    [InlineData("$ 4.99", 4.99f)]
    [InlineData("1.234,56 €", 1234.56f)]
    [InlineData("¥ 1\u00A0234", 1234)]
    [InlineData("free", 0)]
    public void Prices(string text, float price)
    {
        // Zero marks the row that can't be parsed, so a genuine price of 0 can't join this table
        // without another way to tell them apart.
        if (price == 0) ExpectError("Unable to parse price: free");
        Assert.Equal(price, TextValues.ExtractPriceFromString(text));
    }

    [Fact]
    public void Dates_and_seconds_since_1970()
    {
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(8), null, null);
        var local = new DateTime(1970, 1, 1, 9, 0, 0);
        // At UTC+8, 9:00 local is 1:00 UTC, hence 3600. GetUnixTimestamp counts the clock face as
        // it stands, without the zone, and GetDateTimeFromUnixTimestamp reverses that.
        Assert.Equal(3600, VelkUtilities.DateTimeToUnixTimeStamp(local));
        Assert.Equal(9 * 3600, TimeTexts.GetUnixTimestamp(local));
        Assert.Equal(local, TimeTexts.GetDateTimeFromUnixTimestamp(9 * 3600));
        Assert.Equal(DateTimeKind.Utc, VelkUtilities.UnixTimeStampToDateTime(0).Kind);
        Assert.Equal(new DateTime(2024, 5, 1, 10, 0, 0, 250), Rfc3339DateTime.Parse("2024-05-01T12:00:00.25+02:00"));
        Assert.False(Rfc3339DateTime.TryParse("soon", out _));
    }

    [Fact]
    public void Colours()
    {
        Assert.Equal(new Color(1, 128 / 255f, 0), TextValues.HexToColor("FF8000"));
        // The short form doubles each digit, and a missing alpha means opaque; in the long form
        // alpha comes last.
        Assert.Equal(VelkUtilities.HexToColor("#F80"), VelkUtilities.HexToColor("FF8800FF"));
        Assert.Equal(new Color(0, 0, 0, 0), VelkUtilities.HexToColor("no colour"));
    }

    [Fact]
    public void Clean_texts()
    {
        // U+1FFFF takes two chars but yields one question mark, and the shark, also two chars,
        // survives: the text is read by code point.
        Assert.Equal("a?🦈?", VelkUtilities.ReplaceNonCharacters("a\uFFFE🦈\U0001FFFF", "?"));
        Assert.Equal("I", MyUtils.GetUpperCase("ı"));
        Assert.Equal("b", MyUtils.ParseURLParams("app?x.y=b&z").GetString("x.y", null));
        Assert.Equal("1\n2", MyUtils.TextToDictionary("\r\nk = 1\\n2\nno value\n"u8.ToArray())["k"]);
    }
}
