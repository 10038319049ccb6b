namespace Brinefang;

public partial class VelkControllerMapper : Component;
