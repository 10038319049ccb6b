namespace Brinefang;

/// <summary>Flees by leaping out of the water.</summary>
public partial class AIFlyingFish : AIGenericFish;
