/*
 * Checks when the sound player takes a sound and when it refuses, which shows in what
 * PlaySoundEffectFromSource returns: the sound it chose, or sfx_Illegal. The cases cover jingles
 * that push the music aside, limited voices, chatter, busy sources and random groups. Each test
 * starts from a loaded game with the sound on. Whether a test reuses a source or makes a new one
 * matters, since a source that is playing may refuse the next sound.
 */
using static Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang.Tests;

/// <summary>The rules of the one sound player, with the sounds of the game.</summary>
public sealed class SoundPlayerTests : RunFixture
{
    readonly SoundSource music, jingles;

    public SoundPlayerTests()
    {
        Load();
        Sounds.IsSoundMuted = false;
        Step();
        (music, jingles) = (Source(), Source());
    }

    static SoundPlayer Sounds => App.ms_soundPlayer;
    static SoundSource Source() => new SceneObject("Source").Add<SoundSource>();
    static SoundPlayer.SoundEffect Play(SoundPlayer.SoundEffect sound, SoundSource on) => Sounds.PlaySoundEffectFromSource(sound, on);

    [Fact]
    public void A_jingle_pauses_the_music_and_gives_way_to_it_again()
    {
        Play(sfx_Music, music);
        Play(sfx_GoldRushMusic, jingles);
        Assert.Equal((false, true), (music.IsPlaying, Sounds.Jingles.IsJingling()));

        // The jingle fades out over two seconds, so it is at half volume after one and gone at
        // 2.05. The music resumes from volume 0 and needs about another second to reach 1.
        Sounds.StopSoundEffect(jingles);
        StepSeconds(1);
        Assert.Equal(0.5f, jingles.Volume, 1);
        Assert.False(music.IsPlaying);
        StepSeconds(1.05f);
        Assert.Equal((true, false), (music.IsPlaying, Sounds.Jingles.IsJingling()));
        Assert.Equal(0, music.Volume, 1);
        StepSeconds(0.5f);
        Assert.Equal(0.5f, music.Volume, 1);
        StepSeconds(0.6f);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void Asking_again_for_a_jingle_that_fades_keeps_it()
    {
        Play(sfx_GoldRushMusic, jingles);
        Sounds.StopSoundEffect(jingles);
        StepSeconds(1);
        // The call is refused but still has an effect: it ends the fade. The volume stays at the
        // 0.5 it had reached, while a fade that went on would have silenced the jingle within the
        // three seconds.
        Assert.Equal(sfx_Illegal, Play(sfx_GoldRushMusic, jingles));
        StepSeconds(3);
        Assert.True(Sounds.Jingles.IsJingling());
        Assert.Equal(0.5f, jingles.Volume, 1);
    }

    /// <summary>
    /// True means that the second jingle takes over. The order matters: sfx_GoldRushMusic gives way
    /// to sfx_hyperspace_music but not the other way round, and sfx_GoldRushMusicArctic gives way
    /// to sfx_GoldRushMusic but not the reverse.
    /// </summary>
    [Theory]
    [InlineData(sfx_GoldRushMusic, sfx_hyperspace_music, true)]
    [InlineData(sfx_GoldRushMusic, sfx_GoldRushMusicArctic, false)]
    [InlineData(sfx_ghoulRushMusic, sfx_hyperspace_music, false)]
    [InlineData(sfx_hyperspace_music, sfx_GoldRushMusic, false)]
    [InlineData(sfx_GoldRushMusicArctic, sfx_GoldRushMusic, true)]
    public void Some_jingles_let_nobody_interrupt_them(SoundPlayer.SoundEffect first, SoundPlayer.SoundEffect second, bool replaced)
    {
        Play(sfx_Music, music);
        Play(first, jingles);
        Step();
        var other = Source();
        Assert.Equal(replaced ? second : sfx_Illegal, Play(second, other));
        Assert.Equal((replaced, !replaced), (other.IsPlaying, jingles.IsPlaying));

        // Stops whichever jingle won and waits just longer than its two-second fade.
        Sounds.StopSoundEffect(replaced ? other : jingles);
        StepSeconds(2.1f);
        Assert.True(music.IsPlaying);   // also after the second one
    }

    [Fact]
    public void Music_stays_away_after_a_jingle_that_ended_by_itself()
    {
        Play(sfx_Music, music);
        Play(sfx_GoldRushMusic, jingles);
        // Without the loop, and 0.1 seconds before its end, the clip runs out by itself, so there
        // is no StopSoundEffect to hand over to the music.
        jingles.Loops = false;
        jingles.Time = jingles.Clip!.Length - 0.1f;
        StepSeconds(0.2f);
        Assert.False(Sounds.Jingles.IsJingling());

        // The music was already silent when this jingle began, so stopping the jingle brings
        // nothing back.
        Play(sfx_hyperspace_music, jingles);
        Sounds.StopSoundEffect(jingles);
        StepSeconds(2.1f);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void Voices_have_places_that_are_given_back()
    {
        // Three female voices may sound at once. The fourth is refused even though it is another
        // sound, while the male voice has a place of its own.
        for (var i = 0; i < 3; i++) Assert.Equal(sfx_tuka_female_1, Play(sfx_tuka_female_1, Source()));
        Assert.Equal(sfx_Illegal, Play(sfx_tuka_female_2, Source()));
        Assert.Equal(sfx_tuka_male_1, Play(sfx_tuka_male_1, Source()));

        // This sound was refused above, yet removing it frees a place, so places are counted for
        // the female voices together. If the muted call used the place up, the last call would be
        // refused.
        Sounds.Voices.RemoveTukkaVoice(sfx_tuka_female_2);
        Sounds.IsSoundMuted = true;
        Assert.Equal(sfx_Illegal, Play(sfx_tuka_female_2, Source()));   // takes no place
        Sounds.IsSoundMuted = false;
        Assert.Equal(sfx_tuka_female_2, Play(sfx_tuka_female_2, Source()));
    }

    [Fact]
    public void Chatter_leaves_pauses()
    {
        // Men and women share one pause: the second line is refused after 4.9 seconds and taken
        // after 5.1, even on another source.
        Play(sfx_MaleChatterPos1, Source());
        StepSeconds(4.9f);
        Assert.Equal(sfx_Illegal, Play(sfx_FemaleChatterNeg2, Source()));
        StepSeconds(0.2f);
        Assert.Equal(sfx_FemaleChatterNeg2, Play(sfx_FemaleChatterNeg2, Source()));
    }

    [Fact]
    public void A_busy_source_takes_only_what_may_restart()
    {
        var mouth = Source();
        // The roar still plays, so the whip is refused while the bite gets in. The bite is drawn
        // from a group, so any of three may come back.
        Play(sfx_SharkRoar, mouth);
        Assert.Equal(sfx_Illegal, Play(sfx_whip, mouth));
        Assert.InRange(Play(sfx_Bite1, mouth), sfx_Bite1, sfx_Bite3);
    }

    /// <summary>Storms and rays kill a fish in each frame.</summary>
    [Fact]
    public void Of_many_kills_at_once_a_few_bites_are_heard()
    {
        var mouth = Source();
        var heard = 0;
        // One request in each of 60 steps, all on one source: 7 to 9 accepted bites are about one
        // in seven or eight.
        for (var i = 0; i < 60; i++, Step())
            if (Play(sfx_Bite1, mouth) != sfx_Illegal) heard++;
        Assert.InRange(heard, 7, 9);
    }

    /// <summary>
    /// Each pair is the sound that is playing and the one that must cut in on the same source.
    /// sfx_LaserShoot may even follow itself.
    /// </summary>
    [Theory]
    [InlineData(sfx_critical, sfx_death)]
    [InlineData(sfx_SubAlarm, sfx_SubShot), InlineData(sfx_LaserShoot, sfx_LaserShoot)]
    [InlineData(sfx_VolcanoIdle, sfx_VolcanoErupt), InlineData(sfx_VolcanoErupt, sfx_VolcanoIdle)]
    public void What_matters_is_heard_over_the_last_sound(SoundPlayer.SoundEffect last, SoundPlayer.SoundEffect next)
    {
        var source = Source();
        Play(last, source);
        Assert.True(source.IsPlaying);
        Assert.Equal(next, Play(next, source));
    }

    /// <summary>Two screens away an engine is far.</summary>
    [Fact]
    public void Things_sound_from_where_they_are_and_the_camera_from_everywhere()
    {
        Scenes.Load("EmptyRun");
        Step(2);
        var (engine, ofCamera) = (Source(), GameLogic.ms_gameCamera.Add<SoundSource>());
        // Playing makes the source on its own object positional, but not the one that sits on the
        // camera's object.
        Play(sfx_jetski_engine, engine);
        Play(sfx_GemFound, ofCamera);
        Assert.Equal((true, false), (engine.Positional, ofCamera.Positional));
    }

    /// <summary>A group of 1 still means two sounds.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 2)]
    [InlineData(3, 3)]
    public void A_group_is_drawn_from(int group, int sounds)
    {
        Sounds.m_sounds[sfx_penguinIdle1].m_randGroup = group;
        // Each draw gets a fresh source, so none is refused as busy. If three sounds are equally
        // likely, the chance that a given one is missing from 60 draws is (2/3)^60, about 3 in 100
        // billion. The members of a group have consecutive ids, starting here at sfx_penguinIdle1.
        var heard = Enumerable.Range(0, 60).Select(_ => Play(sfx_penguinIdle1, Source())).Distinct().Order();
        Assert.Equal(Enumerable.Range((int)sfx_penguinIdle1, sounds), heard.Select(sound => (int)sound));
    }

    [Fact]
    public void People_never_scream_and_everything_else_has_a_sound()
    {
        // The ids come in ascending order, so the silent ones must match the list below exactly,
        // with none missing and none extra.
        var silent = Enumerable.Range(0, (int)sfx_Num).Where(id => !Sounds.m_sounds.ContainsKey((SoundPlayer.SoundEffect)id));
        int[] screams = [11, 12, 44, 45, 51, 52, 53, 54, 55, 60, 104, 105, 106, 110, 111, 112, 113, 114, 115, 231, 232, 233, 234];
        Assert.Equal(screams, silent);
        Assert.All(Sounds.m_sounds, sound => Assert.NotNull(sound.Value.m_audioClip));
        // Else the music stays away or jumps
        Assert.All(Sounds.m_sounds.Values, sound => Assert.True(!sound.m_isJingle || sound is { m_loop: true, m_volume: 1 }));

        Sounds.m_sounds[sfx_FemaleScream1] = Sounds.m_sounds[sfx_SharkRoar];
        // The player that is copied has an entry for the scream by now, and still the copy must
        // refuse it.
        var other = Sounds.Object.Instantiate().Get<SoundPlayer>()!;
        Assert.Equal(sfx_Illegal, other.PlaySoundEffectFromSource(sfx_FemaleScream1, Source()));
    }

    [Fact]
    public void A_run_that_began_muted_gets_its_music_later()
    {
        // Muted before the scene loads, the run begins without music on the camera. Unmuting and
        // one step must be enough to start it.
        Sounds.IsSoundMuted = true;
        Scenes.Load("EmptyRun");
        Step(2);
        Assert.DoesNotContain(GameLogic.ms_gameCamera.GetAll<SoundSource>(), IsMusic);
        Sounds.IsSoundMuted = false;
        Step();
        Assert.Contains(GameLogic.ms_gameCamera.GetAll<SoundSource>(), IsMusic);

        // A source without a clip gives null here, which doesn't equal true, so it isn't music.
        static bool IsMusic(SoundSource source) => source.IsPlaying && source.Clip?.Name.StartsWith("music/") == true;
    }
}
