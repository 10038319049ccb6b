namespace Brinefang;

/// <summary>Hurts and pushes the shark, and blows edibles apart.</summary>
public sealed partial class DamageMineExplosion : MineExplosion;
