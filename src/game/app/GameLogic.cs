namespace Brinefang;

public partial class GameLogic : Component;
