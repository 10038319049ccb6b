namespace Brinefang;

public partial class ScreenMessage : Component;
