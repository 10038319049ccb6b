/*
 * Tests particle systems by counting and measuring their live particles after a known number of
 * frames, sixty to a second. Still() supplies a stopped system whose particles stand still and
 * live one second, and each test changes only the settings it is about. Particles then come from
 * Play(), by burst, rate or distance, or straight from Emit(). Counts fed by a rate are checked
 * with a margin of one or more, since emission need not fall exactly on a frame.
 */
namespace Keel.Tests;

public class ParticleSystemTests : EngineTest
{
    static ParticleSystem Still(Action<ParticleSystem>? set = null)
    {
        var system = new SceneObject("Effect").Add<ParticleSystem>();
        system.Stop();
        system.PlaysOnStart = false;
        system.Speed = Vector2.Zero;
        system.Lifetime = new Vector2(1);
        // Comes last so that a test can override the defaults above.
        set?.Invoke(system);
        return system;
    }

    [Fact]
    public void EachPlayGivesTheBurstAgainWhereTheObjectIs()
    {
        var system = Still(s => s.Bursts = [new ParticleBurst { Count = new Vector2(5) }]);
        for (var x = 0; x < 3; x++)
        {
            system.Transform.Position = new Vector3(x * 10, 0, 0);
            system.Play();
        }
        // Particles of earlier plays stay where they were born, so three plays of five give three
        // places and 15 particles.
        Assert.Equal([0, 10, 20], Places(system));
        Assert.Equal(15, system.Count);

        // After 59 of 60 frames all are still alive; two more take them past their second. The
        // system itself counts as finished a frame later.
        Step(59);
        Assert.Equal(15, system.Count);
        Assert.True(system.IsPlaying);
        Step(2);
        Assert.Equal(0, system.Count);
        Step();
        Assert.False(system.IsAlive());
    }

    static List<float> Places(ParticleSystem system)
    {
        // Merges equal places and sorts them, so five particles at one spot give one entry.
        var places = new SortedSet<float>();
        foreach (var particle in system.Live) places.Add(particle.Position.X);
        return [.. places];
    }

    [Fact]
    public void WhatStartsByItselfShowsNothingWhenStoppedAtOnce()
    {
        var template = Still(s =>
        {
            s.PlaysOnStart = true;
            s.Bursts = [new ParticleBurst()];
        });
        var copy = template.Instantiate();
        // The system would begin by itself in the first frame, so a stop right after the copy must
        // prevent even the burst.
        copy.Stop();
        Step(3);
        Assert.Equal(0, copy.Count);

        var played = template.Instantiate();
        Step();
        Assert.Equal(10, played.Count);
    }

    /// <summary>
    /// Sixty frames are one second, so rate 90 gives 90. The way of 60 / 6 = 10 units at 2 per unit
    /// gives 20, and both add up to 110. With a lifetime of five seconds none dies meanwhile.
    /// </summary>
    [Theory]
    [InlineData(90, 0, 90)]
    [InlineData(0, 2, 20)]   // moved by 10 units
    [InlineData(90, 2, 110)]
    public void EmitsByTimeAndByDistance(float rate, float perUnit, int expected)
    {
        var system = Still(s => (s.Loops, s.Rate, s.RatePerUnit, s.Lifetime) = (true, rate, perUnit, new Vector2(5)));
        system.Play();
        for (var i = 1; i <= 60; i++)
        {
            system.Transform.Position = new Vector3(i / 6f, 0, 0);
            Step();
        }
        Assert.InRange(system.Count, expected - 1, expected + 1);
    }

    [Fact]
    public void WithoutEmissionLiveOnesGoOn()
    {
        var system = Still(s => (s.Loops, s.Rate) = (true, 60));
        system.Play();
        Step(30);
        // The 30 particles are at most 45 frames old after the next steps, so none is missing. Ten
        // more frames of emission then bring 40.
        system.Emission = false;
        Step(15);
        Assert.InRange(system.Count, 29, 31);
        system.Emission = true;
        Step(10);
        Assert.InRange(system.Count, 39, 41);

        system.Pause();
        // A hundred frames would outlast the lifetime; the count holds because a pause also stops
        // the ageing.
        Step(100);
        Assert.InRange(system.Count, 39, 41);
        system.Play();
        // Stop ends the emission but lets live particles finish, so 61 frames are enough to empty
        // the system.
        system.Stop();
        Step(61);
        Assert.Equal(0, system.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void LocalParticlesMoveWithTheirObject(bool local)
    {
        var system = Still(s => s.Local = local);
        system.Emit(1);
        // The particle was born at the origin without speed, so any change of its position comes
        // from the object alone.
        system.Transform.Position = new Vector3(7, 3, 0);
        Step();
        Assert.Equal(local ? new Vector3(7, 3, 0) : Vector3.Zero, system.Live[0].Position);
    }

    [Fact]
    public void TheWorldStandsStillWithTheGameButTheUiGoesOn()
    {
        var world = Still(s => s.Speed = Vector2.One);
        var ui = Still(s => (s.Speed, s.RealTime) = (Vector2.One, true));
        world.Emit(1);
        ui.Emit(1);
        Clock.Scale = 0;
        Step(30);
        Assert.Equal(0, world.Live[0].Age);
        // With RealTime the halted clock is ignored: speed 1 for 30 frames makes half a unit.
        Assert.Equal(0.5f, ui.Live[0].Position.Length(), 3);
    }

    [Fact]
    public void BubblesRiseAndEndAtTheSurface()
    {
        var system = Still(s => (s.Buoyancy, s.Drag, s.Home, s.Lifetime) = (10, 1, ParticleHome.Water, new Vector2(20)));
        system.Transform.Position = new Vector3(0, -5, 0);
        system.Emit(1);
        var highest = -5f;
        // 300 frames are five seconds, far less than the lifetime of 20, so the bubble can only
        // vanish by reaching the surface. `highest` keeps the last height seen before that, which
        // must be close to 0.
        for (var i = 0; i < 300 && system.Count > 0; i++)
        {
            highest = system.Live[0].Position.Y;
            Step();
        }
        Assert.Equal(0, system.Count);
        Assert.InRange(highest, -0.2f, 0.2f);
    }

    [Fact]
    public void ScaleMakesABurstLarger()
    {
        var system = Still(s => (s.Speed, s.Size) = (Vector2.One, new Vector2(2)));
        system.Transform.LocalScale = new Vector3(3);
        system.Emit(1);
        Step(30);
        // The object's scale of 3 counts for size, 2 * 3 = 6, and for speed, 1 * 3 * 0.5 seconds =
        // 1.5.
        Assert.Equal(6, system.Live[0].Size.X, 3);
        Assert.Equal(1.5f, system.Live[0].Position.Length(), 3);
    }

    [Fact]
    public void ThousandsMakeNoGarbage()
    {
        var system = Still(s =>
        {
            (s.Loops, s.Rate, s.MaxCount, s.Noise, s.Drag) = (true, 2000, 3000, 1, 0.5f);
            s.SizeOverLife = new Curve([new Vector2(0, 0), new Vector2(0.5f, 1), new Vector2(1, 0)]);
            s.ColorOverLife = [Color.White, Color.Clear];
        });
        system.Play();
        // Longer than one lifetime, so births and deaths balance at about 2000, and the warm-up is
        // over before memory is measured.
        Step(90);
        Assert.InRange(system.Count, 1900, 2100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(60);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }
}
