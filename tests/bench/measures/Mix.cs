namespace Brinefang.Bench;

/// <summary>How two minutes of real play sound: nothing is clipped, and no moment jumps out or gets lost.</summary>
public sealed class Mix : Measure
{
    const int Seconds = 120, Moment = 3;

    public override string Name => "mix";

    public override IEnumerable<Reading> Take()
    {
        Engine.Reset();
        Rng.Seed(3);
        Scenes.Load("Splash");
        QuickStart.Play(SharkType.greatWhite);
        Hunter.Start();
        while (GameLogic.GameTime < Moment) Engine.Step();

        var mixer = new Mixer(waits: true);
        var samples = new float[Sound.SamplesPerFrame * 2 * 60 * Moment];
        var (peak, energies) = (0f, new List<double>());
        for (var i = 0; i < Seconds / Moment; i++)
        {
            for (var frame = 0; frame < 60 * Moment; frame++)
            {
                Engine.Step();
                mixer.Read(samples.AsSpan(frame * Sound.SamplesPerFrame * 2, Sound.SamplesPerFrame * 2));
            }
            peak = MathF.Max(peak, samples.Max(MathF.Abs));
            energies.Add(samples.Average(sample => (double)sample * sample));
        }
        var usual = energies.Average();
        yield return new("peak, of full scale", peak, 0.9, "");
        yield return new("usual loudness below full scale", -Decibels(usual), 24, "dB");
        yield return new("loudest moment above the usual", Decibels(energies.Max() / usual), 4, "dB");
        yield return new("softest moment below the usual", Decibels(usual / energies.Min()), 6, "dB");
    }

    static double Decibels(double energy) => 10 * Math.Log10(energy + 1e-12);
}
