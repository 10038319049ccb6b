namespace Brinefang;

// The clip table, and what the running clip is for.
public partial class AnimControl
{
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

    protected const float m_defaultBlendTime = 0.5f;

    public InitialState m_initState = InitialState.swim;
    public bool m_initRandomizeStartFrame = true;

    /// <summary>Path below the clip player's object; turn clips pivot about this bone.</summary>
    public string m_rootBoneForTurnAnim = "";
    public AvailableAnim[] m_availableAnims = [];

    /// <summary>What this body can do besides all that others of its kind can.</summary>
    public AvailableAnim[] m_ownAnims = [];

    /// <summary>There is a fast swimming clip to blend over the normal one.</summary>
    public bool m_hasFastSwim;
    public Transform? m_rootBone;
    public bool m_disableBlending;
    public float m_beachedAnimationSpeed = 1;

    /// <summary>Abilities set these two before they call `StartAnim`.</summary>
    [NotAuthored] public State m_state = State.none;
    [NotAuthored] public UpdateType m_updateType = UpdateType.none;

    /// <summary>The clip that runs, the one blended over it, and the one that follows a transition.</summary>
    protected AnimID m_startedAnim0 = AnimID.none, m_startedAnim1 = AnimID.none, m_queuedAnim = AnimID.none;

    readonly ClipState?[] m_animationStates = new ClipState?[(int)AnimID.numAnimIDs];
    readonly AnimEventData[]?[] m_animEvents = new AnimEventData[]?[(int)AnimID.numAnimIDs];

    /// <summary>The body only pretends to swim: nothing plays for it.</summary>
    bool m_fakeSwim;
    bool m_playingReverse, m_isWalkPaused;

    /// <summary>Clip time up to which events were delivered.</summary>
    float m_eventCheckTime;
    float m_localRateScale = 1, m_globalRateScale = 1;

    public State state => m_state;

    /// <summary>A clip that runs once has ended.</summary>
    public bool isFinished { get; private set; }
    public bool loopedThisFrame { get; private set; }
    public int loopCount { get; private set; }
    public TurnType turnType { get; private set; }
    public bool hasTurn { get; private set; }
    public bool hasVerticalTurn { get; private set; }
    public bool hasFastSwim => m_hasFastSwim;
    public Transform? rootBone => m_rootBone;
    public Animation? Anim { get; private set; }
    public bool isInTransition => m_updateType is UpdateType.transitionToOneShot or UpdateType.transitionToLoop;

    /// <summary>Once true, every later start snaps.</summary>
    public bool disableBlending { get => m_disableBlending; set => m_disableBlending |= value; }
}
