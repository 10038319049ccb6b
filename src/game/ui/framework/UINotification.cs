namespace Brinefang;

public partial class UINotification : Component;
