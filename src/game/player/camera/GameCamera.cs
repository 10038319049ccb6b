namespace Brinefang;

public partial class GameCamera : Component;
