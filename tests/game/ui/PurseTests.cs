/*
 * Checks how currency is added, limited and reported to analytics. Listen boots the game and
 * registers a sender that writes reports into the list of the running test; tests that need no
 * reports only boot. Balances are read back through Currency, whichever way the amount went in.
 */
namespace Brinefang.Tests;

public sealed class PurseTests : FlowTest
{
    readonly List<(string, int, int, string)> heard = [];

    sealed class Listener : VelkAnalyticsEventSender
    {
        internal List<(string, int, int, string)> Heard = null!;
        public override void ReportCurrencyCollected(string currencyType, int amount, int currencyBalance, string source) =>
            Heard.Add((currencyType, amount, currencyBalance, source));
    }

    void Listen()
    {
        Boot();
        VelkAnalytics.Register<Listener>();
        // Register takes only the type, so the list is handed to the instance afterwards; a report
        // before this line would hit a null list.
        VelkAnalytics.GetAnalyticsSenderInstance<Listener>()!.Heard = heard;
    }

    [Fact]
    public void Gems_for_a_video_fly_to_the_counter_and_are_told()
    {
        Listen();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        PopupManager.Instance.Store.OpenIAPStore(PopupManager.EIAPTab.Ads, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        VideoAdsManager.Instance.Rewards = (0, 7);
        StepSeconds(1);
        var before = Currency.gems;
        Scenes.FindAllByType<IAPAdsButtonView>().Find(static one => one.m_location == AdLocationName.v4vcGems)!.OnButton_WatchVideo();
        StepUntil(() => Currency.gems == before + 7);
        Assert.Equal([("Gems", 7, before + 7, "Video")], heard);
        // The balance has already risen while the icons are still flying, so the animation does
        // not hold back the booking.
        Assert.Contains(Scenes.FindAllByType<CurrencyParticle>(), static icon => icon.m_isBeingUsed);
    }

    [Theory]
    [InlineData(30, -50, -20), InlineData(int.MaxValue - 5, 10, int.MaxValue)]
    public void Spending_may_make_debts_but_wealth_never_turns_into_them(int balance, int amount, int expected)
    {
        Boot();
        var purse = King._Instance._SharkStats;
        purse.Currency = purse.PremiumCurrency = balance;
        Currency.Receive(Currency.Type.Coins, amount, SharkStats.EAddCurrencyMode.Set);
        Currency.Bank(0, amount, VelkAnalytics.CURRENCY_SOURCES.GameRun);
        Assert.Equal((expected, expected), (Currency.coins, Currency.gems));
    }

    /// <summary>The server has booked points already.</summary>
    [Fact]
    public void Points_are_only_shown()
    {
        Listen();
        var before = (Currency.coins, Currency.gems, Currency.points);
        // Earning points changes no balance, not even that of the points, and sends no report.
        Currency.Earn(Currency.Type.Points, 40, VelkAnalytics.CURRENCY_SOURCES.PVP);
        Assert.Equal(before, (Currency.coins, Currency.gems, Currency.points));
        Assert.Empty(heard);
    }
}
