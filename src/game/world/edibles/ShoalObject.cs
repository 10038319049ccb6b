namespace Brinefang;

public partial class ShoalObject : Component;
