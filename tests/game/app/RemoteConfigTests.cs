/*
 * Covers the way from configuration documents to values: defaults, overrides by live events,
 * seasons chosen by date, experiments, merging and encryption. Document turns JSON into the nested
 * dictionary that most tests feed in, and values are then asked for by dotted paths such as A.B.
 * Preferences and the clock are set before the call that reads them, since group, key and season
 * are worked out from them.
 */
using System.Text;

namespace Brinefang.Tests;

public class RemoteConfigTests : EngineTest
{
    readonly RemoteConfigManager config = RemoteConfigManager.Instance;

    /// <summary>
    /// The cast demands an object at the top level; a JSON list or bare value would throw here.
    /// </summary>
    static NestedDictionary Document(string json) => new((Dictionary<string, object?>)RixJson.Deserialize(json)!);

    [Fact]
    public void The_first_default_holds_until_the_documents_change()
    {
        Assert.Equal(5, config.GetVariableInt("A.B", 5));
        // The default of the first request is remembered, so 5 comes back although 7 is offered.
        // Overriding, even with null, forgets it, and the next default counts.
        Assert.Equal(5, config.GetVariableInt("A.B", 7));
        config.OverrideWithLiveEventsRemoteConfigs(null);
        Assert.Equal(7, config.GetVariableInt("A.B", 7));
    }

    [Fact]
    public void The_first_live_event_that_knows_a_value_wins()
    {
        // Both events know A.B, so the earlier one gives 1. Only the second knows A.C, and its
        // text "3" is converted to a number.
        config.OverrideWithLiveEventsRemoteConfigs([Document("""{"A":{"B":1}}"""), Document("""{"A":{"B":2,"C":"3"}}""")]);
        Assert.Equal((1, 3), (config.GetVariableInt("A.B", 0), config.GetVariableInt("A.C", 0)));
    }

    [Fact]
    public void A_value_of_the_wrong_type_costs_one_line_and_gives_the_default()
    {
        config.OverrideWithLiveEventsRemoteConfigs([Document("""{"A":"many","B":[1],"C":null}""")]);
        ExpectError("""[RemoteConfig] A is "many", but Int32 is expected; 4 is used""");
        ExpectError("[RemoteConfig] B is [1]");
        ExpectError("[RemoteConfig] C is null");
        // A is asked for twice but just one error line is expected for it, because the default is
        // remembered after the first failure.
        Assert.Equal((4, 4), (config.GetVariableInt("A", 4), config.GetVariableInt("A", 4)));
        Assert.Equal(("b", true), (config.GetVariableString("B", "b"), config.GetVariableBoolean("C", true)));
    }

    /// <summary>
    /// The Xmas rows lie on both sides of the new year, so that season has to span it. The last
    /// date falls outside all three seasons.
    /// </summary>
    [Theory]
    [InlineData("2026-12-25", "Xmas"), InlineData("2027-01-06", "Xmas"), InlineData("2026-07-01", "Summer"), InlineData("2026-11-30", "")]
    public void The_date_switches_the_seasons(string date, string on)
    {
        Clock.DeviceUtc = () => DateTime.Parse(date);
        config.Initialize();
        config.PopulateWithCachedOrDownloadedConfig();
        // Each season is checked, not just the expected one, so two overlapping seasons would
        // fail. The default is false, so a missing switch reads as off.
        foreach (var season in new[] { "Xmas", "Easter", "Summer" }) Assert.Equal(season == on, RemoteConfigSwitch.IsOn(season, false));
    }

    /// <summary>
    /// Both groups replace Price, and only B adds the nested Deep.X. Keep appears in neither, so it
    /// shows whether untouched values survive.
    /// </summary>
    const string Experiment = """
        {"Shop":{"Price":1,"Keep":2,"AB-Tests":{"Cheap":{"Enabled":true,"Groups":"A,B",
        "GroupDefinitions":{"A":{"Price":10},"B":{"Price":20,"Deep":{"X":[1]}}}}}}}
        """;

