/*
 * Checks sound sources from both ends: their state as the game reads it, and the samples that the
 * mixer makes of them. Step moves the game on by 1/60 s, and Hear follows each step with one read
 * of the mixer into a shared buffer. Most clips hold one constant value, so a sample shows
 * directly how much volume was applied. Volume changes are spread over time to avoid clicks, which
 * is why levels are usually compared after two frames.
 */
namespace Keel.Tests;

/// <summary>What the game sees of sources, and what comes out of the mixer for them.</summary>
public class SoundSourceTests : EngineTest
{
    /// <summary>
    /// Left and right alternate, so a frame needs twice its samples. Each read overwrites the
    /// buffer, and after Hear(10) it holds the tenth frame alone.
    /// </summary>
    readonly float[] frame = new float[Sound.SamplesPerFrame * 2];
    readonly Mixer mixer = new(waits: true);

    static SoundClip Constant(float seconds, float value = 0.5f) =>
        new(Enumerable.Repeat(value, (int)(seconds * SoundClip.Rate)).ToArray());

    static SoundSource Source(SoundClip clip, string name = "Source")
    {
        var source = new SceneObject(name).Add<SoundSource>();
        source.Clip = clip;
        return source;
    }

    /// <summary>One logic frame and what was heard at its end, left and right.</summary>
    (float Left, float Right) Hear(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Step();
            mixer.Read(frame);
        }
        // The last pair of the frame, where a fade that began in it has got furthest.
        return (frame[^2], frame[^1]);
    }

    [Fact]
    public void PlaysToItsEndInGameFramesWhetherHeardOrNot()
    {
        var source = Source(Constant(0.5f));
        source.Play();
        // Half a second is 30 frames: after 29 it still plays, the next one ends it. The mixer is
        // not read here, so the place must advance without it.
        Step(29);
        Assert.True(source.IsPlaying);
        Assert.Equal(29 / 60f, source.Time, 3);
        Step();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void PauseKeepsThePlaceAndStopForgetsIt()
    {
        var source = Source(Constant(1));
        source.Play(from: 0.25f);
        Step(6);
        source.Pause();
        Step(60);
        Assert.False(source.IsPlaying);
        // 0.25 s and six frames of 1/60 s; the 60 paused frames add nothing.
        Assert.Equal(0.35f, source.Time, 3);

        source.Resume();
        Step(6);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.45f, source.Time, 3);

        source.Stop();
        // After Stop there is nothing to resume, so this must not start the clip again.
        source.Resume();
        Step();
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Time);
    }

    [Fact]
    public void LoopsGoOnAndPitchChangesTheirPace()
    {
        var source = Source(Constant(0.5f));
        source.Loops = true;
        source.Pitch = 2;
        source.Play();
        Step(20);
        Assert.True(source.IsPlaying);
        // Twenty frames at double pace cover 0.667 s, which is one round of 0.5 s and 0.167 s of
        // the next.
        Assert.Equal(20 / 60f * 2 - 0.5f, source.Time, 3);
    }

    [Fact]
    public void SwitchingTheObjectOffEndsItsSounds()
    {
        var source = Source(Constant(1));
        source.Play();
        // Off and on again with no frame between: the sound must end all the same, though the
        // object is active at the next step.
        source.Object.SetActive(false);
        source.Object.SetActive(true);
        Step();
        Assert.False(source.IsPlaying);

        source.PlaysOnStart = true;
        source.Object.SetActive(false);
        source.Object.SetActive(true);
        // Asserted before any step, so PlaysOnStart must act as soon as the object is switched on.
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void AHeldOutputHoldsEverySource()
    {
        var source = Source(Constant(1));
        source.Play();
        Hear(2);
        Sound.Paused = true;
        Assert.Equal((0, 0), Hear(10));
        Assert.True(source.IsPlaying);
        // Still the two frames from before the pause, although ten more have passed.
        Assert.Equal(2 / 60f, source.Time, 3);
        Sound.Paused = false;
        Assert.Equal(0.5f, Hear(2).Left, 3);
    }

    /// <summary>
    /// The share heard is (60 - distance) / (60 - 10), kept between 0 and 1, times the clip's 0.5.
    /// At 35 that is 25 / 50 * 0.5 = 0.25.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5)]      // within the first distance: all of it
    [InlineData(35, 0.25)]    // halfway to the second one
    [InlineData(60, 0)]
    [InlineData(500, 0)]
    public void FadesEvenlyWithDistance(float ahead, float expected)
    {
        new SceneObject("Ear").Add<SoundListener>();
        var source = Source(Constant(1));
        source.Positional = true;
        (source.MinDistance, source.MaxDistance) = (10, 60);
        source.Transform.Position = new Vector3(0, 0, ahead);
        source.Play();
        Assert.Equal(expected, Hear(2).Left, 3);
    }

    [Fact]
    public void IsLouderOnItsOwnSide()
    {
        var ear = new SceneObject("Ear").Add<SoundListener>();
        ear.Transform.Position = new Vector3(0, 0, -20);
        var source = Source(Constant(1));
        source.Positional = true;
        source.Transform.Position = new Vector3(15, 0, 0);
        source.Play();
        var (left, right) = Hear(2);
        Assert.True(right > left * 1.5f && left > 0.1f, $"{left} {right}");

        ear.Enabled = false;   // nobody is there to hear it
        Assert.Equal((0, 0), Hear(2));
    }

    [Fact]
    public void TheLeastImportantFallSilentAndReturn()
    {
        var crowd = new List<SoundSource>();
        // One more than there are voices, and the music comes on top, so two sources must fall
        // silent. The music's priority of 0 keeps it among those heard.
        for (var i = 0; i <= Sound.MaxVoices; i++)
        {
            crowd.Add(Source(Constant(2, 0.01f)));
            crowd[i].Play();
        }
        var music = Source(Constant(2, 0.3f));
        music.Priority = 0;
        music.Volume = 0.5f;
        music.Play();
        // The music gives 0.3 * 0.5 = 0.15 and takes one voice, which leaves MaxVoices - 1 for the
        // crowd at 0.01 each.
        Assert.Equal(0.15f + 0.01f * (Sound.MaxVoices - 1), Hear(2).Left, 2);

        crowd.ForEach(source => source.Priority = 200);
        foreach (var source in crowd.Take(10)) source.Stop();
        // Of MaxVoices + 1 in the crowd ten have stopped, so MaxVoices - 9 remain. With the music
        // they fit, and those that were silent must be heard again.
        Assert.Equal(0.15f + 0.01f * (Sound.MaxVoices - 9), Hear(2).Left, 2);
    }

    [Fact]
    public void StartsChangesAndStopsWithoutAClick()
    {
        var source = Source(Constant(2));
        var heard = new List<float>();
        // Frame 0 is silence, so the start is among the steps compared. The others are a new
        // volume, a jump to another place and the stop, each with whole frames around it to
        // settle.
        for (var i = 0; i < 12; i++)
        {
            if (i == 1) source.Play(from: 0.5f);
            if (i == 4) source.Volume = 0.2f;
            if (i == 6) source.Time = 1;
            if (i == 8) source.Stop();
            Hear();
            for (var s = 0; s < frame.Length; s += 2) heard.Add(frame[s]);
        }
        Assert.Equal(0.5f, heard.Max(), 3);
        Assert.Equal(0, heard[^1]);
        // A sudden start would be a step of 0.5 from one sample to the next; 0.02 is the most
        // allowed.
        Assert.True(heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(a - b)).Max() < 0.02f);
    }

    [Fact]
    public void ManyLoudSoundsStayBelowFullScale()
    {
        for (var i = 0; i < 20; i++)
        {
            var wave = new float[SoundClip.Rate];
            // Full-scale waves of slightly different pitch: their peaks drift apart and together,
            // and twenty of them could add up to far more than 1.
            for (var s = 0; s < wave.Length; s++) wave[s] = MathF.Sin(s * (0.02f + i * 0.003f));
            Source(new SoundClip(wave)).Play();
        }
        for (var i = 0; i < 30; i++)
        {
            Hear();
            Assert.True(frame.Max(MathF.Abs) <= 0.9f);
        }
    }

    [Fact]
    public void AFullMixMakesNoGarbage()
    {
        new SceneObject("Ear").Add<SoundListener>();
        for (var i = 0; i < 60; i++)
        {
            var source = Source(Constant(0.4f, 0.01f));
            source.Loops = source.Positional = true;
            source.Pitch = 1.01f;
            source.Play();
        }
        // Lets whatever is allocated once be allocated before the count begins.
        Hear(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Hear(60);
        // The bound is for all 60 frames together, about 16 bytes each, so an allocation in every
        // frame would exceed it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    [Fact]
    public void ASoundDeviceGetsRecipesAsSoonAsTheyAreWorkedOut()
    {
        // Unlike the shared mixer it is made without waiting, so it may give silence until the
        // recipe is rendered. The loop therefore polls, for at most 20 seconds.
        var device = new Mixer();
        var recipe = new SoundRecipe { Length = 30, Layers = [new SoundLayer { Wave = Wave.Noise }] };   // as long as a song
        Source(recipe.Build()).Play();
        var started = Environment.TickCount64;
        do
        {
            Step();
            device.Read(frame);
            Thread.Sleep(1);
        }
        while (frame.Max() == 0 && Environment.TickCount64 - started < 20_000);
        Assert.True(frame.Max() > 0.01f);
    }
}
