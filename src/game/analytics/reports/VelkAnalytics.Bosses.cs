/*
 * Translates kinds of creature into `Boss`, the key under which `RunNotes.Of` counts how many came
 * and fell. The switch keeps no state, and a new boss needs both a member and an arm, or it comes
 * out as `None`.
 */
namespace Brinefang;

public partial class VelkAnalytics
{
    public enum Boss
    {
        /// <summary>
        /// `None` is 0 and thus the default. `RunNotes.Of` would open an entry for it like for any
        /// other key, so test for it before counting.
        /// </summary>
        None, BadSanta, BigDaddy, Megalodon, GiantCrab, Helicopter, BabySeal, Leo, Zombie, Nessie, Sharkjira,
        Abysshark, Kraken, Luminite, Behemoth,
    }

    /// <summary>`None` for everyone else.</summary>
    public static Boss BossOf(TypeAttributes.TypeID kind) => kind switch
    {
        TypeAttributes.TypeID.crabGiant => Boss.GiantCrab,
        TypeAttributes.TypeID.rocketSanta => Boss.BadSanta,
        TypeAttributes.TypeID.helicopter => Boss.Helicopter,
        TypeAttributes.TypeID.babySeal => Boss.BabySeal,
        TypeAttributes.TypeID.enemySharkMegalodon => Boss.Megalodon,
        TypeAttributes.TypeID.enemySharkAlien => Boss.BigDaddy,
        TypeAttributes.TypeID.enemySharkDino => Boss.Leo,
        TypeAttributes.TypeID.enemySharkZombie => Boss.Zombie,
        TypeAttributes.TypeID.enemySharkNessie => Boss.Nessie,
        TypeAttributes.TypeID.enemySharkSharkjira => Boss.Sharkjira,
        TypeAttributes.TypeID.enemySharkAbysshark => Boss.Abysshark,
        TypeAttributes.TypeID.enemySharkKraken => Boss.Kraken,
        TypeAttributes.TypeID.enemySharkLuminite => Boss.Luminite,
        TypeAttributes.TypeID.enemySharkBehemoth => Boss.Behemoth,
        _ => Boss.None,
    };
}
