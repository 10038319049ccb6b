/*
 * Checks the 32 places shared by sounds that play once at a position, by counting the playing
 * sources named AudioSlot. The constructor boots the game, unmutes it and lets sounds overlap
 * themselves; tests about a sound that stops its earlier copy turn this off for that sound. Most
 * steps are a burst of sounds, a wait and a count, so the results hang on the lengths of the
 * clips.
 */
using static Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang.Tests;

/// <summary>Sounds that play once at a place.</summary>
public sealed class AudioSlotsTests : FlowTest
{
    public AudioSlotsTests()
    {
        Boot();
        Sounds.IsSoundMuted = false;
        foreach (var sound in Sounds.m_sounds.Values) sound.m_retrigger = true;   // else each stops the one before
    }

    static SoundPlayer Sounds => King._Instance._SoundPlayer;

    static int Heard() => Scenes.FindAllByType<SoundSource>().Count(source => source.Object.Name == "AudioSlot" && source.IsPlaying);

    static void Play(SoundPlayer.SoundEffect sound, int times = 1)
    {
        for (var i = 0; i < times; i++) Sounds.PlaySoundEffectAtPos(sound, Vector3.Zero);
    }

    [Fact]
    public void Of_33_sounds_the_last_is_dropped_and_a_place_is_free_half_a_second_after_its_sound()
    {
        var length = Sounds.m_sounds[sfx_whip].m_audioClip!.Length;
        Play(sfx_whip);
        Play(sfx_whale_moan1, 32);
        Assert.Equal(32, Heard());

        // At 0.4 seconds past its end the whip is silent but still holds its place, so the new
        // sound is dropped and 31 are heard. At 0.6 seconds the place is free and the count is 32
        // again.
        StepSeconds(length + 0.4f);
        Play(sfx_whale_moan1);
        Assert.Equal(31, Heard());
        StepSeconds(0.2f);
        Play(sfx_whale_moan1);
        Assert.Equal(32, Heard());
    }

    [Fact]
    public void What_played_before_a_reset_gives_nothing_back()
    {
        Play(sfx_button, 32);
        AudioSlots.Instance.ResetAllSLots();
        Play(sfx_whale_moan1, 32);
        // The second gives any release left over from before the reset time to fall due.
        StepSeconds(1);
        Play(sfx_whale_moan1);
        Assert.Equal(32, Heard());
    }

    [Fact]
    public void A_sound_that_comes_again_stops_its_earlier_copy_but_nobody_elses()
    {
        var whip = Sounds.m_sounds[sfx_whip];
        whip.m_retrigger = false;
        Play(sfx_whip, 2);
        Assert.Equal(1, Heard());

        StepSeconds(whip.m_audioClip!.Length + 0.6f);
        // The next whip must not stop the whale sounds that took over the whips' places, so three
        // are heard.
        Play(sfx_whale_moan1, 2);   // in the places of both
        Play(sfx_whip);
        Assert.Equal(3, Heard());
    }

    /// <summary>Else a rain of meteors or coins would silence the sea.</summary>
    [Fact]
    public void A_shower_of_one_sound_leaves_the_places_to_others()
    {
        var whip = Sounds.m_sounds[sfx_whip];
        whip.m_retrigger = false;
        // Each whip stops the one before, so 40 calls leave one playing and 31 places for others.
        Play(sfx_whip, 40);
        Assert.Equal(1, Heard());
        Play(sfx_whale_moan1, 31);
        Assert.Equal(32, Heard());
        StepSeconds(whip.m_audioClip!.Length + 0.6f);
        Assert.Equal(31, Heard());   // what was cut short takes nobody's place with it
    }

    [Fact]
    public void Of_coins_that_rain_one_is_heard_and_after_a_moment_the_next()
    {
        Play(sfx_CollectCoins, 5);
        // After 0.2 seconds another coin is still refused. After 0.3 one of five gets through
        // while the first still sounds, which makes two.
        StepSeconds(0.2f);
        Play(sfx_CollectCoins);
        Assert.Equal(1, Heard());
        StepSeconds(0.1f);
        Play(sfx_CollectCoins, 5);
        Assert.Equal(2, Heard());
    }

    /// <summary>Their clicks give no place back by a clock that stands still.</summary>
    [Fact]
    public void Buttons_click_on_however_long_the_game_is_paused()
    {
        Clock.Scale = 0;
        // Forty clicks are more than the 32 places, so places must come back although the clock's
        // scale is 0.
        for (var i = 0; i < 40; i++)
        {
            Play(sfx_button);
            Assert.Equal(1, Heard());
            StepSeconds(1);
        }
    }

    [Fact]
    public void A_place_that_is_no_place_is_an_error()
    {
        ExpectError("Audio played at not-legit position. Audiofile ID9");
        Sounds.PlaySoundEffectAtPos(sfx_explosion, new Vector3(float.NaN, 0, 0));
        Assert.Equal(0, Heard());
        Sounds.PlaySoundEffectAtPos(sfx_explosion, new Vector3(0, 0, float.NaN));
        Assert.Equal(1, Heard());
    }
}
