using System.Numerics;

namespace Keel;

public enum Blend
{
    Opaque, Alpha, Additive,

    /// <summary>The shader has multiplied the colour with its opacity: things that cover and things that only add light in one batch.</summary>
    Premultiplied,
}

/// <summary>Named values for a shader: numbers, colours, vectors, textures and keywords.</summary>
public sealed class MaterialValues
{
    readonly Dictionary<string, Vector4> numbers = [];
    readonly Dictionary<string, Texture?> textures = [];
    readonly HashSet<string> keywords = [];

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Numbers => numbers;
    public IReadOnlyDictionary<string, Texture?> Textures => textures;
    public IReadOnlySet<string> Keywords => keywords;

    public bool Has(string name) => numbers.ContainsKey(name) || textures.ContainsKey(name);
    public float Float(string name, float otherwise = 0) => numbers.TryGetValue(name, out var v) ? v.X : otherwise;
    public Vector4 Vector(string name) => numbers.GetValueOrDefault(name);
    public Color Color(string name) => numbers.TryGetValue(name, out var v) ? new Color(v.X, v.Y, v.Z, v.W) : Keel.Color.White;
    public Texture? Texture(string name) => textures.GetValueOrDefault(name);
    public bool Keyword(string name) => keywords.Contains(name);

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Color value) => Set(name, value.Vector);
    public void Set(string name, Vector4 value)
    {
        if (numbers.TryGetValue(name, out var old) && old == value) return;
        numbers[name] = value;
        Version++;
    }
    public void Set(string name, Texture? value) { textures[name] = value; Version++; }
    public void SetKeyword(string name, bool on) { if (on ? keywords.Add(name) : keywords.Remove(name)) Version++; }

    /// <summary>The same number for the same values, whatever their order. Leaves out what travels with each instance.</summary>
    internal ulong State()
    {
        var sum = 0ul;
        foreach (var (name, value) in numbers)
            if (name is not ("_Tint" or "_TintIntensity")) sum += Mixed(name, value.GetHashCode());
        foreach (var (name, value) in textures) sum += Mixed(name, value is null ? 0 : value.GetHashCode());
        foreach (var name in keywords)
            if (name != "TINT_ON") sum += Mixed(name, 1);
        return sum;

        static ulong Mixed(string name, int value)
        {
            var x = ((ulong)(uint)name.GetHashCode() << 32 | (uint)value) * 0x9E3779B97F4A7C15;
            return (x ^ x >> 29) * 0xBF58476D1CE4E5B9;
        }
    }

    public void CopyFrom(MaterialValues other)
    {
        foreach (var (name, value) in other.numbers) numbers[name] = value;
        foreach (var (name, value) in other.textures) textures[name] = value;
        keywords.UnionWith(other.keywords);
        Version++;
    }
}

/// <summary>How a surface is drawn: a shader of `content/shaders/` and its values.</summary>
public sealed class Material : Asset
{
    int? queue;
    ulong valuesState;
    int valuesVersion = -1;

    public string Shader { get; set; } = "lit";
    public Blend Blend { get; set; }
    public bool WritesDepth { get; set; } = true;
    public bool TwoSided { get; set; }

    /// <summary>Order of drawing: 2000 solid things, 3000 transparent ones, unless it is set.</summary>
    public int Queue { get => queue ?? (Blend == Blend.Opaque ? 2000 : 3000); set => queue = value; }
    public MaterialValues Values { get; init; } = new();

    public Material Copy()
    {
        var copy = new Material { Name = Name, Shader = Shader, Blend = Blend, WritesDepth = WritesDepth, TwoSided = TwoSided, queue = queue };
        copy.Values.CopyFrom(Values);
        return copy;
    }

    /// <summary>Equal for materials that look the same, apart from the tint, which travels with each instance.</summary>
    internal ulong State
    {
        get
        {
            if (valuesVersion != Values.Version) (valuesState, valuesVersion) = (Values.State(), Values.Version);
            return valuesState + (ulong)Shader.GetHashCode() * 31 + (ulong)((int)Blend | (WritesDepth ? 4 : 0) | (TwoSided ? 8 : 0)) * 0x9E3779B97F4A7C15;
        }
    }

    /// <summary>A renderer's own tint, or else the one that the material's values ask for.</summary>
    internal Vector4 Tint(Vector4 own) => own.W == 0 && Values.Keyword("TINT_ON")
        ? Values.Vector("_Tint") with { W = Values.Float("_TintIntensity") }
        : own;
}
