namespace Brinefang;

/// <summary>Raises its spines against a bite that fails.</summary>
public partial class AILionfish : AIGenericFish;
