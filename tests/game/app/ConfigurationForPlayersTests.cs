/*
 * Settles one configuration document for a player in group A and reads the results back. The
 * constructor stores the group, hands the document to RemoteConfigManager and lets it populate its
 * values, so each test starts from settled sections. The last test turns to RemoteConfigSwitch,
 * which decides from such values whether objects stay in the scene.
 */
namespace Brinefang.Tests;

/// <summary>The built-in document, settled for one player.</summary>
public sealed class ConfigurationForPlayersTests : EngineTest
{
    const string Document = """
        {
          "Shop": {
            "Price": 1, "Old": true,
            "Custom-Config": { "Criteria": { "JSONVersion": 7 }, "Price": 2 }
          },
          "Boats": {
            "Speed": 1, "Crew": { "Size": 1, "Brave": true }, "Names": ["Ann"],
            "Override-Config": { "Criteria": {}, "Crew": { "Size": 3 }, "Names": [] }
          },
          "Whales": {
            "Speed": 1,
            "Custom-Config": { "Speed": 2 },
            "Override-Config": { "Criteria": { "JSONVersion": 8 }, "Speed": 3 }
          },
          "AB-Test": { "Enabled": true, "Experiment": " Calm ", "Groups": "A,B", "GroupDefinitions": { "A": { "Boats": { "Speed": 9 } }, "B": {} } }
        }
        """;

    readonly RemoteConfigManager config = RemoteConfigManager.Instance;

    public ConfigurationForPlayersTests()
    {
        // Has to be stored before the document is settled. The key holds the experiment's name
        // without the spaces it has in the document.
        Preferences.Set("ABtest_Calm.Group", "A");
        config.cachedConfigData = (Dictionary<string, object?>)RixJson.Deserialize(Document)!;
        config.PopulateWithCachedOrDownloadedConfig();
    }

    [Fact]
    public void A_section_for_some_players_replaces_the_usual_one_whole()
    {
        // The criteria are met, so Price becomes 2, and Old disappears because the custom section
        // does not repeat it.
        Assert.Equal(2, config.GetVariableInt("Shop.Price", 0));
        Assert.False(config.HasVariable("Shop.Old"));
        Assert.Equal(1, config.GetVariableInt("Whales.Speed", 0));   // one names nobody, the other one nobody here
    }

    [Fact]
    public void Overrides_change_single_values_and_whole_lists_and_experiments_come_last()
    {
        // Empty criteria let the override apply. Crew is merged, so Size turns from 1 to 3 and
        // Brave stays, while the empty list replaces the one with a name in it. Speed is not
        // overridden and gets its 9 from group A.
        Assert.Equal((3, true), (config.GetVariableInt("Boats.Crew.Size", 0), config.GetVariableBoolean("Boats.Crew.Brave", false)));
        Assert.Equal(new List<object?>(), config.GetVariableObject("Boats.Names", null));
        Assert.Equal(9, config.GetVariableInt("Boats.Speed", 0));
    }

    [Fact]
    public void A_switch_takes_its_things_out_of_the_scene()
    {
        var (pot, gold) = (new SceneObject("Pot"), new SceneObject("Gold"));
        LiveEventsManager.Instance.CurrentLiveEvent = new LiveEvent { Config = { ["RemoteConfigSwitch.RixMooncake"] = true } };
        config.OverrideVariable("RemoteConfigSwitch.RixMooncake", true);   // the event puts its own thing in the pot's place
        Add("PotofGold", pot);
        Add("Halloween", gold);
        Step();
        Assert.True(pot);
        Assert.False(gold);

        static void Add(string key, SceneObject controlled)
        {
            var parent = new SceneObject(key);
            // Kept inactive until the key and the objects are set, so the switch does not start
            // without them.
            parent.SetActive(false);
            var one = parent.Add<RemoteConfigSwitch>();
            (one.m_key, one.m_controlledObjects) = (key, [controlled]);
            parent.SetActive(true);
        }
    }
}
