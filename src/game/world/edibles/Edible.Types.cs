/*
 * Lists the choices that Edible's settings and kills are made of; a field left unset holds the
 * first name of its list, such as Eaten or impale.
 */
namespace Brinefang;

public partial class Edible
{
    public enum DeathCause
    {
        Eaten, BlownUp, Meteor, SelfDestruct, Skewered, AtomicBreath, Stomped, VoidMouth, Drilled, Whip, Saw,
        HornBlade, RaysOfExtintion, HeartBeat, Poisoned, BehemothPortal, BehemothMeteor, Axes, Lightning, Whirl,
    }

    /// <summary>Held in the mouth and swallowed, gone at once, or burst where it is.</summary>
    public enum KillStyle
    {
        normal, instakill, instagibs,
    }

    public enum BabySharkReaction
    {
        none, stun, eat,
    }

    public enum RotateToMouthType
    {
        no, swallowTail, swallowHead, swallowClosest, swallowSideways,
    }

    public enum GibSpawnType
    {
        none, small, medium, large,
    }

    /// <summary>
    /// firedImpaleOnly fails the tests for bites, laser stuns, ice and lures.
    /// </summary>
    public enum ImpaleBehaviour
    {
        impale, kill, stick, firedImpaleOnly,
    }
}
