/*
 * Loads a map of actions from JSON and works out each frame what their bindings amount to.
 * InputMap.Read creates the actions, then hangs each binding on the action it names, or under the
 * composite before it. InputActions.SampleAll first calls Sample on the maps, which makes each
 * action ask its bindings for their Value, and calls Tell only afterwards to raise events. A
 * binding answers with a direction made from its parts, or with its control that is furthest from
 * rest.
 */
using System.Numerics;
using System.Text.Json;

namespace Keel;

/// <summary>Actions that are switched on and off together.</summary>
public sealed class InputMap
{
    InputMap(string name, List<InputAction> actions, List<InputBinding> bindings) => (Name, Actions, Bindings) = (name, actions, bindings);

    public string Name { get; }
    public IReadOnlyList<InputAction> Actions { get; }

    /// <summary>In the order of the table; the parts of a composite belong to their head.</summary>
    public IReadOnlyList<InputBinding> Bindings { get; }
    /// <summary>
    /// False until switched on. While it is false, actions keep their last Value, but Pressed and
    /// Released are false from the next frame on.
    /// </summary>
    public bool Enabled { get; set; }

    public InputAction this[string action] =>
        Actions.FirstOrDefault(one => one.Name == action) ?? throw new KeyNotFoundException($"{Name} has no action \"{action}\"");

    internal static InputMap Read(JsonElement from)
    {
        // ToList fixes the set: a lazy query would create new actions on each pass, without the
        // bindings added below.
        var actions = InputActions.Items(from, "actions").Select(InputAction.Read).ToList();
        var bindings = new List<InputBinding>();
        foreach (var one in InputActions.Items(from, "bindings"))
        {
            var binding = InputBinding.Read(one);
            // A part joins the latest binding in the list and skips the action lookup, so its own
            // action name isn't checked.
            if (binding.PartName is not null && bindings.Count > 0) { bindings[^1].Add(binding); continue; }
            bindings.Add(binding);
            var action = actions.Find(action => action.Name == binding.Action) ?? throw new FormatException($"There is no action \"{binding.Action}\"");
            // Map and action share the same binding object, and with it its last value.
            action.bindings.Add(binding);
        }
        return new InputMap(InputActions.Text(from, "name"), actions, bindings);
    }

    internal void Sample(InputActions set)
    {
        for (var i = 0; i < Actions.Count && Enabled; i++) Actions[i].Sample(set);
    }

    internal void Tell()
    {
        // Enabled is checked before each action because a listener may switch the map off; the
        // remaining actions then stay silent.
        for (var i = 0; i < Actions.Count && Enabled; i++) Actions[i].Tell();
    }
}

/// <summary>Ties an action to a control, or to four buttons that make up a direction.</summary>
public sealed class InputBinding
{
    static readonly string[] PartNames = ["up", "down", "left", "right"];

    readonly Control[] controls;
    readonly List<InputBinding> parts = [];
    readonly string[] groups;
    /// <summary>
    /// Written by InputAction.Sample; a PassThrough action compares against it to see which binding
    /// changed.
    /// </summary>
    internal Vector2 last;

    InputBinding(string path, string action, string[] groups, string? part, Control[] controls) =>
        (Path, Action, this.groups, PartName, this.controls) = (path, action, groups, part, controls);

    public string Path { get; }
    public string Action { get; }
    public IReadOnlyList<string> Groups => groups;
    public IReadOnlyList<InputBinding> Parts => parts;
    internal string? PartName { get; }

    internal static InputBinding Read(JsonElement from)
    {
        var path = InputActions.Text(from, "path");
        var isPart = from.TryGetProperty("isPartOfComposite", out var flag) && flag.GetBoolean();
        var isHead = path == "2DVector";
        var part = isPart ? InputActions.Text(from, "name") : null;
        if (isPart && !PartNames.Contains(part)) throw new FormatException($"A composite has no part \"{part}\"");
        // The head of a composite names no control, so its path must not reach Control.Find.
        // Spreading into an array resolves the others at once, so a bad path fails while loading.
        return new InputBinding(path, InputActions.Text(from, "action"),
            InputActions.Text(from, "groups").Split(';', StringSplitOptions.RemoveEmptyEntries), part, isHead ? [] : [.. Control.Find(path)]);
    }

    internal void Add(InputBinding part) => parts.Add(part);

    /// <summary>Null when nothing that it names has anything to say, such as a finger that has left. A device that has gone is at rest.</summary>
    internal Vector2? Value(InputActions set)
    {
        // Up and right together give about (0.71, 0.71). The head's groups aren't checked here;
        // each part checks its own.
        if (parts.Count > 0) return Input.Direction(Down("up", set), Down("down", set), Down("left", set), Down("right", set));
        if (set.BindingMask is { } mask && !groups.Contains(mask)) return null;
        Vector2? most = null;
        foreach (var control in controls)
        {
            // A device that isn't allowed counts as zero, while a null reading is skipped. On
            // equal lengths the earlier control stays.
            if ((Allowed(control, set.Devices) ? control.Read() : Vector2.Zero) is not { } value) continue;
            if (most is null || value.LengthSquared() > most.Value.LengthSquared()) most = value;
        }
        return most;
    }

    bool Down(string part, InputActions set)
    {
        // Several parts may share a name; one at 0.5 or more in x is enough.
        foreach (var one in parts)
            if (one.PartName == part && one.Value(set) is { } value && value.X >= InputAction.PressPoint) return true;
        return false;
    }

    static bool Allowed(Control control, IReadOnlyList<InputDevice>? devices)
    {
        // Only null lifts the restriction; an empty list allows no device.
        if (devices is null) return Input.Has(control.Device);
        foreach (var device in devices)
            if (device.Kind == control.Device && device.Connected) return true;
        return false;
    }
}
