/*
 * Drives the camera room through its own button handlers and reads the results back from the
 * heads' bag, the player's money and the screens themselves. A test starts with Open, which boots
 * the game, fills the bag, opens the menu and returns the room. Presses are followed by Step,
 * because the next screen or popup is looked up in the scene after frames have run. The helpers
 * Click, ClickHead and ChooseReefAndMako build on one another to reach the price popup.
 */
using static Brinefang.AllHeadNameCate;

namespace Brinefang.Tests;

/// <summary>The camera's room of the home, and the screens that it leads to.</summary>
public sealed class HeadScreenTests : FlowTest
{
    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;
    static SharkStats Sharks => King._Instance._SharkStats;
    /// <summary>
    /// Searched anew at each access, so a test that needs the popup across several steps keeps it
    /// in a local.
    /// </summary>
    static Popup_Additive_SharkCamera_Upgrade Popup => GUIRoot.Instance.m_popupsLayer.GetInChildren<Popup_Additive_SharkCamera_Upgrade>()!;

    /// <summary>
    /// Returns the room with the given heads in the bag. The order counts: boot, then rewards, then
    /// the menu, which is opened on a bag that is already filled.
    /// </summary>
    static RixMI_SH_SharkCamera Open(params (AllHeadNameCate Kind, int Level, int Count)[] bag)
    {
        Boot();
        // An nHead carries its level in the name, such as nHead_2, while another head goes by its
        // bare name and takes the level from the last argument.
        foreach (var (kind, level, count) in bag) Heads.GiveRewardHeadByPub(kind == nHead ? $"nHead_{level}" : $"{kind}", count, level);
        // Set before the menu opens, because the call that opens it names no room.
        RixSharkHomeManager.Instance.m_SharkHomeType = RixSharkHomeManager.SharkHomeType.sharkCamera;
        MenuManager.Instance.OpenMenuSharkRadio();
        Step(20);
        return MenuManager.Instance.GetCurrentMenu!.GetInChildren<RixMI_SH_SharkCamera>()!;
    }

    /// <summary>
    /// First throws when nothing matches, so an item that is missing from the screen fails the test
    /// here and not at a later assertion.
    /// </summary>
    static void Click<T>(RixMI_SH_SharkCamera camera, Func<T, bool> which, Action<T> press) where T : Component
    {
        press(camera.GetAllInChildren<T>().First(which));
        Step(20);
    }

    /// <summary>
    /// The state is part of the search because one head can be listed twice: as the one being
    /// raised and as copies that can still be used.
    /// </summary>
    static void ClickHead(RixMI_SH_SharkCamera camera, AllHeadNameCate kind, Upgrade_ShowItemsStat state = Upgrade_ShowItemsStat.canUp) =>
        Click<RixMI_CameraUpgrade_Item>(camera,
            one => one.m_ItemConfig.Head.m_nameId == kind && one.m_ItemConfig.m_showStat == state, static one => one.OnButton_Click());

    /// <summary>Up to the popup that asks for the price.</summary>
    static void ChooseReefAndMako(RixMI_SH_SharkCamera camera)
    {
        camera.OnButton_UpgradeHeads();
        Step(20);
        // The first reef is the head to raise; mako and the second reef are what is spent on it.
        // The bag therefore needs two reefs and one mako of level 1.
        ClickHead(camera, reef);
        ClickHead(camera, mako);
        ClickHead(camera, reef);
        camera.GetInChildren<RixSharkCamera_UpgradeHeads>()!.OnButton_ClickUpgrade();
        Step(20);
    }

    [Fact]
    public void Heads_are_raised_for_their_price_once_however_often_one_presses()
    {
        var camera = Open((reef, 1, 3), (mako, 1, 1));
        Sharks.Currency = 1000;
        ChooseReefAndMako(camera);
        var popup = Popup;
        popup.OnButton_Upgrade();
        // Pressed again with no frame between. Paid once, 1000 becomes 700, three reefs less the
        // raised and the spent one leave 1, mako leaves 0, and one reef of level 2 appears.
        popup.OnButton_Upgrade();
        Assert.Equal((700, 1, 0, 1), (Sharks.Currency, Heads.Bag.Count(reef, 1), Heads.Bag.Count(mako, 1), Heads.Bag.Count(reef, 2)));
        // The button that closes the success view is not there at once, so frames have to pass
        // first.
        Step(80);
        Assert.True(popup.m_btnOk.Active);
        popup.OnButton_SuccessClose();
        Step(10);
        Assert.False(camera.GetInChildren<RixSharkCamera_UpgradeHeads>()!.IsRaising);
    }

