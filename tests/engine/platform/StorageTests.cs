/*
 * Checks how preferences and protected texts survive on the real disk: saved and read back,
 * damaged, blocked by a folder or file in the way, or written in the background. The tests share
 * one path below Device.DataDirectory. Opening that path a second time plays the part of a
 * restart, because it replaces the values in memory with those of the file. Warnings are gathered
 * from the log as they are written, while errors that a test provokes are announced with
 * ExpectError before the step that causes them.
 */
using System.Runtime.Versioning;

namespace Keel.Tests;

public class StorageTests : EngineTest
{
    readonly string file;
    readonly List<string> warnings = [];

    public StorageTests()
    {
        file = Path.Combine(Device.DataDirectory, "saved", "preferences.json");
        // Attached before a test opens anything, so warnings from Open are counted too. Other
        // levels are left out, which lets Assert.Single speak about warnings alone.
        Log.Written += line => { if (line.Level == LogLevel.Warning) warnings.Add(line.Message); };
    }

    [Fact]
    public void Preferences_come_back_as_they_were_saved()
    {
        Preferences.Open(file);
        // Values that are easily lost on the way through text: the lowest int has no positive
        // twin, 0.1f has no exact binary form, and 3f may be written like a whole number yet must
        // come back as a float.
        Preferences.Set("coins", int.MinValue);
        Preferences.Set("volume", 0.1f);
        Preferences.Set("whole", 3f);
        Preferences.Set("name", "鲨鱼 \"one\"\n{}");
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        Preferences.Save();
        Preferences.Set("late", 1);   // not saved

        Preferences.Open(file);
        Assert.Equal((int.MinValue, 0.1f, 3f), (Preferences.GetInt("coins"), Preferences.GetFloat("volume"), Preferences.GetFloat("whole")));
        Assert.Equal("鲨鱼 \"one\"\n{}", Preferences.GetText("name"));
        // "name" holds a text and "coins" a number, so asking for the other type must give the
        // fallback, 7 and "x", instead of failing or converting.
        Assert.Equal((false, false, 7, "x"),
            (Preferences.Has("gone"), Preferences.Has("late"), Preferences.GetInt("name", 7), Preferences.GetText("coins", "x")));
        // Neither a temporary file nor a .damaged copy may be left beside the saved one.
        Assert.Equal([file], Directory.GetFiles(Path.GetDirectoryName(file)!));
    }

