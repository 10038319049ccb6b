using System.Numerics;

namespace Keel;

/// <summary>
/// An authored tween of one value, such as the pulse of a button. Several on one object are told apart by order.
/// </summary>
public sealed class TweenAnimation : Component
{
    Tween? tween;

    /// <summary>What moves: "LocalScale", "Title.Color".</summary>
    [Authored] public AnimatedValue? Value { get; set; }

    /// <summary>Without it, the tween sets off from what is there when it first plays.</summary>
    [Authored] public TweenValue? From { get; set; }
    [Authored] public TweenValue To { get; set; }
    [Authored] public float Seconds { get; set; } = 1;

    /// <summary>Seconds before the first pass.</summary>
    [Authored] public float StartsAfter { get; set; }
    [Authored] public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>In place of the ease; may leave 0 to 1.</summary>
    [Authored] public Curve? Curve { get; set; }

    /// <summary>0 is endless.</summary>
    [Authored] public int Passes { get; set; } = 1;
    [Authored] public bool BackAndForth { get; set; }

    /// <summary>Plays when its object appears for the first time.</summary>
    [Authored] public bool PlaysAtOnce { get; set; } = true;
    [Authored] public Handler? OnFinished { get; set; }

    /// <summary>At its natural end.</summary>
    public event Action? Finished;

    public bool Playing => tween is { Playing: true };

    protected internal override void OnCreate()
    {
        if (PlaysAtOnce) Play();
    }

    /// <summary>Goes on, or from the start when it had ended.</summary>
    public void Play() => (tween ??= Make()).Play();
    public void Pause() => tween?.Pause();

    /// <summary>Back at the first value, paused.</summary>
    public void Rewind() => tween?.Rewind();

    Tween Make()
    {
        if (Value is not { } value) throw new InvalidOperationException("Say what this tween moves: \"Value\"");
        Vector4? from = From?.Value;
        var made = new Tween(this, Seconds, way => value.Value = Vector4.Lerp(from ??= value.Value, To.Value, way))
            .Repeat(Passes == 0 ? Tween.Endless : Passes, BackAndForth)
            .After(StartsAfter)
            .OnComplete(End);
        return Curve is { } curve ? made.Eased(curve) : made.Eased(Ease);
    }

    void End()
    {
        OnFinished?.Call();
        Finished?.Invoke();
    }
}
