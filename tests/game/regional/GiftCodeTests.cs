/*
 * Enters gift codes in the popup and checks that each pays its pack once, through late answers,
 * crashes and codes that share a pack. Enter opens the popup if need be and presses the button,
 * and TakeRewards taps away the reward screens that would stand in the way of the next code. The
 * partner's mood and its table of codes are set in the running game, so this happens after Boot
 * and before the code is entered. The last test leaves the popup out and asks AccountOrders
 * directly.
 */
namespace Brinefang.Tests;

public sealed class GiftCodeTests : RestartTest
{
    const string Code = "BRINEFANG", Other = "whale";

    static Popup_ExchargeCode Popup => Scenes.FindByType<Popup_ExchargeCode>()!;

    /// <summary>
    /// A paid code closes the popup and a refused one leaves it open, so it is opened only when
    /// there is none.
    /// </summary>
    static void Enter(string code)
    {
        if (!Popup)
        {
            Popup_ExchargeCode.Open(null);
            Step(45);
        }
        Popup.m_inputField.Text = code;
        Popup.m_btnSure.Get<Button>()!.Click();
        Step(10);
    }

    /// <summary>
    /// Rewards can follow one another, so it taps until no reward screen is left, with steps
    /// between for the next to appear.
    /// </summary>
    static void TakeRewards()
    {
        Step(45);
        for (; GUIRoot.Instance.GetInChildren<InterstitialRewards>() is { } reward; Step(10)) reward.OnTap();
    }

    [Fact]
    public void Each_code_brings_its_pack_once()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        foreach (var wrong in new[] { "", " abcd ", Other })
        {
            Enter(wrong);
            Assert.NotEqual("", Popup.m_textResult.Text);
            Assert.True(Popup.m_inputField.Typing);   // to correct it
        }
        Assert.Equal(before, Sharks.PremiumCurrency);
        // Blanks around the code and small letters make no difference. The pack brings 60 gems and
        // the popup closes.
        Enter($" {Code.ToLowerInvariant()} ");
        TakeRewards();
        Assert.Equal((before + 60, false), (Sharks.PremiumCurrency, (bool)Popup));
        RixOrbelPlayerReceiver.Instance.GiftExchangeSucceededCallback("oldStarter");   // once more, unasked
        Enter(Code);
        Assert.Equal((before + 60, "礼包码已使用"), (Sharks.PremiumCurrency, Popup.m_textResult.Text));
        Assert.Single(File.ReadLines(Path.Combine(Folder, "events.txt")), static told => told.Contains("duihuanoldStarter"));
    }

    [Fact]
    public void A_refused_code_takes_nothing_from_another_one_with_the_same_pack()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        // Both codes lead to the same pack. The repeated one is refused and the second still pays,
        // 60 + 0 + 60 = 120, so use must be remembered by code and not by pack.
        PartnerSettings.Instance.GiftCodes["SECOND"] = PartnerSettings.Instance.GiftCodes[Code];
        foreach (var code in new[] { Code, Code, "SECOND" })
        {
            Enter(code);
            TakeRewards();
        }
        Assert.Equal(before + 120, Sharks.PremiumCurrency);
    }

    /// <summary>The partner forgets that it has answered, the game doesn't.</summary>
    [Fact]
    public void Code_stays_used_after_a_crash()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        Enter(Code);
        // The partner's record of used codes goes, so after the restart it is the game's own save
        // that has to refuse.
        File.Delete(Path.Combine(Folder, "server", "GiftCodes.json"));
        Restart();
        Enter(Code);
        Assert.Equal(before + 60, Sharks.PremiumCurrency);
    }

    [Fact]
    public void Late_answer_pays_though_nobody_waits_any_more()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        DesktopPartner.Mood = StandInMood.Slow;
        Enter(Code);
        Assert.True(GUIRoot.Instance.IsSpinnerEnabled());
        // After 21 seconds the game has given up waiting, and the answer is still to come. It
        // arrives within the next ten, when the popup is already closed, and the 60 gems are there
        // before a reward is tapped.
        Step(60 * 21);
        Assert.Equal((false, Localization.Get("RIX_REDEEM_TIME_OUT")), (GUIRoot.Instance.IsSpinnerEnabled(), Popup.m_textResult.Text));
        BrinAPI.getUIPopup(Popup.Transform).OnButtonClose();
        Step(60 * 10);
        Assert.Equal(before + 60, Sharks.PremiumCurrency);
        TakeRewards();
    }

    [Fact]
    public void Used_code_takes_nothing_from_another_one_that_is_still_on_its_way()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        PartnerSettings.Instance.GiftCodes["SECOND"] = PartnerSettings.Instance.GiftCodes[Code];
        Enter("SECOND");
        TakeRewards();
        DesktopPartner.Mood = StandInMood.Slow;
        // Code is still unanswered when the used SECOND is entered again. That refusal must not be
        // taken for the answer to Code, which pays later: 60 + 60 = 120.
        Enter(Code);
        Step(60 * 21);
        Enter("SECOND");
        Step(60 * 10);
        Assert.Equal(before + 120, Sharks.PremiumCurrency);
        TakeRewards();
    }

    [Fact]
    public void Box_stands_at_the_end_of_the_wardrobe()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(30);
        menu.OnButton_Equip();
        Step(30);
        menu.m_sharkEquip.m_strip.ScrollToEnd();
        Step(120);
        // The tile furthest to the right is the last one, whatever the order of the list.
        var box = menu.m_sharkEquip.m_strip.Tiles.MaxBy(static tile => tile.Get<UiRect>()!.AnchoredPosition.X)!;
        Assert.Equal("ExchangeBox", box.m_shopItem.id);
        box.OnButton_Buy();
        Step(45);
        Assert.True(Popup);
    }

    /// <summary>At the maker's own server, too, once it has an address.</summary>
    [Fact]
    public void A_code_can_be_exchanged_again_only_after_half_an_hour()
    {
        var now = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        SetTime(now);
        Boot();
        var heard = new List<string>();
        RixEventManager<RixEvents>.Instance.RegisterEvent(RixEvents.GiftExchangeSucceeded, (_, what) => heard.Add($"yes {what![0]}"));
        RixEventManager<RixEvents>.Instance.RegisterEvent(RixEvents.GiftExchangeFailed, (_, what) => heard.Add($"no {what![0]}"));
        AccountOrders.TakePack("CODE", new() { ["recode"] = 200L, ["request"] = """{"brinGiftPackName":"oldStarter"}""" });
        AccountOrders.TakePack("OTHER", new() { ["recode"] = 404L, ["request"] = "RedeemCode non-existent" });
        // Both times count from the first exchange. After 29 minutes the code is refused on the
        // spot as used; after 31 it isn't, so no fourth entry is heard.
        SetTime(now.AddMinutes(29));
        AccountOrders.getRedeemCodeInfoServer("CODE");
        SetTime(now.AddMinutes(31));
        AccountOrders.getRedeemCodeInfoServer("CODE");   // would be sent
        Assert.Equal(["yes oldStarter", "no 兑换码不存在", "no 兑换码已被使用"], heard);
    }
}
