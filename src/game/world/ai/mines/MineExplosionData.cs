namespace Brinefang;

/// <summary>How the explosions of one kind look, and how long they last.</summary>
public sealed partial class MineExplosionData : Asset;
