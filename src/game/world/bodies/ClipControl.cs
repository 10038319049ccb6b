using static Brinefang.AnimControl;

namespace Brinefang;

/// <summary>
/// Runs the clips of a body, and tells when they loop and end. A clip that the model lacks changes only the state and counts as
/// finished at once.
/// </summary>
public abstract class ClipControl : Component
{
    const float MinWeight = 0.0001f, MaxWeight = 0.9999f;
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

    readonly ClipEvents m_animEvents;
    readonly ClipState?[] m_animationStates = new ClipState?[(int)AnimID.numAnimIDs];

    /// <summary>The body only pretends to swim: nothing plays for it.</summary>
    protected bool m_fakeSwim;
    bool m_playingReverse, m_isWalkPaused;

    float m_localRateScale = 1, m_globalRateScale = 1;

    public State state => m_state;

    /// <summary>A clip that runs once has ended.</summary>
    public bool isFinished { get; private set; }
    public bool loopedThisFrame { get; private set; }
    public int loopCount { get; private set; }
    public TurnType turnType { get; protected set; }
    public bool hasTurn { get; private set; }
    public bool hasVerticalTurn { get; private set; }
    public bool hasFastSwim => m_hasFastSwim;
    public Transform? rootBone => m_rootBone;
    public Animation? Anim { get; private set; }
    public bool isInTransition => m_updateType is UpdateType.transitionToOneShot or UpdateType.transitionToLoop;

    /// <summary>Once true, every later start snaps.</summary>
    public bool disableBlending { get => m_disableBlending; set => m_disableBlending |= value; }

    protected ClipControl() => m_animEvents = new(this);

    protected override void OnStart()
    {
        Anim = GetInChildren<Animation>();
        PivotAboutRootBone();
        foreach (var row in m_availableAnims) Register(row);
        foreach (var row in m_ownAnims) Register(row);
        hasTurn = IsAnimAvailable(AnimID.horizontalTurn);
        hasVerticalTurn = IsAnimAvailable(AnimID.verticalTurn);
        PlayInitialState();
        if (m_initRandomizeStartFrame) RandomizeFrame();
    }

    /// <summary>What it does before anything is asked of it.</summary>
    protected abstract void PlayInitialState();

    protected override void OnEnable() => PlayInitialState();

    protected override void OnDisable()
    {
        if (Anim) StopAnim();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (Clip(m_startedAnim0) is { } clip) m_animEvents.Deliver(m_startedAnim0, clip, m_playingReverse);
        if (m_isWalkPaused && m_state != State.beached) ResumeCrawling();
        if (m_startedAnim0 != AnimID.none) WatchRunningClip();
    }

    /// <summary>Starts a clip, with a second one blended over it if wanted. One that already runs goes on, unless forced.</summary>
    public void StartAnim(AnimID id, AnimID id1, bool forceStart, float blendTime, float layer1Weight, bool reverse)
    {
        if (!Anim) return;
        var goesOn = id == m_startedAnim0 && !forceStart;
        m_startedAnim0 = id;
        m_playingReverse = reverse;
        isFinished = loopedThisFrame = false;
        loopCount = 0;
        m_localRateScale = 1;
        if (id1 == AnimID.none && Clip(m_startedAnim1) is { } second) second.Enabled = false;
        m_startedAnim1 = id1;
        if (goesOn) return;

        var clip = Clip(id);
        if (clip is not null) Play(clip, blendTime, reverse);
        if (Clip(id1) is { } over) Blend(over, clip, Math.Clamp(layer1Weight, MinWeight, MaxWeight));
    }

    public void Stop()
    {
        m_state = State.none;
        m_updateType = UpdateType.none;
        StopAnim();
    }

    public void StopAnim()
    {
        if (Anim) Anim.Stop();
        m_startedAnim0 = m_startedAnim1 = AnimID.none;
    }

    public void SnapToLastFrame() => JumpTo(1);
    public void RandomizeFrame() => JumpTo(Util.Rand01());

    public bool IsAnimAvailable(AnimID id) => Clip(id) is not null;
    public bool IsAnimPlaying(AnimID id) => Clip(id) is { Enabled: true };

    /// <summary>Seconds; layer 1 is the clip blended over the other.</summary>
    public float GetCurrentAnimTime(int layer) =>
        Clip(layer switch { 0 => m_startedAnim0, 1 => m_startedAnim1, _ => AnimID.none })?.Time ?? 0;

    /// <summary>For the running clip only; every start resets it.</summary>
    public void SetLocalRateScale(float scale)
    {
        m_localRateScale = scale;
        ApplyRateScale();
    }

