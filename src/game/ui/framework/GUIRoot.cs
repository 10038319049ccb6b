namespace Brinefang;

public partial class GUIRoot : Component;
