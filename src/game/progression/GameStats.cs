namespace Brinefang;

public partial class GameStats;
