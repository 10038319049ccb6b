/*
 * Starts 20 looping sources more than Sound.MaxVoices, takes one engine step and then measures how
 * long the mixer needs to read a single frame's samples. The sources share one clip and differ in
 * pitch.
 */
namespace Brinefang.Bench;

/// <summary>All voices at once, each at a pitch and place of its own.</summary>
public sealed class Mixing : Measure
{
    public override string Name => "mixing";

    public override IEnumerable<Reading> Take()
    {
        new SceneObject("Ear").Add<SoundListener>();
        // A quiet sine: at 0.05 radians a sample, one wave is about 126 samples long.
        var clip = new SoundClip(Enumerable.Range(0, SoundClip.Rate).Select(i => 0.02f * MathF.Sin(i * 0.05f)).ToArray());
        for (var i = 0; i < Sound.MaxVoices + 20; i++)
        {
            var source = new SceneObject("Source").Add<SoundSource>();
            (source.Clip, source.Loops, source.Positional, source.Pitch) = (clip, true, true, 1 + i * 0.003f);
            source.Play();
        }
        Engine.Step();
        var mixer = new Mixer(waits: true);
        var samples = new float[Sound.SamplesPerFrame * 2];
        yield return new($"samples of one frame from {Sound.MaxVoices} voices", InUnits(() => mixer.Read(samples)), 1, "U");
    }
}
