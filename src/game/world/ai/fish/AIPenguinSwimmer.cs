namespace Brinefang;

/// <summary>Flees by leaping out of the water, and chatters.</summary>
public partial class AIPenguinSwimmer : AIGenericFish;
