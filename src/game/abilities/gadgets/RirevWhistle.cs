namespace Brinefang;

/// <summary>Marks the whistle that is worn around the neck. It does nothing by itself.</summary>
public sealed class RirevWhistle : Component;
