namespace Brinefang.Tests;

/// <summary>
/// Collects every state of the data folder in which a program could have died: the game replaces files one after the other,
/// each in one step.
/// </summary>
public sealed class DyingDisk(string folder)
{
    /// <summary>In the order in which a purchase writes them.</summary>
    static readonly IReadOnlyList<string> Order = Array.AsReadOnly(["local.sav.temp", "local.sav", "preferences.json", "teststore.json"]);

    readonly List<Dictionary<string, byte[]>> states = [Read(folder)];

    public IReadOnlyList<IReadOnlyDictionary<string, byte[]>> States => states;

    static Dictionary<string, byte[]> Read(string folder) => Directory.GetFiles(folder).ToDictionary(file => Path.GetFileName(file)!, File.ReadAllBytes);

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        var now = Read(folder);
        foreach (var name in Order)
            if (now.TryGetValue(name, out var bytes) && !(states[^1].TryGetValue(name, out var old) && old.AsSpan().SequenceEqual(bytes)))
                states.Add(new(states[^1]) { [name] = bytes });
    }

    public void Restore(IReadOnlyDictionary<string, byte[]> state)
    {
        foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
        foreach (var (name, bytes) in state) File.WriteAllBytes(Path.Combine(folder, name), bytes);
    }

    /// <summary>The money was taken, and the goods are still to come or to be confirmed.</summary>
    public static bool IsPaid(IReadOnlyDictionary<string, byte[]> state) => state.ContainsKey("teststore.json");
}
