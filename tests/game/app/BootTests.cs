/*
 * Follows the start of the game from the splash scene to the first menu. One test collects the
 * boot's log lines and compares the whole order of steps, one counts frames while the splash hands
 * over, and one puts a save on the disk to see which menu opens.
 */
namespace Brinefang.Tests;

public sealed class BootTests : FlowTest
{
    [Fact]
    public void The_boot_takes_its_steps_in_order_and_counts_the_session()
    {
        var steps = new List<string>();
        // Has to listen before Boot, or the first steps would be missed. The slice drops the six
        // characters of the prefix.
        Log.Written += line => { if (line.Message.StartsWith("Boot: ")) steps.Add(line.Message[6..]); };
        Preferences.Set("AppSession.local", 4);
        Boot();

        Assert.Equal(
        [
            "progress", "age gate", "loading spinner", "language", "first analytics", "save", "regional services", "session",
            "analytics", "game server", "sign-in", "remote configuration", "live events", "store", "cloud save", "configuration",
            "daily rewards", "content", "discounts", "lowest version", "marketing", "start", "news offers", "news interstitials", "prompts", "discovery packs",
            "collectables", "video ads", "video ad engine", "offer wall", "ads-free pack", "misc settings", "reminders",
            "installer", "progress review",
        ], steps);
        Assert.Equal(5, Preferences.GetInt("AppSession.local"));
        Assert.Equal(MenuManager.EMenuType.FirstRun, MenuManager.Instance.CurrentMenuType);
    }

    [Fact]
    public void The_splash_asks_for_the_menu_after_ten_frames_and_fades_away()
    {
        Scenes.Load("Splash");
        Step(11);   // its first frame, and ten more
        Assert.False(King._Instance);
        // Two frames later the game exists, but the splash still covers it and needs up to 70 more
        // to go.
        Step(2);
        Assert.True(King._Instance);
        Assert.True(Scenes.Find("SplashLoader/Canvas"));
        Step(70);
        Assert.False(Scenes.Find("SplashLoader/Canvas"));
    }

    [Fact]
    public void Whoever_has_played_before_sees_the_main_menu()
    {
        var save = new PersistenceData("local") { Version = AppConfig.bundleVersion };
        // Three counted runs are what sets this player apart from a new one, who gets the FirstRun
        // menu. The file must be written before Boot reads it.
        save["VelkAnalytics.GameLoopCount"] = 3;
        File.WriteAllBytes(PersistenceUtils.GetSavePath("local"), save.ExportToBinay(updateMetaData: true));
        Boot();
        Assert.Equal(MenuManager.EMenuType.Main, MenuManager.Instance.CurrentMenuType);
    }
}
