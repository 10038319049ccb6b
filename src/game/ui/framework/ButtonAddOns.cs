namespace Brinefang;

public partial class ButtonAddOns : Component;
