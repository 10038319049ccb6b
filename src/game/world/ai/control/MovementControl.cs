namespace Brinefang;

public partial class MovementControl : Component;
