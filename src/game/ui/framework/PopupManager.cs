namespace Brinefang;

public partial class PopupManager;
