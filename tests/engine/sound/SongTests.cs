/*
 * Tests music from its notation to its samples: authored songs must be long enough, a small song
 * built here must loop without a seam, and patterns and chords must turn into the expected keys or
 * be refused with a FormatException.
 */
namespace Keel.Tests;

public class SongTests : EngineTest
{
    [Fact]
    public void AuthoredSongsAreLongEnoughToStayFresh()
    {
        var songs = Content.List("music");
        Assert.NotEmpty(songs);
        foreach (var path in songs)
        {
            Assert.True(new Score(Content.Load<Song>(path)!).Bars >= 32, path);
            Assert.True(Content.Load<SoundClip>(path)!.Length > 60, path);
        }
    }

    [Fact]
    public void GoesRoundWithoutASeam()
    {
        // Four chords of one bar each are 16 beats, which at 240 a minute last the 4 seconds
        // expected below.
        var song = new Song { Tempo = 240, Order = ["A"], Parts = { ["Harp"] = new SongPart { Instrument = "harp" } } };
        song.Sections["A"] = new SongSection { Chords = "C | F | G | C", Play = { ["Harp"] = "1 3 5 8" } };
        var clip = song.Build();
        var samples = clip.NextVariant();
        samples.Render();

        var round = samples.Frames - samples.LoopStart;
        Assert.Equal(4 * SoundClip.Rate, round);
        // Compares the 1000 frames before the loop start with the last 1000 of the clip, one round
        // later. If they match, jumping back continues the same wave. Data holds two values a
        // frame, hence the doubled index.
        for (var i = samples.LoopStart - 1000; i < samples.LoopStart; i++)
            Assert.InRange(samples.Data[i * 2] - samples.Data[(i + round) * 2], -40, 40);   // of 32,767
        // Silence would pass the comparison above.
        Assert.True(samples.Data.Max() > 500);
    }

    [Theory]
    [InlineData("c4 e4 . -", "0:60 0.25:64")]
    [InlineData("1 - 5 8", "0:57 0.5:64 0.75:69")]    // over Am in octave 4, whose root lies below the middle C
    [InlineData("f#4' bb3,", "0:78 0.5:46")]
    [InlineData("*", "0:57 0:60 0:64")]
    public void ReadsPatterns(string text, string expected)
    {
        var strokes = NotePattern.Read(text)[0];
        var keys = strokes.SelectMany(stroke => NotePattern.Keys(stroke.Notes, new Chord("Am"), 4).Select(key => $"{stroke.At}:{key}"));
        Assert.Equal(expected, string.Join(" ", keys));
    }

    [Theory]
    [InlineData("c4 q4")]
    [InlineData("")]
    [InlineData("2 4")]
    public void NamesWhatItCannotRead(string text) => Assert.Throws<FormatException>(() => NotePattern.Read(text));

    [Theory]
    [InlineData("Cmaj7", 4, "55 59 64")]   // the bass has the C, which would rub with the B
    public void ChordsDoNotRub(string name, int octave, string expected) =>
        Assert.Equal(expected, string.Join(" ", new Chord(name).All(octave)));
}
