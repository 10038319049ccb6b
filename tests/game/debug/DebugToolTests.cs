/*
 * Checks the tools for developers: loggers, console, the debug windows opened by keys, cheats,
 * sample buffers, the heat map and the two senders of log lines. Tests that need the whole game
 * call Boot first and then step it, while others build one object and call it directly. Errors
 * fail a test unless they are announced, so ExpectError or AllowErrors comes before the call that
 * logs. Time, network and frame rate are replaced by delegates or a handler that the test
 * controls.
 */
using System.Net;

namespace Brinefang.Tests;

public sealed class DebugToolTests : FlowTest
{
    [Fact]
    public void Error_lines_name_the_method_that_logs_them()
    {
        ExpectError("[E]There is no HUD {DebugToolTests.Error_lines_name_the_method_that_logs_them}");
        ExpectError("[E]Twice {DebugToolTests.Error_lines_name_the_method_that_logs_them}");
        VelkLogger.LogError("There is no HUD");
        // Although the call sits in a lambda, the line must name the test method around it.
        Action later = static () => Debug.LogError("Twice");
        later();
    }

    [Fact]
    public void The_console_sorts_messages_by_their_first_word_in_brackets()
    {
        VelkLogger.LogInfo("[IAP] a\nb");
        // A word of 31 letters is too long to become a channel, so IAP remains the single one.
        VelkLogger.LogInfo($"[{new string('x', 31)}] long");
        VelkLogger.LogInfo(null);
        var console = SimpleConsole.Instance;
        Assert.Equal(["IAP"], console.Channels());
        Assert.Equal(["[IAP] a", "b"], console.Lines("IAP"));
        // Two lines from the first message, one from the long word and one from null.
        Assert.Equal(4, console.Lines(null).Count);
    }

    [Fact]
    public void The_tools_open_by_key_while_the_game_takes_none_and_fold_equal_errors()
    {
        AllowErrors();
        Boot();
        var tools = Content.Load<SceneObject>("debug/Tools")!.Instantiate().Get<DebugTools>()!;
        UiInput.Current!.Enabled = false;   // as behind a spinner
        // The helper waits for its thread, so the three errors are logged before the next step and
        // can be folded into one row.
        for (var i = 0; i < 3; i++) OnAnotherThread(static () => VelkLogger.LogError("Broken"));
        Step(3);
        var window = tools.m_log.m_window;
        Assert.True(window.ActiveSelf);   // by itself
        Assert.StartsWith("3 x [E]Broken", tools.m_log.m_row.Text);
        // The errors have opened the window already; two taps turn its pages and the third closes
        // it.
        for (var page = 0; page < 3; page++) Tap(Key.F2);
        Assert.False(window.ActiveSelf);
        Tap(Key.F3);
        Tap(Key.F4);
        Assert.True(tools.m_profiler.Object.ActiveSelf && tools.m_memory.Object.ActiveSelf);
        Step(60);
    }

    [Fact]
    public void Code_can_have_times_of_its_own()
    {
        var buffer = new PerformanceGraph().AddSampleBuffer("Sleep", "#FFFFFF");
        buffer.BeginSample();
        // The second begin has no end, so the count is off by 1. The error names that number, yet
        // the time measured is kept.
        buffer.BeginSample();
        Thread.Sleep(5);
        buffer.EndSample();
        ExpectError("[E]Sleep was begun and ended 1 times unequally in a frame {SampleBuffer.CommitSample}");
        buffer.CommitSample(3);
        Assert.True(buffer.SampleTimes[3] >= 0.004f);
        // Nothing was sampled since the last commit, so 0 shows that a commit also resets the
        // time.
        buffer.CommitSample(4);
        Assert.Equal(0, buffer.SampleTimes[4]);
    }

    /// <summary>The newest stands at the top.</summary>
    [Fact]
    public void One_can_go_on_reading_traces_while_others_come()
    {
        var log = Content.Load<SceneObject>("debug/Tools")!.Instantiate().Get<DebugTools>()!.m_log;
        for (var i = 0; i < 60; i++) Log.Info($"Line {i}");
        Step(2);
        Tap(Key.F2);
        Tap(Key.F2);
        Assert.Equal("Line 59", log.m_row.Text);
        // Moves away from the newest line. From here on new lines must not shift the row being
        // read, not even one of two lines.
        for (var i = 0; i < 2; i++) Tap(Key.PageDown);
        var read = log.m_row.Text;
        Assert.NotEqual("Line 59", read);
        Log.Info("More\nin two lines");
        Step(20);
        Assert.Equal(read, log.m_row.Text);
        // Clearing also gives up the reading position, so the next line shows at the top again.
        log.OnButton_Clear();
        Step(20);
        Log.Info("New");
        Step(20);
        Assert.Equal("New", log.m_row.Text);
    }

    [Fact]
    public void A_word_for_the_menu_waits_until_the_run_is_over()
    {
        Boot();
        ChooseEmptySea();
        PlayARun();
        // Called while the run's end has not yet led back to the menu; the coins are read after
        // the return.
        Tricks.All["rich"]();
        BackToTheMenu();
        Step(5);
        Assert.Equal(10_000_000, Currency.coins);
    }

    /// <summary>
    /// Join makes the call complete before the test goes on, so several calls keep their order.
    /// </summary>
    static void OnAnotherThread(Action call)
    {
        var thread = new Thread(() => call());
        thread.Start();
        thread.Join();
    }

    static void Tap(Key key)
    {
        DeviceEvents.Tap(key);
        Step(2);
    }

