using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>Radio and pub: what they bring, when, and that it comes once.</summary>
public sealed class SharkHomeTests : RestartTest
{
    static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    static RixSharkHomeManager Model => RixSharkHomeManager.Instance;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static RixMenu_SharkHome Home => (RixMenu_SharkHome)MenuManager.Instance.GetCurrentMenu!;
    static UIMenu_Main Main => (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;

    void StartAt(DateTime time)
    {
        SetTime(time);
        Boot();
        StepUntil(static () => RixSharkHomeManager.KnowsTime);
        foreach (var shark in (SharkType[])[SharkType.mako, SharkType.hammerhead, SharkType.tiger])
            (Sharks.GetStats(shark).m_progress.playLocked, Sharks.GetStats(shark).m_progress.buyLocked) = (false, false);
    }

    void RestartAt(DateTime time)
    {
        Engine.Reset();
        SwitchOn();
        SetTime(time);
        Boot();
        StepUntil(static () => RixSharkHomeManager.KnowsTime);
        Step();
        Model.ResetIfDue();
    }

    static void Open(RixSharkHomeManager.SharkHomeType page)
    {
        RixHomeButton.Enter(page);
        Step(30);
    }

    static SharkPubTaskReward Task(int index) => Model.Pub.GetSlots()[index];

    static void WatchVideo(bool toTheEnd)
    {
        Step(30);
        var card = Scenes.FindByType<VideoCard>()!;
        if (!toTheEnd) card.OnButton_Cancel();
        StepUntil(static () => !Scenes.FindByType<VideoCard>());
        Step(60);
        if (!toTheEnd) PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnButtonClose();
        Step(30);
    }

    // The document

    static Record Document => (Record)((Record)SaveJson.TryRead(Content.Text("JsonConfig/SharkHomeConfig")!)!["remoteConfig"]!)["LocalSharkHome"]!;

    [Theory]
    [InlineData("sharkRadio.level3", null)]
    [InlineData("sharkRadio.level3.one", 0.9)]
    [InlineData("sharkPubUpgrade.level1.barTaskNum", 0)]
    [InlineData("sharkRadioReward.tier1.a.Sku", "Rubies")]
    [InlineData("sharkRadioReward.tier1.a.Amount", -50)]
    [InlineData("sharkRadioReward.tier1.a.name", "浪花点歌")]
    [InlineData("sharkPubTaskTime.t4", "soon")]
    [InlineData("sharkPubTaskConf.tier4.a.maxMul", 4)]
    [InlineData("sharkPubPet.tier1.reef", "Baby Mako,Baby Reef")]
    [InlineData("sharkPubEquipment.tier2", 7)]
    [InlineData("sharkCameraUpgrade", null)]
    public void A_damaged_document_leaves_the_home_shut_and_its_save_untouched(string path, object? value)
    {
        ExpectError(path == "sharkCameraUpgrade" ? "There are no heads" : "The home stays shut");
        var document = new NestedDictionary(Document);
        document[path] = value;
        Model.InitSharkHome(document.Data, new LiveEvent());
        Assert.Equal((false, null), (Model.Enabled, Model.Save()));
    }

    // The day

    [Theory]
    [InlineData("05-01 04:50", "05-01 05:10", true)]
    [InlineData("05-01 22:00", "05-02 03:00", false)]
    [InlineData("05-01 22:00", "05-02 06:00", true)]
    [InlineData("05-01 06:00", "05-03 03:00", true)]
    [InlineData("05-02 06:00", "05-01 12:00", false)]   // the clock was set back
    public void A_new_day_begins_at_five(string last, string now, bool isNew)
    {
        StartAt(DateTime.Parse($"2030-{last}"));
        Model.Radio.GetSlots();
        Model.Radio.Complete(0);
        Model.Radio.Collect(0, King._Instance.Transform);
        RestartAt(DateTime.Parse($"2030-{now}"));
        Assert.Equal((isNew ? 0 : 1, TimeSpan.Zero), (Model.Radio.m_currentCompleteNum, Model.Radio.UntilRefresh(RixSharkHomeManager.Now)));
    }

    /// <summary>Saves at the end of a run must not hide that a day has begun.</summary>
    [Fact]
    public void Who_plays_past_five_finds_the_new_day_afterwards()
    {
        StartAt(Noon);
        Model.Radio.GetSlots();
        Model.Radio.Complete(0);
        Model.Radio.Collect(0, King._Instance.Transform);
        Model.Radio.Complete(1);
        var ready = Model.Radio.GetSlots()[1].mName;
        SetTime(Noon.AddHours(18));
        King.SaveGame(false);
        Open(RixSharkHomeManager.SharkHomeType.sharkRadio);
        Assert.Equal((0, ready, true), (Model.Radio.m_currentCompleteNum, Model.Radio.GetSlots()[1].mName, Model.Radio.GetSlots()[1].mComplete));
        Assert.Equal(Noon.Date.AddDays(2).AddHours(5), RixSharkHomeManager.NextReset);
    }

    [Fact]
    public void Who_has_lost_the_preferences_gets_nothing_of_the_day_again()
    {
        StartAt(Noon);
        Model.Radio.GetSlots();
        Model.Radio.Complete(0);
        Model.Radio.Collect(0, King._Instance.Transform);
        King.SaveGame(uploadToCloudNOW: false);
        File.Delete(Path.Combine(Folder, "preferences.json"));
        RestartAt(Noon.AddHours(1));
        Assert.Equal(1, Model.Radio.m_currentCompleteNum);
    }

    // The radio

    [Fact]
    public void Only_a_whole_video_brings_a_present_and_only_once()
    {
        StartAt(Noon);
        Open(RixSharkHomeManager.SharkHomeType.sharkRadio);
        var card = Home.GetInChildren<RadioCard>()!;
        card.OnButton_AD();
        WatchVideo(toTheEnd: false);
        Assert.Equal(0, Model.Waiting);
        card.OnButton_AD();
        WatchVideo(toTheEnd: true);
        Assert.Equal(1, Model.Waiting);
        var disk = new DyingDisk(Folder);
        card.OnButton_GetReward();
        Step(20);
        disk.Look();
        card.OnButton_GetReward();
        Step(20);
        Assert.Equal((0, 1), (Model.Waiting, Model.Radio.m_currentCompleteNum));
        AfterEachDeath(disk, _ => Assert.Equal(1, Model.Waiting + Model.Radio.m_currentCompleteNum));
    }

    [Fact]
    public void A_refresh_leaves_what_is_locked_ready_or_too_good()
    {
        StartAt(Noon);
        var radio = Model.Radio;
        radio.SetNewRefreshMaxLevel(radio.Tiers);
        radio.GetSlots();
        radio.Complete(0);
        radio.ToggleLock(1);
        var before = radio.GetSlots().Select(static slot => slot.mName).ToArray();
        Assert.True(radio.RefreshRewards());
        Assert.Equal(before[..2], radio.GetSlots().Take(2).Select(static slot => slot.mName));
        Assert.Equal(TimeSpan.FromHours(2), radio.UntilRefresh(Noon));
        radio.ToggleLock(2);
        Assert.False(radio.RefreshRewards());
    }

    [Fact]
    public void A_day_has_as_many_presents_as_the_level_says()
    {
        StartAt(Noon);
        var radio = Model.Radio;
        radio.GetSlots();
        for (var i = 0; i < 5; i++)
        {
            radio.Complete(0);
            radio.Collect(0, King._Instance.Transform);
        }
        Open(RixSharkHomeManager.SharkHomeType.sharkRadio);
        var videos = Home.GetAllInChildren<RadioCard>().ConvertAll(static card => card.m_obj_BtnAD);
        Assert.All(videos, static video => Assert.True(video.ActiveSelf));
        radio.Complete(1);
        Home.Refresh();
        Assert.All(videos, static video => Assert.False(video.ActiveSelf));
        Assert.True(radio.Collect(1, King._Instance.Transform)!.IsNewLevel);
        Assert.Equal((2, 0), (radio.m_level, radio.m_updatedNum));
    }

    // The pub

    [Theory]
    [InlineData(3, 1, 0.67)]
    [InlineData(3, 2, 0.34)]
    [InlineData(4, 3, 0.25)]
    [InlineData(2, 0, 1)]
    [InlineData(2, 2, 0)]
    public void Things_that_are_worn_save_time(int offered, int worn, double left)
    {
        StartAt(Noon);
        var task = new SharkPubTaskReward { mSelfLevel = 2, mEquipments = new string[offered] };
        Assert.Equal((int)Math.Round(3600 * left), Model.Pub.SecondsWith(task, worn));
    }

    [Fact]
    public void A_shark_at_work_is_away_in_both_forms_and_comes_back_with_more()
    {
        StartAt(Noon);
        var (pub, task) = (Model.Pub, Task(0));
        (task.mUseShark, task.mEquipments) = (SharkType.hammerhead, ["Sailor Cap", "Anchor Chain"]);
        var most = pub.GetRewardConfig(task.mName)!.maxMul;
        pub.StartTask(task, pets: 5, equipments: 1);
        King.SaveGame(false);
        Assert.Equal((most, true, true, false), (task.mMulNum, Model.SharkIsInPub(SharkType.hammerhead),
            Model.SharkIsInPub(SharkType.hammerheadEvolved), Model.SharkIsInPub(SharkType.mako)));

        RestartAt(Noon.AddSeconds(task.mUseSeconds - 1));
        Assert.Equal((0, true), (Model.Pub.Waiting, Model.SharkIsInPub(SharkType.hammerhead)));
        SetTime(Noon.AddSeconds(task.mUseSeconds));
        Assert.False(Model.Pub.StopTask(Task(0)));   // too late: it has something for us
        Assert.Equal(1, Model.Pub.Waiting);
        SetTime(Noon.AddDays(2));
        Model.ResetIfDue();
        Assert.Equal(1, Model.Pub.Waiting);
        Assert.Equal(most, Model.Pub.Collect(0, King._Instance.Transform)!.Amount / Model.Pub.GetRewardConfig(task.mName)!.mAmount);
        Assert.False(Model.SharkIsInPub(SharkType.hammerhead));
    }

    [Fact]
    public void Getting_ready_changes_nothing_and_who_has_left_gives_way_to_another()
    {
        StartAt(Noon);
        Inventory.AddItemToInventory("Sunglasses", 1, autoEquip: false, SharkType.none);
        Inventory.AddItemToInventory("Baby Mako", 1, autoEquip: false, SharkType.none);
        Inventory.SetEquipped(SharkType.tiger, "Sunglasses", true);
        Sharks.currentShark = SharkType.tiger;
        var task = Task(0);
        (task.mUseShark, task.mPets) = (SharkType.tiger, ["Baby Mako"]);
        Open(RixSharkHomeManager.SharkHomeType.sharkRadio);
        Home.OnButton_ChangePage(RixSharkHomeManager.SharkHomeType.sharkPub);
        Step(20);
        var page = Home.GetInChildren<RixMI_SH_SharkPub>()!;
        page.m_pubViews[0].OnButton_StartTask();
        Step(30);
        page.m_SP_SharkEquip.OnButton_OnceEquipAll();
        Step(10);
        Assert.Contains("Baby Mako", page.m_SP_SharkEquip.m_strip.Tiles.Where(static tile => tile.m_wornMark.ActiveSelf)
            .Select(static tile => tile.m_shopItem.id));
        Home.OnBack();
        Step(30);
        Assert.Equal((null, SharkType.tiger, true, false), (page.m_SP_SharkEquip.Task, Sharks.currentShark,
            Inventory.IsEquipped(SharkType.tiger, "Sunglasses"), Inventory.IsEquipped(SharkType.tiger, "Baby Mako")));

        DeviceEvents.Tap(Key.DownArrow);
        Step(2);
        page.m_pubViews[0].OnButton_StartTask();
        Step(30);
        page.m_SP_SharkEquip.OnButton_StartTask();
        Step(30);
        Assert.Same(page.First, GUIRoot.Instance.Selected);
        Home.OnBack();
        Step(30);
        Assert.Equal((SharkType.hammerhead, true), (Main.CurrentShark, Main.m_play.ActiveSelf));
        Main.OnTryScrollToShark(SharkType.tiger);
        Step(60);
        Assert.Equal((false, false), (Main.m_play.ActiveSelf, Main.m_buttonEquip.ActiveSelf));
        Main.GetInChildren<SharkPubStop>()!.OnButton_Open();
        Step(20);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.GetInChildren<Popup_Additive_SharkPubWnds>()!.OnButton_Ok();
        Step(20);
        Assert.Equal((true, true, false), (Main.m_play.ActiveSelf, Main.m_buttonEquip.ActiveSelf, Model.SharkIsInPub(SharkType.tiger)));
    }

    [Fact]
    public void A_new_day_ends_what_a_shark_was_getting_ready_for()
    {
        StartAt(Noon);
        Sharks.Currency = 1000;
        (Task(0).mUseShark, Task(0).mEquipments) = (SharkType.tiger, ["Sailor Cap"]);
        Open(RixSharkHomeManager.SharkHomeType.sharkPub);
        var page = Home.GetInChildren<RixMI_SH_SharkPub>()!;
        page.m_pubViews[0].OnButton_StartTask();
        Step(10);
        page.m_SP_SharkEquip.m_strip.Tiles.Single(static tile => tile.m_shopItem.id == "Sailor Cap").OnButton_Buy();
        Step(30);
        PopupManager.Instance.GetCurrentPopup<Popup_BuyItem>()!.OnBuyItemClicked();
        Step(30);
        SetTime(Noon.AddDays(1));
        Step(10);
        GUIRoot.Instance.m_popupsLayer.GetInChildren<InterstitialRewards>()!.OnTap();   // it is paid only now
        Step(10);
        Assert.True(Inventory.HasBoughtItem("Sailor Cap"));
        Assert.Equal((null, true), (page.m_SP_SharkEquip.Task, page.m_root.ActiveSelf));
    }

    /// <summary>A message says why, and the seat that it has paid for stays free.</summary>
    [Fact]
    public void A_video_that_lasts_into_a_new_day_sends_nobody_who_is_away_already()
    {
        StartAt(Noon);
        (Task(0).mUseShark, Task(1).mUseShark) = (SharkType.mako, SharkType.hammerhead);
        Model.Pub.StartTask(Task(0), 0, 0);
        Open(RixSharkHomeManager.SharkHomeType.sharkPub);
        var page = Home.GetInChildren<RixMI_SH_SharkPub>()!;
        page.m_pubViews[1].OnButton_StartTaskByAD();
        Step(30);
        SetTime(Noon.AddDays(1));
        Step(10);
        Task(1).mUseShark = SharkType.mako;
        WatchVideo(toTheEnd: true);
        Assert.Equal((null, true), (page.m_SP_SharkEquip.Task, Model.Pub.HasSeat));
        Assert.NotNull(Scenes.FindByType<Popup_Additive_SharkPubWnds>());
    }

    [Fact]
    public void A_damaged_save_starts_afresh()
    {
        StartAt(Noon);
        Model.Load(new()
        {
            [Model.m_eventId] = new Record
            {
                ["SharkRadioLevel"] = 12,
                ["SharkPubLevel"] = "high",
                ["SharkHomeType"] = 9,
                ["mRadioName0"] = 5,
                ["mPubName1"] = "送海藻",
                ["mPubUseShark1"] = "whale",
                ["mPubInProgress1"] = true
            }
        });
        Assert.Equal((10, 1, 0), (Model.Radio.m_level, Model.Pub.m_level, Model.Pub.m_pubInPorgressTaskNum));
        Model.Load(new() { [Model.m_eventId] = "nothing", [$"{Model.m_eventId}Camera"] = 3 });
        Assert.All(Model.Radio.GetSlots(), static slot => Assert.NotEqual("", slot.mName));
    }
}
