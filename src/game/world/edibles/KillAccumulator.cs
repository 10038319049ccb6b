namespace Brinefang;

public partial class KillAccumulator;
