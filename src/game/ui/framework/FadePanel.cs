namespace Brinefang;

public partial class FadePanel : Component;
