namespace Brinefang;

public partial class AnimControl
{
    /// <summary>Which clip.</summary>
    public enum AnimID
    {
        none = -1, swim, fastSwim, idle, attack, die, hitReact, shake, horizontalTurn, verticalTurn, wade, walk,
        transitionSwimToWade, panicSwim, transitionWadeToSwim, transitionWadeToWalk, beached, beachedDeath,
        puffedSwim, custom0, custom1, custom2, custom3, fall, custom4, custom5, custom6, custom7, shoot, run, custom8,
        custom9, fly, transform, numAnimIDs,
    }

    /// <summary>What the body is doing.</summary>
    public enum State
    {
        none, swim, idle, attack, die, hitReact, shake, turn, beached, fall, shoot, transform, wade, lay, boatCrush,
        saw, whip, roar,
    }

    /// <summary>How the running clip is watched.</summary>
    public enum UpdateType
    {
        none = -1, simpleOneShot, simpleLoop, transitionToOneShot, transitionToLoop, custom,
    }

    public enum InitialState
    {
        none, swim, idle, fakeSwim,
    }

    public enum TurnType
    {
        horizontal, vertical,
    }

    public enum AnimEvent
    {
        none, damage, shoot, sound, miscFX,
    }
}
