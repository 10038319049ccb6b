/*
 * Follows the start of a run, from the list of scenes to load up to the moment the player has
 * control. Some tests only ask for the list, others drive the flow: they hand the launch routine
 * to King, step frames and wait for states of the flow. A quick start, an equipped item and a
 * world that cannot be loaded are the special cases.
 */
namespace Brinefang.Tests;

public sealed class RunStartTests : FlowTest
{
    /// <summary>
    /// Low loads no extra world and Medium has its own master scenes. High and Ultra share one
    /// list, the only one with the volcano. HyperSpace is expected just in the row with nessie.
    /// </summary>
    [Theory]
    [InlineData(DeviceTier.Low, SharkType.reef, "Master_low, Master_spawn_low, Hud")]
    [InlineData(DeviceTier.Medium, SharkType.nessie, "Master_medium, Master_spawn_medium, Hud, World Titanic, HyperSpace")]
    [InlineData(DeviceTier.High, SharkType.reef, "Master_high, Master_spawn_high, Hud, World Titanic, World Volcano Island")]
    [InlineData(DeviceTier.Ultra, SharkType.reef, "Master_high, Master_spawn_high, Hud, World Titanic, World Volcano Island")]
    public void Devices_and_sharks_decide_what_is_loaded(DeviceTier tier, SharkType shark, string loaded)
    {
        Device.Tier = tier;
        Scenes.Load("MainMenu");
        King._Instance._SharkStats.currentShark = shark;
        var steps = RunWorld.StepsOfSea(PlatformUtils.Instance.m_deviceType);
        // The row names scenes only, so the prefix is put before each name and the empty scene in
        // front. Comparing one joined text checks the order as well as the content.
        Assert.Equal("Load Empty Scene, Load " + loaded.Replace(", ", ", Load "), string.Join(", ", steps.Select(step => step.Info)));
    }

    [Fact]
    public void The_game_stands_still_until_the_controls_were_read()
    {
        Boot();
        ChooseEmptySea();
        King._Instance.Run(Flow.RunStart.LaunchGamePlay_fromLoadingTips());
        Step();
        Assert.True(App.paused);
        Assert.True(LoadingScreenManager.Instance);

        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.False(LoadingScreenManager.Instance);
        // Loading is over and its screen has gone, yet the pause stays until the popup with the
        // controls is accepted.
        Assert.True(App.paused);
        Scenes.FindByType<Popup_ShowControlsOrCalibration>()!.OnAcceptClicked();
        Step();
        Assert.False(App.paused);
    }

    [Fact]
    public void A_quick_start_plays_at_once_and_saves_nothing()
    {
        QuickStart.Play(SharkType.reef);
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.Equal((SharkType.reef, false), (King._Instance._SharkStats.currentShark, App.paused));
        // The save is asked for explicitly, so the empty directory shows that the request itself
        // is refused in a quick start.
        King.SaveGame(uploadToCloudNOW: false);
        Assert.Empty(Directory.GetFiles(Device.DataDirectory, "*.sav"));
    }

    [Fact]
    public void A_worn_firework_waits_for_the_first_boost()
    {
        Boot();
        ChooseEmptySea();
        // The item is equipped before the run begins, so that the shark appears with it already
        // worn.
        King._Instance._InventoryManager.AddItemToInventory("Firework", 1, autoEquip: true, SharkType.reef);
        PlayARun();
        Step(2);
        var sparks = GameLogic.ms_player.GetInChildren<Firework>()!.m_trail.Get<ParticleSystem>()!;
        Assert.False(sparks.Emission);
        DeviceEvents.Key(Key.LeftShift, true);
        // The key stays down while frames pass, so the boost has time to begin and switch the
        // sparks on.
        StepUntil(() => sparks.Emission);
    }

    /// <summary>
    /// Names a scene that does not exist, which makes the loading of the run fail on purpose.
    /// </summary>
    sealed class RunToNowhere : RunKind
    {
        public override string World => "Nowhere";
    }

    [Fact]
    public void A_run_without_a_world_leads_back_to_the_menu()
    {
        Boot();
        ExpectError("There is no scene \"Nowhere\"");
        ExpectError("The world of the run could not be loaded");
        King._Instance.Run(Flow.RunStart.LaunchGamePlay_fromLoadingTips(new RunToNowhere()));
        // Right after the launch the flow may still be in the menu state, and the next wait would
        // then end at once. Seeing LoadingGame first proves that the run was really tried.
        StepUntil(() => Flow.State == FlowManager.EState.LoadingGame);
        StepUntil(() => Flow.State == FlowManager.EState.InFrontEnd && MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main);
        Assert.Equal((false, 1f), (App.paused, Clock.Scale));
    }
}
