namespace Keel;

/// <summary>
/// Says in a table which clip follows which, and on what: the end of a clip, a trigger, or a value that code sets. Made
/// for effects and popups; clips play on the first <see cref="Animation"/> at or below its object.
/// </summary>
public sealed class StateMachine : Component, IChecked
{
    /// <summary>One state: what plays in it, who is told, and where it leads.</summary>
    public sealed class State
    {
        public string Name { get; set; } = "";
        public string Clip { get; set; } = "";

        /// <summary>How long it takes without a clip.</summary>
        public float Seconds { get; set; }
        public float Speed { get; set; } = 1;
        public List<Handler> Enter { get; set; } = [];
        public List<Handler> Leave { get; set; } = [];

        /// <summary>The first one that fits is taken.</summary>
        public List<Step> Next { get; set; } = [];
    }

    /// <summary>The way to another state. Without conditions it is taken at the end of the clip.</summary>
    public sealed class Step
    {
        public string To { get; set; } = "";

        /// <summary>All must hold: "Open" (a trigger or a value that is on), "!Open", "Mode=2", "Mode&gt;2", "Mode&lt;2".</summary>
        public List<string> When { get; set; } = [];

        /// <summary>Also wait for the end of the clip.</summary>
        public bool AtEnd { get; set; }

        /// <summary>Seconds in which one pose passes over into the next.</summary>
        public float Fade { get; set; }

        internal Condition[]? conditions;
    }

    internal readonly record struct Condition(string Name, char Sign, int Value);

    static readonly CallbackList All = new();
    static readonly Action<Component> StepOne = static one => ((StateMachine)one).Advance();

    readonly Dictionary<string, int> values = [];
    readonly HashSet<string> triggers = [];
    Animation? player;
    State? state;
    ClipState? shown;
    float time, length, fadeLeft, speed = 1;

    /// <summary>The first one is where it begins.</summary>
    [Authored] public List<State> States { get; set; } = [];

    /// <summary>Ways that lead there from every other state.</summary>
    [Authored] public List<Step> FromAny { get; set; } = [];

    /// <summary>Of all clips, the running one too.</summary>
    [Authored]
    public float Speed
    {
        get => speed;
        set
        {
            speed = value;
            if (shown is not null) shown.Speed = state!.Speed * speed;
        }
    }

    /// <summary>Goes on while the game is paused, as everything in the UI does.</summary>
    [Authored] public bool RealTime { get; set; }

    public event Action<string>? Entered, Left;

    /// <summary>The name of the present state.</summary>
    public string Current => state?.Name ?? "";

    /// <summary>One pose still passes over into the next; no other way is taken until then.</summary>
    public bool InTransition => fadeLeft > 0;

    /// <summary>How much of the state's clip has run: 1 at its end, and growing on.</summary>
    public float Progress => length > 0 ? time / length : 1;

    /// <summary>Is on until a way uses it.</summary>
    public void Trigger(string name)
    {
        triggers.Add(name);
        values[name] = 1;
    }

    public void Set(string name, int value) => values[name] = value;
    public void Set(string name, bool value) => values[name] = value ? 1 : 0;
    public int Value(string name) => values.GetValueOrDefault(name);

    /// <summary>Goes to a state at once.</summary>
    public void Play(string name, float fade = 0)
    {
        if (States.Find(one => one.Name == name) is { } next) Enter(next, fade);
        else Log.Error($"{Object} has no state \"{name}\"");
    }

    protected internal override void OnCreate()
    {
        All.Add(this);
        if (state is null && States.Count > 0) Enter(States[0], 0);
    }

    internal static void StepAll()
    {
        All.Sweep();
        All.Call(StepOne);
    }

    internal static void Reset() => All.Clear();

    void Advance()
    {
        if (state is null) return;
        var seconds = Clock.DeltaFor(Object, RealTime) * Speed;
        time += seconds * state.Speed;
        fadeLeft = MathF.Max(fadeLeft - seconds, 0);
        if (!InTransition && Way(state) is { } way) Take(way);
    }

    Step? Way(State from)
    {
        foreach (var step in from.Next)
            if (Holds(step)) return step;
        foreach (var step in FromAny)
            if (step.To != from.Name && Holds(step)) return step;
        return null;
    }

    bool Holds(Step step)
    {
        step.conditions ??= step.When.Select(Parse).ToArray();
        if ((step.AtEnd || step.conditions.Length == 0) && Progress < 1 - 1e-4f) return false;
        foreach (var (name, sign, wanted) in step.conditions)
        {
            var value = Value(name);
            var holds = sign switch { '=' => value == wanted, '<' => value < wanted, '>' => value > wanted, _ => value != 0 };
            if (!holds) return false;
        }
        return true;
    }

    void Take(Step step)
    {
        foreach (var condition in step.conditions!)
            if (triggers.Remove(condition.Name)) values[condition.Name] = 0;
        Play(step.To, step.Fade);
    }

    void Enter(State next, float fade)
    {
        var left = state;
        state = next;
        time = 0;
        fadeLeft = fade;
        length = next.Seconds;
        PlayClip(next, fade);
        if (left is not null) Tell(left.Leave, Left, left.Name);
        if (state == next) Tell(next.Enter, Entered, next.Name);
    }

    static void Tell(List<Handler> handlers, Action<string>? also, string name)
    {
        foreach (var handler in handlers) handler.Call();
        also?.Invoke(name);
    }

    void PlayClip(State of, float fade)
    {
        shown = null;
        if (of.Clip.Length == 0) return;
        if (!player) player = GetInChildren<Animation>(inactiveToo: true);
        if (!player || player![of.Clip] is not { } clip) return;
        length = clip.Length;
        shown = clip;
        clip.Speed = of.Speed * Speed;
        player.CrossFade(of.Clip, fade);
    }

    static Condition Parse(string text)
    {
        if (text.StartsWith('!')) return new Condition(text[1..], '=', 0);
        var sign = text.IndexOfAny(['=', '<', '>']);
        return sign < 0 ? new Condition(text, ' ', 0) : new Condition(text[..sign].Trim(), text[sign], int.Parse(text[(sign + 1)..]));
    }

    IEnumerable<string> IChecked.Mistakes()
    {
        foreach (var step in States.SelectMany(static state => state.Next).Concat(FromAny))
            if (!States.Exists(state => state.Name == step.To))
                yield return $"no state is called \"{step.To}\"{Guess.Near(step.To, States.Select(static state => state.Name))}";
    }
}
