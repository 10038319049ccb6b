namespace Keel;

/// <summary>Something loaded or built once and shared by all copies: a mesh, a material, a clip, a font.</summary>
public abstract class Asset
{
    /// <summary>The content path that it came from, or a name for people.</summary>
    public string Name { get; set; } = "";
    public override string ToString() => $"{GetType().Name} {Name}";
}
