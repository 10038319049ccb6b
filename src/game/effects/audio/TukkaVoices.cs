/*
 * Counts the male and female voices in use and refuses more once either kind has reached its
 * limit. SoundPlayer asks HasTooManyVoices first and calls CountVoice only after the sound has
 * started, so a request refused in between takes no place. Each counted voice needs one
 * RemoveTukkaVoice, or its place stays taken.
 */
using static Brinefang.SoundPlayer.SoundEffect;
using SoundEffect = Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang;

/// <summary>People are heard only so many at a time, and never scream.</summary>
public sealed class TukkaVoices
{
    const int m_maxTukkaMaleVoices = 3, m_maxTukkaFemaleVoices = 3;

    int m_countTukkaMaleVoices, m_countTukkaFemaleVoices;

    /// <summary>
    /// The ranges include both ends and depend on the order of the enum: an id inserted between two
    /// bounds becomes a scream too. SoundPlayer leaves these ids out of its lookup table, which is
    /// what silences them.
    /// </summary>
    public static bool IsHumanScream(SoundEffect sfx) => sfx is sfx_man_scream or sfx_man_scream2 or sfx_woman_scream or sfx_woman_scream2
        or (>= sfx_beachbystander_female_aarrgh and <= sfx_beachbystander_male_ohmygod_02) or sfx_boatpop_manscream
        or (>= sfx_DiverUnderwaterScream1 and <= sfx_DiverUnderwaterScream3)
        or (>= sfx_FemaleScream1 and <= sfx_MaleScream3)
        or (>= sfx_UnderwaterMaleScream1 and <= sfx_UnderwaterFemaleScream2);

    static bool IsFemale(SoundEffect voice) => voice is sfx_tuka_female_1 or sfx_tuka_female_2;
    static bool IsMale(SoundEffect voice) => voice is sfx_tuka_male_1 or sfx_tuka_male_2;

    /// <summary>Takes a place for a voice if one is free. Always true for other sounds.</summary>
    public bool CheckTukkaVoices(SoundEffect voice)
    {
        if (HasTooManyVoices(voice)) return false;
        CountVoice(voice, 1);
        return true;
    }

    /// <summary>Gives a voice's place back.</summary>
    public void RemoveTukkaVoice(SoundEffect voice) => CountVoice(voice, -1);

    public bool HasTooManyVoices(SoundEffect voice) =>
        (IsFemale(voice) && m_countTukkaFemaleVoices >= m_maxTukkaFemaleVoices) || (IsMale(voice) && m_countTukkaMaleVoices >= m_maxTukkaMaleVoices);

    /// <summary>
    /// Ids that are neither male nor female change nothing, so callers need not check first. The
    /// count stops at zero, so an extra removal cannot open a fourth place. The upper limit is not
    /// enforced here.
    /// </summary>
    public void CountVoice(SoundEffect voice, int change)
    {
        if (IsFemale(voice)) m_countTukkaFemaleVoices = Math.Max(0, m_countTukkaFemaleVoices + change);
        if (IsMale(voice)) m_countTukkaMaleVoices = Math.Max(0, m_countTukkaMaleVoices + change);
    }
}
