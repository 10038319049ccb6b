namespace Brinefang;

public partial class MenuManager;