    [Fact]
    public void A_player_stays_in_the_group_of_an_experiment()
    {
        Preferences.Set("ABtest_Cheap.Group", "B");
        var document = Document(Experiment);
        Assert.True(ABTestEntry.TryApplyABTests(document, "Shop", "test"));
        // Group B turns Price from 1 into 20 and leaves Keep at 2. Whole numbers from JSON arrive
        // as long, hence the suffixes.
        Assert.Equal((20L, 2L), (document["Shop.Price"], document["Shop.Keep"]));
        Assert.IsType<List<object?>>(document["Shop.Deep.X"]);
    }

    [Fact]
    public void A_group_that_is_gone_is_drawn_anew_and_kept()
    {
        // C is not among the groups of the experiment, so the stored choice cannot be used. The
        // draw may give A or B, and the test accepts either as long as it is stored.
        Preferences.Set("ABtest_Cheap.Group", "C");
        ABTestEntry.TryApplyABTests(Document(Experiment), "Shop", "test");
        Assert.Contains(Preferences.GetText("ABtest_Cheap.Group"), new[] { "A", "B" });
    }

    [Fact]
    public void The_clean_group_takes_no_part()
    {
        GameProgress.BizLogic.m_userInCleanGroup = true;
        Assert.False(ABTestEntry.TryApplyABTests(Document(Experiment), "Shop", "test"));
    }

    [Fact]
    public void Tables_are_read_row_by_row()
    {
        var table = Convert.FromHexString(
            "0100000002006964" + "0600737472696e67" + "0100000007000000" +       // one column, one row
            "02006131" + "0200000005000000" + "0300e9b2a8" + "000000000000" +      // id, kinds, tip, three empty texts
            "040072656566" + "020000000a000000000000002c01000000000000" +          // target, amounts
            "01000000010078" + "000000000000000000000000");                        // one description, three empty lists
        var row = ActivityBase.Read(table)["a1"];
        Assert.Equal((2, 5, "鲨", "reef"), (row.activityClass, row.activityType, row.tipsDesc, row.finishTarget));
        Assert.Equal([10ul, 300ul], row.finishNum);
        Assert.Equal(["x"], row.finishDesc);
    }

    [Fact]
    public void An_override_changes_adds_and_removes()
    {
        // Objects merge key by key and null deletes a key: x becomes 9, y and c vanish, d is
        // added. Lists merge by position and take the length of the override, where null means
        // unchanged: 1 stays, the second object gains l, and the 3 is cut off.
        var merged = GameDataUtils.GetMergedData(Document("""{"a":{"x":1,"y":2},"b":[1,{"k":1},3],"c":5}""").Data,
            """{"a":{"x":9,"y":null},"b":[null,{"l":2}],"c":null,"d":6}""");
        Assert.Equal("""{"a":{"x":9},"b":[1,{"k":1,"l":2}],"d":6}""", RixJson.Serialize(merged));
    }

    [Fact]
    public void A_document_is_encrypted_with_the_key_of_the_settings()
    {
        ExpectError("GameDataUtils (EncryptBytes)");
        Assert.Null(GameDataUtils.EncryptBytes([1]));   // no key comes with the game

        // The setting holds two lists of sixteen hex bytes, joined by dashes and parted by a
        // slash, the whole in Base64. One list is in capitals and the other in small letters, so
        // the reader has to accept both.
        var (key, vector) = (Enumerable.Range(0, 16).Select(i => i.ToString("X2")), Enumerable.Repeat("a7", 16));
        Preferences.Set(GameDataUtils.PKIV, Convert.ToBase64String(Encoding.UTF8.GetBytes($"{string.Join('-', key)}/{string.Join('-', vector)}")));
        var secret = GameDataUtils.EncryptGameData("大白鲨", Encoding.UTF8)!;
        // Three characters of three UTF-8 bytes each make 9 bytes, which padding fills up to one
        // AES block of 16.
        Assert.Equal(16, secret.Length);
        Assert.Equal("大白鲨", GameDataUtils.DecryptGameData(secret, Encoding.UTF8));

        // Changing one bit garbles the whole block when it is decrypted. Key, vector and text are
        // fixed, so the outcome repeats: two errors and null instead of a broken text.
        secret[^1] ^= 1;
        ExpectError("AESEncryptor :: Decryption failed with exception: ");
        ExpectError("GameDataUtils (DecryptGameData):: Error Decrypting Game DB");
        Assert.Null(GameDataUtils.DecryptGameData(secret, Encoding.UTF8));
    }
}
