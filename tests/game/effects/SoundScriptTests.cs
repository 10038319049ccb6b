/*
 * Checks components that start, stop and tune sounds by themselves. The constructor loads the game
 * and unmutes it; each test then builds an object or loads a prefab, steps the game and reads the
 * state of a source. Some components play on a source of their own object, which the test keeps at
 * hand. PlaySfxRepeating is heard through a source named AudioSlot, which has to be searched for.
 */
using static Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang.Tests;

/// <summary>Things that make sounds on their own.</summary>
public sealed class SoundScriptTests : RunFixture
{
    public SoundScriptTests()
    {
        Load();
        App.ms_soundPlayer.IsSoundMuted = false;
        Step();
    }

    static Player Shark => GameLogic.ms_player;

    [Theory]
    [InlineData(10, 0.5f)]
    [InlineData(20, 0)]
    public void A_repeated_sound_fades_with_the_way_to_the_shark(float distance, float volume)
    {
        // With its component off the shark doesn't swim away, so the distance stays as set: 10
        // units give half the volume and 20 give silence.
        Shark.Enabled = false;
        var bell = new SceneObject("Bell");
        bell.Transform.Position = Shark.position + new Vector3(distance, 0, 0);
        var script = bell.Add<PlaySfxRepeating>();
        (script.m_effects, script.m_waitTimeRand) = ([sfx_CountBell], 0.1f);
        StepSeconds(1);
        var heard = Scenes.FindAllByType<SoundSource>().Find(source => source.Object.Name == "AudioSlot" && source.IsPlaying);
        // No playing source counts as volume 0, so the far case holds whether the bell is skipped
        // or played at no volume.
        Assert.Equal(volume, heard == null ? 0 : heard.Volume, 1);
    }

    [Fact]
    public void A_repeated_sound_is_silent_in_the_results()
    {
        App.pausedForResults = true;
        var script = new SceneObject("Bell").Add<PlaySfxRepeating>();
        // The bell sits right on the shark, so distance can't be what keeps it silent.
        script.Transform.Position = Shark.position;
        (script.m_effects, script.m_waitTimeRand) = ([sfx_CountBell], 0.1f);
        StepSeconds(1);
        Assert.DoesNotContain(Scenes.FindAllByType<SoundSource>(), static source => source.Object.Name == "AudioSlot" && source.IsPlaying);
    }

    [Fact]
    public void A_random_sound_waits_for_the_end_of_the_last_one()
    {
        var whale = new SceneObject("Whale");
        var voice = whale.Add<SoundSource>();
        var script = whale.Add<PlayRandomSoundAtRandomTime>();
        (script.audioClips, script.m_minTimeToPlay, script.m_maxTimeToPlay) = ([sfx_whale_moan1], 2, 2);
        Step();
        var length = voice.Clip!.Length;
        // Equal limits make the random wait exactly 2 seconds, counted from the end of the clip.
        // The voice is therefore still silent at length + 1.9 and plays again at length + 2.1.
        StepSeconds(length + 1.9f);
        Assert.False(voice.IsPlaying);
        StepSeconds(0.2f);
        Assert.True(voice.IsPlaying);
    }

    [Theory]
    [InlineData("PF_TukkaFemale")]
    [InlineData("PF_TukkaMale")]
    public void Islanders_are_heard_as_they_come(string template)
    {
        var islander = Content.Load<SceneObject>($"Prefabs/People/{template}")!.Instantiate(position: Shark.position + Vector3.UnitX * 20);
        Step();
        Assert.True(islander.Get<SoundSource>()!.IsPlaying);
    }

    [Fact]
    public void The_motor_of_the_robo_shark_runs_under_water()
    {
        var motor = new SceneObject("Motor");
        var sound = motor.Add<SoundSource>();
        motor.Add<RoboMotorSound>();
        Shark.Enabled = false;
        MoveTo(-10);
        Assert.True(sound.IsPlaying);
        Assert.Equal(0.1f, sound.Pitch, 1);   // it stands
        MoveTo(3);
        Assert.False(sound.IsPlaying);
        MoveTo(-10);
        Assert.True(sound.IsPlaying);
        App.paused = true;
        Step(2);
        Assert.False(sound.IsPlaying);
        App.paused = false;
        Step();
        Assert.True(sound.IsPlaying);

        // Height is measured from the water's surface, negative below it. Clearing the velocity
        // keeps the shark at rest, on which the low pitch depends, and the steps give the motor
        // time to notice the new place.
        void MoveTo(float height)
        {
            Shark.Transform.Position = new Vector3(0, GameLogic.WaterHeight + height, 0);
            Shark.cachedRigidbody.Velocity = Vector3.Zero;
            Step(3);
        }
    }

    [Fact]
    public void Jets_are_heard_to_go_out_however_soon()
    {
        var pack = new SceneObject("Jets");
        foreach (var point in (string[])["FirePoint1", "FirePoint2"]) _ = new SceneObject(point, pack);
        var (switched, _) = (pack.Add<SoundSource>(), pack.Add<SoundSource>());
        var jets = pack.Add<JetPack>();
        Step();
        jets.EnableJets(true, doSounds: true);
        // Keeps the clip that EnableJets started. One step later the same source must be playing
        // another one, since the jets go out under water and that has its own sound.
        var goesOn = switched.Clip;
        Step();   // under water they can't burn
        Assert.True(switched.IsPlaying);
        Assert.NotSame(goesOn, switched.Clip);
    }

    [Fact]
    public void The_engine_of_a_baby_on_a_bike_starts_again_after_a_pause()
    {
        var baby = new SceneObject("Baby");
        // Inactive until its fields are filled, so that the script has its source, body and clips
        // when it first runs.
        baby.SetActive(false);
        var engine = baby.Add<SoundSource>();
        var sounds = baby.Add<SkelderBabyAudio>();
        (sounds.m_engineAudioSource, sounds.m_rigid) = (engine, baby.Add<Body>());
        (sounds.m_engineSlowClip, sounds.m_engineFastClip) = (Content.Load<SoundClip>("sounds/diesel_loop"), Content.Load<SoundClip>("sounds/jetski_loop"));
        engine.Loops = true;
        baby.SetActive(true);
        Step(2);
        Assert.True(engine.IsPlaying);

        App.paused = true;
        Step();
        Assert.False(engine.IsPlaying);
        App.paused = false;
        Step();
        Assert.True(engine.IsPlaying);
    }
}
