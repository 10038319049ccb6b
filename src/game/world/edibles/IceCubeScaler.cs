namespace Brinefang;

public partial class IceCubeScaler : Component;
