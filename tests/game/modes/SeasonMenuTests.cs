/*
 * Moves the device's clock by days and weeks and checks what becomes of rewards, passes and honor
 * in the season menu. Open brings the menu up. Visit goes to the road page, closes the menu again
 * and sends the manager through a save and a load, so what is read afterwards has also survived
 * storage. Purchases come in through redeem, and their effect is read from the Road of GGJManager.
 */
namespace Brinefang.Tests;

public sealed class SeasonMenuTests : FlowTest
{
    /// <summary>
    /// A Wednesday at noon, far from either end of the week. Steps of seven days keep that
    /// distance.
    /// </summary>
    DateTime now = new(2025, 6, 18, 12, 0, 0, DateTimeKind.Utc);

    static GGJManager CleanUp => GGJManager.Instance;

    /// <summary>
    /// The lambda reads the field at each call, so an assignment to now shifts the game's time at
    /// once, even while a menu is open.
    /// </summary>
    public SeasonMenuTests() => Clock.DeviceUtc = () => now;

    static RixMenu_HegemonyRoad Open()
    {
        // The page is looked up two frames later, once the menu has had time to appear. The result
        // is null if it hasn't.
        MenuManager.Instance.OpenMenuSharkInvaders();
        Step(2);
        return Scenes.FindByType<RixMenu_HegemonyRoad>()!;
    }

    /// <summary>Who comes back after both have ended finds what is open in front, and takes it.</summary>
    [Fact]
    public void Rewards_wait_for_one_more_visit()
    {
        Boot();
        Counters.m_GameLoopCount = 1;
        SharkInvadersManager.Instance.TryEnableIt();
        Open().OnButton_Close();
        Step(2);
        (CleanUp.TotalGarbageCollected, CleanUp.Road.AdditiveHonor) = (300, 20);
        // Eight days are more than a week, so both events are over whatever day they began on.
        now = now.AddDays(8);

        var menu = Open();
        Assert.Equal((RixModeSelectPage.Page.Road, true), (menu.m_select.Shown, menu.m_select.m_left.Object.ActiveSelf));
        menu.m_select.Show(RixModeSelectPage.Page.CleanUp);
        // Two rewards of the clean-up still wait, but playing and buying are no longer offered.
        Assert.Equal((false, false, 2), (menu.m_cleanUp.m_play.ActiveSelf, menu.m_cleanUp.m_pass.ActiveSelf, RixMenu_SevenDChallenge.Waiting));
        Step(40);   // a click too early counts for nothing
        menu.m_cleanUp.OnButton_CollectGet();
        Assert.Equal(0, RixMenu_SevenDChallenge.Waiting);

        Step(40);
        menu.OnButton_Close();
        Step(2);
        menu = Open();
        // The second visit starts afresh: the honor of the old season is gone and there is no way
        // left to the ended clean-up.
        Assert.Equal((0, false), (CleanUp.Road.AdditiveHonor, menu.m_select.m_left.Object.ActiveSelf));
    }

    [Fact]
    public void Nothing_is_sold_for_seven_days_that_end_while_the_menu_is_open()
    {
        Boot();
        Counters.m_GameLoopCount = 1;
        var page = Open().m_cleanUp;
        page.GetInParents<RixMenu_HegemonyRoad>()!.m_select.Show(RixModeSelectPage.Page.CleanUp);
        Step(5);
        Assert.Equal((true, true), (page.m_play.ActiveSelf, page.m_pass.ActiveSelf));
        now = now.AddDays(8);
        // The page must notice the end by itself within these two frames, as nobody reopens it.
        Step(2);
        Assert.Equal((false, false), (page.m_play.ActiveSelf, page.m_pass.ActiveSelf));
    }

    /// <summary>By so many weeks, for some visits each. It was bought before that, or then.</summary>
    [Theory]
    [InlineData(false, -5), InlineData(true, -5), InlineData(false, 5), InlineData(true, 5)]
    [InlineData(false, 5, 9), InlineData(true, 5, 9), InlineData(false, -9, -5), InlineData(true, -9, -5), InlineData(false, -5, 5)]
    public void What_was_paid_for_the_road_outlives_a_clock_that_was_wrong(bool boughtThen, params int[] weeks)
    {
        Boot();
        Counters.m_GameLoopCount = 1;
        Visit();
        if (!boughtThen) BuyPassAndHonor();
        CleanUp.Road.AdditiveHonor = 20;
        Visit();
        var right = now;
        foreach (var week in weeks)
        {
            // Offsets count from the right time and not from the previous week, so -5, 5 means
            // five weeks back and then five weeks ahead of it.
            now = right.AddDays(7 * week);
            Visit();
            if (boughtThen && week == weeks[0]) BuyPassAndHonor();
            Visit();
        }
        now = right;
        Visit();
        // The 20 honor earned before the clock went wrong and the 15 of the honor pack make 35.
        Assert.Equal((true, 35), (CleanUp.Road.HasPass, CleanUp.Road.AdditiveHonor));
    }

