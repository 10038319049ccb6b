/*
 * Stores shader values by name in three tables, where floats, colours and vectors share one as
 * Vector4. Changes go through the Set methods, SetKeyword or CopyFrom, which raise Version.
 * Material compares that number with the one it last saw, and only when they differ asks State for
 * a new hash and looks again at whether it fades.
 */
using System.Numerics;

namespace Keel;

/// <summary>Named values for a shader: numbers, colours, vectors, textures and keywords.</summary>
public sealed class MaterialValues
{
    readonly Dictionary<string, Vector4> numbers = [];
    readonly Dictionary<string, Texture?> textures = [];
    readonly HashSet<string> keywords = [];

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Numbers => numbers;

    /// <summary>
    /// A texture that was set to null counts here, but not in Says; keywords are left out.
    /// </summary>
    public bool Has(string name) => numbers.ContainsKey(name) || textures.ContainsKey(name);
    public float Float(string name, float otherwise = 0) => numbers.TryGetValue(name, out var v) ? v.X : otherwise;
    public Vector4 Vector(string name) => numbers.GetValueOrDefault(name);
    /// <summary>
    /// A missing colour is white, so multiplying by it changes nothing, whereas a missing vector is
    /// zero.
    /// </summary>
    public Color Color(string name) => numbers.TryGetValue(name, out var v) ? new Color(v.X, v.Y, v.Z, v.W) : Keel.Color.White;
    public Texture? Texture(string name) => textures.GetValueOrDefault(name);
    public bool Keyword(string name) => keywords.Contains(name);

    /// <summary>Has a keyword, a number other than 0 or a texture of this name.</summary>
    public bool Says(string name) =>
        keywords.Contains(name) || (numbers.TryGetValue(name, out var value) && value != Vector4.Zero) || textures.GetValueOrDefault(name) is not null;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Color value) => Set(name, value.Vector);
    public void Set(string name, Vector4 value)
    {
        // Setting an equal value again leaves Version alone, so Material need not work out its
        // state anew. The texture overload raises it each time.
        if (numbers.TryGetValue(name, out var old) && old == value) return;
        numbers[name] = value;
        Version++;
    }
    public void Set(string name, Texture? value) { textures[name] = value; Version++; }
    public void SetKeyword(string name, bool on) { if (on ? keywords.Add(name) : keywords.Remove(name)) Version++; }

    /// <summary>The same number for the same values, whatever their order. Leaves out what travels with each instance.</summary>
    internal ulong State()
    {
        // Adding makes the order of the entries irrelevant. The tint names are skipped because
        // Material.Tint reads them separately, so materials that differ only in tint get equal
        // states.
        var sum = 0ul;
        foreach (var (name, value) in numbers)
            if (name is not ("_Tint" or "_TintIntensity")) sum += Mixed(name, value.GetHashCode());
        foreach (var (name, value) in textures) sum += Mixed(name, value is null ? 0 : value.GetHashCode());
        foreach (var name in keywords)
            if (name != "TINT_ON") sum += Mixed(name, 1);
        return sum;

        static ulong Mixed(string name, int value)
        {
            // The name fills the upper half and the value the lower. Mixing before the sum
            // matters: plain sums would be equal for _A=1, _B=2 and _A=2, _B=1. String hashes
            // change from run to run, so the result holds only within one process.
            var x = ((ulong)(uint)name.GetHashCode() << 32 | (uint)value) * 0x9E3779B97F4A7C15;
            return (x ^ x >> 29) * 0xBF58476D1CE4E5B9;
        }
    }

    /// <summary>
    /// Merges: names that only this one has stay, and equal names are overwritten. Material.Copy
    /// starts from an empty set and so gets the same values. Textures are shared, not copied.
    /// </summary>
    public void CopyFrom(MaterialValues other)
    {
        foreach (var (name, value) in other.numbers) numbers[name] = value;
        foreach (var (name, value) in other.textures) textures[name] = value;
        keywords.UnionWith(other.keywords);
        Version++;
    }
}
