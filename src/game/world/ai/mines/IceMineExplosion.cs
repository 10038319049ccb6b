namespace Brinefang;

/// <summary>Freezes what it reaches.</summary>
public sealed partial class IceMineExplosion : MineExplosion;
