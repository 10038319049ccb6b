namespace Brinefang;

public partial class UIMenu : UIJoystickLayer;
