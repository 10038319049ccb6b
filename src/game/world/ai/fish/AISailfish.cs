namespace Brinefang;

/// <summary>Swims its way and stabs the shark that comes before its bill.</summary>
public partial class AISailfish : AIGenericFish;
