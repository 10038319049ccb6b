namespace Keel;

/// <summary>
/// Moves a value from here to there over some time. It starts by itself in the frame it was made in, unless it is paused
/// or put into a <see cref="Sequence"/>, and ends without a word when its owner is destroyed. In the world it runs on game
/// time, in the UI on real time. It slows down towards its end unless it is told another ease.
/// </summary>
public class Tween : IWait
{
    public const int Endless = int.MaxValue;

    readonly Action<float>? apply;
    Ease ease;
    Curve? curve;
    int passes = 1, pass;
    bool backAndForth;
    private protected bool backwards;
    bool? realTime;
    float delay, delayLeft;
    double time;   // seconds within all passes
    Action? completed;
    Action<float>? updated;
    internal bool listed, partOfSequence;

    /// <summary>Calls `apply` with the eased part of the way, 0 to 1.</summary>
    public Tween(EngineObject owner, float seconds, Action<float> apply) : this(owner)
    {
        Seconds = seconds;
        ease = Ease.OutQuad;
        this.apply = apply;
    }

    private protected Tween(EngineObject owner)
    {
        Owner = owner;
        Start();
    }

    /// <summary>Moves a number, vector, turn or colour from what it is when the tween sets off.</summary>
    public static Tween To<T>(EngineObject owner, Func<T> get, Action<T> set, T to, float seconds) where T : struct
    {
        T? from = null;
        return new Tween(owner, seconds, way => set(Blend<T>.Between(from ??= get(), to, way)));
    }

    public static Tween Between<T>(EngineObject owner, T from, T to, float seconds, Action<T> set) where T : struct =>
        new(owner, seconds, way => set(Blend<T>.Between(from, to, way)));

    public EngineObject Owner { get; }

    /// <summary>The length of one pass.</summary>
    public float Seconds { get; private protected set; }

    public bool Playing { get; private set; }

    /// <summary>At its end, or killed: a routine that waits for it goes on.</summary>
    public bool Done { get; private set; }

    /// <summary>Nothing more comes by itself: it may also have run back to its start, or lost its owner while it was paused.</summary>
    bool IWait.Done => Done || !Owner || (!Playing && backwards && time <= 0);

    /// <summary>The part of the present pass that has gone by, 0 to 1, falling on the way back.</summary>
    public float Fraction { get; private set; }

    internal double Total => passes == Endless ? double.PositiveInfinity : (double)Seconds * passes;
    internal float Delay => delay;
    internal bool Begun => time > 0 || Done;

    // How it runs

    public Tween Eased(Ease by) { ease = by; return this; }
    public Tween Eased(Curve by) { curve = by; return this; }

    /// <summary>Runs several times, each from the start again or back and forth.</summary>
    public Tween Repeat(int times = Endless, bool backAndForth = false)
    {
        (passes, this.backAndForth) = (Math.Max(times, 1), backAndForth);
        return this;
    }

    public Tween After(float seconds) { delay = delayLeft = seconds; return this; }
    public Tween InRealTime(bool real = true) { realTime = real; return this; }

    /// <summary>Called with the elapsed part of each pass after every step.</summary>
    public Tween OnUpdate(Action<float> call) { updated += call; return this; }

    /// <summary>Called at the natural end only.</summary>
    public Tween OnComplete(Action call) { completed += call; return this; }

    // Control

    /// <summary>Goes on from where it stands; from its start again when it had ended.</summary>
    public Tween Play()
    {
        if (Done) Rewind();
        backwards = false;
        return Start();
    }

    /// <summary>Runs back to its start from where it stands.</summary>
    public Tween PlayBackwards()
    {
        backwards = true;
        Done = false;
        return Start();
    }

    public Tween Pause() { Playing = false; return this; }

    /// <summary>Back at its start, with the first value applied, and paused.</summary>
    public Tween Rewind()
    {
        var begun = Begun;
        Playing = Done = false;
        delayLeft = delay;
        if (!begun) return this;
        time = pass = 0;
        Show(0);
        return this;
    }

    /// <summary>Ends it here and now; nobody is told.</summary>
    public void Kill()
    {
        Playing = false;
        Done = true;
    }

    Tween Start()
    {
        Playing = true;
        if (!partOfSequence) Tweens.Enlist(this);
        return this;
    }

    /// <summary>One frame on.</summary>
    internal void Step()
    {
        if (!Playing) return;
        var step = realTime is { } real ? real ? Clock.RealDelta : Clock.Delta : Clock.DeltaFor(Home);
        if (delayLeft > 0)
        {
            delayLeft -= step;
            if (delayLeft > -Tweens.Rounding) return;
            step = -delayLeft;
        }
        if (step > 0) MoveTo(backwards ? time - step : time + step);
    }

    SceneObject Home => Owner switch
    {
        Component component => component.Object,
        Transform transform => transform.Object,
        _ => (SceneObject)Owner,
    };

    /// <summary>Shows the state after so many seconds of all passes together, and ends where they end.</summary>
    internal void MoveTo(double seconds, bool quiet = false)
    {
        time = seconds < Tweens.Rounding ? 0 : seconds > Total - Tweens.Rounding ? Total : seconds;
        var now = Seconds > 0 ? (int)Math.Min((time + Tweens.Rounding) / Seconds, passes - 1) : passes - 1;
        if (now != pass)
        {
            Show(now > pass ? 1 : 0);   // the end of the pass that is over
            if (!backAndForth) Restart();
            pass = now;
        }
        Show(Seconds > 0 ? (float)Math.Clamp(time / Seconds - pass, 0, 1) : 1);

        if (time >= Total && !backwards) Complete(quiet);
        else if (time <= 0 && backwards) Playing = false;
    }

    /// <summary>Back into a sequence's part that had ended.</summary>
    internal void Reopen(double seconds)
    {
        Done = false;
        MoveTo(seconds, quiet: true);
    }

    void Show(float part)
    {
        Fraction = backAndForth && pass % 2 == 1 ? 1 - part : part;
        Apply(curve is not null ? curve.At(Fraction) : ease.At(Fraction));
        updated?.Invoke(Fraction);
    }

    void Complete(bool quiet)
    {
        Playing = false;
        if (Done) return;
        Done = true;
        if (!quiet) completed?.Invoke();
    }

    private protected virtual void Apply(float way) => apply!(way);

    /// <summary>Everything inside back to its start, for another pass.</summary>
    private protected virtual void Restart() { }
}
