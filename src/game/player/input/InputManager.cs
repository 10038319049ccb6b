namespace Brinefang;

public partial class InputManager : Component;
