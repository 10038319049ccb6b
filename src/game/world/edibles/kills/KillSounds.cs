/*
 * KillAccumulator calls PlayKillSounds when it presents a kill. KillSound maps the victim's kind
 * to one sound, with sfx_Illegal meaning none, and a human victim adds a bone crunch on top. Both
 * play at the player's position, so a player must exist.
 */
using static Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang;

/// <summary>What a kill sounds like.</summary>
public static class KillSounds
{
    /// <summary>Screams and crunches, where the shark is.</summary>
    public static void PlayKillSounds(TypeAttributes attrib)
    {
        var sound = KillSound(attrib.ID);
        if (sound != sfx_Illegal) Play(sound);
        // Separate from the lookup above, so a human kind can give both a scream and a crunch, and
        // one without a sound of its own still crunches. The jet ski is left out even if it
        // belongs to the humans.
        if (attrib.ID != TypeAttributes.TypeID.jetSki && attrib.OwnsToSpecie(TypeAttributes.Species.human)) Play(sfx_BoneCrunch1);
    }

    static void Play(SoundPlayer.SoundEffect sound)
    {
        Signals.PlayAt(GameLogic.ms_player.position, sound);
    }

    /// <summary>
    /// Arms are tried from the top. A mine gets its sound only when the player has Missiles;
    /// otherwise it falls through to the later arms.
    /// </summary>
    static SoundPlayer.SoundEffect KillSound(TypeAttributes.TypeID killed) => killed switch
    {
        TypeAttributes.TypeID.mine or TypeAttributes.TypeID.space_mine when GameLogic.ms_player.Missiles => sfx_RoboEatsMine,
        TypeAttributes.TypeID.pelican => sfx_pelican_eatten_1,
        TypeAttributes.TypeID.rareBird => sfx_RareBirdDie,
        TypeAttributes.TypeID.turtle or TypeAttributes.TypeID.crabNormal => sfx_crabmedium_crunch,
        TypeAttributes.TypeID.crabSmall => sfx_crabsmall_crunch2,
        TypeAttributes.TypeID.swimmerFemale => sfx_FemaleScream1,
        TypeAttributes.TypeID.swimmerMale => sfx_MaleScream1,
        TypeAttributes.TypeID.diverKnife or TypeAttributes.TypeID.diverSpearGun => sfx_DiverUnderwaterScream1,
        TypeAttributes.TypeID.beachFemale => sfx_beachbystander_female_aarrgh,
        TypeAttributes.TypeID.beachMale or TypeAttributes.TypeID.fishermanRegular or TypeAttributes.TypeID.fishermanCaptain
            or TypeAttributes.TypeID.rocketSanta or TypeAttributes.TypeID.sharkFinningMan => sfx_beachbystander_male_aarrgh,
        TypeAttributes.TypeID.tubeMan => sfx_boatpop_manscream,
        TypeAttributes.TypeID.sharkCageMan => sfx_UnderwaterMaleScream1,
        TypeAttributes.TypeID.sharkCageWoman => sfx_UnderwaterFemaleScream1,
        TypeAttributes.TypeID.sharkMan => sfx_SharkManDie,
        TypeAttributes.TypeID.sub => sfx_explosion,
        TypeAttributes.TypeID.easterEgg => sfx_CollectHiddenObject,
        _ when TypeAttributes.IsCollectable((int)killed) => sfx_CollectHiddenObject,
        _ => sfx_Illegal,
    };
}