    [Fact]
    public void The_purse_takes_whole_numbers_and_never_falls_below_zero()
    {
        Boot();
        var purse = Content.Load<SceneObject>("debug/Purse")!.Instantiate(GUIRoot.Instance.m_popupsLayer).Get<UICheatsCurrency>()!;
        var before = Currency.coins;
        purse.m_inputField.Text = "2.5";
        purse.OnButton_Add();
        Assert.Equal(before, Currency.coins);
        purse.m_inputField.Text = "999999999";
        // Three times 999,999,999 is beyond the range of int, so the purse stops at its maximum of
        // 2,147,483,647.
        for (var i = 0; i < 3; i++) purse.OnButton_Add();
        Assert.Equal(int.MaxValue, Currency.coins);
        // The third subtraction would already go below zero; the fourth shows that the purse stays
        // there.
        for (var i = 0; i < 4; i++) purse.OnButton_Subtract();
        Assert.Equal(0, Currency.coins);
    }

    /// <summary>
    /// A category counts if it stands right behind the level, is closed, not empty and not too
    /// long.
    /// </summary>
    [Theory]
    [InlineData("[E][IAP] no price {A.B}", "IAP")]
    [InlineData("[E]Far behind [IAP]", "none")]
    [InlineData("[E][]", "none")]
    [InlineData("[E][a word that is far too long for it]", "none")]
    [InlineData("[E][IAP", "none")]
    public void The_log_service_hears_the_category(string text, string category) => Assert.Equal(category, LogEntries.CategoryOf(text));

    [Fact]
    public void The_log_service_gets_each_error_once_in_two_minutes_in_plain_letters()
    {
        Boot();
        var sent = new List<string>();
        var now = new DateTime(2026, 12, 24, 12, 0, 0);
        // The lambda reads the variable now, so moving it forward below moves the service's clock.
        Clock.DeviceUtc = () => now;
        LogEntries.Instance.Sender = sent.Add;
        for (var i = 0; i < 1000; i++) LogEntries.OnLogCallback(new(LogLevel.Error, "没有\"鲨鱼\"", "trace"));
        LogEntries.OnLogCallback(new(LogLevel.Warning, "Never mind", ""));
        Step(2);
        var record = Assert.Single(sent);
        Assert.StartsWith("""{"e":"PRODUCTION","t":"Error","c":"none","m":"\u6ca1\u6709\"\u9ca8\u9c7c\"|","s":""", record);
        // One second beyond the two minutes, so the same text is sent again, here as an exception
        // with its trace.
        now += TimeSpan.FromSeconds(121);
        LogEntries.OnLogCallback(new(LogLevel.Exception, "没有\"鲨鱼\"", "trace"));
        Step(2);
        Assert.Contains("{trace}", sent[1]);
    }

    sealed class Listener : HttpMessageHandler
    {
        public readonly List<string> Bodies = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            // The client posts in the background while the test reads the list, so both take this
            // lock.
            lock (Bodies) Bodies.Add(request.Content!.ReadAsStringAsync(cancellation).Result);
            await Task.Yield();
            // The body is noted before this, so the first post fails with a count of 1 and later
            // ones succeed.
            return Bodies.Count == 1 ? throw new HttpRequestException("down") : new HttpResponseMessage(HttpStatusCode.NoContent);
        }
    }

    [Fact]
    public void Log_lines_are_pushed_by_hundreds_even_after_a_failed_post()
    {
        using var listener = new Listener();
        // Without compression the bodies stay text that the test can search.
        using var client = new LokiOrbel("http://localhost", listener) { UseGZIP = false };
        for (var i = 0; i < 250; i++) client.Send(new(LokiOrbel.MsgLevel.Error, $"line {i}", "more"));
        Assert.True(SpinWait.SpinUntil(() => { lock (listener.Bodies) return listener.Bodies.Count == 3; }, 20_000));
        // Splitting at the mark gives one piece more than there are lines. The failed hundred is
        // not posted again, or the third body would hold 100 instead of 50.
        Assert.Equal([100, 100, 50], listener.Bodies.Select(static body => body.Split("\"level\":\"Error\"").Length - 1));
        Assert.Contains("line 249", listener.Bodies[2]);
    }

    sealed class Host : Component;

    [Fact]
    public void A_heat_map_notes_where_pictures_come_too_slowly()
    {
        var rate = 60f;
        var map = new Heatmap(new SceneObject("Host").Add<Host>(), 2, 20, 0.1f, 0.1f, () => rate, static () => new(12.7f, -30.2f));
        map.StartHeatmap();
        StepSeconds(1);
        rate = 15.9f;
        StepSeconds(2);
        // The second at 60 leaves no note. Fractions are cut towards zero: 15.9 becomes 15 and
        // -30.2 becomes -30.
        Assert.Equal("15,12,-30|15,12,-30", map.StopAndGetHeatmap());
        Assert.Null(map.StopAndGetHeatmap());
    }

    [Fact]
    public void A_dump_holds_every_line_but_nobodys_folder()
    {
        var log = new LogWindow { Filter = "nothing" };
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        log.Add(new(LogLevel.Warning, "First", "at A"));
        log.Add(new(LogLevel.Exception, "Second", $"at B in {home}/game.cs"));
        Directory.CreateDirectory(Device.DataDirectory);
        // The filter hides both lines from view but not from the dump, which runs from newest to
        // oldest, writes the home folder as ~ and gives the warning without its trace.
        Assert.Equal(["Second", "  at B in ~/game.cs", "Warning: First"], File.ReadAllLines(log.Dump()));
    }
}
