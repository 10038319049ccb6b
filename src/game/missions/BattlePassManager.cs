namespace Brinefang;

public partial class BattlePassManager;
