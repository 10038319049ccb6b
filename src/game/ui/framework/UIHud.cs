namespace Brinefang;

public partial class UIHud : Component;
