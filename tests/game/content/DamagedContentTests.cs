/*
 * Boots the game on a copy of the content tree in which one file is broken, and checks how far it
 * still gets. Damage fills a temporary folder with links to the real files, replaces one and
 * points Content.Root there, so it has to run before Boot or Scenes.Load. The tests then step the
 * game until a given state is reached. Content.Root is shared by the whole process, so Dispose has
 * to put it back.
 */
namespace Brinefang.Tests;

/// <summary>A damaged document costs an error line and what it says, never the start of the game.</summary>
public sealed class DamagedContentTests : FlowTest
{
    /// <summary>
    /// Field initializers run before the base constructor, so whole holds the root as it was before
    /// FlowTest set anything up.
    /// </summary>
    readonly string whole = Content.Root, folder = Directory.CreateTempSubdirectory("damaged").FullName;

    public override void Dispose()
    {
        // The base is taken down while the damaged folder still exists. Only then does the root
        // move back and the folder go, so Content.Root doesn't name a deleted folder. The
        // recursive delete removes the links, not the files they point to.
        base.Dispose();
        Content.Root = whole;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The same content by links, but for one file.</summary>
    void Damage(string file, byte[] bytes)
    {
        foreach (var entry in Directory.EnumerateFiles(whole, "*", SearchOption.AllDirectories))
        {
            var link = Path.Combine(folder, Path.GetRelativePath(whole, entry));
            Directory.CreateDirectory(Path.GetDirectoryName(link)!);
            File.CreateSymbolicLink(link, entry);
        }
        // The link has to go first: writing through it would overwrite the real content file. A
        // misspelled name fails silently if its folder exists, because Delete ignores a missing
        // file and the write just adds a new one.
        File.Delete(Path.Combine(folder, file));
        File.WriteAllBytes(Path.Combine(folder, file), bytes);
        Content.Root = folder;
    }

    /// <summary>
    /// Different kinds of damage: JSON cut off in the middle, binary bytes in a text, an empty
    /// file, and valid JSON with the wrong type at the root or further in.
    /// </summary>
    public static TheoryData<string, string> Documents => new()
    {
        { "DunmoreFile/RemoteConfig/GooglePlay.doc.json", "{\"RemoteConfigSwitch\": {" },
        { "Languages/Simplified Chinese/screens.txt", "\u0089PNG\0" },
        { "Prefabs/Managers/SharkStats.json", "[1, \"a\"]" },
        { "UIPrefabs/Menus/Menu_firstRun.json", "" },
        { "ui/Button.json", "{ \"components\": 7 }" },
        { "ui/colors.doc.json", "[]" },
        { "JsonConfig/sharkPowers.doc.json", "{ \"SharkSpecialPowers\": [7] }" },
    };

    [Theory, MemberData(nameof(Documents))]
    public void The_game_still_starts(string file, string content)
    {
        AllowErrors();
        Damage(file, System.Text.Encoding.Latin1.GetBytes(content));
        Boot();
    }

    [Fact]
    public void Nobody_is_kept_from_playing_by_a_configuration_of_wrong_types()
    {
        AllowErrors();
        // This document parses without fault. Only the types of its values are wrong, so the
        // trouble reaches the code that reads them, not the parser.
        Damage("DunmoreFile/RemoteConfig/GooglePlay.doc.json", """
            {
              "Content": {
                "Criteria": { "MinPlayedTime": "0s" }, "Sharks": { "reef": 5 }, "Enemies": { "Sardine": { "PointsForKilling": "many" } },
                "Custom-Config": 7, "Override-Config": { "Criteria": [] }, "AB-Tests": { "One": { "Enabled": "yes" } }
              },
              "DailyRewards_v2": "x", "RemoteConfigSwitch": 3, "AB-Test": [null]
            }
            """u8.ToArray());
        Boot();
        PlayARun();
    }

    [Theory]
    [InlineData("UIPrefabs/HUD/Currency.json")]
    [InlineData("UIPrefabs/Popups/Popup_ShowControlsOrCalibration.json")]
    public void A_run_starts_without_parts_of_its_screen(string file)
    {
        AllowErrors();
        Damage(file, []);
        Boot();
        PlayARun();
        StepUntil(() => !App.paused);
    }

    [Theory]
    [InlineData("scenes/RunRoot.json")]
    [InlineData("Prefabs/Sharks/PF_PlayerSharkReef.json")]
    public void A_run_that_cannot_start_leads_back_to_the_menu(string file)
    {
        AllowErrors();
        Damage(file, []);
        Boot();
        King._Instance.Run(Flow.RunStart.LaunchGamePlay_fromLoadingTips());
        // Seeing the loading state first matters: the flow could still be InFrontEnd from before,
        // and the next wait would then pass without a run having been tried.
        StepUntil(() => Flow.State == FlowManager.EState.LoadingGame);
        StepUntil(() => Flow.State == FlowManager.EState.InFrontEnd && MenuManager.Instance.GetCurrentMenu);
        Assert.False(App.paused);
    }

    [Fact]
    public void A_run_without_results_to_show_still_ends_in_the_menu()
    {
        AllowErrors();
        Damage("UIPrefabs/Popups/Popup_ResultsScreen.json", []);
        Boot();
        PlayARun();
        StepUntil(() => !App.paused);
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(() => Flow.State == FlowManager.EState.UnloadingGame);
        StepUntil(() => Flow.State == FlowManager.EState.InFrontEnd && MenuManager.Instance.GetCurrentMenu);
    }

    [Fact]
    public void A_shark_without_a_model_is_left_out_of_the_menu()
    {
        AllowErrors();
        Damage("models/sharks/mako.json", []);
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        // Sleeping gives the background work real time, which Step alone doesn't. 4000 rounds of 5
        // ms allow at least 20 seconds; running out isn't a failure here, the checks below decide.
        for (var tries = 0; tries < 4000 && SharksCarouselManager.Instance!.GetSharkIndex(SharkType.mako) >= 0; tries++)
        {
            Step();
            Thread.Sleep(5);   // models are made in the background
        }
        Step(30);
        menu.OnButton_RightArrow();
        Assert.Equal(SharkType.hammerhead, menu.CurrentShark);
        Assert.Equal(25, menu.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>().Count);
    }

    [Fact]
    public void Without_its_main_menu_the_game_ends()
    {
        AllowErrors();
        Damage("scenes/MainMenu.json", []);
        var ended = false;
        // Quitting becomes a flag the test can wait for, and has to be replaced before Splash
        // loads.
        Device.Quit = () => ended = true;
        Scenes.Load("Splash");
        StepUntil(() => ended);
    }
}
