namespace Brinefang;

public partial class BonusMultiplier;
