/*
 * Checks the shark catalogue: which sharks are locked, bought or shown, how growth turns into
 * levels, and how configuration changes prices and limits. The constructor boots the game and then
 * takes the catalogue from the running instance, so Boot has to come first. Tests write straight
 * into a shark's progress or stats and then read the result through Unlocks, Current or the stats
 * themselves. Where a value is derived from progress, the test calls the matching refresh before
 * it looks.
 */
namespace Brinefang.Tests;

public class SharkStatsTests : FlowTest
{
    readonly SharkStats catalogue;

    public SharkStatsTests()
    {
        Boot();
        catalogue = King._Instance._SharkStats;
    }

    SharkProgress Progress(SharkType shark) => catalogue.GetStats(shark).progress;

    [Fact]
    public void A_new_game_owns_the_reef_shark_only()
    {
        Assert.Equal([SharkType.reef], catalogue.AllStats.Where(stats => !stats.progress.playLocked).Select(stats => stats.sharkType));
        Assert.Equal((0, 5), (catalogue.Currency, catalogue.PremiumCurrency));
    }

    /// <summary>
    /// The sizes 0.1, 0.2 and 0.7 are laid end to end. Growth 0.2 fills the first and leaves 0.1 of
    /// the second's 0.2, hence level 2 at 0.5. Growth of exactly 0.1 still belongs to level 1, as
    /// full, and not to level 2 as empty.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0), InlineData(0.1f, 1, 1), InlineData(0.2f, 2, 0.5f), InlineData(1, 3, 1)]
    public void Growth_falls_into_size_levels(float growth, int level, float progress)
    {
        SharkLevels.GetLevelAndProgress([0.1f, 0.2f, 0.7f], growth, out var done, out var at);
        Assert.Equal(level, at);
        Assert.Equal(progress, done, 0.001f);
    }

    [Fact]
    public void A_full_grown_shark_opens_the_next_one_once()
    {
        Assert.True(Progress(SharkType.mako).buyLocked);
        catalogue.AddToSharkStats(0.9f);   // the last size level counts as full-grown
        Assert.Equal(1, Progress(SharkType.reef).growth);
        Assert.False(Progress(SharkType.mako).buyLocked);
        // One full-grown shark opens a single successor; the hammerhead has to wait for its own
        // turn.
        Assert.True(Progress(SharkType.hammerhead).buyLocked);
    }

    [Fact]
    public void Loading_opens_a_shark_only_after_a_fully_upgraded_one()
    {
        // Everything but the boost level is at its top, so the first refresh must leave the mako
        // locked. Growth alone is not enough here, unlike when growth is added during play.
        var reef = Progress(SharkType.reef);
        (reef.growth, reef.sizeLevel, reef.biteLevel, reef.speedLevel) = (1, 10, 5, 5);
        catalogue.Unlocks.RefreshLocks();
        Assert.True(Progress(SharkType.mako).buyLocked);
        reef.boostLevel = 5;
        catalogue.Unlocks.RefreshLocks();
        Assert.False(Progress(SharkType.mako).buyLocked);
    }

    [Fact]
    public void Menus_show_either_the_base_shark_or_its_evolved_form()
    {
        // Both forms are made playable, so the IsEvolved flag alone decides which of them a menu
        // offers.
        Progress(SharkType.tiger).playLocked = Progress(SharkType.tigerEvolved).playLocked = false;
        Assert.Equal((true, false), (catalogue.Unlocks.isSelectable(SharkType.tiger), catalogue.Unlocks.isSelectable(SharkType.tigerEvolved)));
        catalogue.GetStats(SharkType.tiger).IsEvolved = true;
        Assert.Equal((false, true), (catalogue.Unlocks.isSelectable(SharkType.tiger), catalogue.Unlocks.isSelectable(SharkType.tigerEvolved)));
    }

    [Fact]
    public void A_secret_shark_shows_itself_after_an_owned_one()
    {
        Assert.Equal(SecretSharkVisibility.siluette, catalogue.Unlocks.GetSharkVisibility(SharkType.megalodon));
        // Owning the great white turns the megalodon from an outline into a visible shark, without
        // a refresh in between.
        Progress(SharkType.greatWhite).playLocked = false;
        Assert.Equal(SecretSharkVisibility.shark, catalogue.Unlocks.GetSharkVisibility(SharkType.megalodon));
    }

    [Fact]
    public void The_last_upgrade_gives_the_best_values()
    {
        var stats = catalogue.GetStats(SharkType.reef);
        // The drain rate is the reciprocal of the boost time: a full boost lasting boostTimeMin
        // seconds loses 1 / boostTimeMin of itself per second.
        Assert.Equal(1 / stats.boostTimeMin, catalogue.Current.sharkBoostDrainRate, 0.0001f);
        Progress(SharkType.reef).speedLevel = SharkStats.MAX_ATTRIB_LEVELS;
        // The level was written directly into the progress, so the current values are worked out
        // anew before they are compared.
        catalogue.Current.RefreshCurrentSharkStats();
        Assert.Equal(stats.speedMax, catalogue.Current.sharkSpeed);
    }

    [Fact]
    public void Only_whole_lists_and_readable_values_override_a_shark()
    {
        var mako = catalogue.GetStats(SharkType.mako);
        var (costs, health) = (mako.costPerLevel, mako.healthMin);
        // The unreadable health is reported by its full path, while "1;2" is too short to replace
        // the five costs and leaves them as they were. Neither stops the valid speed of 42 beside
        // them.
        ExpectError("Sharks.mako.healthMin");
        catalogue.Configuration.ApplyContentChanges(new NestedDictionary(new()
        {
            ["Sharks"] = new Dictionary<string, object?>
            {
                ["mako"] = new Dictionary<string, object?> { ["costPerLevel"] = "1;2", ["healthMin"] = "many", ["speedMin"] = 42 },
            },
        }));
        Assert.Equal(costs, mako.costPerLevel);
        Assert.Equal((health, 42), (mako.healthMin, mako.speedMin));
    }

    [Fact]
    public void The_remote_configuration_sets_prices_secrets_and_the_order_of_special_sharks()
    {
        var settings = RemoteConfigManager.Instance;
        settings.OverrideWithLiveEventsRemoteConfigs([new NestedDictionary(new()
        {
            ["Sharks"] = new Dictionary<string, object?>
            {
                ["FirstSecretShark"] = "tiger",   // too early
                ["SpecialSharksOrder"] = "ghost,reef,ice,ghost",
                ["mako"] = new Dictionary<string, object?> { ["PriceInCoins"] = 7, ["CostPerLevel"] = "1,2,3,4,5" },
            },
        })]);
        catalogue.Configuration.LoadRemoteConfiguration(settings);
        Assert.Equal(SharkType.megalodon, catalogue.m_firstSecretShark);
        // The reef shark is dropped and the second ghost ignored, which leaves ghost and ice; the
        // sharks that the list does not name follow, starting with horror, so the total stays at
        // 10.
        Assert.Equal([SharkType.ghost, SharkType.ice, SharkType.horror], catalogue.GetSpecialSharksOrder().Take(3));
        Assert.Equal(10, catalogue.GetSpecialSharksOrder().Count);
        Assert.Equal(7, catalogue.GetStats(SharkType.mako).priceInCoins);
        // Here the list is split at commas and its key has a capital letter, while the content
        // changes above use semicolons and a small one.
        Assert.Equal([1, 2, 3, 4, 5], catalogue.GetStats(SharkType.mako).costPerLevel);
    }
}
