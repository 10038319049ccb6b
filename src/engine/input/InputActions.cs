using System.Collections;
using System.Text.Json;

namespace Keel;

/// <summary>A set of named devices that bindings can belong to; here only a note.</summary>
public sealed record ControlScheme(string Name, string BindingGroup, IReadOnlyList<string> Devices);

/// <summary>
/// Names for what the player does, bound to controls in a table: maps hold actions, actions have bindings. Every enabled
/// map is read at the start of each logic frame.
/// </summary>
public sealed class InputActions : IEnumerable<InputAction>, IDisposable
{
    static readonly List<InputActions> Live = [];
    readonly List<InputMap> maps;

    InputActions(string name, List<InputMap> maps, List<ControlScheme> schemes)
    {
        (Name, this.maps, Schemes) = (name, maps, schemes);
        Live.Add(this);
    }

    public string Name { get; }
    public IReadOnlyList<InputMap> Maps => maps;
    public IReadOnlyList<ControlScheme> Schemes { get; }
    public IEnumerable<InputBinding> Bindings => Maps.SelectMany(static map => map.Bindings);

    /// <summary>Only bindings of this group count, if there is one.</summary>
    public string? BindingMask { get; set; }

    /// <summary>Only these devices count, if there are any.</summary>
    public IReadOnlyList<InputDevice>? Devices { get; set; }

    /// <summary>Reads the table; an unknown control, action or kind is a `FormatException`.</summary>
    public static InputActions Parse(string json)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        return new InputActions(Text(root, "name"), [.. Items(root, "maps").Select(InputMap.Read)], [.. Items(root, "controlSchemes").Select(Scheme)]);
    }

    public InputMap Map(string name) => Maps.FirstOrDefault(map => map.Name == name) ?? throw new KeyNotFoundException($"{Name} has no map \"{name}\"");
    public InputAction? Find(string nameOrId) => this.FirstOrDefault(action => action.Name == nameOrId || action.Id == nameOrId);

    public void Enable() { foreach (var map in maps) map.Enabled = true; }
    public void Disable() { foreach (var map in maps) map.Enabled = false; }

    /// <summary>It is never read again.</summary>
    public void Dispose()
    {
        Disable();
        Live.Remove(this);
    }

    public IEnumerator<InputAction> GetEnumerator() => Maps.SelectMany(static map => map.Actions).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal static void SampleAll()
    {
        foreach (var actions in Live)
            foreach (var map in actions.maps) map.Sample(actions);

        for (var i = 0; i < Live.Count; i++)   // all values stand before anyone is told
            foreach (var map in Live[i].maps) map.Tell();
    }

    internal static void Reset() => Live.Clear();

    internal static string Text(JsonElement from, string name) => from.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
    internal static IEnumerable<JsonElement> Items(JsonElement from, string name) =>
        from.TryGetProperty(name, out var list) ? list.EnumerateArray() : [];

    static ControlScheme Scheme(JsonElement from) =>
        new(Text(from, "name"), Text(from, "bindingGroup"), [.. Items(from, "devices").Select(static device => Text(device, "devicePath"))]);
}
