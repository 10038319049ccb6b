namespace Brinefang;

public partial class AIGenericFish : AI;
