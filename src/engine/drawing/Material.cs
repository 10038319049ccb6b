using System.Numerics;

namespace Keel;

public enum Blend
{
    Opaque, Alpha, Additive,

    /// <summary>The shader has multiplied the colour with its opacity: things that cover and things that only add light in one batch.</summary>
    Premultiplied,
}

/// <summary>How a surface is drawn: a shader of `content/shaders/` and its values.</summary>
public sealed class Material : Asset
{
    int? queue;
    ulong valuesState;
    int valuesVersion = -1;
    bool fades;

    public string Shader { get; set; } = "lit";
    public Blend Blend { get; set; }
    public bool WritesDepth { get; set; } = true;
    public bool TwoSided { get; set; }

    /// <summary>Order of drawing: 2000 solid things, 3000 transparent ones, unless it is set.</summary>
    public int Queue { get => queue ?? (DrawnBlend == Blend.Opaque ? 2000 : 3000); set => queue = value; }

    /// <summary>Solid things turn transparent by themselves while `_Alpha` or `_CloakingIntensity` asks for it.</summary>
    public Blend DrawnBlend
    {
        get
        {
            Refresh();
            return Blend == Blend.Opaque && fades ? Blend.Alpha : Blend;
        }
    }
    public MaterialValues Values { get; init; } = new();

    /// <summary>The same for the parts of a mesh that one sees through: it shares these values.</summary>
    internal Material Glass
    {
        get
        {
            field ??= new Material { Blend = Blend.Alpha, WritesDepth = false, Values = Values };
            field.Shader = Shader;
            return field;
        }
    }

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
            Refresh();
            return valuesState + (ulong)Shader.GetHashCode() * 31 + (ulong)((int)Blend | (WritesDepth ? 4 : 0) | (TwoSided ? 8 : 0)) * 0x9E3779B97F4A7C15;
        }
    }

    void Refresh()
    {
        if (valuesVersion == Values.Version) return;
        (valuesVersion, valuesState) = (Values.Version, Values.State());
        fades = Values.Float("_Alpha", 1) < 1 || Values.Float("_CloakingIntensity") > 0;
    }

    /// <summary>A renderer's own tint, or else the one that the material's values ask for.</summary>
    internal Vector4 Tint(Vector4 own) => own.W == 0 && Values.Keyword("TINT_ON")
        ? Values.Vector("_Tint") with { W = Values.Float("_TintIntensity") }
        : own;
}
