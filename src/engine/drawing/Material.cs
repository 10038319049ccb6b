using System.Numerics;

namespace Keel;

public enum Blend { Opaque, Alpha, Additive }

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
    public string Shader { get; set; } = "lit";
    public Blend Blend { get; set; }
    public bool WritesDepth { get; set; } = true;
    public bool TwoSided { get; set; }

    /// <summary>Order of drawing: 2000 solid things, 3000 transparent ones.</summary>
    public int Queue { get; set; } = 2000;
    public MaterialValues Values { get; } = new();

    public Material Copy()
    {
        var copy = new Material { Name = Name, Shader = Shader, Blend = Blend, WritesDepth = WritesDepth, TwoSided = TwoSided, Queue = Queue };
        copy.Values.CopyFrom(Values);
        return copy;
    }
}
