namespace Brinefang;

public partial class UIPopup : UIJoystickLayer;
