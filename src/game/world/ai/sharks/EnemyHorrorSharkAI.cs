namespace Brinefang;

/// <summary>Can't be bitten while its shock is on.</summary>
public partial class EnemyHorrorSharkAI : AIGenericFish;
