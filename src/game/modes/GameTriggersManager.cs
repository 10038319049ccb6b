namespace Brinefang;

public partial class GameTriggersManager;
