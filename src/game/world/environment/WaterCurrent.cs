namespace Brinefang;

public partial class WaterCurrent : Component;