    static void BuyPassAndHonor()
    {
        foreach (var pack in (string[])["road1", "honor1"]) InAppPurchase.Instance.redeem(pack);
    }

    /// <summary>They waited for somebody's approval, and came before anybody looked.</summary>
    [Fact]
    public void What_is_bought_twice_serves_in_two_seasons()
    {
        Boot();
        Counters.m_GameLoopCount = 1;
        Visit();
        BuyPassAndHonor();
        BuyPassAndHonor();
        // The second set serves in the second season and isn't added to the first, which would
        // give 30. In the third season nothing is left.
        foreach (var expected in ((bool, int)[])[(true, 15), (true, 15), (false, 0)])
        {
            Visit();   // what is open waits for one more
            Visit();
            Assert.Equal(expected, (CleanUp.Road.HasPass, CleanUp.Road.AdditiveHonor));
            now = now.AddDays(7);
        }
    }

    static void Visit(Action? meanwhile = null)
    {
        var menu = Open();
        menu.m_select.Show(RixModeSelectPage.Page.Road);
        Step(40);
        // Runs while the menu is open, which lets a caller change the clock under it.
        meanwhile?.Invoke();
        menu.OnButton_Close();
        Step(2);
        SharkInvadersManager.Instance.Load(SaveJson.TryRead(SaveJson.Write(SharkInvadersManager.Instance.Save()))!);
    }

    [Fact]
    public void A_clock_that_is_set_right_while_the_menu_is_open_takes_no_pass()
    {
        Boot();
        InAppPurchase.Instance.redeem("road1");
        Visit();
        now = now.AddDays(-35);
        // The clock is five weeks behind when the menu opens and right again before it closes.
        Visit(() => now = now.AddDays(35));
        Assert.True(CleanUp.Road.HasPass);
    }

    /// <summary>Each Monday, while the clock goes back a week in between.</summary>
    [Fact]
    public void One_pass_serves_in_two_seasons_at_the_most()
    {
        Boot();
        Visit();
        // Visits three weeks in a row and ends at the start of a fourth, where the pass is bought.
        for (var week = 0; week < 3; week++, now = now.AddDays(7)) Visit();
        InAppPurchase.Instance.redeem("road1");
        var served = 0;
        // Goes back from that fourth week to the first. The pass may count in two of these four
        // visits, however often the clock is turned back.
        for (var week = 0; week < 4; week++, now = now.AddDays(-7))
        {
            Visit();
            if (CleanUp.Road.HasPass) served++;
        }
        Assert.Equal(2, served);
    }

    [Fact]
    public void Pass_that_is_bought_as_the_season_ends_serves_in_the_next_one()
    {
        Boot();
        Counters.m_GameLoopCount = 1;
        SharkInvadersManager.Instance.TryEnableIt();
        var menu = Open();
        for (var season = 0; season < 2; season++)
        {
            now = now.AddDays(7);
            // The season of the open menu is over by now, so the pass belongs to the one that
            // follows.
            if (season == 0) InAppPurchase.Instance.redeem("road1");
            // Leaving the road page and returning to it makes the page show itself again after the
            // change of week.
            menu.m_select.Show(RixModeSelectPage.Page.Challenges);
            menu.m_select.Show(RixModeSelectPage.Page.Road);
            Step(40);
            menu.OnButton_Close();
            Step(2);
            Assert.Equal(season == 0, CleanUp.Road.HasPass);
            menu = Open();
        }
    }

    /// <summary>Paid for on the first level; the program died, and by now a season runs for larger sharks.</summary>
    [Fact]
    public void A_paid_pass_arrives_in_the_next_season_on_any_level()
    {
        Boot();
        InAppPurchase.Instance.redeem("road1");
        King._Instance._SharkStats.GetStats(SharkType.kraken).m_progress.playLocked = false;
        SharkInvadersManager.Instance.CreateNewSeason();
        Open().m_select.Show(RixModeSelectPage.Page.Road);
        // The kraken lifts the new season to level 5, and the pass bought on the first level still
        // counts there.
        Assert.Equal((5, true), (CleanUp.Road.CurrentRewadIndex, CleanUp.Road.HasPass));
    }
}