    /// <summary>The offer of more money may stay open for long.</summary>
    [Fact]
    public void Nothing_is_paid_for_heads_that_have_gone_meanwhile()
    {
        var camera = Open((reef, 1, 2), (mako, 1, 1));
        Sharks.Currency = 1000;
        ChooseReefAndMako(camera);
        // Spends one reef and the mako behind the open popup. One reef of level 1 is left where
        // the popup needs two, so its button must change neither money nor bag.
        Heads.Bag.Raise(new(Heads.Catalogue[reef], 1, 1), [new(Heads.Catalogue[mako], 1, 1)]);
        Popup.OnButton_Upgrade();
        Assert.Equal((1000, 1, 1), (Sharks.Currency, Heads.Bag.Count(reef, 1), Heads.Bag.Count(reef, 2)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_bonus_counts_when_it_is_saved(bool saves)
    {
        var camera = Open((tiger, 1, 1));
        camera.OnButton_SetHeads();
        Step(20);
        var screen = camera.GetInChildren<RixSharkCamera_SetHead>()!;
        StepUntil(() => !screen.m_labShowInfo.ActiveSelf);
        screen.OnButton_ChooseProperty();
        // There is no kraken in the bag, so the choice is ignored; the tiger that is there can be
        // chosen.
        screen.Choose(Heads.Catalogue[kraken]);
        Assert.False(screen.IsChosen(Heads.Catalogue[kraken]));
        screen.Choose(Heads.Catalogue[tiger]);
        Assert.True(screen.IsChosen(Heads.Catalogue[tiger]));
        if (saves) screen.OnButton_SaveReturn();
        else Assert.True(camera.GoesBack());
        // Leaving by GoesBack drops the choice and the saved value is still nHead. Both ways end
        // at the root of the room.
        Assert.Equal(saves ? tiger : nHead, Heads.Choices.playerChoosePropertyIndex);
        Assert.True(camera.m_root.ActiveSelf);
    }

    [Fact]
    public void A_name_is_typed_at_once_and_Enter_takes_it()
    {
        var camera = Open((reef, 1, 1));
        camera.OnButton_SetHeads();
        Step(20);
        var screen = camera.GetInChildren<RixSharkCamera_SetHead>()!;
        var name = screen.m_labUserName.Text;
        screen.OnButton_ChangeName();
        Step(30);
        // No field is clicked first: the keys must reach the name right after the button.
        // Backspace takes the last character and the typed one replaces it.
        DeviceEvents.Tap(Key.Backspace);
        Step(2);
        DeviceEvents.Text("鱼");
        Step(2);
        DeviceEvents.Tap(Key.Enter);
        Step(20);
        // The null says that no message popup stands in front after Enter.
        Assert.Equal((name[..^1] + "鱼", null), (screen.m_labUserName.Text, PopupManager.Instance.GetCurrentPopup<Popup_Message>()));
    }

    [Fact]
    public void Escape_goes_back_one_step()
    {
        var camera = Open((reef, 1, 2), (mako, 1, 1));
        // At the root there is nothing to step back from, so the room reports false and leaves the
        // key to others.
        Assert.False(camera.GoesBack());
        camera.OnButton_UpgradeHeads();
        Step(20);
        ClickHead(camera, reef);
        var screen = camera.GetInChildren<RixSharkCamera_UpgradeHeads>()!;
        Assert.True(screen.IsRaising);
        Assert.True(camera.GoesBack());
        // The first step back gives up the chosen head but stays on the upgrade screen, where the
        // root is hidden; the second returns to the root.
        Assert.Equal((false, false), (screen.IsRaising, camera.m_root.ActiveSelf));
        Assert.True(camera.GoesBack());
        Assert.True(camera.m_root.ActiveSelf);
    }

    [Fact]
    public void The_album_shows_all_kinds_and_then_the_copies()
    {
        var camera = Open((reef, 1, 2), (reef, 3, 1), (kraken, 2, 1));
        camera.OnButton_ShowHeads();
        Step(5);
        var screen = camera.GetInChildren<RixSharkCamera_ShowHeads>()!;
        // Thirty kinds are listed whether owned or not. Two have a level, since reef counts once
        // although it is held at levels 1 and 3.
        Assert.Equal((30, 2), (screen.m_pokedex.Items.Count, screen.m_pokedex.Items.Count(static one => one.m_level > 0)));
        screen.OnButton_Heads();
        // Copies of one kind stay together, with the higher level first: reef 3 comes before reef
        // 1, yet kraken 2 stands before both.
        Assert.Equal([(kraken, 2, 1), (reef, 3, 1), (reef, 1, 2)], screen.m_heads.Items.Select(static one => (one.Head.m_nameId, one.m_level, one.m_num)));
    }

    /// <summary>Also where several groups are in view at once.</summary>
    [Fact]
    public void Arrows_lead_from_group_to_group_and_back()
    {
        var camera = Open();
        camera.OnButton_ShowHeads();
        Step(5);
        var list = camera.GetInChildren<RixSharkCamera_ShowHeads>()!.m_pokedex;
        var strip = list.m_scrollRect.Content!;
        // Positions are sorted from left to right, so that an index means the place on the strip
        // and not the order of the children.
        var groups = strip.Object.Children.Where(static one => one.Name == "Bookmark" && one.ActiveSelf)
            .Select(static one => one.Get<UiRect>()!.AnchoredPosition.X).Order().ToArray();
        var (next, previous) = ((Action)list.OnButton_NextCategory, (Action)list.OnButton_PreviousCategory);
        foreach (var (press, group) in ((Action, int)[])[(next, 1), (next, 2), (next, 3), (previous, 2), (previous, 1)])
        {
            press();
            Step(100);
            // The strip moves left to bring a group into view, hence the minus sign. The walk
            // begins at group 0, goes on to 3 and returns to 1.
            Assert.Equal(-groups[group], strip.AnchoredPosition.X);
        }
    }
}
