namespace Brinefang.Bench;

/// <summary>How real play sounds, two minutes in each of some runs: nothing is clipped, and no moment jumps out or gets lost.</summary>
public sealed class Mix : Measure
{
    const int Runs = 4, Seconds = 120, Moment = 3;

    public override string Name => "mix";

    /// <summary>What one run is like at its loudest is chance; what they are like on average is the mix.</summary>
    public override IEnumerable<Reading> Take()
    {
        var peak = 0f;
        var (usual, loudest, softest) = (0d, 0d, 0d);
        for (var seed = 1; seed <= Runs; seed++)
        {
            var energies = Listen(seed, ref peak);
            var average = energies.Average();
            usual -= Decibels(average) / Runs;
            loudest += Decibels(energies.Max() / average) / Runs;
            softest += Decibels(average / energies.Min()) / Runs;
        }
        yield return new("peak, of full scale", peak, 0.9, "");
        yield return new("usual loudness below full scale", usual, 24, "dB");
        yield return new("loudest moment above the usual", loudest, 4, "dB");
        yield return new("softest moment below the usual", softest, 6, "dB");
    }

    /// <summary>The energy of each moment.</summary>
    static double[] Listen(int seed, ref float peak)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(SharkType.greatWhite);
        Hunter.Start();
        while (GameLogic.GameTime < Moment) Engine.Step();

        var mixer = new Mixer(waits: true);
        var samples = new float[Sound.SamplesPerFrame * 2 * 60 * Moment];
        var energies = new double[Seconds / Moment];
        for (var i = 0; i < energies.Length; i++)
        {
            for (var frame = 0; frame < 60 * Moment; frame++)
            {
                Engine.Step();
                mixer.Read(samples.AsSpan(frame * Sound.SamplesPerFrame * 2, Sound.SamplesPerFrame * 2));
            }
            peak = MathF.Max(peak, samples.Max(MathF.Abs));
            energies[i] = samples.Average(static sample => (double)sample * sample);
        }
        return energies;
    }

    static double Decibels(double energy) => 10 * Math.Log10(energy + 1e-12);
}
