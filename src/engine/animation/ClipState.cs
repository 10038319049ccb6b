namespace Keel;

/// <summary>A clip in the hands of one player: where it is, how fast it runs and how much of it is seen.</summary>
public sealed class ClipState
{
    readonly Animation player;
    bool enabled;

    internal ClipState(Animation player, Clip clip)
    {
        this.player = player;
        Clip = clip;
        Wrap = clip.Wrap;
    }

    public Clip Clip { get; }
    public string Name => Clip.Name;
    public float Length => Clip.Length;
    public ClipWrap Wrap { get; set; }

    /// <summary>In runs of the clip; keeps growing while it loops.</summary>
    public float NormalisedTime { get; set; }

    /// <summary>In seconds; keeps growing while it loops.</summary>
    public float Time { get => NormalisedTime * Length; set => NormalisedTime = value / Length; }

    /// <summary>Below 0 it runs backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Its share among the clips that play on its layer.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Higher layers cover lower ones, as far as their weights reach 1.</summary>
    public int Layer { get; set; }

    /// <summary>Playing. A clip that runs once ends by itself.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            player.Switched(this);
        }
    }

    float before, seen;
    bool fresh, fromStart;

    /// <summary>Where the clip stands, from 0 to 1.</summary>
    internal float Place
    {
        get
        {
            if (Wrap == ClipWrap.Once) return Math.Clamp(NormalisedTime, 0, 1);
            var run = MathF.Floor(NormalisedTime);
            var place = NormalisedTime - run;
            return Wrap == ClipWrap.BackAndForth && ((int)run & 1) != 0 ? 1 - place : place;
        }
    }

    internal bool Ended => Wrap == ClipWrap.Once && (Speed < 0 ? NormalisedTime <= 0 : NormalisedTime >= 1);

    internal void Rewind()
    {
        NormalisedTime = before = seen = Speed < 0 ? 1 : 0;
        fresh = true;
    }

    internal void Advance(float seconds)
    {
        before = NormalisedTime;
        (fromStart, fresh) = (fresh, false);
        NormalisedTime += seconds * Speed / Length;
    }

    /// <summary>Runs since the last call; a jump to another time counts, so that it shows in the wave as well.</summary>
    internal float RunsSinceSeen()
    {
        var runs = NormalisedTime - seen;
        seen = NormalisedTime;
        return runs;
    }

    /// <summary>The last step went over this time, in seconds, or set off from it.</summary>
    internal bool HasPassed(float time)
    {
        var at = time / Length;
        if (fromStart && at == before) return true;
        if (Wrap == ClipWrap.Once) return NormalisedTime > before ? before < at && at <= NormalisedTime : NormalisedTime <= at && at < before;
        if (Wrap != ClipWrap.BackAndForth) return Over(at, 1);
        return Over(at, 2) || Over(2 - at, 2);

        bool Over(float at, float period) => MathF.Floor((NormalisedTime - at) / period) != MathF.Floor((before - at) / period);
    }
}
