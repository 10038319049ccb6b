namespace Brinefang;

public partial class UIJoystickLayer : Component;
