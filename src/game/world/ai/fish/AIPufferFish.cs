namespace Brinefang;

/// <summary>Puffs up now and then, and whenever the shark is near; small sharks can't eat it then.</summary>
public partial class AIPufferFish : AIGenericFish;
