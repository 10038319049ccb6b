namespace Brinefang.Tests;

/// <summary>The pack from Friday to Sunday. The program dies at each step.</summary>
public sealed class WeekendPackTests : RestartTest
{
    static readonly DateTime Friday = new(2026, 12, 25, 12, 0, 0, DateTimeKind.Utc);

    static WeekendPack Pack => WeekendPack.Instance;

    void StartOn(DateTime day)
    {
        Engine.Reset();
        SwitchOn();
        Clock.DeviceUtc = () => day;
        Boot();
    }

    static void Buy()
    {
        Pack.Buy(Pack.Pack!, static () => { });
        StepUntil(static () => Scenes.FindAllByType<Popup_Message>().Count > 0);
        Step(45);
        Scenes.FindAllByType<Popup_Message>()[^1].OnAcceptClicked();   // of the test store
        Step(60);
    }

    [Fact]
    public void One_roll_one_pack_one_payment()
    {
        StartOn(Friday);
        Assert.Equal(WeekendPack.Stage.ForSale, Pack.Now);
        var (offered, rolled) = (Pack.Pack!.ProductIdentifier, Pack.Roll());
        StartOn(Friday.AddDays(2));   // Sunday
        Assert.Equal(WeekendPack.Stage.ForSale, Pack.Now);
        Assert.Equal((offered, rolled, rolled), (Pack.Pack!.ProductIdentifier, Pack.Gems, Pack.Roll()));
        Buy();
        Assert.Equal(WeekendPack.Stage.ToClaim, Pack.Now);
        Assert.True(Sharks.Unlocks.IsSharkOwned(Pack.Pack!.Goods.Sharks[0]));
        StartOn(Friday.AddDays(5));   // Wednesday
        Assert.Equal(WeekendPack.Stage.ToClaim, Pack.Now);
        var before = Sharks.PremiumCurrency;
        Pack.Claim();
        Pack.Claim();
        Assert.Equal((before + rolled, WeekendPack.Stage.None), (Sharks.PremiumCurrency, Pack.Now));
        StartOn(Friday.AddDays(5));
        Assert.Equal((before + rolled, WeekendPack.Stage.None), (Sharks.PremiumCurrency, Pack.Now));
    }

    [Fact]
    public void Who_says_no_to_the_store_can_still_roll()
    {
        StartOn(Friday);
        RixPopupRandomPack.Words["show Weekend"]();
        StepUntil(static () => Scenes.FindByType<RixPopupRandomPack>());
        var popup = Scenes.FindByType<RixPopupRandomPack>()!;
        Step(45);
        popup.checkBuyPack();
        Step(90);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnCancelClicked();   // of the test store
        Step(60);
        popup.checkGachaGems();
        StepSeconds(4);
        Assert.Equal((false, true), (popup.rollButton.ActiveSelf, popup.description.Text.Contains($"{Pack.Gems}")));
    }

    [Theory]
    [InlineData(-1, WeekendPack.Stage.None)]
    [InlineData(2, WeekendPack.Stage.ForSale)]
    [InlineData(3, WeekendPack.Stage.None)]
    public void Offer_ends_with_the_weekend(int daysFromFriday, WeekendPack.Stage expected)
    {
        StartOn(Friday.AddDays(daysFromFriday));
        Assert.Equal(expected, Pack.Now);
        if (expected == WeekendPack.Stage.None) return;
        var later = Friday.AddDays(4);
        Clock.DeviceUtc = () => later;
        Assert.Equal(WeekendPack.Stage.None, Pack.Now);
    }
}
