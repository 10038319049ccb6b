using System.Numerics;

namespace Keel;

public enum PointerPhase { Hovering, Began, Moved, Stationary, Ended, Cancelled }

/// <summary>The mouse or one finger in this logic frame. Positions are pixels from the lower left.</summary>
public sealed class Pointer
{
    public const int MouseId = -1;

    /// <summary>The finger's number, or <see cref="MouseId"/>.</summary>
    public int Id { get; internal init; }
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Of the finger, or of the left mouse button.</summary>
    public PointerPhase Phase { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Real time since start, in seconds.</summary>
    public double PressTime { get; internal set; }
    public bool Down => Phase is PointerPhase.Began or PointerPhase.Moved or PointerPhase.Stationary;

    /// <summary>0 for the first finger on the screen, 1 for the second...; it stays the same when others leave.</summary>
    internal int slot;
    internal Vector2 positionBefore;
    int changedIn;

    /// <summary>False after it came or went in this frame: where that happened must stay known.</summary>
    internal bool Move(Vector2 position)
    {
        if (changedIn == Input.Sampling) return false;
        Position = position;
        return true;
    }

    /// <summary>False when it has come or gone in this frame already.</summary>
    internal bool Turn(bool down, bool cancelled = false)
    {
        if (Down == down) return true;
        if (changedIn == Input.Sampling) return false;
        changedIn = Input.Sampling;
        Phase = down ? PointerPhase.Began : cancelled ? PointerPhase.Cancelled : PointerPhase.Ended;
        if (!down) return true;
        PressPosition = Position;
        PressTime = Clock.ExactRealTime;
        return true;
    }

    /// <summary>Before the events of a new frame.</summary>
    internal void Settle()
    {
        positionBefore = Position;
        if (Phase is PointerPhase.Began or PointerPhase.Moved) Phase = PointerPhase.Stationary;
        if (Phase is PointerPhase.Ended or PointerPhase.Cancelled) Phase = PointerPhase.Hovering;
    }

    /// <summary>After them.</summary>
    internal void Finish()
    {
        Delta = Position - positionBefore;
        if (Phase == PointerPhase.Stationary && Delta != Vector2.Zero) Phase = PointerPhase.Moved;
    }
}
