namespace Brinefang;

public partial class UIColorFX : Component;
