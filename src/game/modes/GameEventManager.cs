namespace Brinefang;

public partial class GameEventManager;