    public void SetGlobalRateScale(float scale)
    {
        m_globalRateScale = scale;
        ApplyRateScale();
    }

    public void ApplyRateScale()
    {
        if (m_fakeSwim) return;
        var speed = m_localRateScale * m_globalRateScale * (m_playingReverse ? -1 : 1);
        if (Clip(m_startedAnim0) is { } clip) clip.Speed = speed;
        if (Clip(m_startedAnim1) is { } over) over.Speed = speed;
    }

    /// <summary>From 0 for calm swimming to 1 for fast swimming.</summary>
    public void SetFastSwimBlend(float blend)
    {
        if (m_fakeSwim || m_state != State.swim) return;
        if (Clip(AnimID.swim) is not { } calm || Clip(AnimID.fastSwim) is not { } fast) return;
        fast.Weight = Math.Clamp(blend, MinWeight, MaxWeight);
        calm.Weight = 1 - fast.Weight;
    }

    /// <summary>Wired to steps of crawling clips.</summary>
    public void PauseWalk()
    {
        if (m_isWalkPaused || !Anim) return;
        Anim.Sample();
        Anim.Stop();
        m_isWalkPaused = true;
    }

    public void UnPauseWalk()
    {
        if (!m_isWalkPaused) return;
        if (Anim && Clip(m_startedAnim0) is { } clip) Anim.Play(clip.Name);
        m_isWalkPaused = false;
    }

    protected ClipState? Clip(AnimID id) => id == AnimID.none ? null : m_animationStates[(int)id];

    void PivotAboutRootBone()
    {
        if (!Anim) return;
        if (m_rootBoneForTurnAnim.Length > 0 && Anim.Object.Child(m_rootBoneForTurnAnim) is { } bone) m_rootBone = bone.Transform;
        if (m_rootBone) Anim.Transform.LocalPosition = -m_rootBone.LocalPosition;
    }

    void Register(AvailableAnim row)
    {
        var clip = Anim ? Anim[row.name] : null;
        m_animationStates[(int)row.id] = clip;
        if (clip is null) Log.Warning($"{Name} can't find anim: {row.name}");
        else m_animEvents.Add(row);
    }

    void Play(ClipState clip, float blendTime, bool reverse)
    {
        if (blendTime <= 0 || m_disableBlending) Anim!.Play(clip.Name);
        else Anim!.CrossFade(clip.Name, blendTime);
        clip.Speed = reverse ? -m_globalRateScale : m_globalRateScale;
        clip.NormalisedTime = reverse ? 1 : 0;
        m_animEvents.Begin(reverse ? clip.Length : 0);
    }

    void Blend(ClipState over, ClipState? clip, float weight)
    {
        Anim!.PlayBeside(over.Name);
        over.Weight = weight;
        if (clip is null) return;
        clip.Weight = 1 - weight;
        over.Speed = clip.Speed;
        over.NormalisedTime = clip.NormalisedTime;
    }

    void JumpTo(float normalisedTime)
    {
        if (Clip(m_startedAnim0) is { } clip) clip.NormalisedTime = normalisedTime;
        if (Clip(m_startedAnim1) is { } over) over.NormalisedTime = normalisedTime;
    }

    void ResumeCrawling()
    {
        m_isWalkPaused = false;
        if (Anim && (Anim["beached"] ?? Anim["crawl"]) is { } clip) clip.Speed = clip.Length;
    }

    void WatchRunningClip()
    {
        var clip = Clip(m_startedAnim0);
        switch (m_updateType)
        {
            case UpdateType.transitionToOneShot or UpdateType.transitionToLoop:
                if (clip is { Enabled: true } && (m_playingReverse ? clip.NormalisedTime > 0 : clip.NormalisedTime < 1)) break;
                StartAnim(m_queuedAnim, AnimID.none, false, m_defaultBlendTime, 0, false);
                m_updateType = m_updateType == UpdateType.transitionToLoop ? UpdateType.simpleLoop : UpdateType.simpleOneShot;
                m_queuedAnim = AnimID.none;
                break;
            case UpdateType.simpleLoop:
                var runs = clip is null ? 0 : (int)(clip.Wrap == ClipWrap.BackAndForth ? clip.NormalisedTime / 2 : clip.NormalisedTime);
                loopedThisFrame = runs != loopCount;
                loopCount = runs;
                break;
            case UpdateType.simpleOneShot:
                isFinished |= clip is not { Enabled: true };
                break;
        }
    }
}
