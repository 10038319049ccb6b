/*
 * Checks the timed input scripts, both their playing and their complaints about bad lines. The
 * test class is itself the window that the script drives, and it notes window calls, log messages
 * and extra actions in one list, so their order can be compared.
 */
namespace Keel.Tests;

public sealed class InputScriptTests : EngineTest, IScriptedWindow
{
    readonly List<string> done = [];

    [Fact]
    public void Does_each_line_at_its_time()
    {
        // Times count from the start of the script: the plays add up to 2.6 seconds, while times
        // added line by line would put dive at 3.7.
        var script = new InputScript("play.txt", """
            0.5 tap Space      # a remark
            0.2 resize 800 600

            1 close
            1 sink
            1 dive
            """, this, new Dictionary<string, Action>
        {
            ["dive"] = () => done.Add("dived"),
            ["sink"] = static () => throw new InvalidOperationException("no sea yet")
        });
        Log.Written += line => done.Add(line.Message);
        // Play comes before Step, so that the frame takes in the keys the script has just sent.
        void Run(float seconds) { script.Play(seconds); Step(); }

        Run(0.1f);
        Assert.Empty(done);
        Run(0.5f);
        Assert.True(Input.Pressed(Key.Space));
        Run(2);
        // The failing sink is logged and doesn't keep dive from running.
        Assert.Equal(["800 x 600", "close", "The script can't do \"sink\": no sea yet", "dived"], done);
    }

    /// <summary>
    /// 999 and -1 are listed because .NET's enum parsing takes plain numbers, and NaN because float
    /// parsing takes it.
    /// </summary>
    [Theory]
    [InlineData("0.1 tap Spce", "\"Spce\" is no Key; did you mean \"Space\"?")]
    [InlineData("1 tap 999", "\"999\" is no Key")]
    [InlineData("1 tap -1", "\"-1\" is no Key")]
    [InlineData("1 press South", "\"South\" is no MouseButton")]
    [InlineData("soon tap Space", "\"soon\" is no number")]
    [InlineData("NaN tap Space", "\"NaN\" is no number")]
    [InlineData("1 click 4", "expected \"click X Y\"")]
    [InlineData("1", "expected one of")]
    public void Names_file_and_line_of_a_mistake(string line, string expected)
    {
        // The constructor throws, before anything is played. The remark counts as a line, hence
        // the 2.
        var mistake = Assert.Throws<ContentException>(() => new InputScript("play.txt", "# first\n" + line, this));
        Assert.StartsWith($"play.txt:2: {expected}", mistake.Message);
    }

    void IScriptedWindow.Minimise(bool minimised) => done.Add($"minimised {minimised}");
    void IScriptedWindow.Focus(bool focused) => done.Add($"focused {focused}");
    void IScriptedWindow.Resize(int width, int height) => done.Add($"{width} x {height}");
    void IScriptedWindow.Close() => done.Add("close");
}
