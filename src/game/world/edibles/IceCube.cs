namespace Brinefang;

public partial class IceCube : Component;
