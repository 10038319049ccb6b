/*
 * Checks which sounds halt while the game is paused and which come back. The constructor starts a
 * run, unmutes it and puts an engine, a menu sound and music on a source each. The tests then
 * switch App.paused through Pause, which takes a step so that the change can reach the sources.
 */
using static Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang.Tests;

/// <summary>Sounds stop and go on with the run.</summary>
public sealed class SoundPauseTests : FlowTest
{
    readonly SoundSource engine = Source(), menu = Source(), music = Source(), jingles = Source();

    public SoundPauseTests()
    {
        Boot();
        PlayARun();
        StepUntil(() => !App.paused);
        Sounds.IsSoundMuted = false;
        Step();
        Play(sfx_BoatEngine, engine);
        Play(sfx_BuyCoins, menu);
        Play(sfx_Music, music);
    }

    static SoundPlayer Sounds => App.ms_soundPlayer;
    static void Play(SoundPlayer.SoundEffect sound, SoundSource on) => Sounds.PlaySoundEffectFromSource(sound, on);

    static SoundSource Source()
    {
        var source = new SceneObject("Source").Add<SoundSource>();
        // Field initialisers run before the constructor's body, so the sources exist before Boot
        // and have to outlive the scene loads after it.
        source.Object.StayOnLoad();
        return source;
    }

    static void Pause(bool paused)
    {
        App.paused = paused;
        Step();
    }

    [Fact]
    public void Music_and_menus_play_on()
    {
        Pause(true);
        Assert.Equal((false, true, true), (engine.IsPlaying, menu.IsPlaying, music.IsPlaying));
        Pause(false);
        Assert.True(engine.IsPlaying);
    }

    [Fact]
    public void Whoever_goes_on_muted_loses_what_was_paused_but_not_the_music()
    {
        Play(sfx_GoldRushMusic, jingles);
        Pause(true);
        Sounds.IsSoundMuted = true;
        // The pause ends while the sound is off, and unmuting afterwards brings neither engine nor
        // jingle back.
        Pause(false);
        Sounds.IsSoundMuted = false;
        Step();
        Assert.Equal((false, false, true), (engine.IsPlaying, jingles.IsPlaying, music.IsPlaying));
    }
}