    /// <summary>
    /// Cut off in the middle, empty, a list at the top, a list as a value, and a number too large
    /// even for a double.
    /// </summary>
    [Theory]
    [InlineData("{ \"coins\": 1, ")]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{ \"coins\": [] }")]
    [InlineData("{ \"coins\": 1e999 }")]
    public void Damaged_preferences_are_kept_and_one_sentence_says_so(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Preferences.Open(file);
        Preferences.Set("coins", 2);
        Preferences.Save();

        // Assert.Single returns the one warning, so this checks both that there is no second one
        // and that it names the copy.
        Assert.Contains(file + ".damaged", Assert.Single(warnings));
        Assert.Equal(text, File.ReadAllText(file + ".damaged"));
        Preferences.Open(file);
        Assert.Equal(2, Preferences.GetInt("coins"));
    }

    /// <summary>Every single bit of a file, and every length at which it may end.</summary>
    [Fact]
    public void Whatever_happens_to_the_preferences_the_program_starts()
    {
        Preferences.Open(file);
        Preferences.Set("UserID", "local");
        Preferences.Set("name", "大白鲨 \"x\"\n");
        Preferences.Set("volume", 0.25f);
        Preferences.Save();
        var whole = File.ReadAllBytes(file);
        // With n bytes there are 9n rounds: the first 8n flip one bit each, the last n keep 0 to n
        // - 1 bytes. For n = 100, round 13 flips bit 5 of byte 1 and round 805 keeps the first
        // five bytes.
        for (var bit = 0; bit < whole.Length * 9; bit++)
        {
            var damaged = bit < whole.Length * 8 ? whole.ToArray() : whole[..(bit - whole.Length * 8)];
            if (damaged.Length == whole.Length) damaged[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(file, damaged);
            Preferences.Open(file);
            // A flipped bit may leave a readable file, so both outcomes are allowed, but just one
            // at a time: the file stays, or it is moved to .damaged.
            Assert.Equal(File.Exists(file + ".damaged"), !File.Exists(file));
            // An old copy would answer for the next round. Deleting one that does not exist does
            // nothing.
            File.Delete(file + ".damaged");
        }
    }

    [Fact]
    public void A_folder_where_a_file_should_be_is_moved_aside()
    {
        Directory.CreateDirectory(Path.Combine(file, "inside"));
        Preferences.Open(file);
        Preferences.Set("coins", 2);
        Preferences.Save();
        Assert.True(Directory.Exists(Path.Combine(file + ".damaged", "inside")));
        Preferences.Open(file);
        Assert.Equal(2, Preferences.GetInt("coins"));
    }

    [Fact]
    public void Preferences_that_cannot_be_written_are_an_error_and_stay_in_memory()
    {
        ExpectError("could not be saved");
        Preferences.Open(file);
        Preferences.Set("coins", 2);
        // Works because Open and Set have not created the folder: a file now has its name, so the
        // folder cannot be made and Save must fail.
        File.WriteAllText(Path.GetDirectoryName(file)!, "in the way");
        Preferences.Save();
        Assert.Equal(2, Preferences.GetInt("coins"));
    }

    /// <summary>In the middle of play nobody waits for the disk.</summary>
    [Fact]
    public void Preferences_that_nobody_waits_for_are_saved_and_tried_again_after_a_failure()
    {
        var folder = Path.GetDirectoryName(file)!;
        Preferences.Open(file);
        Preferences.Set("coins", 2);
        Preferences.Save(waitForDisk: false);
        // Opened straight after a save nobody waited for, so Open must not read the file before
        // that write is done.
        Preferences.Open(file);
        Assert.Equal(2, Preferences.GetInt("coins"));

        ExpectError("could not be saved");   // in the background, and as it is tried again
        ExpectError("could not be saved");
        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "in the way");
        Preferences.Set("coins", 3);
        Preferences.Save(waitForDisk: false);
        // Nothing was set since the last call. The failed write must still count as unsaved, or
        // this call would have nothing to try and the second error would not come.
        Preferences.Save();
        File.Delete(folder);
        Preferences.Save();
        Preferences.Open(file);
        Assert.Equal(3, Preferences.GetInt("coins"));
    }

    /// <summary>Pictures are unpacked by the hundred while the game loads.</summary>
    [Fact]
    public void Preferences_are_saved_however_much_there_is_to_do()
    {
        Preferences.Open(file);
        var built = new ManualResetEventSlim();
        var main = new Thread(() =>
        {
            // Keeps the thread pool busy with tasks that block until the event is set, which
            // happens after the Join. A save that needed a free pool thread would queue behind
            // them.
            for (var i = 0; i < 200; i++) Task.Run(built.Wait, TestContext.Current.CancellationToken);
            Preferences.Set("coins", 2);
            Preferences.Save(waitForDisk: false);
            Preferences.Set("coins", 3);
            Preferences.Save();
        });
        // A thread of its own lets the test give up after 20 seconds instead of hanging with it.
        main.Start();
        var isSaved = main.Join(TimeSpan.FromSeconds(20));
        built.Set();
        Assert.True(isSaved);
        Preferences.Open(file);
        Assert.Equal(3, Preferences.GetInt("coins"));
    }

    [Fact, UnsupportedOSPlatform("windows")]
    public void Protected_texts_come_back_and_only_their_owner_can_read_them()
    {
        ProtectedTexts.Open(file);
        ProtectedTexts.Set("token", "secret");
        // Set has already written the file here, with no separate save.
        Assert.DoesNotContain("secret", File.ReadAllText(file));
        foreach (var written in Directory.GetFiles(Path.GetDirectoryName(file)!))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(written));

        ProtectedTexts.Open(file);
        Assert.Equal("secret", ProtectedTexts.Get("token"));

        File.WriteAllBytes(file, [1, 2, 3]);
        ProtectedTexts.Open(file);
        Assert.Null(ProtectedTexts.Get("token"));
        Assert.Single(warnings);
    }

    /// <summary>Who has no room yet can start, and has it later.</summary>
    [Fact]
    public void Protected_texts_wait_for_room_on_the_disk()
    {
        var full = Directory.CreateDirectory(file + ".key.new").FullName;   // nothing can be written there
        ProtectedTexts.Open(file);
        // Room returns after Open has failed to write, so Set must make up for it. The second Open
        // shows that the text reached the disk.
        Directory.Delete(full);
        ProtectedTexts.Set("token", "secret");
        ProtectedTexts.Open(file);
        Assert.Equal("secret", ProtectedTexts.Get("token"));
    }
}
