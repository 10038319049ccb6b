namespace Brinefang;

[Pending("the clean-up event never takes place")]
public partial class Popup_GGJInfo : UIPopup;
