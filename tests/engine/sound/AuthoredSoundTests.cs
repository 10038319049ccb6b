/*
 * Renders sounds with the synthesizer and measures the samples, so that a bad recipe is found
 * without anyone listening. The authored recipes are checked for length, loudness, overdrive,
 * offset and clicks; small recipes made in the tests show what pace and pitch do, and one authored
 * clip shows how variants alternate.
 */
namespace Keel.Tests;

/// <summary>Listens to everything in content/sounds as far as numbers can.</summary>
public class AuthoredSoundTests : EngineTest
{
    [Fact]
    public void SoundsAreLevelCleanAndEndSoftly()
    {
        var recipes = Content.List("sounds").Select(path => (path, Content.Load<SoundRecipe>(path)!)).ToArray();
        var faults = recipes.AsParallel().SelectMany(one => Faults(one.Item2).Select(fault => $"{one.path}: {fault}")).ToArray();
        // Without a least number, an empty listing would pass, as it has no faults.
        Assert.True(recipes.Length > 40);
        Assert.True(faults.Length == 0, string.Join("\n", faults));
    }

    /// <summary>
    /// Yields one sentence for each fault and goes on, so a single run reports them together.
    /// </summary>
    static IEnumerable<string> Faults(SoundRecipe recipe)
    {
        var sound = Synth.Play(recipe, new Note(1, float.PositiveInfinity, 1));
        Loudness.Level(sound, recipe.Level);
        var wave = sound.Left;
        if (wave.Length != recipe.Build().Frames) yield return "not as long as it says";

        var loudness = Loudness.Of(sound) - Loudness.Usual - recipe.Level;
        if (MathF.Abs(loudness) > 3) yield return $"{loudness:0.0} dB from where it should be: too sharp to be that loud";
        // One sample in a hundred may be that loud. The division is whole: 250 samples allow two,
        // fewer than 100 allow none.
        if (wave.Count(sample => MathF.Abs(sample) > 0.9f) > wave.Length / 100) yield return "overdriven";
        if (MathF.Abs(wave.Average()) > 0.005f) yield return "lies beside zero";

        if (!recipe.Loops && MathF.Abs(wave[^1]) > 0.005f) yield return "ends with a click";
        var steps = wave.Zip(wave.Skip(1), (a, b) => MathF.Abs(b - a)).ToArray();
        // The step from the last sample back to the first may be no larger than the largest one
        // inside the sound.
        if (recipe.Loops && MathF.Abs(wave[0] - wave[^1]) > steps.Max()) yield return "clicks where it goes round";
    }

    [Fact]
    public void PaceChangesTheLengthAndPitchTheTone()
    {
        var tone = new SoundLayer { Pitch = 300, Volume = 1 };
        Assert.Equal((SoundClip.Rate, 300), Heard(new SoundRecipe { Layers = [tone] }));
        Assert.Equal((SoundClip.Rate / 2, 300), Heard(new SoundRecipe { Layers = [tone], Pace = 2 }));
        Assert.Equal((SoundClip.Rate, 600), Heard(new SoundRecipe { Layers = [tone], Pitch = 2 }));

        static (int Samples, int SwingsPerSecond) Heard(SoundRecipe recipe)
        {
            var wave = Synth.Play(recipe, new Note(recipe.Pitch, float.PositiveInfinity, 1)).Left;
            var swings = wave.Zip(wave.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
            // Rounded to tens because a swing cut off at an edge is not counted: 149 in half a
            // second make 298, which becomes 300.
            return (wave.Length, (int)MathF.Round((float)swings * SoundClip.Rate / wave.Length / 10) * 10);
        }
    }

    [Fact]
    public void VariantsTakeTurnsAndKeepTheLength()
    {
        var clip = Content.Load<SoundClip>("sounds/bite_small")!;
        Assert.Equal(0.2f, clip.Length, 2);
        var first = clip.NextVariant();
        var second = clip.NextVariant();
        first.Render();
        second.Render();
        Assert.NotEqual(first.Data, second.Data);
        // Two of the eight have been taken, so the seventh further call comes round to the first.
        Assert.Contains(first, Enumerable.Range(0, 7).Select(_ => clip.NextVariant()));   // there are eight
    }
}
