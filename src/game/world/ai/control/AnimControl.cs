namespace Brinefang;

public partial class AnimControl : Component;
