namespace Brinefang;

public partial class PlayerMovementControl : Component;
