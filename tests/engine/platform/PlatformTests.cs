/*
 * Checks the services around the game: app notices, the main thread's queue, logging, text formats
 * and the data directory. Work handed to the main thread waits until the engine steps, so tests
 * set it up first and then advance frames. Engine.Reset ends a session, dropping pending work and
 * deleting the data directory.
 */
namespace Keel.Tests;

public class PlatformTests : EngineTest
{
    sealed class Listener : Component
    {
        public readonly List<string> heard = [];
        protected internal override void OnAppPause(bool paused) => heard.Add($"paused {paused}");
        protected internal override void OnAppFocus(bool focused) => heard.Add($"focused {focused}");
        /// <summary>
        /// Sets a value at the very last moment. The file can only exist afterwards if preferences
        /// are saved once the listeners have been told.
        /// </summary>
        protected internal override void OnAppQuit() { heard.Add("quit"); Preferences.Set("played", 1); }
    }

    [Fact]
    public void Components_are_told_of_changes_and_before_the_end()
    {
        var listener = new SceneObject().Add<Listener>();
        var hidden = new SceneObject().Add<Listener>();
        hidden.Object.SetActive(false);
        var file = Path.Combine(Device.DataDirectory, "preferences.json");
        Preferences.Open(file);

        AppNotices.Paused = false;   // no news
        AppNotices.Paused = true;
        AppNotices.Paused = false;
        AppNotices.Focused = false;
        AppNotices.Quit();

        Assert.Equal(["paused True", "paused False", "focused False", "quit"], listener.heard);
        Assert.Empty(hidden.heard);
        Assert.True(File.Exists(file));
    }

    [Fact]
    public void Awaited_answers_arrive_on_the_main_thread_on_a_later_frame()
    {
        var (frame, thread) = (Clock.Frame, Environment.CurrentManagedThreadId);
        var reply = new TaskCompletionSource();
        var asked = Ask();
        // The result is set on another thread. Code that simply went on where the result came in
        // would report that thread's id.
        new Thread(reply.SetResult).Start();
        var answer = Answer(asked);
        Assert.True(answer.Frame > frame);
        Assert.Equal(thread, answer.Thread);

        async Task<(int Frame, int Thread)> Ask()
        {
            await reply.Task;
            return (Clock.Frame, Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void Posted_calls_run_in_the_next_frame_and_their_errors_are_logged()
    {
        ExpectError("broken");
        var frames = new List<int>();
        MainThread.Post(() => throw new InvalidOperationException("broken"));
        // A call posted from within a posted call waits for the following frame, which gives 1 and
        // 2 instead of 1 and 1. The failing call before it must not stop it.
        MainThread.Post(() => { frames.Add(Clock.Frame); MainThread.Post(() => frames.Add(Clock.Frame)); });
        Assert.Empty(frames);
        Step(3);
        Assert.Equal([1, 2], frames);
    }

    [Fact]
    public void What_was_awaited_before_a_reset_never_arrives()
    {
        var arrived = false;
        var answer = new TaskCompletionSource();
        Ask();
        Engine.Reset();
        // The answer comes only after the reset, so the code waiting for it belongs to a session
        // that is over and must not resume.
        answer.SetResult();
        Step(2);
        Assert.False(arrived);

        async void Ask() { await answer.Task; arrived = true; }
    }

    [Fact]
    public void Every_log_line_reaches_every_listener_with_its_level_and_place()
    {
        ExpectError("broken");
        var lines = new List<LogLine>();
        Console.SetError(TextWriter.Null);   // where it says that a listener failed
        // Registered first, so its exception would keep the line from the next listener if it were
        // not caught.
        Log.Written += _ => throw new InvalidOperationException("a bad listener");
        Log.Written += lines.Add;
        Log.Info("one");
        Log.Warning("two");
        Log.Error("broken");
        Console.SetError(new StreamWriter(Console.OpenStandardError()) { AutoFlush = true });
        Assert.Equal([(LogLevel.Info, "one"), (LogLevel.Warning, "two"), (LogLevel.Error, "broken")], lines.Select(line => (line.Level, line.Message)));
        // The trace has to name the method that wrote the line, which is this test.
        Assert.All(lines, line => Assert.Contains(nameof(Every_log_line_reaches_every_listener_with_its_level_and_place), line.Trace));
    }

    [Fact]
    public void Texts_read_the_same_everywhere()
    {
        // Without a second argument numbers are rounded to whole ones, so 0.4 becomes 0.
        Assert.Equal(["1,234,567", "-1,000", "0", "1.5"], [Texts.Number(1234567), Texts.Number(-1000), Texts.Number(0.4), Texts.Number(1.5, 1)]);
        Assert.Equal(["45%", "-5%", "12.5%"], [Texts.Percent(0.45), Texts.Percent(-0.05), Texts.Percent(0.125, 1)]);
        Assert.Equal("2024-05-01", Texts.Date(new DateTime(2024, 5, 1)));
        Assert.Equal("12,000 of 3", Texts.Fill("{0:N0} of {1}", 12000, 3));
        // A text that can't be filled, for want of an argument or because of a stray brace, comes
        // back unchanged instead of throwing.
        Assert.Equal("{0} of {1}", Texts.Fill("{0} of {1}", 1));
        Assert.Equal("50% {", Texts.Fill("50% {"));
    }

    [Fact]
    public void The_data_directory_exists_when_asked_for()
    {
        var passing = Device.DataDirectory;
        // With a file and a nested folder inside, the directory only goes away if Reset deletes
        // all its contents, even though DataDirectory points deeper by then.
        File.WriteAllText(Path.Combine(passing, "a"), "");
        Device.DataDirectory = Path.Combine(passing, "deep", "own");
        Assert.True(Directory.Exists(Device.DataDirectory));
        Engine.Reset();
        Assert.False(Directory.Exists(passing));
    }
}
