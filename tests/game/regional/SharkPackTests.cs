namespace Brinefang.Tests;

/// <summary>Packs with a shark, from the button on the main menu to the shark.</summary>
public sealed class SharkPackTests : RestartTest
{
    static UIMenu_Main Menu => (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;
    static T Button<T>() where T : SharkPackButton => Menu.GetInChildren<T>(inactiveToo: true)!;
    static (bool, bool) Shown => (Button<IAPPackButtonViaShark>().IsShown, Button<RixIAPShark>().IsShown);

    [Fact]
    public void Each_pack_is_offered_while_its_shark_is_missing()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Assert.Equal((false, false), Shown);
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 300_000);
        Assert.Equal((true, false), Shown);
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 800_000);
        GameInterstitialManager.Instance.TryAddInterstitial_SpecialSharkUnlocked();   // pyro can be had for coins now
        Assert.Equal((false, true), Shown);
        RixTool.UnlockShark(SharkType.ghost, "IAP");
        Assert.Equal((false, false), Shown);
    }

    [Fact]
    public void Pack_opens_and_brings_its_shark()
    {
        SwitchOn();
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 300_000);
        Step(30);
        Button<IAPPackButtonViaShark>().OnButton_Open();
        StepUntil(static () => Scenes.FindAllByType<Popup_HolidayPack>().Count > 0);
        Step(45);
        Scenes.FindAllByType<Popup_HolidayPack>()[0].OnBuyButtonClick();
        StepUntil(static () => PopupManager.Instance.GetPopupsCount() > 1);
        Step(45);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();   // of the test store
        Step(60);
        Assert.True(King._Instance._SharkStats.Unlocks.IsSharkOwned(SharkType.pyro));
        Assert.False(PopupManager.Instance.IsPopupOpen);
        Assert.Equal((false, false), Shown);
    }

    [Fact]
    public void Pack_with_a_screen_of_its_own_leads_back_to_the_menu()
    {
        SwitchOn();
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 900_000);
        Step(30);
        Button<RixIAPShark>().OnButton_Open();
        StepUntil(static () => Scenes.FindByType<RixMenuDino>() is { } menu && menu.priceRuling.Text != "");
        Step(45);
        Scenes.FindByType<RixMenuDino>()!.onBuy();
        StepUntil(static () => PopupManager.Instance.IsPopupOpen);
        Step(45);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        Step(60);
        Assert.True(King._Instance._SharkStats.Unlocks.IsSharkOwned(SharkType.ghost));
        DeviceEvents.Tap(Key.Escape);
        StepUntil(static () => MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main);
        Assert.False(Button<RixIAPShark>().IsShown);
    }
}
