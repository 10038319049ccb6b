namespace Brinefang;

public partial class EdibleVisualiser : Component;
