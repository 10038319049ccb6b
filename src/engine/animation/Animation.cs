using System.Numerics;

namespace Keel;

/// <summary>
/// Plays the clips of a model: they pose its meshes, and place and turn this object and named parts below it. Put it
/// below a creature's body, so that both can turn. A clip that the set lacks counts as finished at once.
/// </summary>
public sealed class Animation : Component
{
    static readonly CallbackList all = new();
    static readonly Action<Component> step = static one => ((Animation)one).Step();

    readonly PoseMixer mixer;
    readonly List<ClipState> playing = [];   // lower layers first
    ClipState[] states = [];
    ClipSet? clips;

    [Authored]
    public ClipSet? Clips
    {
        get => clips;
        set
        {
            Stop();
            clips = value;
            states = value is null ? [] : Array.ConvertAll(value.Clips, clip => new ClipState(this, clip));
            mixer.ForgetClips();
        }
    }

    /// <summary>Plays from the start on.</summary>
    [Authored] public string FirstClip { get; set; } = "";

    /// <summary>Runs on while the game is paused, as everything in the UI does.</summary>
    [Authored] public bool RealTime { get; set; }

    /// <summary>Time goes on off screen, but nothing is posed there.</summary>
    [Authored] public bool CullsOffScreen { get; set; }

    /// <summary>Its pose stands still, because no camera sees it.</summary>
    public bool Hidden => CullsOffScreen && !mixer.Seen();

    /// <summary>Added to the pose that the clips make: a bend into the curve, a mouth that opens in the chase.</summary>
    [NotAuthored] public Pose added;

    /// <summary>Turns the animated object before its clips do: a fish that shows its flank while its body rolls.</summary>
    public Quaternion Turned { get; set; } = Quaternion.Identity;

    public Animation() => mixer = new PoseMixer(this);

    /// <summary>An event of a playing clip was passed.</summary>
    public event Action<ClipEvent>? Passed;

    /// <summary>Any clip plays.</summary>
    public bool Playing => playing.Count > 0;

    /// <summary>The clip's state, or null when there is no such clip.</summary>
    public ClipState? this[string clip]
    {
        get
        {
            foreach (var state in states)
                if (state.Name == clip) return state;
            return null;
        }
    }

    public bool Has(string clip) => this[clip] is not null;

    /// <summary>False again when a clip that runs once has ended.</summary>
    public bool IsPlaying(string clip) => this[clip] is { Enabled: true };

    /// <summary>Starts a clip from its beginning (from its end when it runs backwards) and stops the others of its layer.</summary>
    public void Play(string clip) => CrossFade(clip, 0);

    /// <summary>The same, and the pose of this moment passes over into the clip.</summary>
    public void CrossFade(string clip, float seconds)
    {
        if (this[clip] is not { } state) return;
        mixer.KeepPose(seconds);
        StopLayer(state.Layer);
        Start(state);
    }

    /// <summary>Starts a clip beside the others of its layer; their weights share the pose.</summary>
    public void PlayBeside(string clip)
    {
        if (this[clip] is { } state) Start(state);
    }

    /// <summary>Stops all clips; the pose stays as it is.</summary>
    public void Stop()
    {
        while (playing.Count > 0) playing[^1].Enabled = false;
    }

    public void Stop(string clip)
    {
        if (this[clip] is { } state) state.Enabled = false;
    }

    /// <summary>Shows the clips at their present times without waiting for the next frame.</summary>
    public void Sample()
    {
        mixer.Mix(playing);
        mixer.Show(added);
    }

    protected internal override void OnCreate()
    {
        all.Add(this);
        if (FirstClip.Length > 0) Play(FirstClip);
    }

    protected internal override void OnChildrenChanged() => mixer.ForgetModels();

    internal static void StepAll()
    {
        all.Sweep();
        all.Call(step);
    }

    internal static void Reset() => all.Clear();

    internal void Switched(ClipState state)
    {
        playing.Remove(state);
        if (!state.Enabled) return;
        var place = playing.Count;
        while (place > 0 && playing[place - 1].Layer > state.Layer) place--;
        playing.Insert(place, state);
    }

    static void Start(ClipState state)
    {
        state.Weight = 1;
        state.Rewind();
        state.Enabled = true;
    }

    void StopLayer(int layer)
    {
        for (var i = playing.Count - 1; i >= 0; i--)
            if (playing[i].Layer == layer) playing[i].Enabled = false;
    }

    void Step()
    {
        var seconds = Clock.DeltaFor(Object, RealTime);
        if (seconds == 0 || playing.Count == 0) return;
        foreach (var state in playing) state.Advance(seconds);
        mixer.Fade(seconds);
        if (!Hidden)
        {
            mixer.Mix(playing);
            mixer.Show(added);
        }
        Report();
    }

    /// <summary>Events and ends; whoever hears of them may start and stop clips.</summary>
    void Report()
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (i >= playing.Count) continue;
            var state = playing[i];
            if (state.Ended) state.Enabled = false;
            if (Passed is null || state.Clip.Events.Length == 0) continue;
            foreach (var one in state.Clip.Events)
                if (state.HasPassed(one.Time)) Passed(one);
        }
    }
}
