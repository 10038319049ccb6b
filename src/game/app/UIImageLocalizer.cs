namespace Brinefang;

public partial class UIImageLocalizer : Component;
