using System.Numerics;
using System.Text.Json;

namespace Keel;

public enum ActionKind
{
    /// <summary>The control that is moved furthest counts.</summary>
    Value,
    Button,

    /// <summary>The control that changed last counts.</summary>
    PassThrough,
}

public enum ActionPhase { Started, Performed, Cancelled }

/// <summary>What happened to an action; the time is real time since start, in seconds.</summary>
public readonly record struct ActionEvent(InputAction Action, ActionPhase Phase, double Time);

/// <summary>Something that the player can do: steer, boost, go back.</summary>
public sealed class InputAction
{
    internal const float PressPoint = 0.5f;

    internal readonly List<InputBinding> bindings = [];
    Vector2 before;
    int sampledIn = -1;

    InputAction(string name, string id, ActionKind kind) => (Name, Id, Kind) = (name, id, kind);

    public string Name { get; }
    public string Id { get; }
    public ActionKind Kind { get; }
    public IReadOnlyList<InputBinding> Bindings => bindings;

    /// <summary>A direction, a position, or the amount of a button in x.</summary>
    public Vector2 Value { get; private set; }

    /// <summary>Moved past the middle.</summary>
    public bool Held => IsDown(Value);

    /// <summary>Went down in this frame.</summary>
    public bool Pressed => Now && Held && !IsDown(before);
    public bool Released => Now && !Held && IsDown(before);

    /// <summary>It leaves its rest.</summary>
    public event Action<ActionEvent>? Started;

    /// <summary>A button went down, or a value changed.</summary>
    public event Action<ActionEvent>? Performed;

    /// <summary>It is at rest again.</summary>
    public event Action<ActionEvent>? Cancelled;

    bool Now => sampledIn == Input.Sampling;

    internal static InputAction Read(JsonElement from)
    {
        var kind = InputActions.Text(from, "type");
        return new InputAction(InputActions.Text(from, "name"), InputActions.Text(from, "id"),
            Enum.TryParse<ActionKind>(kind, out var known) ? known : throw new FormatException($"There is no action type \"{kind}\""));
    }

    internal void Sample(InputActions set)
    {
        before = Value;
        sampledIn = Input.Sampling;
        var furthest = Vector2.Zero;
        foreach (var binding in bindings)
        {
            var value = binding.Value(set) ?? (Kind == ActionKind.PassThrough ? binding.last : Vector2.Zero);
            if (Kind == ActionKind.PassThrough && value != binding.last) Value = value;
            if (value.LengthSquared() > furthest.LengthSquared()) furthest = value;
            binding.last = value;
        }
        if (Kind != ActionKind.PassThrough) Value = furthest;
    }

    internal void Tell()
    {
        if (!Now || Value == before) return;
        if (before == Vector2.Zero) Raise(Started, ActionPhase.Started);
        if (Value == Vector2.Zero) Raise(Cancelled, ActionPhase.Cancelled);
        else if (Kind != ActionKind.Button || Pressed) Raise(Performed, ActionPhase.Performed);
    }

    void Raise(Action<ActionEvent>? listeners, ActionPhase phase)
    {
        try { listeners?.Invoke(new ActionEvent(this, phase, Clock.ExactRealTime)); }
        catch (Exception e) { Log.Exception(e); }
    }

    static bool IsDown(Vector2 value) => value.LengthSquared() >= PressPoint * PressPoint;
}
