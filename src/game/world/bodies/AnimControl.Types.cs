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

    /// <summary>One row of the clip table.</summary>
    public class AvailableAnim
    {
        /// <summary>The clip's name in the model's clip player.</summary>
        public string name = "";
        public AnimID id = AnimID.none;
        public AnimEventData[] animEvents = [];
    }

    /// <summary>Something that happens at a time of a clip; what `userData` means is up to the receiver.</summary>
    public class AnimEventData
    {
        /// <summary>Seconds from the clip's start; 0 never comes in a clip that plays forwards.</summary>
        public float time;
        public AnimEvent animEvent;
        public float userData;
    }
}
