namespace Brinefang.Tests;

public sealed class HudTests : FlowTest
{
    static UIHudManager Hud => UIHudManager.Instance;
    static SharkStats Sharks => King._Instance._SharkStats;

    void StartRun()
    {
        Boot();
        GGJManager.Instance.mIsGGJRun = true;   // a world that loads at once
        PlayARun();
        Step(2);
    }

    [Theory]
    [InlineData(59.9f, false, "00:59")]
    [InlineData(600, false, "10:00")]
    [InlineData(3661, false, "01:01")]
    [InlineData(3661, true, "1:01:01")]
    public void Times_read_well(float seconds, bool hours, string text) => Assert.Equal(text, UIHud.FormatSeconds(seconds, hours));

    [Theory]
    [InlineData(0, 279)]
    [InlineData(650, 964)]
    [InlineData(900, 964)]
    public void Bar_grows_with_what_it_holds(float size, float width)
    {
        StartRun();
        Hud.SetHealthSize(size);
        Assert.Equal(width, Hud.m_hud.m_health.m_slider.Rect.Width, 0.1f);
    }

    /// <summary>Two gem continues were paid: the third costs 4, of which the run's 3 gems go first.</summary>
    [Fact]
    public void Continue_takes_the_gems_of_the_run_first()
    {
        StartRun();
        GameLogic.mNumSaveMeDone = GameLogic.mNumSaveMeDoneWithGems = 2;
        GameLogic.m_sessionPremiumCurrency = 3;
        Sharks.PremiumCurrency = 5;
        (bool, bool)? answer = null;
        Hud.ShowSaveMe(3, (saved, byVideo) => answer = (saved, byVideo));
        Assert.Equal("4", Hud.m_saveMe.m_gemsAmountLabel.Text);
        Assert.False(Hud.m_saveMe.m_saveMeVideoButton.Active);   // two continues are the most with videos
        Hud.m_saveMe.OnClickBuyWithGems();
        Hud.m_saveMe.OnClickBuyWithGems();
        Assert.Equal((true, false), answer);
        Assert.Equal((0, 4, 3), (GameLogic.m_sessionPremiumCurrency, Sharks.PremiumCurrency, GameLogic.mNumSaveMeDone));
    }

    [Fact]
    public void Offer_ends_by_itself_and_none_comes_after_the_last_price()
    {
        StartRun();
        var answers = new List<bool>();
        Hud.ShowSaveMe(1, (saved, _) => answers.Add(saved));
        Step(78);
        Assert.Empty(answers);
        Step(25);   // it slides out first
        Assert.Equal([false], answers);

        GameLogic.mNumSaveMeDoneWithGems = 6;
        Hud.ShowSaveMe(1, (saved, _) => answers.Add(saved));
        Assert.Equal([false, false], answers);
    }

    [Fact]
    public void Texts_wait_for_a_free_place_or_are_dropped()
    {
        StartRun();
        var texts = Hud.m_screenMessage;
        texts.DesactivateAllTexts();
        texts.ShowMessage(ScreenMessage.EPresetStyle.Info, "one", Color.White, null);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Info, "two", Color.White, null);
        Assert.Equal("ONE", texts.m_presetInfo.Get<Label>()!.Text);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Multiplier, "x2", Color.White, null);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Multiplier, "x3", Color.White, null);
        Assert.Equal("X3", texts.m_presetMultiplier.Get<Label>()!.Text);

        for (var i = 0; i < texts.m_maxFloatingPresets; i++) texts.ShowMessage(ScreenMessage.EPresetStyle.Floating, "+1", Color.White, null);
        Assert.False(texts.GetPreset(ScreenMessage.EPresetStyle.Floating));
        Step(120);
        Assert.True(texts.GetPreset(ScreenMessage.EPresetStyle.Floating));
        Assert.Equal((texts.m_startPointsColor, texts.m_endPointsColor), (texts.GetPointsColor(499), texts.GetPointsColor(500)));
    }

    [Fact]
    public void Player_who_was_away_finds_the_run_paused()
    {
        StartRun();
        UIHudManager.AppWasPaused = true;
        Step();
        Assert.True(App.paused);
        var pause = PopupManager.Instance.GetCurrentPopup<Popup_Pause>()!;
        Step(20);
        pause.OnButton_Continue();
        Step();
        Assert.Equal((false, false), (App.paused, UIHudManager.AppWasPaused));
    }

    [Fact]
    public void Duel_ends_after_its_time_even_while_the_game_is_paused()
    {
        PVPUIManager.isPVP = true;
        StartRun();
        Hud.PauseGame();
        Step(100 * 60);
        Assert.InRange(Hud.m_hud.m_time.Text, "01:18", "01:20");
        Assert.False(GameLogic.IsGameOver);
        Step(81 * 60);
        Assert.True(GameLogic.IsGameOver);
    }
}
