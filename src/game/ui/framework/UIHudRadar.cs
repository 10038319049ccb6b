namespace Brinefang;

public partial class UIHudRadar : Component;
