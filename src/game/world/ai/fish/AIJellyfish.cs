namespace Brinefang;

/// <summary>Stings whoever touches it and can't eat it.</summary>
public partial class AIJellyfish : AIGenericFish;
