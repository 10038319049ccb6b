namespace Brinefang;

/// <summary>Bites, holds on and drains the shark until it is shaken off.</summary>
public partial class AIBabySeal : AIGenericFish;
